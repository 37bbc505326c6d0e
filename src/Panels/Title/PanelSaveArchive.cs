namespace Songfeng.Panels;

/// <summary>The slots into which the running game can be saved.</summary>
public sealed class PanelSaveArchive : PanelBase
{
    ItemList SlotList = null!;

    protected override void Init()
    {
        SlotList.Init();
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
    }

    protected override void Show()
    {
        ShowArchives();
        Listen(Events.SaveArchive.ShowArchives, ShowArchives);
    }

    void ShowArchives()
    {
        SlotList.Clear();
        if (Archives.CurArchiveData is not { } archive)
            return;
        for (int i = 0; i < archive.ManualSlots.Length; i++)
        {
            int index = i;
            SlotCell.Fill(SlotList.InstantiateItem(), archive, archive.ManualSlots[i], auto: false, () => Save(archive, index), () =>
                UI.Confirm(Texts.GetText("AskDeleteSlot"), () =>
                {
                    Archives.DeleteManualSlot(archive.ID, index);
                    ShowArchives();
                }));
        }
    }

    static void Save(ArchiveData archive, int index)
    {
        if (archive.ManualSlots[index] is null)
            Archives.SaveData(index);
        else
            UI.Confirm(Texts.GetText("AskOverwrite"), () => Archives.SaveData(index));
    }
}
