using Songfeng.Playtest.Drive;

namespace Songfeng.Playtest.Commands;

/// <summary>
/// Plays a script, without a window if none is asked for. Then every frame lasts the same and waits for all workers, so
/// that the same script gives the same pictures. Without a file the steps are typed: each is done at once and answered
/// with a line, and the game goes on after one that failed.
/// </summary>
static class DriveCommand
{
    const float FrameSeconds = .05f;
    const string Typed = "-";

    /// <summary>Kept here, for an emptied scene has forgotten it, and nobody else would free it.</summary>
    static Screen? screen;

    public static readonly string Help =
        "A script has a step on each line:\n" + string.Join('\n', Step.All.Select(s => $"  {$"{s.Name} {s.Words}",-24} {s.Does}"));

    public static int Run(string[] words)
    {
        string? file = null, folder = null;
        bool window = false;
        for (int i = 0; i < words.Length; i++)
            if (words[i] == "--window")
                window = true;
            else if (words[i] == "--out" && i + 1 < words.Length)
                folder = words[++i];
            else if (file is null && (words[i] == Typed || !words[i].StartsWith('-')))
                file = words[i];
            else
                throw new UsageException($"'{words[i]}' makes no sense here.");
        if (file is null)
            throw new UsageException(Help);
        if (file != Typed && !File.Exists(file))
            throw new UsageException($"There is no script '{file}'.");
        folder ??= Path.Combine("out", "play", file == Typed ? "typed" : Path.GetFileNameWithoutExtension(file));
        return Play(file, file == Typed ? TypedLines() : File.ReadLines(file), folder, window) ? 0 : 1;
    }

    /// <summary>Plays it in a game that nobody has played before; false if a step fails.</summary>
    public static bool Play(string name, IEnumerable<string> script, string folder, bool window = false)
    {
        // The player's own games are none of a script's business.
        string user = Directory.CreateTempSubdirectory("songfeng").FullName;
        UserFolder.Path = user;
        TimeSlice.Length = TimeSpan.MaxValue;
        GameRandom.Seed(0);
        Pictures.Source = new PaintedPictures();
        // What fails inside the game is a failure here, even if the game gets over it.
        string? fault = null;
        Log.ErrorLogged += Hear;
        try
        {
            using var shown = window ? IPlayWindow.Open() : null;
            var player = shown is null ? new Player(Frame, Resize, folder) : new Player(shown.Frame, shown.Resize, folder);
            if (shown is null)
                Resize(1920, 1080);
            return Script.Read(script).All(line => Do(player, line));
        }
        finally
        {
            Log.ErrorLogged -= Hear;
            DeleteFolder(user);
        }

        void Hear(string text, string trace)
        {
            Console.Error.WriteLine($"{text}\n{trace}".TrimEnd());
            if (trace != "")
                fault ??= text;
        }

        bool Do(Player player, Line line)
        {
            try
            {
                var step = Array.Find(Step.All, s => s.Name == line.Step) ?? throw new StepException($"There is no such step.\n{Help}");
                if (line.Words.Length < step.Least)
                    throw new StepException($"It needs: {step.Name} {step.Words}");
                Endless.Watch(() => step.Do(player, [.. line.Words.Select(Given.Named)]));
                if (fault is not null)
                    throw new StepException(fault);
                if (name == Typed)
                    Console.WriteLine("done");
                return true;
            }
            catch (StepException e)
            {
                Console.Error.WriteLine($"{name}:{line.Number}: {line.Step} {string.Join(' ', line.Words)}\n  {e.Message}");
                if (e is EndlessException)
                    return false;
                player.Shoot("failed.png");
                fault = null;
                if (name == Typed)
                    Console.WriteLine("failed");
                return name == Typed;
            }
        }
    }

    static IEnumerable<string> TypedLines()
    {
        while (Console.ReadLine() is { } line)
            yield return line;
    }

    /// <summary>A game that is still being saved may hold on to it; then the system tidies up.</summary>
    static void DeleteFolder(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (IOException e)
        {
            Log.Info(e.Message);
        }
    }

    /// <summary>Only what a picture is taken of is drawn.</summary>
    static void Frame()
    {
        Pictures.WaitForAll();
        Scene.Blink(FrameSeconds);
    }

    static void Resize(int width, int height)
    {
        var old = screen;
        Stage.Use(screen = new(width, height));
        old?.Dispose();
    }
}
