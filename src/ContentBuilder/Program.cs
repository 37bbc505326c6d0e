System.Console.WriteLine("songfeng-content");
