namespace Songfeng.Game.Characters;

public sealed class PoisonGameData
{
    /// <summary>Quarters between two actions of a poison.</summary>
    public int UpdateTime = 1;

    /// <summary>Who knows it mixes stronger poisons.</summary>
    [Names("KnowledgeID")]
    public string PoisonKnowledgeID = "";

    /// <summary>The hurt that they leave when they have taken life in a fight.</summary>
    [Names("InjuryID")]
    public string? PoisonInjuryID;

    /// <summary>When poisons act, and what they do.</summary>
    [Names("Text")]
    public Dictionary<PoisonTriggerType, string> PoisonTriggerTypeTextMap = [];
    [Names("Text")]
    public Dictionary<PoisonEffectType, string> PoisonEffectTypeTextMap = [];

    /// <summary>Hits that a poisoned blade gives away: so many, and one more for each so many levels.</summary>
    public int BaseEffectTimes, TimesFactor;

    /// <summary>What comes of ingredients of each grade.</summary>
    [Names("ItemInfo")]
    public Dictionary<int, string> GradeToPoisonTemplateMap = [];

    /// <summary>The kinds of things that take poison.</summary>
    public HashSet<ItemKind> CanEmpoisonItemSubTypeMap = [];
}

public sealed class PoisonUserData
{
    public int NextPoisonID;
    public OrderedDictionary<int, Poison> PoisonMap = [];
}

/// <summary>Poisons, and who carries them in the blood.</summary>
public sealed partial class PoisonModel : Model<PoisonModel, PoisonGameData, PoisonUserData>, IBuildingModel
{
    OrderedDictionary<string, PoisonEffect> effects = [];

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.PoisonRoom, this);
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, OnQuarterChanged);
    }

    protected override string TableStem => "Poison/Poison";

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<PoisonEffect>("Poison/PoisonEffect", map => effects = map);
    }

    public IEnumerable<PoisonEffect> Effects => effects.Values;

    public PoisonEffect? GetPoisonEffect(string? key) => string.IsNullOrEmpty(key) ? null : effects.GetValueOrDefault(key);

    public Poison? GetPoison(int id) => UserData.PoisonMap.GetValueOrDefault(id);

    /// <summary>The worst first.</summary>
    public int SortPoisonList(int id1, int id2) => (GetPoison(id2)?.Progress ?? 0).CompareTo(GetPoison(id1)?.Progress ?? 0);

    public Poison GeneratePoison(string effectID) =>
        Register(new() { ID = UserData.NextPoisonID++, EffectID = effectID, UpdateQuarter = Time.TotalQuarters + GameData.UpdateTime });

    /// <summary>The same again under an id of its own.</summary>
    internal Poison ClonePoison(Poison origin) => Register(origin with { ID = UserData.NextPoisonID++ });

    public void RemovePoison(int id) => UserData.PoisonMap.Remove(id);

    internal int LastID => UserData.NextPoisonID - 1;

    /// <summary>As if none had come since this one.</summary>
    internal void ForgetAfter(int id)
    {
        while (LastID > id)
            RemovePoison(--UserData.NextPoisonID);
    }

    Poison Register(Poison poison)
    {
        UserData.PoisonMap.Add(poison.ID, poison);
        return poison;
    }

    /// <summary>The school hears of its own people's end. Of others one finds the remains.</summary>
    internal static void Kill(Character target, PoisonEffect kind)
    {
        target.DiedOf = Memories.DiedOfPoison;
        var entity = Entities.GetEntityByChrID(target.ID);
        if (target.IsJoinedSchool)
        {
            GlobalManager.Panels.Tell(Texts.FormatTextID("Poison.Dying", target.Name));
            Entities.DestructEntityImmediate(entity, isDead: true);
        }
        else if (entity is { State: not EntityState.Dead, Info: { } info } && !info.HaveProperty(EntityProperty.NoAttack))
        {
            if (entity.IsBesideParty)
                Records.AddRecord(CustomColor.Normal, kind.GetDeathDesc(target));
            entity.Die(killByPlayer: false);
        }
    }

    void OnQuarterChanged()
    {
        int now = Time.TotalQuarters;
        using var due = ListPool<Poison>.Lend();
        foreach (var poison in UserData.PoisonMap.Values)
            if (now >= poison.UpdateQuarter)
                due.Add(poison);
        foreach (var poison in due)
        {
            poison.UpdateQuarter = now + GameData.UpdateTime;
            if (poison.Status != InjuryStatus.Untreated || GetPoison(poison.ID) is null || !poison.TakeEffect())
                continue;
            if (People.GetChrByID(poison.TargetID) is { } target)
                target.RemovePoisonByID(poison.ID);
            else
                RemovePoison(poison.ID);
        }
        WarnInTime();
    }

    /// <summary>Those of the school whom a poison will kill, and how; who has the least time first.</summary>
    public IEnumerable<(Character Member, Poison Poison, int Quarters)> FindDying() =>
        from member in People.Members
        where member.PoisonList.Count > 0
        let worst = member.PoisonList.Select(GetPoison).Where(static poison => poison?.QuartersLeft is not null)
            .MinBy(static poison => poison!.QuartersLeft)
        where worst is not null
        orderby worst.QuartersLeft
        select (member, worst, worst.QuartersLeft!.Value);

    /// <summary>Who can do something about it, where, and for how much: here, in the next town, or in the one below the school.</summary>
    public static string TellDoctor() =>
        new[] { Map.CurMapID, Map.GetCurLocation()?.NearestCity, Map.GameData.StartLocationID }
            .SelectMany(static place => Entities.GetMapEntities(place ?? "", EntityFunctionType.Doctor)).OfType<CharacterEntity>().FirstOrDefault()
            is { } doctor
            ? Texts.FormatTextID("Poison.Doctor", Entities.GetPlaceName(doctor.TargetID),
                Items.GetMoneyText(Interactions.GetGeneralInteraction(GeneralInteractionType.Treat)!.Cost))
            : "";

    /// <summary>A day before the end the player hears of it, whatever he is at; and who else hasn't much longer.</summary>
    void WarnInTime()
    {
        var dying = FindDying().Where(static one => !one.Poison.IsToldOf && one.Quarters < 2 * TimeModel.QuartersPerDay).ToList();
        if (dying is not [{ Quarters: <= TimeModel.QuartersPerDay } first, .. var others])
            return;
        foreach (var (_, poison, _) in dying)
            poison.IsToldOf = true;
        Time.SlowDown();
        string also = string.Join('、', others.Select(static one => one.Member.Name));
        GlobalManager.Panels.Tell(
            Texts.FormatTextID("Poison.InTime", Tell(first), also == "" ? "" : Texts.FormatTextID("Poison.OthersToo", also), TellDoctor()));
    }

    public static string Tell((Character Member, Poison Poison, int Quarters) dying) =>
        Texts.FormatTextID("Poison.Kills", dying.Member.Name, dying.Poison.Effect!.GetName(), TellTime(dying.Quarters));

    public static string TellTime(int quarters) => TimeModel.GetRoughDuration(Math.Max(1, quarters));
}
