namespace Songfeng.Game.Script;

/// <summary>How scripts bring people out of states, and what they keep with a state.</summary>
static class ModifierActionFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Modifier);
        table.Action("Null RemoveModifier(Character who, ModifierInfoID kind)", "Brings somebody out of a state.",
            static (in c) => c.Person(0)?.RemoveModifier(c.Text(1)));
        table.Action("Null RemoveGroupModifier(Character who, ModifierGroup group)", "Brings somebody out of all states of a group.",
            static (in c) => c.Person(0)?.RemoveGroupModifier(c.Text(1)));
        table.Action("Null RemoveModifierWithCount(Character who, ModifierInfoID kind, Amount count)", "Makes a state of somebody weaker by so many steps.",
            static (in c) =>
            {
                if (c.Person(0) is { } who)
                    who.RemoveModifier(who.FirstModifier(c.Text(1)), c.Int(2));
            });
        table.Action("Null RemoveModifierByID(Character who, Modifier state)", "Takes exactly this state from somebody.", static (in c) =>
        {
            if (c.Person(0) is { } who && c.State(1) is { } state && state.OwnerID == who.ID)
                who.RemoveModifier(state);
        });
        table.Action("Null RemoveModifierByIDWithCount(Character who, Modifier state, Amount count)",
            "Makes exactly this state of somebody weaker by so many steps.",
            static (in c) =>
            {
                if (c.Person(0) is { } who && c.State(1) is { } state && state.OwnerID == who.ID)
                    who.RemoveModifier(state, c.Int(2));
            });
        table.Action("Null SetModifierCustomValue(Modifier state, StringValue key, Value value)", "Keeps a number with a state, under this name.",
            static (in c) =>
            {
                if (c.Text(1) is { Length: > 0 } key)
                    c.State(0)?.SetCustomValue(key, c.Int(2));
            });
        table.Action("Null RemoveModifierCustomValue(Modifier state, StringValue key)", "Forgets the number that is kept with a state under this name.",
            static (in c) =>
            {
                if (c.Text(1) is { } key)
                    c.State(0)?.RemoveCustomValue(key);
            });
    }
}
