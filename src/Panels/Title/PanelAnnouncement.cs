namespace Songfeng.Panels;

/// <summary>What each version of the game has brought, the newest first.</summary>
public sealed class PanelAnnouncement : PanelBase
{
    ItemList Versions = null!;

    protected override string OpenSound => "paper.ogg";

    protected override void Init() => Versions.Init();

    protected override void Show() =>
        Versions.Show(Guides.Changes, static (cell, version) =>
        {
            cell["Version"].Text = version.Key;
            var lines = cell["Lines"].ItemList;
            lines.Init();
            lines.Show(version.Value, static (row, line) => row.Text = $"·<indent=1em>{line}");
        });
}
