/*
 * Registers the script functions with which a traveller's story changes his purse and saddlebags
 * or names the faction in it. Both actions look up the trip by the character's ID and do nothing
 * if he isn't travelling.
 */
namespace Songfeng.Game.School;

/// <summary>What stories bring and cost those who travel with the school's horses.</summary>
static class StableFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Character);
        table.Action("Null SetStableTravelMoney(Character traveller, ValueAlterMode how, Value amount)",
            "Whoever travels with the school's horses has more, less or so much money left.",
            static (in c) =>
            {
                // Only Set is held at zero or above here; other modes leave the result to Apply.
                if (Stables.GetWorkData(c.Int(0)) is { } trip)
                    trip.Wallet = (ValueAlterMode)c.Int(1) is var how && how == ValueAlterMode.Set ? Math.Max(0, c.Int(2)) : how.Apply(trip.Wallet, c.Int(2));
            });
        table.Action("Null AddStableTravelItem(Character traveller, Amount amount, ItemInfo kind)",
            "Whoever travels with the school's horses brings home so many things of this kind.",
            static (in c) =>
            {
                if (Stables.GetWorkData(c.Int(0)) is not { } trip)
                    return;
                string? kind = c.Text(2);
                // Each round makes a separate item with its own ID. An amount of zero or less adds
                // nothing, and a kind that can't be made ends the loop.
                for (int i = c.Int(1); i > 0 && Items.Make(kind, 0) is { } found; i--)
                    trip.Backpack.Add(found.ID);
            });
        table.Text("Family TriggerStableAlliance()", "The faction that the story of a journey is about.",
            static (in c) => c.Context.GetObjectArg<string>(ContextArgType.TriggerStableAlliance) ?? "");
    }
}
