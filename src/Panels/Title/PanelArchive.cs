namespace Songfeng.Panels;

/// <summary>All saved games: schools at the left, the slots of the chosen one at the right.</summary>
public sealed class PanelArchive : PanelBase
{
    ItemList mArchiveList = null!, mSlotList = null!;
    Toggle mAutoToggle = null!;
    ArchiveData? chosen;

    protected override void Init(object?[] args)
    {
        mArchiveList.Init();
        mSlotList.Init();
        Container["ManualToggle"]!.SetToggleOnValueChanged(_ => UpdateSlotList());
        Container["AutoToggle"]!.SetToggleOnValueChanged(_ => UpdateSlotList());
        Container["CloseBtn"]!.SetButtonOnClick(Close);
    }

    protected override void Show(object?[] args) => ShowArchieves();

    void ShowArchieves()
    {
        mArchiveList.Clear();
        mSlotList.Clear();
        chosen = null;
        foreach (var archive in Archives.mArchiveDataMap.Values)
        {
            var row = TransformContainer.Of(mArchiveList.InstantiateItem());
            row["School"]!.Text!.Text = $"{archive.SchoolName}-{archive.LeaderName}";
            row["NewbieFlag"]!.Active = archive.NewbieMode;
            row["NormalFlag"]!.Active = !archive.NewbieMode;
            row["DeleteBtn"]!.SetButtonOnClick(() => UI.Confirm(Texts.GetText("AskDelete"), () =>
            {
                Archives.DeleteArchive(archive.ID);
                ShowArchieves();
            }));
            var toggle = row["Toggle"]!.Toggle!;
            toggle.Group = mArchiveList.Node.GetAbove<ToggleGroup>();
            toggle.ValueChanged.Set(on =>
            {
                if (on)
                    Choose(archive);
            });
        }
        Container["NoneText"]!.Active = mArchiveList.Count == 0;
        if (mArchiveList.GetItemInList(0) is not { } first)
            return;
        // It may be on since the last time.
        TransformContainer.Of(first)["Toggle"]!.Toggle!.SetQuietly(true);
        Choose(Archives.mArchiveDataMap.Values.First());
    }

    void Choose(ArchiveData archive)
    {
        chosen = archive;
        UpdateSlotList();
    }

    void UpdateSlotList()
    {
        if (chosen is not { } archive)
            return;
        bool auto = mAutoToggle.IsOn;
        int shown = 0;
        foreach (var slot in auto ? [.. archive.AutoSlots.AsEnumerable().Reverse()] : archive.ManualSlots)
            SlotCell.Fill(mSlotList.GetItemInList(shown++) ?? mSlotList.InstantiateItem(), archive, slot, auto,
                slot is null ? null : () => UI.Confirm(Texts.GetText("AskLoad"), () =>
                    Archives.ChangeTo(archive.ID, slot, auto)),
                () => UI.Confirm(Texts.GetText("AskDelete"), () =>
                {
                    if (auto)
                        Archives.DeleteAutoSlot(archive.ID, slot!);
                    else
                        Archives.DeleteManualSlot(archive.ID, slot!.Index);
                    UpdateSlotList();
                }));
        mSlotList.TrimItem(shown);
    }
}
