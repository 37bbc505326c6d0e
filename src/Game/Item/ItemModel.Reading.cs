namespace Songfeng.Game.Item;

public sealed partial class ItemModel
{
    /// <summary>The leader opens it. A story may have something else in mind; else there are its words.</summary>
    public void Read(ItemData item)
    {
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.ManipulatedItem, item.ID);
        context.SetIntArg(ContextArgType.ManipulatedItemAmount, 1);
        context.SetIntArg(ContextArgType.TriggerPlayer, People.LeaderChrID);
        if (!Triggers.TriggerEvent(CustomFunctionType.ItemReadEvent, context))
            GlobalManager.Panels.Open(Panel.Book, new(item.GetName(), item.GetReadableContent()));
    }
}

/// <summary>What there is to read, and what stands on the cover.</summary>
public sealed record BookArgs(string Title, string? Content);
