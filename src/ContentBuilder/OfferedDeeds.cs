namespace Songfeng.ContentBuilder;

/// <summary>What stories wait for has to be possible: somebody only gets what he accepts, and a boat without oars is never rowed.</summary>
static class OfferedDeeds
{
    /// <summary>By the event what the player can do to bring it about. Whatever isn't here comes by itself, or in a fight.</summary>
    static readonly Dictionary<EntityEvent, GeneralInteractionType[]> deeds = new()
    {
        [EntityEvent.Talk] = [GeneralInteractionType.Talk],
        [EntityEvent.Given] = [GeneralInteractionType.Give],
        [EntityEvent.WakenUp] = [GeneralInteractionType.WakeUp],
        [EntityEvent.Compete] = [GeneralInteractionType.Compete],
        [EntityEvent.WinCompete] = [GeneralInteractionType.Compete],
        [EntityEvent.Defeated] = [GeneralInteractionType.Compete],
        [EntityEvent.Hit] = [GeneralInteractionType.Hit],
        [EntityEvent.Trade] = [GeneralInteractionType.Trade],
        [EntityEvent.Sell] = [GeneralInteractionType.Trade],
        [EntityEvent.Pick] = [GeneralInteractionType.Pick],
        [EntityEvent.TakeOut] = [GeneralInteractionType.TakeOut],
        [EntityEvent.Steal] = [GeneralInteractionType.Steal],
        [EntityEvent.Investigate] = [GeneralInteractionType.Investigate],
        [EntityEvent.PutIn] = [GeneralInteractionType.PutIn],
        [EntityEvent.Gather] = [GeneralInteractionType.Gather],
        [EntityEvent.Ship] = [GeneralInteractionType.Ship],
        [EntityEvent.SwitchOn] = [GeneralInteractionType.SwitchOn],
        [EntityEvent.SwitchOff] = [GeneralInteractionType.SwitchOff],
        [EntityEvent.SwitchToOn] = [GeneralInteractionType.SwitchOn, GeneralInteractionType.Gather],
        [EntityEvent.SwitchToOff] = [GeneralInteractionType.SwitchOff],
        [EntityEvent.Decapitate] = [GeneralInteractionType.Decapitate],
        [EntityEvent.Enter] = [GeneralInteractionType.Enter],
        [EntityEvent.Unlock] = [GeneralInteractionType.UnLock],
    };

    /// <summary>Why this never happens to somebody or something on the land; null if it can.</summary>
    public static string? WhyNot(FoundInTables found, string entityID, EntityEvent what)
    {
        string? kind = Entities.Places.GetValueOrDefault(entityID)?.InfoID
            ?? found.Making("MapEntityData").Find(call => call.GetNew("MapEntityData")?.StringValue == entityID)?.GetArg("MapEntityInfo")?.StringValue;
        bool isSwitched = what is EntityEvent.SwitchToOn or EntityEvent.SwitchToOff
            && found.Making("SwitchState").Exists(call => call.GetArg("MapEntityData")?.StringValue == entityID);
        return isSwitched ? null : WhyNot(kind, what);
    }

    public static string? WhyNot(string? kind, EntityEvent what) =>
        Entities.GetEntityInfo(kind) is not { } info || !deeds.TryGetValue(what, out var wanted) || wanted.Any(Offers(info).Contains)
            ? null
            : $"'{kind}' doesn't offer {string.Join(" or ", wanted)}";

    static HashSet<GeneralInteractionType> Offers(MapEntityInfo info)
    {
        var lists = Interactions.GameData;
        var possible = info.Type switch
        {
            MapEntityType.Character => lists.CharacterInteractionList,
            MapEntityType.Item => lists.ItemInteractionList,
            MapEntityType.Fixture => lists.EnvironmentInteractionList,
            _ => lists.CorpseInteractionList,
        };
        return [.. possible
            .Concat((info.EntityFunctionMap?.Keys ?? Enumerable.Empty<EntityFunctionType>())
                .SelectMany(static function => Entities.GameData.EntityFunctionDataMap.GetValueOrDefault(function)?.ContainInteractions ?? []))
            .Where(type => Interactions.GetGeneralInteraction(type)?.IsOffered(info, default) == true)];
    }
}
