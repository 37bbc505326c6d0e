namespace Songfeng.Game.Characters;

partial class Character
{
    /// <summary>A fight was broken off: he stands before it as well as before, without the states that it had given him.</summary>
    public void ForgetFight()
    {
        using var states = ListPool<Modifier>.Lend();
        GetModifiers(states);
        foreach (var state in states)
            if (state.Duration != Modifier.Lasting && state.Info?.HasFlag(ModifierFlags.UseInBattle) == true)
                RemoveModifier(state);
        FillPool(CharacterPropertyType.HP);
        FillPool(CharacterPropertyType.MP);
    }
}
