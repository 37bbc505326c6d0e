namespace Songfeng.Panels;

/// <summary>What there is and how much of it is free, and who hears which it shall be, -1 for none.</summary>
public sealed record SelectMedicineArgs(List<(int ID, int Amount)> Offered, Action<int> Callback);

/// <summary>Beside the pointer: what somebody could swallow before a fight.</summary>
public sealed class PanelSelectMedicine : PanelBase<SelectMedicineArgs>
{
    ItemList MedicineList = null!;
    List<(int ID, int Amount)> offered = [];
    Action<int> callback = static _ => { };

    protected override void Init()
    {
        MedicineList.Init(() => offered, Fill);
        Container["RemoveBtn"].SetButtonOnClick(() => Answer(-1));
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
    }

    protected override void Show(SelectMedicineArgs choice)
    {
        offered = [.. choice.Offered];
        callback = choice.Callback;
        MedicineList.SetDynamicTotalCount(offered.Count, resetPos: true);
        Container["Nothing"].Active = offered.Count == 0;
        PlaceBesidePointer(0);
    }

    void Fill(Part cell, (int ID, int Amount) medicine)
    {
        if (!IsOpen || Items.GetItemDataByID(medicine.ID) is not { } item)
            return;
        cell["icon"].Sprite = item.Info?.Icon ?? "";
        cell["Name"].Text = $"{item.GetName()}({medicine.Amount})";
        cell.SetButtonOnClick(() => Answer(item.ID));
        cell.ToolTip.Init(Panel.ItemTooltip, new(item));
    }

    void Answer(int id)
    {
        Close();
        callback(id);
    }
}
