namespace Songfeng.Panels;

/// <summary>The log of a building, the newest line at the bottom.</summary>
public sealed class PanelBuildingRecord : Component, IPanelPart
{
    ItemList RecordItemList = null!;
    ScrollView RecordScrollRect = null!;
    Node Nothing = null!;

    public void Init() => RecordItemList.Init();

    public void Show(BuildingData building)
    {
        RecordItemList.Show(building.RecordList ?? [], static (cell, line) => cell.Text = line);
        Nothing.Active = RecordItemList.Count == 0;
        ToEnd();
    }

    protected override void OnEnable() => ToEnd();

    /// <summary>When the lines have found their places.</summary>
    void ToEnd()
    {
        if (RecordScrollRect is not null && Node.IsLive)
            StartRoutine(AtFrameEnd());

        IEnumerator<Wait> AtFrameEnd()
        {
            yield return Wait.FrameEnd;
            RecordScrollRect.VerticalPosition = 0;
        }
    }
}
