namespace Songfeng.Game.Item;

public sealed partial class ItemModel
{
    /// <summary>The leader opens it. A story may have something else in mind; else there are its words.</summary>
    public void Read(ItemData item)
    {
        var context = ContextModel.Instance.GetContext();
        context.SetIntArg(ContextArgType.ManipulatedItem, item.ID);
        context.SetIntArg(ContextArgType.ManipulatedItemAmount, 1);
        context.SetIntArg(ContextArgType.TriggerPlayer, CharacterModel.Instance.LeaderChrID);
        bool isTold = TriggerModel.Instance.TriggerEvent(CustomFunctionType.ItemReadEvent, context);
        ContextModel.Instance.Recycle(context);
        if (!isTold)
            GlobalManager.Panels.OpenUnique(PanelEnum.Book, item.GetName(), item.GetReadableContent());
    }
}
