namespace Songfeng.Game.World;

/// <summary>What takes a moment and tells how it goes.</summary>
public sealed class InteractionProgressArgs
{
    /// <summary>Seconds of the game's frames, and how many equal parts they have.</summary>
    public float Duration = 1;
    public int Step = 1;

    /// <summary>Shown at once, then at each part that has one.</summary>
    public List<string> Texts = [];
    public Action<int>? StepCallback;
    public Action? FinishCallback;
}

/// <summary>Jumping, climbing and practising on the way. Stories come first; else it is as usual.</summary>
partial class MapModel
{
    const float PracticeSeconds = 3.2f, FallSeconds = 2;
    const int PracticeSteps = 4;

    /// <summary>Why the party can't do any of it now, in words; null if it can.</summary>
    public string? WhyNoAction =>
        (IsMoving || IsTeleporting ? "Deed.NotNow" : IsAbed ? "Deed.Asleep" : MapInteractionModel.WhyNotNow()) is { } key ? Texts.GetText(key) : null;

    public void DoMapAction(MapActionType type)
    {
        if (WhyNoAction is { } refusal)
            Records.AddRecord(RecordType.System, refusal);
        else if (GameData.MapActionMap[type].SelectChr && DispatchedChrIDList.Count > 1)
            GlobalManager.Panels.Open(Panel.SelectCharacter, new()
            {
                ChrIDList = DispatchedChrIDList,
                Title = $"Pick.{type}",
                Callback = chosen => Act(type, chosen[0]),
            });
        else
            Act(type, People.LeaderChrID);
    }

    void Act(MapActionType type, int chrID)
    {
        if (People.GetChrByID(chrID) is not { } member)
            return;
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.TriggerMapAction, (int)type);
        context.SetIntArg(ContextArgType.TriggerPlayer, chrID);
        bool anywhere = Triggers.TriggerEvent(CustomFunctionType.MapActionEvent, context);
        bool here = Triggers.TriggerEvent(CustomFunctionType.MapActionWithPositionEvent, context);
        if (anywhere || here)
            return;
        if (type == MapActionType.Practice)
            Practice(member);
        else if (type == MapActionType.Jump && GetCurRegionInfo()?.CheckAttributes(RegionAttributes.Cliff) == true)
        {
            RecordModel.Say("Walk.Jump");
            MoveTo(IDs.Abyss, "0");
            DelayedTeleport(IDs.Air, "0", FallSeconds);
        }
        else
            Records.AddRecord(CustomColor.Normal, Texts.GetText(GameData.MapActionMap[type].ExecuteTextID));
    }

    void Practice(Character member)
    {
        var attack = member.GetAtkMartialSkillType();
        var able = member.MartialSkills.Values.Where(skill =>
            skill.Info?.TypeList.Contains(attack) == true && member.CanImproveMartialSkill(skill.ID)).ToList();
        if (able.GetRandomValue() is not { } chosen)
        {
            RecordModel.Say("Practice.Nothing", member.Name);
            return;
        }
        GlobalManager.Panels.Open(Panel.InteractionProgress, new()
        {
            Duration = PracticeSeconds,
            Step = PracticeSteps,
            Texts = [Texts.Format(Texts.GetText(GameData.MapActionMap[MapActionType.Practice].ExecuteTextID), member.Name, chosen.Info!.GetName())],
            StepCallback = _ => EventDispatcher.Broadcast(Events.InteractionProgress.UpdateText, DescribeMove(member, chosen, attack)),
            FinishCallback = () => member.PracticeInMap(chosen.ID),
        });
    }

    /// <param name="opponent">Without any, the air.</param>
    internal static string DescribeMove(Character member, MartialSkillData skill, MartialSkillType attack, Character? opponent = null)
    {
        if (skill.GetRandomNormalMove(attack) is not { } move || skill.Info!.TellMove(move.ID, "CastDesc") is not { Length: > 0 } line)
            return Texts.FormatTextID("Practice.Form", member.Name, skill.Info!.GetName());
        foreach (var (name, value) in (ReadOnlySpan<(string, string)>)
        [
            ("Attacker", member.Name), ("Defender", opponent?.Name ?? Texts.GetText("Practice.Nobody")),
            ("AtkWeapon", member.GetWeapon()?.GetName() ?? Texts.GetText("Practice.Hands")),
            ("DefWeapon", opponent?.GetWeaponName() ?? ""),
            ("BodyPart", People.GetRandomBodyPart().GetName()),
        ])
            line = Texts.ReplaceParam(line, name, value);
        return line;
    }
}
