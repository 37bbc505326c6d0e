using System.Text.Json.Serialization;
using Songfeng.Game.Script;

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
    [JsonIgnore]
    public string ID = "";

    /// <summary>Texts themselves.</summary>
    public string Name = "", Tooltip = "";

    /// <summary>What must hold to begin, what happens, and what must hold for it to be offered.</summary>
    [Names("Trigger")]
    public string? ConditionTrigger, TriggerID, ShowTrigger;

    /// <summary>What happens instead of a trigger, by its name in <see cref="MapInteractionModel"/>.</summary>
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
    public EntityState AvailableState;

    public bool IsAvailable(EntityState state) => (state & ~AvailableState) == 0;

    public bool CanShow()
    {
        if (string.IsNullOrEmpty(ShowTrigger))
            return true;
        var context = ContextModel.Instance.GetContext();
        context.SetObjectArg(ContextArgType.TriggerMapEntity, MapModel.Instance.InteractingEntity);
        bool can = TriggerModel.Instance.CheckCondition(ShowTrigger, false, context);
        ContextModel.Instance.Recycle(context);
        return can;
    }
}
