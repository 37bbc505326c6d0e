using System.Text.RegularExpressions;

namespace Songfeng.Game.Society;

/// <summary>What one would tell of somebody at his grave.</summary>
partial class TieModel
{
    const int MostTold = 12;

    /// <summary>A life of fewer lines is filled up with the latest small talk, so much of it at most.</summary>
    const int ShortLife = 8, SmallTalk = 3;

    /// <summary>
    /// What the chronicle tells of one member or two is theirs, in words that no other life has. A life that has been read stays as it was,
    /// so they belong to whom they have been told of first.
    /// </summary>
    public void KeepTold(string news)
    {
        news = NameLeader(news);
        var named = RecordModel.FindNamed(news);
        if (named.Count is 0 or > 2)
            return;
        string[] names = [.. named.Select(NameOf)];
        for (int i = 0; i < names.Length; i++)
            news = news.Replace(names[i], $"{{{i}}}");
        var told = new ToldLine(Time.GameDateTime.Date, Answer().Replace(news, ""), names);
        if (MereReply().IsMatch(told.Text))
            return;
        if (People.Members.Any(member => GetSocialData(member.ID).ToldList.Exists(told.IsLike)))
            return;
        foreach (var life in named.Select(id => GetSocialData(id).ToldList))
        {
            life.Add(told);
            // A year in which much is told of him doesn't push out all others.
            if (life.Count > MostTold)
                life.RemoveAt(Enumerable.Range(0, MostTold).MinBy(i => life[i + 1].Time - life[i].Time));
        }
    }

    /// <summary>His life, the oldest first, each line with its date. Of a member's small talk the latest is part of it, or a little more.</summary>
    public IEnumerable<(int Time, string Text)> TellLife(Character person)
    {
        var own = GetSocialData(person.ID);
        var told = own.ToldList.Concat(own.StoryList).ToList();
        var talk = own.Records.FindAll(static memory => !Memories.IsLasting(memory.Text));
        int said = Math.Clamp(ShortLife - told.Count - (own.Records.Count - talk.Count), 1, SmallTalk);
        return own.Records
            .Where(memory => Memories.IsLasting(memory.Text) || !person.IsJoinedSchool || talk.IndexOf(memory) >= talk.Count - said)
            // What the chronicle has told of the two on that day says more.
            .Where(memory => !told.Exists(line => line.Time == memory.Time && line.Names.Any(name => name != person.Name && memory.IsWith(name))))
            .Select(static memory => (memory.Time, Text: memory.Tell()))
            .Concat(told.Select(line => (line.Time, Text: line.Tell(person.Name))))
            .OrderBy(static line => line.Time);
    }

    /// <summary>"你守了一夜。": such a sentence is about the leader, whatever he is called.</summary>
    static string NameLeader(string news) => People.GetLeader() is { } leader && AboutLeader().IsMatch(news)
        ? You().Replace(news, word => word.Value == "你" ? leader.Name : word.Value) : news;

    [GeneratedRegex("(^|。)你(?!们|的)")]
    private static partial Regex AboutLeader();

    /// <summary>Or what somebody says, to whomever.</summary>
    [GeneratedRegex("“[^”]*”|你(?!们)")]
    private static partial Regex You();

    /// <summary>"买了。{0}……": years later nobody knows the question.</summary>
    [GeneratedRegex(@"^[^{，。]{1,3}了。(?=[^。]*\{)")]
    private static partial Regex Answer();

    /// <summary>"{0}去了。", "{0}说行，……": nobody knows either what it was about.</summary>
    [GeneratedRegex(@"^\{0\}(?:说(?:[行好是哦]么?|也好)?，|[^的，。：！？“{][^，。：！？“{]{0,7}。$)")]
    private static partial Regex MereReply();
}
