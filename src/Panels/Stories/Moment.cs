namespace Songfeng.Panels;

/// <summary>What is told beside a picture, and under which sky.</summary>
/// <param name="Speaker">The ID of whoever speaks; "" if nobody does.</param>
/// <param name="Story">Another number for each story.</param>
/// <param name="Sky">What one of them minds besides, a key of <see cref="QuestGameData.Skies"/>; null if nothing.</param>
sealed record Moment(string Speaker, string Text, int Story, string? Sky = null)
{
    readonly int line = Chance.Mix(Story, Text);

    public bool IsSaid => Speaker != "";

    /// <summary>The mood in which this leaves people.</summary>
    public string Mood { get; } = Quests.FindMood(Text, Speaker != "");

    /// <summary>One of so many, another one in each story, and the same as long as it lasts.</summary>
    public int DrawForStory(int count, int which = 0) => Draw(count, Story, which);

    /// <summary>Another one with each line, and the same whenever it comes back.</summary>
    public int DrawForLine(int count, int which = 0) => Draw(count, line, which);

    /// <summary>Numbers that differ by one draw quite different lots.</summary>
    static int Draw(int count, int lot, int which) => (int)(((uint)((lot * 31 + which + 1) * -1640531527) >> 8) % count);
}
