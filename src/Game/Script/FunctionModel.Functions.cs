/*
 * Builds the one table of script functions that FunctionModel.Execute searches. Each entry in
 * files is a method that adds its functions to the table it is given; the table is made when
 * Functions is first read and shared from then on. A new file of functions can be called by
 * scripts only once its Add stands in the list.
 */
using Songfeng.Game.Script.Functions;

namespace Songfeng.Game.Script;

public sealed partial class FunctionModel
{
    /// <summary>Every file of functions.</summary>
    static readonly Action<FunctionTable>[] files =
    [
        AllianceFunctions.Add,
        BattleFunctions.Add,
        CacheFunctions.Add,
        ContentsFunctions.Add,
        ContextFunctions.Add,
        EntityFunctions.Add,
        EntityLifeFunctions.Add,
        EntityListFunctions.Add,
        EntityStateFunctions.Add,
        EquipmentFunctions.Add,
        EventFunctions.Add,
        FairylandFunctions.Add,
        FighterActionFunctions.Add,
        FighterFunctions.Add,
        FighterListFunctions.Add,
        FighterStateFunctions.Add,
        FlowFunctions.Add,
        ItemFunctions.Add,
        ItemListFunctions.Add,
        ListFunctions.Add,
        LogicFunctions.Add,
        MapFunctions.Add,
        MartialFunctions.Add,
        MathFunctions.Add,
        MessageFunctions.Add,
        MoveEffectFunctions.Add,
        ModifierActionFunctions.Add,
        ModifierFunctions.Add,
        ModifierListFunctions.Add,
        PeopleActionFunctions.Add,
        PeopleFunctions.Add,
        PeopleListFunctions.Add,
        ErrandFunctions.Add,
        QuestFunctions.Add,
        SchoolFunctions.Add,
        SocialFunctions.Add,
        StableFunctions.Add,
        StockFunctions.Add,
        StoryFunctions.Add,
        TalkFunctions.Add,
        TextFunctions.Add,
        TimeFunctions.Add,
        TowerFunctions.Add,
        TriggerFunctions.Add,
        VariableFunctions.Add,
    ];

    /// <summary>
    /// Lazy runs this once, even if several threads ask together. It also keeps an exception: if
    /// two functions share a name, each later read of Functions throws again.
    /// </summary>
    static readonly Lazy<FunctionTable> functions = new(static () =>
    {
        var table = new FunctionTable();
        // The table remembers its current group from one file to the next, so each Add should set
        // its own with In before it adds anything.
        foreach (var add in files)
            add(table);
        return table;
    });

    public static FunctionTable Functions => functions.Value;
}
