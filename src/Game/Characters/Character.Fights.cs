namespace Songfeng.Game.Characters;

partial class Character
{
    /// <summary>A fight was broken off: he stands before it as well as before, without the states that it had given him.</summary>
    public void ForgetFight()
    {
        using var states = ListPool<Modifier>.Lend();
        GetModifiers(states);
        foreach (var state in states)
            // What nobody has given him there, he has swallowed before.
            if ((state.Duration != Modifier.Lasting || state.CasterID >= 0) && state.Info?.HasFlag(ModifierFlags.UseInBattle) == true)
                RemoveModifier(state);
        foreach (string tie in (ReadOnlySpan<string>)[IDs.MarryHappy, IDs.MarrySad, IDs.Hatred])
            RemoveStaticModifier(tie);
        FillPool(CharacterPropertyType.HP);
        FillPool(CharacterPropertyType.MP);
    }
}
