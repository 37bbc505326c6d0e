using Songfeng.Playtest.Bench;

namespace Songfeng.Playtest.Commands;

/// <summary>
/// Plays scripts, and writes down which methods it takes. Releases compile those of <c>Release/played.mibc</c> beforehand;
/// it is written with the variable <c>DOTNET_ReadyToRun=0</c>, else those of .NET are missing.
/// </summary>
static class MethodsCommand
{
    public static int Run(string[] words)
    {
        if (words is not [var file, _, ..])
            throw new UsageException("It needs a file to write and scripts to play.");
        using var met = new MetMethods();
        foreach (string script in words.AsSpan(1))
        {
            Console.WriteLine(script);
            DriveCommand.Run([script]);
            Scene.Reset();
        }
        met.Write(file);
        return 0;
    }
}
