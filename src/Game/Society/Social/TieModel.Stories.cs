namespace Songfeng.Game.Society;

/// <summary>What the player lives through stays with the leader and with whoever was there, in words that the story had for it.</summary>
partial class TieModel
{
    const int MostStories = 30;

    /// <summary>Shorter lines need the one before them.</summary>
    const int FewestLetters = 14;

    /// <summary>
    /// The last line of a story is the leader's, as long as no other comes on that day: then it goes on to the next of the party, whose own goes on
    /// to the one after him. So nobody tells it as another does.
    /// </summary>
    public void LiveThrough(string story, string line)
    {
        int today = Time.GameDateTime.Date;
        if (line.Length < FewestLetters)
            return;
        string[] names = [.. RecordModel.FindNamed(line).Select(NameOf)];
        for (int i = 0; i < names.Length; i++)
            line = line.Replace(names[i], $"{{{i}}}");
        // An errand that comes back is told with others in it.
        if (Map.Party.Any(one => GetSocialData(one.ID).StoryList.Exists(own => own.Text == line)))
            return;
        var told = new ToldLine(today, line, names, story);
        // Among companions whoever has least to tell comes first.
        foreach (var one in Map.Party.OrderByDescending(static one => one.IsLeader)
            .ThenBy(one => GetSocialData(one.ID).StoryList.Count(own => own.Time < today)).ToList())
        {
            var life = GetSocialData(one.ID).StoryList;
            int before = life.FindIndex(own => own.Time == today && own.Story == story);
            if (before < 0)
            {
                life.Add(told);
                ForgetStory(life);
                return;
            }
            (told, life[before]) = (life[before], told);
        }
    }

    /// <summary>What the leader tells of it; null if he wasn't there.</summary>
    public string? Recall(string story) => GetSocialData(LeaderID).StoryList.FindLast(own => own.Story == story)?.Tell(NameOf(LeaderID));

    /// <summary>Of too many first one that has gone on since, else one that was soon followed by another.</summary>
    static void ForgetStory(List<ToldLine> life)
    {
        if (life.Count > MostStories)
            life.RemoveAt(Enumerable.Range(0, MostStories)
                .MinBy(i => (life.FindLastIndex(later => later.Story == life[i].Story) == i, life[i + 1].Time - life[i].Time)));
    }
}
