namespace Songfeng.Playtest.Drive;

/// <summary>What a school that wants to grow thinks about, and how its people get better.</summary>
static class Scholar
{
    /// <summary>Whoever wants to be known beyond the hill needs it, and whatever comes before.</summary>
    const string Aim = "research_upgrade1";

    /// <summary>What beds need.</summary>
    const string Beds = "house_max";

    const string Sword = "tiejian";

    /// <summary>Another weapon has to be finer by more than so many grades.</summary>
    const int SwordGrades = 2;

    const int DaysBetweenLessons = 5, FetchedFor = 3;

    /// <summary>Beds first, then what leads to the aim, and the cheap before the dear.</summary>
    static IEnumerable<ResearchInfo> Wanted => Research.ResearchInfos.Values
        .Where(static research =>
            Research.GetResearchData(research.ID)!.Status == ResearchStatus.Unlocked
            && research.RequiredPrestige <= OwnSchool.GetPrestige()
            && research.RequireSchoolLevel <= OwnSchool.GetSchoolLevel())
        .OrderByDescending(BringsBeds)
        .ThenByDescending(static research => LeadsTo(research.ID, Aim))
        .ThenBy(static research => research.Cost);

    static bool BringsBeds(ResearchInfo research) => research.ValueList.Exists(static value => value.ItemId == Beds)
        || research == Research.GetOpening() && Buildings.FreeSite is null && Obstacles.GetAllObstacles().Count == 0;

    static bool LeadsTo(string research, string aim) =>
        research == aim || Research.ResearchInfos[aim].PreconditionList.Exists(before => LeadsTo(research, before));

    static bool HasMaterials(ResearchInfo research) =>
        research.CostMap.All(static need => Items.GetInventoryItemAmount(need.Key, exceptPoisonedItem: true) >= need.Value);

    /// <summary>What the next one will cost, or none.</summary>
    public static int NextCost => Wanted.FirstOrDefault()?.Cost ?? 0;

    /// <summary>Once all that it takes lies at home. For beds and for his aim he saves up, else he takes what he can pay.</summary>
    public static void Think()
    {
        if (Research.CurResearchID is not null
            || Wanted.Where(HasMaterials)
                .FirstOrDefault(static research => BringsBeds(research) || research.ID == Aim || UsualPlayer.CanTry(research.Cost)) is not { } next
            || !UsualPlayer.CanTry(next.Cost))
            return;
        Research.StartResearch(next);
        Research.SetCurResearch(next);
    }

    /// <summary>What the school needs for whatever it will think about next, each thing once. Who fetches for everything has nothing complete.</summary>
    public static IEnumerable<KeyValuePair<string, int>> FindNeeds() =>
        Wanted.Take(FetchedFor).SelectMany(static research => research.CostMap).GroupBy(static need => need.Key)
            .Select(static needs => KeyValuePair.Create(needs.Key, needs.Max(static need => need.Value)));

    /// <summary>
    /// Books go on the shelf, and loose pages to whom they teach something. Everybody learns what his school teaches, thinks about his fights,
    /// opens his meridians, and is well armed.
    /// </summary>
    public static void Teach()
    {
        if (Time.GameDateTime.Days % DaysBetweenLessons != 0)
            return;
        Items.ShelveAll();
        if (Buildings.GetFinished(BuildingType.Smithy).Count > 0)
            Mend(onTheWay: false);
        foreach (var member in People.Members.Where(static member => member.IsInSchool).OrderByDescending(static member => member.Rank).ToArray())
        {
            foreach (string skill in Skills.CollectedSkills.Where(skill =>
                IsOfSchool(skill) && !member.MartialSkills.ContainsKey(skill) && member.CanLearnMartial(skill)).ToArray())
                member.LearnMartialSkill(skill, showLog: true);
            foreach (var page in Items.GetThings(inBackpack: false, ItemType.Book).Where(page => member.LearnsFrom(page.Info!)).ToArray())
                member.UseItem(page, triggerEvent: false, showMsg: false);
            member.PracticeByHimself();
            Channels.OpenByHimself(member.ID);
            UseBestSkills(member);
            foreach (int id in Items.GetInventoryList(ItemType.Equipment).ToArray())
                Try(member, Items.GetItemDataByID(id));
        }
    }

    /// <summary>
    /// So many he would buy where he finds them: a book that his school has lost, a tool that somebody works without as long as nobody at home
    /// can make it, swords for those who fight and have nothing as good, and what research and feasts lack.
    /// </summary>
    public static int CountWanted(ItemInfo ware)
    {
        int stored = Items.GetInventoryItemAmount(ware.ID) + Items.GetBackpackItemAmount(ware.ID);
        return ware.ContainMartial is { } skill && IsOfSchool(skill) && !Skills.HasCollectMartial(skill) ? 1 - stored
            : Tips.MissingTools.Contains(ware) && Buildings.GetFinished(BuildingType.Workshop).Count == 0 ? 1 - stored
            : ware.ID == Sword ? Fighters.Count(static member => member.GetWeapon() is not { } worn || !IsWhole(worn) || Rate(worn) < SwordGrades) - stored
            : Needs.CountMissing(ware.ID) - Items.GetBackpackItemAmount(ware.ID);
    }

    /// <summary>The leader, and who would stand in the gate.</summary>
    static IEnumerable<Character> Fighters => SchoolModel.GetBestDefenders().Append(People.LeaderChrID).Select(static id => People.GetChrByID(id)!);

    static bool IsOfSchool(string skill) => skill.StartsWith("qinglan", StringComparison.Ordinal);

    /// <summary>
    /// What those wear who fight and is half worn, as far as the money does: in the school's own smithy, or at a smith's on the way.
    /// </summary>
    public static void Mend(bool onTheWay)
    {
        var fighters = Fighters.Select(static member => member.ID).ToHashSet();
        foreach (var gear in SmithyModel.GetDamaged(onTheWay)
            .Where(gear => fighters.Contains(gear.GetBaseProperty(ItemProperty.WearerID)) && GetWholeness(gear) < .5f).ToArray())
            if (UsualPlayer.CanSpare(gear.CalcRepairCost()))
                SmithyModel.Repair([gear]);
    }

    /// <summary>What lends him most, and beside it the next best. Whoever has just opened a better book goes on with the old one.</summary>
    static void UseBestSkills(Character member)
    {
        for (var type = MartialSkillType.Force; type < MartialSkillType.Count; type++)
        {
            var known = member.MartialSkills.Values.Where(skill => skill.Info is { IsBasic: false } info && info.TypeList.Contains(type))
                .OrderByDescending(static skill => skill.Lvl * (skill.Info!.Grade + 2)).ToArray();
            member.EquipMartialSkill(type, known.ElementAtOrDefault(0)?.ID);
            member.EquipSecondMartialSkill(type, known.ElementAtOrDefault(1)?.ID);
        }
    }

    /// <summary>
    /// His school fights with swords, so only a much finer weapon is better than a whole one. Else he keeps what makes him stronger, and
    /// of two that do it as well the dearer.
    /// </summary>
    static void Try(Character member, ItemData? gear)
    {
        if (gear?.Info is not { } info
            || !IsWhole(gear)
            || Items.GetEquipmentTypeInfo(info.GetProperty(ItemProperty.EquipType)) is not { } kind
            || kind.EquipPos == (int)EquipmentPosition.Tool)
            return;
        var worn = member.GetEquipItem((EquipmentPosition)kind.EquipPos);
        bool isDearer = info.GetProperty(ItemProperty.Value) > (worn?.Info?.GetProperty(ItemProperty.Value) ?? 0);
        if (!isDearer && worn is not null && IsWhole(worn) && worn.Info?.GetProperty(ItemProperty.EquipType) == info.GetProperty(ItemProperty.EquipType))
            return;
        var before = Judge(member, worn);
        member.EquipItem(gear, equipFromList: true, reserveTakenDownItem: true);
        int better = Judge(member, gear).CompareTo(before);
        if (worn is not null && (better < 0 || better == 0 && !isDearer))
            member.EquipItem(worn, equipFromList: true, reserveTakenDownItem: true);
    }

    static (bool, int, int) Judge(Character member, ItemData? gear) => (gear is not null && IsWhole(gear),
        gear is null ? 0 : Rate(gear),
        member.GetCurrentValue(CharacterPropertyType.Atk) + member.GetCurrentValue(CharacterPropertyType.Def));

    static int Rate(ItemData gear) => gear.Info!.Grade + (gear.Info.SubType == ItemKind.Sword ? SwordGrades : 0);

    /// <summary>Nobody goes into a fight with what would break there.</summary>
    static bool IsWhole(ItemData gear) => GetWholeness(gear) > .25f;

    static float GetWholeness(ItemData gear) =>
        (float)gear.GetBaseProperty(ItemProperty.Durability) / Math.Max(1, gear.GetBaseProperty(ItemProperty.MaxDurability));
}
