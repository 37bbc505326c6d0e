using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>The kinds of entities that offer something without being told to.</summary>
[Flags]
public enum InteractionGlobalAttachType
{
    Character = 1,
    Item = 2,
    Environment = 4,
    Corpse = 8,

    /// <summary>Who has joined the school.</summary>
    Player = 16,
}

/// <summary>Something that one can do only here and there, as its row tells.</summary>
public sealed class SpecialInteraction
{
    public const int StaminaPoint = 1000;

    [JsonIgnore]
    public string ID = "";

    /// <summary>Texts themselves.</summary>
    public string Name = "", Tooltip = "";

    /// <summary>What must hold to begin, what happens, and what must hold for it to be offered.</summary>
    [Names("Trigger")]
    public string? ConditionTrigger, TriggerID, ShowTrigger;

    /// <summary>What the game itself does instead of a trigger. It isn't offered as long as the game can't.</summary>
    public string? FunctionName;

    /// <summary>The player says first who does it, or with which thing.</summary>
    public bool SelectChr, SelectBackpack;

    /// <summary>The sheet of the entity closes afterwards.</summary>
    public bool ClosePanel;

    /// <summary>Seconds that it takes, and what is told meanwhile.</summary>
    public float Delay;
    public List<string>? DelayTexts;
    public int StaminaCost;

    /// <summary>Objects offer it 0 always, 1 while off, 2 while on.</summary>
    public int AvailableSwitchFlag;
    public InteractionGlobalAttachType AttachType;
    public EntityState AvailableState = EntityState.Normal;

    public bool IsAvailable(EntityState state) => (state & ~AvailableState) == 0;

    public string GetHint() => MapInteractionModel.JoinHints(StaminaCost, Tooltip);

    public bool CanShow(MapEntityData entity)
    {
        if (FunctionName is not null && !MapInteractionModel.CanDo(FunctionName))
            return false;
        using var context = entity.GetContext(People.LeaderChrID);
        return Triggers.CheckCondition(ShowTrigger, showFailedMsg: false, context);
    }

    /// <summary>What speaks against it before anybody tries it, in words; null if nothing does. Who or what is yet to be chosen isn't asked for.</summary>
    public string? WhyNot(MapEntityData entity)
    {
        if (MapInteractionModel.WhyNotNow() is { } busy)
            return Texts.GetText(busy);
        if (People.GetLeader() is not { } leader || SelectBackpack || SelectChr && Map.DispatchedChrIDList.Count > 1)
            return null;
        if (IsTooTired(leader))
            return Texts.FormatTextID("Deed.NoStamina", leader.Name);
        if (FunctionName is not null && MapInteractionModel.WhyNot(FunctionName, entity, leader) is { } obstacle)
            return Texts.GetText(obstacle);
        using var context = entity.GetContext(leader.ID);
        return Triggers.WhyNot(ConditionTrigger, context);
    }

    bool IsTooTired(Character who) => who.GetCurrentValue(CharacterPropertyType.Stamina) < StaminaCost;

    /// <summary>Somebody begins it, with something out of the bags if that is asked for.</summary>
    public void Execute(MapEntityData entity, Character leader)
    {
        if (SelectChr && Map.DispatchedChrIDList.Count > 1)
            GlobalManager.Panels.Open(Panel.SelectCharacter, new()
            {
                ChrIDList = Map.DispatchedChrIDList,
                Refusal = who => IsTooTired(who) ? Texts.FormatTextID("Deed.NoStamina", who.Name) : null,
                Callback = chosen => Begin(entity, People.GetChrByID(chosen[0])),
            });
        else if (SelectBackpack)
            GlobalManager.Panels.Open(Panel.SelectBackpack, new()
            {
                For = entity,
                Callback = (item, amount) =>
                    Begin(entity, leader, item.GetName(), (ContextArgType.ManipulatedItem, item.ID), (ContextArgType.ManipulatedItemAmount, amount)),
                MoneyCallback = money => Begin(entity, leader, Items.GetMoneyText(money), (ContextArgType.GivenMoney, money)),
            });
        else
            Begin(entity, leader);
    }

    void Begin(MapEntityData entity, Character? who, string thing = "", params (ContextArgType, int)[] facts)
    {
        if (who is null)
            return;
        if (IsTooTired(who))
        {
            RecordModel.Say(RecordType.System, "Deed.NoStamina", who.Name);
            return;
        }
        using var context = entity.GetContext(who.ID, facts);
        if (!Triggers.CheckCondition(ConditionTrigger, showFailedMsg: true, context))
            return;
        if (Delay <= 0)
            Finish(entity, who, facts);
        else
            GlobalManager.Panels.Open(Panel.InteractionProgress, new()
            {
                Duration = Delay,
                Step = Math.Max(1, DelayTexts?.Count ?? 0),
                Texts = [.. (DelayTexts ?? []).Select(text => Fill(text, ("PLAYER", who.Name), ("ENTITY", entity.GetName()), ("ITEM", thing)))],
                FinishCallback = () => Finish(entity, who, facts),
            });
    }

    void Finish(MapEntityData entity, Character who, (ContextArgType, int)[] facts)
    {
        if (Happens(entity, who, facts))
            who.ChangeStatRawValue(CharacterPropertyType.Stamina, -StaminaCost);
        if (ClosePanel)
            GlobalManager.Panels.Close(Panel.EntityDetail);
    }

    /// <summary>False if a condition doesn't hold any more.</summary>
    bool Happens(MapEntityData entity, Character who, (ContextArgType, int)[] facts)
    {
        if (FunctionName is not null)
        {
            MapInteractionModel.Do(FunctionName, entity, who);
            return true;
        }
        using var context = entity.GetContext(who.ID, facts);
        return Triggers.ExecuteIgnoreEvent(TriggerID, showFailedMsg: true, context, ignoreCondition: false);
    }

    static string Fill(string text, params ReadOnlySpan<(string Word, string Value)> words)
    {
        foreach (var (word, value) in words)
            text = Texts.ReplaceParam(text, word, value);
        return text;
    }
}
