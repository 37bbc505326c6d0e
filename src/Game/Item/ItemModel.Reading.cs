namespace Songfeng.Game.Item;

public sealed partial class ItemModel
{
    /// <summary>The leader opens it. A story may have something else in mind; else there are its words.</summary>
    public void Read(ItemData item)
    {
        var context = Contexts.GetContext();
        context.SetIntArg(ContextArgType.ManipulatedItem, item.ID);
        context.SetIntArg(ContextArgType.ManipulatedItemAmount, 1);
        context.SetIntArg(ContextArgType.TriggerPlayer, People.LeaderChrID);
        bool isTold = Triggers.TriggerEvent(CustomFunctionType.ItemReadEvent, context);
        Contexts.Recycle(context);
        if (!isTold)
            GlobalManager.Panels.OpenUnique(PanelEnum.Book, item.GetName(), item.GetReadableContent());
    }
}
