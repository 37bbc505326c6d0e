/*
 * Registers one scripted action for each of the fourteen slips, which passes its number and the
 * used item to the tower.
 */
namespace Songfeng.Game.Martial;

/// <summary>What the slips of the tower do when somebody uses them.</summary>
static class TowerFunctions
{
    const int Slips = 14;

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Tower);
        for (int i = 0; i < Slips; i++)
        {
            // All closures would share the loop variable and see 14 after the loop, so each gets
            // its own copy.
            int number = i;
            table.Action($"Null TowerSlip{number}()", "Does what the slip says that was just used in the tower.", (in c) =>
            {
                if (c.Context.TryGetIntArg(ContextArgType.ManipulatedItem, out int slip))
                    Tower.UseTowerSlip(number, slip);
            });
        }
    }
}
