namespace Songfeng.Game.Society;

/// <summary>The other schools, clans and gangs.</summary>
public sealed partial class AllianceModel : Model<AllianceModel, AllianceGameData, AllianceUserData>
{
    /// <summary>Below this nobody is merely no saint.</summary>
    public const int Wicked = -10;

    OrderedDictionary<string, AllianceInfo> infos = [];

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.GameUpdate, GrowByOne);
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, UpdateDemands);
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, UpdateContests);
        EventDispatcher.AddListener(Events.MapEntity.Destructed, Forget);
        EventDispatcher.AddListener(Events.Character.RemovePlayerChr, TakeBack);
    }

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<AllianceInfo>("Alliance/AllianceInfo", map => infos = map);
    }

    public AllianceInfo? GetAllianceInfo(string? allianceID) => string.IsNullOrEmpty(allianceID) ? null : infos.GetValueOrDefault(allianceID);

    /// <summary>Who of it was drawn and walks the land.</summary>
    public IReadOnlyList<string> GetRandomEntityIDs(string allianceID) => UserData.AllianceMap.GetValueOrDefault(allianceID)?.RandomEntityIDList ?? [];

    /// <summary>The great schools.</summary>
    public IEnumerable<AllianceInfo> GetSchools() => infos.Values.Where(static info => info.IsFamily);

    /// <summary>What people of this generation are like in one of them; null if none has members.</summary>
    public CharacterInfo? DrawMember(int generation) =>
        GetSchools().Select(static school => school.MemberPrestigeList).Where(static list => list.Count > 0).ToList().GetRandomValue() is { } members
            ? People.GetChrInfoByID(members[Math.Clamp(generation, 0, members.Count - 1)].TemplateID) : null;

    /// <summary>He is one of people who stand for nothing good.</summary>
    public bool IsWicked(Character who) => !who.Betrayed && GetAllianceInfo(who.Alliance)?.Moral < Wicked;

    /// <summary>Null as long as nobody knows where he is.</summary>
    public CharacterEntity? FindLeader(AllianceInfo info)
    {
        if (info.LeaderID is null)
            return null;
        var found = new List<MapEntityData>();
        Entities.GetEntityList(info.LeaderID, found);
        return found.FirstOrDefault() as CharacterEntity;
    }

    /// <summary>Who gives a school's things for the favours that it owes.</summary>
    public static CharacterEntity? FindKeeper(AllianceInfo school) => Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
        .FirstOrDefault(who => who.Info?.HaveFunctionValue(EntityFunctionType.AllianceShop) == true && who.Character?.Alliance == school.ID);

    public RelationInfo GetRelationInfo(int value)
    {
        foreach (var row in GameData.RelationInfos)
            if (row.MinValue <= value && value <= row.MaxValue)
                return row;
        return GameData.RelationInfos[^1];
    }

    /// <summary>What one faction thinks of another. Who have never had to do with each other don't mind.</summary>
    public int GetRelation(string of, string toward) =>
        GameData.Relations.GetValueOrDefault(of)?.TryGetValue(toward, out int own) == true ? own
            : GameData.Relations.GetValueOrDefault(toward)?.GetValueOrDefault(of) ?? 0;

    /// <summary>It comes to the help of the other's people: friends do, and whoever has to.</summary>
    public bool StandsBy(string helper, string attacked)
    {
        const int friendly = 1;
        return GetRelationInfo(GetRelation(helper, attacked)).Level > friendly || GetAllianceInfo(helper)?.AssistAllianceIDList.Contains(attacked) == true;
    }

    public PrestigeInfo GetPrestigeInfo(int prestige) => GameData.PrestigeInfoArray.Find(row => row.MaxPrestige >= prestige) ?? GameData.PrestigeInfoArray[^1];

    public string GetTitleColor(int generation) => GameData.AllianceTitleColors.ElementAtOrDefault(generation) ?? GameData.AllianceTitleColors[0];

    /// <summary>No two schools of one name.</summary>
    public bool IsNameTaken(string name)
    {
        foreach (var info in infos.Values)
            if (info.IsFamily && info.GetName() == name)
                return true;
        return false;
    }

    public int GetOwnFavor(string? allianceID) => allianceID is null ? 0 : UserData.AllianceMap.GetValueOrDefault(allianceID)?.OwnFavor ?? 0;

    public void ChangeAllianceOwnFavor(string? allianceID, int favor, ValueAlterMode mode, bool showMsg)
    {
        if (GetAllianceInfo(allianceID) is not { } alliance)
            return;
        var data = GetAllianceData(alliance.ID);
        int change = Math.Max(0, mode.Apply(data.OwnFavor, favor)) - data.OwnFavor;
        data.OwnFavor += change;
        if (showMsg && change != 0)
            RecordModel.Say(RecordType.System, change > 0 ? "Favour.Grows" : "Favour.Shrinks", alliance.GetName(), Math.Abs(change));
    }

    /// <summary>Something was done for a school or against it. One that thinks better of this one owes it something, too.</summary>
    public void Remember(string allianceID, int change)
    {
        const int favourPerRelation = 2;
        OwnSchool.ChangeAllianceRelationValue(allianceID, Math.Abs(change), change > 0 ? ValueAlterMode.Increase : ValueAlterMode.Decrease, showMsg: true);
        if (change > 0)
            ChangeAllianceOwnFavor(allianceID, change * favourPerRelation, ValueAlterMode.Increase, showMsg: true);
    }

    AllianceData GetAllianceData(string allianceID)
    {
        if (!UserData.AllianceMap.TryGetValue(allianceID, out var data))
            UserData.AllianceMap.Add(allianceID, data = new());
        return data;
    }
}
