namespace Songfeng.ContentBuilder.Author;

/// <summary>Lists what skills, things, states and moves can do in a fight, by the lists of the tables that they stand in.</summary>
static class EffectsCommand
{
    public static void Run()
    {
        Tell("AttackEffectList: when its owner strikes, with what RequireAction names", AttackEffect.Kinds);
        Tell("DefenceEffectList: when its owner is struck, at the moment TriggerType", DefenceEffect.Kinds);
        Tell("PerformEffects: with a move", Blow.Effects);
    }

    static void Tell<T, TKind>(string list, Dictionary<T, TKind> kinds) where T : struct, Enum where TKind : EffectKind
    {
        Console.WriteLine(list);
        foreach (var (type, kind) in kinds)
        {
            string value = kind.Value is { } range ? $", {range}" : "", moments = kind.Moments.Length > 0 ? $", only {string.Join(", ", kind.Moments)}" : "";
            Console.WriteLine($"    {type}{value}{moments}\n        {kind.Tells}");
        }
    }
}
