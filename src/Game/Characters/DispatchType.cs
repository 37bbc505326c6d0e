namespace Songfeng.Game.Characters;

/// <summary>What a member of the school can be doing. Saved games know it by number, so new ones come last.</summary>
public enum DispatchType
{
    None, Mine, Cultivate, Alchemy, Smith, Train, Escort, Travel, Sleeping, Dining, Build, MedicalCare, Writing, Cooking, Lying,
    Technology, Explore, Tailor, Handwork, CutDown, Hunt, Gather, Strike, Process, SeeDoctor = 25, KeepShop, Show,
    StableTravel, Outing, Zazen, Reading, MakePoison, Clear, MakeWine,
}

/// <summary>How one kind of activity goes.</summary>
public sealed class DispatchInfo
{
    [Names("Text")]
    public string NameID = "";

    /// <summary>Whoever knows it works faster.</summary>
    [Names("KnowledgeID")]
    public string? RequiredKnowledge;
    public float BaseWorkSpeed, SkillEffectFactor;

    /// <summary>The hungry go to eat by themselves, the tired to sleep.</summary>
    public bool AutoEat, AutoSleep;

    /// <summary>What of the usual gain a minute of it gives.</summary>
    public float PotentialFactor, ZhenqiFactor;
    public bool ConsumeStamina, ConsumeFood;

    /// <summary>The timetable may take somebody away from it.</summary>
    public bool ControlBySchedule;
    [Names("ItemInfo")]
    public string? RequiredTool;
    [Names("InjuryID")]
    public string? DispatchInjury;
    [Names("Text")]
    public string? DispatchInjuryText;
    [Names("ModifierInfoID")]
    public string? LackToolDebuffID;

    /// <summary>It is hard work, and one may stay away from it for a while.</summary>
    public bool CanOffWork;
    public bool CanDispatch, InSchool;

    public string GetName() => Texts.GetText(NameID);
}
