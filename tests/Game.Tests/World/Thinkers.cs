using System.Text.Json;

namespace Songfeng.Game.Tests.World;

/// <summary>People at the inn who do just one thing, when they are told to.</summary>
static class Thinkers
{
    public static Mind Settle(string kind)
    {
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(kind, 1, made);
        Map.MoveEntity("linjiang", "inn", made[0]);
        return Minds.GetMind(made[0].ID)!;
    }

    public static Behaviour<Mind> Plan(Mind who, string task) =>
        new(new(JsonSerializer.Deserialize<BehaviourText>($"\"{task}\"")!, AITasks.All, static (_, what) => Assert.Fail(what)), who);
}
