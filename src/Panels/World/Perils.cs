namespace Songfeng.Panels;

/// <summary>Who falls upon travellers, and where.</summary>
static class Perils
{
    /// <summary>By location.</summary>
    public static ILookup<string, Character> Find() => Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
        .Where(static person => person is { State: EntityState.Normal, ActiveAttack: true, Character.IsJoinedSchool: false })
        .ToLookup(static foe => foe.LocationID, static foe => foe.Character!);

    /// <summary>One of them is better than the leader, or they are more than the party, and hardly worse.</summary>
    public static bool AreGreat(IEnumerable<Character> foes) => People.GetLeader() is { } leader
        && (foes.Any(foe => foe.Rank > leader.Rank) || foes.Count(foe => foe.Rank >= leader.Rank - 1) > Map.DispatchedChrIDList.Count);

    /// <summary>Robbers by their trade, beasts by their name.</summary>
    public static string NameKind(Character foe) => foe.GetTitle() is { Length: > 0 } title ? title : foe.Name;

    /// <summary>Whoever walks to this location comes past them before he is there, some of them where he sets out.</summary>
    public static string TellOnTheWay(string mapID)
    {
        using var path = ListPool<string>.Lend();
        Map.GetMapPath(Map.CurMapID, mapID, path);
        var foes = Find();
        return string.Concat(path.SkipLast(1).Where(place => place != Map.GameData.HomeMapID && AreGreat(foes[place])).Select(place =>
            Texts.FormatTextID("World.Beware", Map.GetMapInfo(place)!.GetName(), string.Join('、', foes[place].Select(NameKind).Distinct()))));
    }
}
