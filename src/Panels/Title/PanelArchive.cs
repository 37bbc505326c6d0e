namespace Songfeng.Panels;

/// <summary>All saved games: schools at the left, the slots of the chosen one at the right.</summary>
public sealed class PanelArchive : PanelBase
{
    ItemList ArchiveList = null!, SlotList = null!;
    Toggle ManualToggle = null!, AutoToggle = null!;
    ArchiveData? chosen;

    protected override void Init()
    {
        ArchiveList.Init();
        SlotList.Init();
        ManualToggle.ValueChanged.Add(_ => UpdateSlotList());
        AutoToggle.ValueChanged.Add(_ => UpdateSlotList());
    }

    protected override void Show() => ShowArchives();

    void ShowArchives()
    {
        ArchiveList.Clear();
        SlotList.Clear();
        chosen = null;
        foreach (var archive in Archives.ArchiveDataMap.Values)
        {
            var row = ArchiveList.AddRow();
            row["School"].Text = $"{archive.SchoolName}-{archive.LeaderName}";
            row["NewbieFlag"].Active = archive.NewbieMode;
            row["NormalFlag"].Active = !archive.NewbieMode;
            int all = archive.AutoSlots.Count + archive.ManualSlots.Count(static slot => slot is not null);
            row["DeleteBtn"].SetButtonOnClick(() => UI.Confirm(Texts.FormatTextID("AskDeleteAll", row["School"].Text, all), () =>
            {
                Archives.DeleteArchive(archive.ID);
                ShowArchives();
            }));
            var toggle = row["Toggle"].Toggle;
            toggle.Group = ArchiveList.Node.GetAbove<ToggleGroup>();
            toggle.ValueChanged.Set(on =>
            {
                if (on)
                    Choose(archive);
            });
        }
        Container["NoneText"].Active = ArchiveList.Count == 0;
        Container["Kinds"].Active = Container["SlotPaper"].Active = ArchiveList.Count > 0;
        Container["Linked"].Text = Archives.Linked.Count == 0 ? "" : Texts.FormatTextID("Archive.Linked", string.Join('、', Archives.Linked));
        if (FindLast() is not { } last)
            return;
        ArchiveList.Row(Archives.ArchiveDataMap.Values.ToList().IndexOf(last))["Toggle"].Toggle.SetQuietly(true);
        Choose(last);
    }

    /// <summary>The school that is played, or was the last time.</summary>
    static ArchiveData? FindLast() => Archives.CurArchiveData is { } own && Archives.ArchiveDataMap.ContainsValue(own) ? own
        : Archives.ArchiveDataMap.Values.MaxBy(static archive => LastSaved(archive.AutoSlots.Concat(archive.ManualSlots)));

    static DateTime? LastSaved(IEnumerable<ArchiveSlotData?> slots) => slots.Max(static slot => slot?.SavedAt);

    void Choose(ArchiveData archive)
    {
        chosen = archive;
        bool isLatestAuto = Nullable.Compare(LastSaved(archive.AutoSlots), LastSaved(archive.ManualSlots)) >= 0;
        (isLatestAuto ? AutoToggle : ManualToggle).IsOn = true;
        UpdateSlotList();
    }

    /// <summary>On the title there is no game that could be lost by it.</summary>
    static void Load(ArchiveData archive, ArchiveSlotData slot, bool auto)
    {
        if (UI.IsOpen(Panel.Login))
            Archives.ChangeTo(archive.ID, slot, auto);
        else
            UI.Confirm(Texts.GetText("AskLoad"), () => Archives.ChangeTo(archive.ID, slot, auto));
    }

    void UpdateSlotList()
    {
        if (chosen is not { } archive)
            return;
        bool auto = AutoToggle.IsOn;
        int shown = 0;
        foreach (var slot in auto ? [.. archive.AutoSlots.AsEnumerable().Reverse()] : archive.ManualSlots)
            SlotCell.Fill(SlotList.GetItemInList(shown++) ?? SlotList.InstantiateItem(), archive, slot, auto,
                slot is null ? null : () => Load(archive, slot, auto),
                () => UI.Confirm(Texts.GetText("AskDelete"), () =>
                {
                    if (auto)
                        Archives.DeleteAutoSlot(archive.ID, slot!);
                    else
                        Archives.DeleteManualSlot(archive.ID, slot!.Index);
                    UpdateSlotList();
                }));
        SlotList.TrimItem(shown);
        Container["NoSlots"].Active = shown == 0;
    }
}
