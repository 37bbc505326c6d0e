namespace Songfeng.Panels;

/// <summary>The training ground, and how far everybody is who practises there.</summary>
public sealed class PanelTrainingRoom : PanelBuilding
{
    const string ArtsPage = "ArtsRoot";

    SkillTable Table = null!;

    protected override void Init()
    {
        base.Init();
        Table.Init(this);
    }

    protected override void Fill() => Table.Show();

    protected internal override void KeepUp()
    {
        base.KeepUp();
        Table.KeepUp();
    }

    /// <summary>The table needs the whole sheet.</summary>
    protected override void OnTurned(Node page) => Container["RoomRoot"].Active = page.Name != ArtsPage;
}
