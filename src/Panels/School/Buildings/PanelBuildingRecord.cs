namespace Songfeng.Panels;

/// <summary>The log of a building, the newest line at the bottom.</summary>
public sealed class PanelBuildingRecord : Component, IPanelPart
{
    ItemList mRecordItemList = null!;
    ScrollView mRecordScrollRect = null!;

    public void Init() => mRecordItemList.Init();

    public void Show(BuildingData building)
    {
        mRecordItemList.Show(building.RecordList, (cell, line) => cell.Text!.Text = line);
        ToEnd();
    }

    protected override void OnEnable() => ToEnd();

    /// <summary>When the lines have found their places.</summary>
    void ToEnd()
    {
        if (mRecordScrollRect is not null && Node.IsLive)
            StartRoutine(AtFrameEnd());

        IEnumerator<Wait> AtFrameEnd()
        {
            yield return Wait.FrameEnd;
            mRecordScrollRect.VerticalPosition = 0;
        }
    }
}
