namespace Songfeng.Engine.Tests;

public class LogTests
{
    [Fact]
    public void AFullDiskKeepsNobodyFromEndingTheProgram()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "There is no disk that is always full.");
        string folder = Directory.CreateTempSubdirectory("log").FullName;
        // The file has the day in its name.
        foreach (int day in (int[])[0, 1])
            File.CreateSymbolicLink(Path.Combine(folder, $"songfeng{DateTime.Now.AddDays(day):yyyyMMdd}.log"), "/dev/full");
        Log.UseFile(Path.Combine(folder, "songfeng.log"));
        Log.Info("存好了。");
        Log.Close();
        Directory.Delete(folder, recursive: true);
    }
}
