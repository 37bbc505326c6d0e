using System.Text.Json;

namespace Songfeng.Game.Tests.World;

/// <summary>People at the inn who do just one thing, when they are told to.</summary>
static class Minds
{
    public static MapEntityAI Settle(string kind)
    {
        var made = new List<MapEntityData>();
        MapEntityModel.Instance.CreateEntityData(kind, 1, made);
        MapModel.Instance.MoveEntity("linjiang", "inn", made[0]);
        return MapEntityAIManager.Instance.GetMapEntityAI(made[0].ID)!;
    }

    public static Behaviour<MapEntityAI> Plan(MapEntityAI who, string task) =>
        new(new(JsonSerializer.Deserialize<BehaviourText>($"\"{task}\"")!, AITasks.All, static (_, what) => Assert.Fail(what)), who);
}
