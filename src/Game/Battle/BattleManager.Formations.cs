namespace Songfeng.Game.Battle;

/// <summary>A side that fights in formation is stronger together, as long as enough of it stand.</summary>
public sealed partial class BattleManager
{
    readonly string?[] formations = new string?[2];

    /// <summary>For the next fight.</summary>
    public void SetZhenFa(int team, string? formationID)
    {
        if ((uint)team < formations.Length)
            formations[team] = formationID;
    }

    /// <summary>It goes by how many stand now.</summary>
    internal void CloseRanks(int team)
    {
        if (Battles.GetFormation(formations[team]) is not { } formation)
            return;
        int standing = 0;
        foreach (var entity in entities)
            if (entity.Team == team && entity.IsAlive)
                standing++;
        foreach (var entity in entities)
            if (entity.Team == team && entity.IsAlive)
                entity.KeepModifier(formation.ModifierID, standing < formation.MinChrCount ? 0 : standing);
    }
}
