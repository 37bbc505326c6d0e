namespace Songfeng.Game.Society;

/// <summary>Whom the school remembers: its dead, and those who have left it.</summary>
public sealed partial class TieModel
{
    /// <summary>All wear white for him, so nobody there courts or marries in these days.</summary>
    void RememberFellow(Character gone)
    {
        int today = Time.GameDateTime.Date;
        foreach (var member in People.Members)
        {
            var data = GetSocialData(member.ID);
            WearWhite(data, MourningMinutes);
            // Whom he was dear to keeps him among those.
            if (data.GetRelation(gone.ID)?.IsDear != true && (member.IsLeader || Math.Min(GetYearsHere(member), GetYearsHere(gone)) > 0))
                data.DeadRelativeList.Add(new(gone.Name, [], new(today, gone.DiedOf, [gone.Name]), gone.ID));
        }
    }

    /// <summary>Whoever has lost his own for a year doesn't end earlier because the school has lost another.</summary>
    static void WearWhite(ChrSocialData data, int minutes) =>
        data.SetTime(SocialTimeEnum.Mourning, Math.Max(data.GetTime(SocialTimeEnum.Mourning), Time.TotalMinutes + minutes));

    /// <summary>Older games kept those who fell in the gate only with their friends. What any of these still knows, the school knows.</summary>
    void RecallFallen()
    {
        if (People.GetLeader() is not { } leader)
            return;
        var roll = GetSocialData(leader.ID).DeadRelativeList;
        foreach (var memory in UserData.ChrSocialMap.Values
            .SelectMany(static data => data.Records.Concat(data.DeadRelativeList.Select(static dead => dead.Memory).OfType<SocialRecord>()))
            .Where(static memory => memory is { Text: Memories.FellAtGate, Args.Length: > 0 }).OrderBy(static memory => memory.Time).ToList())
            if (!roll.Exists(dead => dead.Name == memory.Args![0]))
                roll.Add(new(memory.Args![0], [], memory));
    }

    /// <summary>How many years somebody has been in the school, as he remembers it.</summary>
    public int GetYearsHere(Character member) =>
        FindSocialData(member.ID)?.Recall(Memories.JoinedSchool, Memories.FoundedSchool) is { } begun
            ? (Time.GameDateTime.Date - begun.Time) / GameDateTime.YearInDate : 0;

    /// <summary>The dead of the school, the first of them first.</summary>
    public IEnumerable<DeadRelative> Fallen => GetSocialData(LeaderID).DeadRelativeList.Where(static dead => dead.IsOfSchool);

    public string NameAllFallen() => string.Join('、', Fallen.Select(static dead => dead.Name));

    public DeadRelative? FindFallen(int chrID) => Fallen.FirstOrDefault(dead => dead.MemberID == chrID);

    /// <summary>Those who have died in so many days; empty if nobody has.</summary>
    public string NameFallen(int days)
    {
        int since = DateBefore(days);
        return Name(Fallen.Where(dead => dead.Memory?.Time >= since));
    }

    /// <summary>Those of these people who have died in the school.</summary>
    public string NameFallen(List<int> people) => Name(Fallen.Where(dead => people.Contains(dead.MemberID)));

    /// <summary>Of many the first three, and how many they were.</summary>
    static string Name(IEnumerable<DeadRelative> fallen)
    {
        const int most = 3;
        string[] names = [.. fallen.Select(static dead => dead.Name)];
        string some = string.Join('、', names.Take(most));
        return names.Length > most ? Texts.FormatTextID("Fallen.Many", some, Texts.GetChineseNumber(names.Length)) : some;
    }

    /// <summary>He is called otherwise from now on, also where others remember him.</summary>
    public void Rename(string name, string newName)
    {
        foreach (var data in UserData.ChrSocialMap.Values)
        {
            foreach (var memory in data.Records)
                if (memory.Args is { } args && memory.Text != Memories.TookName)
                    args.Replace(name, newName);
            foreach (var told in data.ToldList.Concat(data.StoryList))
                told.Names.Replace(name, newName);
        }
    }

    /// <summary>One of the dead of the school whom he has known himself, every day another; null in the first days.</summary>
    public DeadRelative? FindMissed(int chrID)
    {
        const int silentDays = 10;
        int before = DateBefore(silentDays);
        var missed = FindSocialData(chrID)?.DeadRelativeList.FindAll(dead => dead.IsOfSchool && dead.Memory?.Time < before);
        return missed is { Count: > 0 } ? missed[Time.Today % missed.Count] : null;
    }

    /// <summary>The last whom he has loved and who has died; null if there is none.</summary>
    public DeadRelative? FindLostLove(int chrID) => FindSocialData(chrID)?.DeadRelativeList.FindLast(static dead => dead.WasLoved);

    /// <summary>Whom he misses most: the last whom he has loved, else the last of his close friends in the school.</summary>
    public DeadRelative? FindMostMissed(int chrID) =>
        FindLostLove(chrID) ?? FindSocialData(chrID)?.DeadRelativeList.FindLast(static dead => dead is { WasClose: true, IsOfSchool: true });

    /// <summary>It is less than a season ago.</summary>
    public bool HasJustLostLove(int chrID) => FindLostLove(chrID)?.Memory?.Time > DateBefore(TimeModel.DaysPerSeason);

    /// <summary>He has belonged to the school before, whether he belongs to it again or not.</summary>
    public bool HasLeft(int chrID) => FindSocialData(chrID)?.Recall(Memories.LeftSchool, Memories.WasDismissed) is not null;

    /// <summary>
    /// Half a sentence about somebody who has left the school, for whoever hears of him: of each once in a year, and not of one after the
    /// other. Else nothing.
    /// </summary>
    public string RecallFormer(Character? person)
    {
        if (person is not { IsJoinedSchool: false } || !HasLeft(person.ID))
            return "";
        string text = person.IsFounder ? "Former.Founder" : "Former.Member", his = $"{text} {person.ID}";
        return Records.HaveRested(his, TimeModel.DaysPerYear) && Records.Wear(text, TimeModel.DaysPerSeason) && Records.Wear(his, TimeModel.DaysPerYear)
            ? Texts.FormatNextLine(text, person.Name) : "";
    }

    static int DateBefore(int days) => GameDateTime.At(Math.Max(0, Time.TotalMinutes - days * TimeModel.MinutesPerDay) * 60.0).Date;
}
