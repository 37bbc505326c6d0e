using System.Text.RegularExpressions;

namespace Songfeng.Game.Society;

/// <summary>What one would tell of somebody at his grave.</summary>
partial class TieModel
{
    const int MostTold = 12;

    /// <summary>A life of fewer lines is filled up with the latest small talk, so much of it at most.</summary>
    const int ShortLife = 8, SmallTalk = 3;

    /// <summary>
    /// What the chronicle tells of one member or two is theirs, in words that no other life has. If another has them, they go to whom less
    /// has been told of.
    /// </summary>
    public void KeepTold(string news)
    {
        var named = RecordModel.FindNamed(news);
        if (named.Count is 0 or > 2)
            return;
        string[] names = [.. named.Select(NameOf)];
        for (int i = 0; i < names.Length; i++)
            news = news.Replace(names[i], $"{{{i}}}");
        var told = new ToldLine(Time.GameDateTime.Date, Answer().Replace(news, ""), names);
        var alike = People.Members.Select(member => GetSocialData(member.ID).ToldList).Where(life => life.Exists(told.IsLike)).ToList();
        foreach (var life in named.Select(id => GetSocialData(id).ToldList))
        {
            if (alike.Exists(other => other.Count <= life.Count + 1))
                continue;
            foreach (var other in alike)
                other.RemoveAll(told.IsLike);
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
        var told = own.ToldList;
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

    /// <summary>"买了。{0}……": years later nobody knows the question.</summary>
    [GeneratedRegex(@"^[^{，。]{1,3}了。(?=[^。]*\{)")]
    private static partial Regex Answer();
}
