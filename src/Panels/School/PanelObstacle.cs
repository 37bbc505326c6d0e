namespace Songfeng.Panels;

/// <summary>Something that lies in the way, and whether the player wants it gone.</summary>
public sealed class PanelObstacle : PanelSite<string>
{
    ObstacleData obstacle = null!;

    protected override float Coloured => 1 - Done;

    protected override float Done => obstacle.ClearProgress / Math.Max(1, Obstacles.GameData.ClearTotalProgress);

    protected override bool IsBegun => obstacle.NeedClear || obstacle.ClearProgress > 0;

    protected override string State
    {
        get
        {
            if (obstacle.NeedClear && Obstacles.GetCurrent() is { } first && first != obstacle)
                return Texts.FormatTextID("Site.ClearedLater", Entities.GetEntityData(first.EntityID)?.GetName());
            if (obstacle.NeedClear && Schedules.WhyNobody(DispatchType.Clear) is { } why)
                return why;
            var lies = Entities.GetEntityData(obstacle.EntityID);
            var things = ObstacleModel.GetThings(obstacle).Select(static thing => thing.GetColorlessName()).ToArray();
            return things.Length == 0 ? Texts.FormatTextID("Site.Bare", lies?.GetDesc())
                : Texts.FormatTextID("Site.Holds", lies!.GetDesc(), string.Join('、', things));
        }
    }

    protected override void ShowPeople() => Workers.Show(obstacle);

    protected override void Init()
    {
        base.Init();
        Container["ClearBtn"].SetButtonOnClick(() => Order(clear: true));
        Container["CancelBtn"].SetButtonOnClick(() => Order(clear: false));
    }

    protected override void Show(string entityID)
    {
        obstacle = Obstacles.GetObstacleData(entityID)!;
        var entity = Entities.GetEntityData(obstacle.EntityID)!;
        ShowSite(entity.GetName(), entity.InfoID.Replace("obstacle-", "front_"));
        Container["ClearBtn"].Active = !obstacle.NeedClear;
        Container["CancelBtn"].Active = obstacle.NeedClear;
        Listen(Events.Obstacle.FinishClear, id =>
        {
            if (id == obstacle.EntityID)
                Close();
        });
    }

    void Order(bool clear)
    {
        Obstacles.SetClear(obstacle.EntityID, clear);
        Close();
    }
}
