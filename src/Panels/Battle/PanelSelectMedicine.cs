namespace Songfeng.Panels;

/// <summary>Beside the pointer: what somebody could swallow before a fight.</summary>
public sealed class PanelSelectMedicine : PanelBase
{
    ItemList MedicineList = null!;
    List<(int ID, int Amount)> offered = [];
    Action<int> callback = static _ => { };

    protected override void Init(object?[] args)
    {
        MedicineList.Init(InitItem);
        Container["RemoveBtn"].SetButtonOnClick(() => Answer(-1));
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
    }

    /// <summary>Words: things with the amounts that are free, and who wants to know the one chosen, -1 for none.</summary>
    protected override void Show(object?[] args)
    {
        (offered, callback) = ([.. (List<(int, int)>)args[0]!], (Action<int>)args[1]!);
        MedicineList.SetDynamicTotalCount(offered.Count, true);
        Container["Nothing"].Active = offered.Count == 0;
        SetRootPositionAccordingToMousePosition(0);
    }

    void InitItem(Node node, int index)
    {
        if (!isOpen || Items.GetItemDataByID(offered[index].ID) is not { } item)
            return;
        var cell = TransformContainer.Of(node);
        cell["icon"].Image.Sprite = item.Info?.Icon ?? "";
        cell["Name"].Text.Text = $"{item.GetName()}({offered[index].Amount})";
        cell.SetButtonOnClick(() => Answer(item.ID));
        cell.ToolTip.Init(PanelEnum.ItemTooltip, item);
    }

    void Answer(int id)
    {
        Close();
        callback(id);
    }
}
