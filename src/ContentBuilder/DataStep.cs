namespace Songfeng.ContentBuilder;

/// <summary>
/// Starts the game on the tables as their authors wrote them. What it cannot read is a problem; what it asks for is what
/// the package needs.
/// </summary>
static class DataStep
{
    public static void Run(Build build)
    {
        string folder = Path.Combine(build.Content, "data");
        var read = new Dictionary<string, byte[]>();
        DataManager.Instance.Use(stem =>
        {
            if (PlainData.Read(folder, stem) is not { } bytes)
                return null;
            lock (read)
                read[stem] = bytes;
            return bytes;
        });
        TimeSlice.Length = TimeSpan.MaxValue;
        DataManager.Instance.TableRead += build.Found.Find;
        Log.ErrorLogged += Report;
        _ = GlobalManager.Instance;
        while (GlobalManager.Instance.mGlobalState != GlobalState.DataLoaded)
            Scene.Frame(.1f);
        Log.ErrorLogged -= Report;
        DataManager.Instance.TableRead -= build.Found.Find;
        foreach (var (stem, bytes) in read)
            build.Pack($"game_data/Game/{stem}.json", PackedData.Encipher(bytes));

        // Errors without a trace are about other files of the package, which other steps put there.
        void Report(string text, string trace)
        {
            if (trace == "")
                return;
            // "Trigger/Triggers ...: ... Path: $.DataMap.first-morning.mActions[0]"
            string[] parts = text.Split(Json.PathWord);
            if (parts.Length == 2)
                build.AddProblem(text[..text.IndexOf(' ')], parts[1].Split(' ')[0].Replace("$.", ""), parts[0][(parts[0].IndexOf(": ", StringComparison.Ordinal) + 2)..].TrimEnd());
            else
                build.Problems.Add("data", null, text);
        }
    }
}
