using System.Text;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Characters;

/// <summary>What only members of the school have.</summary>
public sealed class PlayerCharacterData
{
    /// <summary>Null as long as somebody has not joined.</summary>
    public string? JoinDate;

    /// <summary>What is being read about, and what is being trained.</summary>
    public string? KnowledgeID;

    [JsonPropertyName("mTrainingMartialID")]
    public string? TrainingMartialID;

    /// <summary>The player has told him to train it.</summary>
    public bool IsTrainingChosen;

    public float RebelValue;

    /// <summary>Null on his first day.</summary>
    public FightingShape? AtSeasonBegin;
}

/// <summary>
/// A person or an animal. Others hold the id and ask <see cref="CharacterModel"/>; things and states are held by their
/// ids here.
/// </summary>
[JsonConverter(typeof(CharacterConverter))]
public sealed partial class Character
{
    /// <summary>Nobody in this world is younger.</summary>
    public const int AdultAge = 18;

    /// <summary>A space without a width.</summary>
    public const char Unseen = '\u200B';

    const int ProudRank = 7, PrestigePerRank = 500;

    int age = AdultAge;
    GenderType gender;
    CharacterInfo? info;

    public Character(int id, string infoID)
    {
        ID = id;
        InfoID = infoID;
    }

    public int ID { get; }
    public string InfoID { get; }
    public string Title { get; set; } = "";

    /// <summary>That of the leader may end with <see cref="Unseen"/>.</summary>
    public string Name { get; set; } = "";

    /// <summary>The name as one reads it.</summary>
    public string SeenName => Name.TrimEnd(Unseen);

    /// <summary>The name from before the temple.</summary>
    public string LaityName { get; set; } = "";
    public CharacterClass ChrClass { get; set; }
    public int Age { get => age; set => age = Grown(value, gender); }

    public GenderType Gender
    {
        get => gender;
        set
        {
            gender = value;
            age = Grown(age, value);
        }
    }

    public ChrNature Nature { get; set; }

    /// <summary>The faction, and the generation in it.</summary>
    public string Alliance { get; set; } = "";
    public int Gen { get; set; }
    public bool Betrayed { get; set; }

    /// <summary>What the player has put before the name.</summary>
    public string Group { get; set; } = "";
    public float Potential { get; set; }
    public PlayerCharacterData? PlayerData { get; set; }
    public List<string> Characteristics { get; } = [];
    public List<CharacterSettingData> CharacterSettings { get; } = [];

    /// <summary>He has left the world.</summary>
    public bool IsGone { get; internal set; }

    /// <summary>In which fifth of the world's rota he is.</summary>
    public int UpdateID { get; internal set; }

    public CharacterInfo? Info => info ??= People.GetChrInfoByID(InfoID);

    public bool IsHuman => gender is GenderType.Male or GenderType.Female or GenderType.Eunuch;

    /// <summary>It stands there to be struck, by whoever likes. Nobody else teaches so much in so short a time.</summary>
    public bool IsDummy => InfoID == IDs.WoodenMan;

    /// <summary>One can look through him.</summary>
    public bool IsShade => Info?.ImageSet?.IsShadow == true;

    public bool IsLeader => ID == People.LeaderChrID;

    public bool IsJoinedSchool => PlayerData?.JoinDate is not null;

    public WorkData? Work => OwnSchool.GetWorkData(ID);

    public bool IsSleeping => Work?.Dispatch == DispatchType.Sleeping;

    /// <summary>He is hurt or ill, and lies in the clinic.</summary>
    public bool IsBedridden => Work?.Dispatch == DispatchType.Lying;

    public bool IsEating => Work?.Dispatch == DispatchType.Dining;

    /// <summary>He is with the party, which is away or on its way.</summary>
    public bool IsTraveling => Work?.Dispatch == DispatchType.Travel;

    /// <summary>One of the five who climbed the hill in the first night.</summary>
    public bool IsFounder => CharacterSettings.Exists(static past => past is { Type: ChrSettingType.Experience, Setting.OnlyBeginning: true });

    public bool IsInSchool => Work?.WorkingInSchool == true;

    public Addressed Addressed => new(Age, Gender, ChrClass);

    /// <summary>
    /// What he is called for himself or for his trade; else for his rank among his people, in its colour. Whoever has turned his back
    /// on them is a traitor, whatever he was.
    /// </summary>
    public string GetTitle()
    {
        if ((Title is { Length: > 0 } ? Title : Info?.GetTitle()) is { Length: > 0 } own)
            return own;
        if (Alliances.GetAllianceInfo(Alliance) is not { } people)
            return "";
        if (people.IsFamily && Betrayed)
            return Texts.FormatTextID("Title.Traitor", people.GetName());
        return people.GetPresetTitle(Gen) is { Length: > 0 } preset ? $"<color={Alliances.GetTitleColor(Gen)}>{preset}</color>" : "";
    }

    /// <summary>How those who mourn him will remember it.</summary>
    internal string DiedOf { get; set; } = Memories.Died;

    public string GetFullName()
    {
        var text = new StringBuilder();
        string title = Group is { Length: > 0 } ? Group : GetTitle();
        if (title.Length > 0)
            text.Append(title).Append(' ');
        if (Info?.GetNickName() is { Length: > 0 } nick)
            text.Append('「').Append(nick).Append("」 ");
        return text.Append(Name).ToString();
    }

    string GetDesc()
    {
        if (Info?.GetDesc() is { Length: > 0 } told)
            return told;
        return (IsLeader ? Texts.GetText("You") : GetPersonalPronoun())
            + Texts.GetAppearanceDesc(Gender, GetCurrentValue(CharacterPropertyType.Appearance), ID);
    }

    /// <summary>Who stands there, and what one sees of his hurts. Nobody sees whether a wolf is pale.</summary>
    public string GetLooks()
    {
        if (!IsHuman)
            return GetDesc();
        string who = Info?.GetDesc() is { Length: > 0 } told ? told : Texts.FormatTextID("Sheet.Desc", GetDesc());
        return GetHealthDesc() is { Length: > 0 } health ? who + Texts.FormatTextID("Sheet.Desc", health) : who;
    }

    /// <summary>What the leader is called lies with the school too: others use his surname.</summary>
    public void Rename(string name)
    {
        if (IsLeader)
        {
            var school = OwnSchool.UserData;
            school.LeaderSurname = Texts.GetSurname(name);
            school.LeaderPersonalName = name[school.LeaderSurname.Length..];
        }
        else
            People.GetLeader()?.StandApart(name);
        BeCalled(name);
        if (IsLeader)
            StandApart();
    }

    /// <summary>
    /// A thing, the school or somebody else may be called like the leader. Then a sign that nobody sees stands behind his name, so that no other
    /// is taken for him: see <see cref="RecordModel.CallLeaderYou"/>.
    /// </summary>
    /// <param name="namesake">What somebody else, or a thing, is about to be called.</param>
    public void StandApart(string? namesake = null)
    {
        if (Name.Length > 0 && !Name.EndsWith(Unseen) && (namesake?.Contains(Name, StringComparison.Ordinal) == true || Texts.Contain(Name)
            || ToldElsewhere().Any(line => line.Contains(Name, StringComparison.Ordinal))
            || OwnSchool.UserData.SchoolName.Contains(Name, StringComparison.Ordinal)
            || People.UserData.ChrMap.Values.Any(other => other != this && other.Name == Name)))
            BeCalled(Name + Unseen);
    }

    /// <summary>Lines that stand in tables of their own.</summary>
    static IEnumerable<string> ToldElsewhere() => Talks.Lines.Select(static line => line.Text)
        .Concat(Stables.GameData.StableEvents.SelectMany(static group => group).Select(static told => told.Desc))
        .Concat(Agencies.GameData.CargoMap.Values.SelectMany(static cargo => (string[])[cargo.Name, cargo.Delivered]))
        .Concat(Theatres.GameData.ShowList.SelectMany(static show => (string[])[show.Name, show.News]))
        .Concat(Theatres.GameData.EveningMap.Values.SelectMany(static evening => evening));

    void BeCalled(string name)
    {
        Ties.Rename(Name, name);
        Name = name;
        if (Entities.GetEntityByChrID(ID) is { } entity)
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, entity.ID);
        EventDispatcher.Broadcast(Events.Character.UpdatePlayerChrList);
        EventDispatcher.Broadcast(Events.Character.OnNameChanged, ID);
    }

    public string GetPersonalPronoun() =>
        People.GetGenderTypeInfo(Gender) is { } row ? Texts.GetText(row.PersonID) : "";

    public string GetGroupOrName() => GlobalUserSettingManager.Setting.ShowCharacterGroup && Group.Length > 0 ? Group : Name;

    /// <summary>What the school must be known for before somebody joins it.</summary>
    public int GetEnrollPrestige()
    {
        int wanted = GetCurrentValue(CharacterPropertyType.RequiredPrestige);
        return Rank < ProudRank ? wanted : wanted + (Rank - ProudRank + 1) * PrestigePerRank;
    }

    /// <summary>Some think themselves too good for some work.</summary>
    public bool CanWork(DispatchType dispatchType)
    {
        foreach (var setting in CharacterSettings)
            if (setting.Setting?.BanJobs?.Contains(dispatchType) == true)
                return false;
        return true;
    }

    public bool ContainCharacteristicFlag(CharacteristicFlags flags)
    {
        foreach (string id in Characteristics)
            if (People.GetCharacteristic(id)?.CheckFlag(flags) == true)
                return true;
        return false;
    }

    /// <summary>2 for what he likes, 0 for what he hates, else 1.</summary>
    public int GetKnowledgeFavorFlag(string knowledgeID) =>
        Preference(knowledgeID, static (trait, id) => (trait.FavorKnowledge == id, trait.HateKnowledge == id));

    /// <summary>The same for things of a sub-type.</summary>
    public int GetItemPreferenceFlag(ItemKind itemSubType) =>
        Preference(itemSubType, static (trait, kind) => (trait.FavorItemType == kind, trait.HateItemType == kind));

    CharacterHPStatusInfo GetHPStatus() =>
        People.GetHPStatusInfo((int)(GetCurrentValue(CharacterPropertyType.HP) * 100f / Math.Max(1, GetMaxValue(CharacterPropertyType.HP))));

    public string GetHealthDesc() => Texts.GetText(GetHPStatus().DescID);

    public void AddPotential(float value) => Potential = Math.Clamp(Potential + value, 0, People.GameData.MaxPotential);

    int Preference<T>(T what, Func<Characteristic, T, (bool Likes, bool Hates)> of)
    {
        foreach (string id in Characteristics)
            if (People.GetCharacteristic(id) is { } trait)
                switch (of(trait, what))
                {
                    case (true, _): return 2;
                    case (_, true): return 0;
                }
        return 1;
    }

    static int Grown(int age, GenderType gender) =>
        gender is GenderType.Male or GenderType.Female or GenderType.Eunuch ? Math.Max(age, AdultAge) : age;
}
