namespace Songfeng.Panels;

/// <summary>What there is and how much of it, and who hears which it shall be.</summary>
public sealed record SelectMedicineArgs(List<(int ID, int Amount)> Offered, Action<int> Callback);

/// <summary>Beside the pointer: what somebody could swallow before a fight.</summary>
public sealed class PanelSelectMedicine : PanelBase<SelectMedicineArgs>
{
    ItemList MedicineList = null!;
    List<(int ID, int Amount)> offered = [];
    Action<int> callback = static _ => { };

    protected override void Init()
    {
        MedicineList.Init(InitItem);
        Container["RemoveBtn"].SetButtonOnClick(() => Answer(-1));
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
    }

    /// <summary>Words: things with the amounts that are free, and who wants to know the one chosen, -1 for none.</summary>
    protected override void Show(SelectMedicineArgs choice)
    {
        offered = [.. choice.Offered];
        callback = choice.Callback;
        MedicineList.SetDynamicTotalCount(offered.Count, resetPos: true);
        Container["Nothing"].Active = offered.Count == 0;
        SetRootPositionAccordingToMousePosition(0);
    }

    void InitItem(Node node, int index)
    {
        if (!IsOpen || Items.GetItemDataByID(offered[index].ID) is not { } item)
            return;
        var cell = Part.Of(node);
        cell["icon"].Sprite = item.Info?.Icon ?? "";
        cell["Name"].Text = $"{item.GetName()}({offered[index].Amount})";
        cell.SetButtonOnClick(() => Answer(item.ID));
        cell.ToolTip.Init(Panel.ItemTooltip, new(item));
    }

    void Answer(int id)
    {
        Close();
        callback(id);
    }
}
