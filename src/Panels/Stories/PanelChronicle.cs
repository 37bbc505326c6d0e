namespace Songfeng.Panels;

/// <summary>The chronicle as large as it deserves, with the days on which it all happened. It opens at the latest.</summary>
public sealed class PanelChronicle : PanelBase
{
    ItemList LineList = null!;
    ScrollView Sheet = null!;
    LineLog log = null!;

    protected override string OpenSound => "paper.ogg";

    protected override void Init()
    {
        LineList.Init();
        // Each line may have a day of its own above it.
        log = new(Sheet, LineList, 2 * RecordModel.MaxLines);
    }

    protected override void Show()
    {
        log.Clear();
        string last = "";
        foreach (var line in Records.Lines)
        {
            string date = line.Quarter < 0 ? Texts.GetText("Time.Eve") : Time.GetShortChineseDate(line.Quarter);
            if (date != last)
                log.Add(Inks.Cinnabar, date);
            last = date;
            log.Add(PanelRecord.InkOf(line.Color), line.Text);
        }
        Container["None"].Active = LineList.Count == 0;
    }

    protected override void OnLateUpdate() => log.Follow();
}
