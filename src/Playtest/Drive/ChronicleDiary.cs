namespace Songfeng.Playtest.Drive;

/// <summary>How many of a year's lines the player has read word for word not long before.</summary>
sealed class ChronicleDiary
{
    const int Remembered = 60;

    readonly Dictionary<string, int> told = [];
    readonly List<float> years = [];
    int lines;
    int repeated;

    public void Tell(int day, string text)
    {
        lines++;
        if (told.TryGetValue(text, out int before) && day - before < Remembered)
            repeated++;
        told[text] = day;
    }

    public void EndOfYear()
    {
        years.Add(100f * repeated / Math.Max(1, lines));
        lines = 0;
        repeated = 0;
    }

    public string Result => $"{string.Join(", ", years.Select(static share => $"{share:0.0}"))} %";
}
