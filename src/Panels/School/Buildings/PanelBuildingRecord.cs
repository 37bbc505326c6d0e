namespace Songfeng.Panels;

/// <summary>The log of a building, the newest line at the bottom.</summary>
public sealed class PanelBuildingRecord : Component, IPanelPart
{
    ItemList RecordItemList = null!;
    ScrollView RecordScrollRect = null!;

    public void Init() => RecordItemList.Init();

    public void Show(BuildingData building)
    {
        RecordItemList.Show(building.RecordList is { Count: > 0 } lines ? lines : [Texts.GetText("Building.NoRecord")], (cell, line) => cell.Text = line);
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
