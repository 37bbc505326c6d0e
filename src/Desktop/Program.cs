System.Console.WriteLine("songfeng");
