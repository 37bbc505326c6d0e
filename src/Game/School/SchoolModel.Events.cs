namespace Songfeng.Game.School;

/// <summary>Now and then something happens in the school by itself: an illness, a find, a sudden insight, a question.</summary>
public sealed partial class SchoolModel
{
    const int MostTalent = 36, InsightExp = 100_000;

    /// <summary>Quarters of the day: from then on everybody has practised and is about his work, and until then.</summary>
    const int WorkBegins = TimeModel.Noon * TimeModel.QuartersPerHour, WorkEnds = TimeModel.Evening * TimeModel.QuartersPerHour;

    /// <summary>Whoever has just so much luck finds something more often than others.</summary>
    const int LuckyNumber = 8;

    /// <summary>From each of these on luck brings more. Most people have none, and find something all the same.</summary>
    static readonly int[] degreesOfLuck = [2, 4, 7, 12];

    const float InsightChance = .5f;

    static readonly DispatchType[] outside = [DispatchType.CutDown, DispatchType.Hunt, DispatchType.Gather], finding = [DispatchType.Mine, .. outside];

    /// <summary>Work makes stronger; where there are two lines, one of them is drawn.</summary>
    static readonly (DispatchType Work, CharacterPropertyType Talent, string Line)[] lessonsOfWork =
    [
        (DispatchType.Mine, CharacterPropertyType.Strength, "Talent.Mine"),
        (DispatchType.Sleeping, CharacterPropertyType.Wit, "Talent.Sleeping"),
        (DispatchType.Writing, CharacterPropertyType.Wit, "Talent.Writing"),
        (DispatchType.CutDown, CharacterPropertyType.Strength, "Talent.CutDown"),
        (DispatchType.Hunt, CharacterPropertyType.Strength, "Talent.Hunt.0"),
        (DispatchType.Hunt, CharacterPropertyType.Agility, "Talent.Hunt.1"),
        (DispatchType.Gather, CharacterPropertyType.Vigour, "Talent.Gather.0"),
        (DispatchType.Gather, CharacterPropertyType.Wit, "Talent.Gather.1"),
    ];

    static readonly (MartialSkillType Skill, CharacterPropertyType Talent, string Line)[] lessonsOfSkills =
    [
        (MartialSkillType.Force, CharacterPropertyType.Wit, "Talent.Train.Force.0"),
        (MartialSkillType.Force, CharacterPropertyType.Vigour, "Talent.Train.Force.1"),
        (MartialSkillType.Dodge, CharacterPropertyType.Agility, "Talent.Train.Dodge"),
        (MartialSkillType.Parry, CharacterPropertyType.Strength, "Talent.Train.Parry"),
    ];

    static readonly Dictionary<string, Action> handlers = new()
    {
        ["DiseaseEvent"] = DiseaseEvent, ["TalentEvent"] = TalentEvent, ["GainSkillExp"] = GainSkillExp, ["DiscoverOre"] = DiscoverOre,
        ["AllianceDemand"] = static () => Instance.UserData.BorrowerComesAlone ??= Time.TotalQuarters + PatienceToBorrow,
        ["GainRandomWeapon"] = static () => FindSomething(Instance.GameData.RandomEquipList, finding),
        ["GainRandomMedicine"] = static () => FindSomething(Instance.GameData.RandomMedicineList, outside),
    };

    void OnLateQuarter()
    {
        int now = Time.TotalQuarters;
        if (now >= UserData.NextInvadeTime)
        {
            UpdateInvasion(now);
            return;
        }
        LetBorrowerAsk();
        if (now < UserData.NextEventTime)
            return;
        int wait = GameRandom.Range(GameData.EventUpdateIntervalMin, GameData.EventUpdateIntervalMax + 1);
        if (Triggers.IsQuietDay)
            wait = TimeModel.QuartersPerDay;
        else if (UserData.NextEventTime != 0)
            foreach (var events in GameData.SchoolEvents.Values)
                TriggerSchoolEvent(events, now);
        UserData.NextEventTime = AtWork(now + wait);
    }

    /// <summary>This quarter if people are at their work by then, else one of the same day or the next in which they are.</summary>
    static int AtWork(int quarter)
    {
        int ofDay = quarter % TimeModel.QuartersPerDay;
        if (ofDay is >= WorkBegins and < WorkEnds)
            return quarter;
        return quarter - ofDay + (ofDay < WorkEnds ? 0 : TimeModel.QuartersPerDay) + GameRandom.Range(WorkBegins, WorkEnds);
    }

    /// <summary>The weights fill a part of the draw, the rest is a quiet day. What has happened lately leaves its place to the next.</summary>
    void TriggerSchoolEvent(List<SchoolEvent> events, int now)
    {
        int draw = GameRandom.Range(0, (int)(events.Sum(static row => row.Weight) / GameData.EventProbability));
        foreach (var row in events)
            if (draw >= row.Weight || UserData.EventIntervalMap.GetValueOrDefault(row.ID) > now)
                draw -= row.Weight;
            else
            {
                if (!string.IsNullOrEmpty(row.TriggerID))
                {
                    using var context = Contexts.Lend();
                    Triggers.ExecuteIgnoreEvent(row.TriggerID, showFailedMsg: false, context, ignoreCondition: false);
                }
                else if (row.FunctionName is { } name && handlers.TryGetValue(name, out var happen))
                    happen();
                if (row.Interval > 0)
                    UserData.EventIntervalMap[row.ID] = now + row.Interval;
                return;
            }
    }

    /// <summary>The illness of the season; the better somebody fights, the harder it is to catch him.</summary>
    static void DiseaseEvent()
    {
        var tables = Instance.GameData;
        string illness = tables.DiseaseList[(int)Time.Season];
        var ill = new List<string>();
        foreach (var member in People.Members)
        {
            int rank = Math.Clamp(member.Rank, 0, tables.DiseaseChance.Count - 1);
            if (member.InjuryMap.ContainsKey(illness) || GameRandom.Value >= tables.DiseaseChance[rank])
                continue;
            member.AddInjury(illness, GameRandom.Range(20_000, 100_000 - 7000 * rank));
            ill.Add(member.Name);
        }
        if (ill.Count > 0)
            RecordModel.Say(RecordType.School, $"Illness.{Time.Season}", string.Join('、', ill));
    }

    /// <summary>A vein comes to light: small, larger, and once in five times a rich one. Nobody digs before there is a mine.</summary>
    static void DiscoverOre()
    {
        if (Buildings.GetAvailableBuilding(BuildingType.Mine) is null)
            return;
        ReadOnlySpan<float> sizes = [.1f, .15f, .2f];
        int size = Chance.GetRandomIdxByWeight([5, 3, 2], 10);
        if (Mines.Enrich(sizes[size]) is not { } where)
            return;
        Records.Announce(RecordType.School, Texts.FormatTextID($"Mine.Vein{size}", where));
    }

    static void TalentEvent()
    {
        var busy = People.Members.Where(static member =>
            member.Work is { Dispatch: DispatchType.Train } || Array.Exists(lessonsOfWork, row => row.Work == member.Work?.Dispatch)).ToList();
        if (busy.Count == 0 || FindLesson(busy.GetRandomValue()!) is not { } lesson)
            return;
        lesson.Member.ChangeStatRawValue(lesson.Talent, 1);
        Records.Announce(RecordType.School, Texts.FormatTextID(lesson.Line, lesson.Member.Name));
    }

    static (Character Member, CharacterPropertyType Talent, string Line)? FindLesson(Character member)
    {
        var skills = member.Work!.Dispatch == DispatchType.Train ? Skills.GetSkillInfoByID(member.PlayerData?.TrainingMartialID)?.TypeList : null;
        var groups = skills is null
            // Everybody has slept, and may have dreamt of something.
            ? [[.. lessonsOfWork.Where(row => row.Work == member.Work.Dispatch || row.Work == DispatchType.Sleeping)
                .Select(static row => (row.Talent, row.Line))]]
            : lessonsOfSkills.Where(row => skills.Contains(row.Skill))
                .GroupBy(static row => row.Skill, static row => (row.Talent, row.Line))
                .Select(static group => group.ToList());
        foreach (List<(CharacterPropertyType Talent, string Line)> lessons in groups)
            if (lessons.Count > 0 && lessons.GetRandomValue() is var (talent, line) && member.GetCurrentValue(talent) < MostTalent)
                return (member, talent, line);
        return null;
    }

    /// <summary>The first lucky one brings something home, and is happy about it for a day.</summary>
    static void FindSomething(List<string> things, DispatchType[] jobs)
    {
        const float usual = .12f, more = .08f, justSo = .1f;
        foreach (var member in People.Members)
        {
            int luck = member.GetCurrentValue(CharacterPropertyType.Lucky);
            if (member.Work is not { } work || !jobs.Contains(work.Dispatch)
                || GameRandom.Value >= usual + more * degreesOfLuck.Count(degree => luck >= degree) + (luck == LuckyNumber ? justSo : 0))
                continue;
            if (!Items.TryGetItemInfo(things.GetRandomValue(), out var found))
                return;
            Items.CreateItemInInventory(found.ID, 1, GameRandom.Range(0, 5), showLog: false);
            member.AddModifier(IDs.Lucky, TimeModel.MinutesPerDay, 1);
            Records.Announce(RecordType.School, Texts.FormatNextLine("Luck.Finds", member.Name,
                Buildings.GetBuildingDataByID(work.DispatchBuildingID)?.Info.GetName(), Items.GetItemNameWithUnitByInfo(found, 1)));
            return;
        }
    }

    static void GainSkillExp()
    {
        foreach (var member in People.Members)
            if (member.Work is { } work
                && People.GameData.DispatchInfoMap.GetValueOrDefault(work.Dispatch) is { RequiredKnowledge: { Length: > 0 } knowledge } job
                && member.GetKnowledgeLevel(knowledge) < KnowledgeSkillData.MaxLevel
                && GameRandom.Value < InsightChance)
            {
                member.LearnKnowledgeSkill(knowledge).GainExp(member, InsightExp);
                Records.Announce(RecordType.School,
                    Texts.FormatNextLine("Luck.Learns", member.Name, job.GetName(), Knowledge.GetKnowledgeInfoByID(knowledge)?.GetName()));
                return;
            }
    }
}
