namespace Songfeng.Panels;

/// <summary>Who falls upon travellers, and where.</summary>
static class Perils
{
    /// <summary>By location.</summary>
    public static ILookup<string, Character> Find() => Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
        .Where(static person => person is { State: EntityState.Normal, ActiveAttack: true, Character.IsJoinedSchool: false })
        .ToLookup(static foe => foe.LocationID, static foe => foe.Character!);

    /// <summary>Who meets them should be good at what he does, or many.</summary>
    public static bool AreGreat(IEnumerable<Character> foes) => foes.Any(static foe => foe.Rank > People.GetLeader()?.Rank);

    /// <summary>Robbers by their trade, beasts by their name.</summary>
    public static string NameKind(Character foe) => foe.GetTitle() is { Length: > 0 } title ? title : foe.Name;

    /// <summary>Whoever walks to this location comes past them before he is there.</summary>
    public static string TellOnTheWay(string mapID)
    {
        using var path = ListPool<string>.Lend();
        Map.GetMapPath(Map.CurMapID, mapID, path);
        var foes = Find();
        return string.Concat(path.Skip(1).SkipLast(1).Where(place => AreGreat(foes[place])).Select(place =>
            Texts.FormatTextID("World.Beware", Map.GetMapInfo(place)!.GetName(), string.Join('、', foes[place].Select(NameKind).Distinct()))));
    }
}
