/*
 * Plays a trigger that listens for something given at one named entity, and checks it through
 * script calls. The giving opens a panel, which the panel host here answers at once with 300
 * money, and the trigger stores the amount handed over in a variable that the calls then read.
 */
using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.Stories;

public sealed class StoryFunctionTests
{
    [Fact]
    public void AQuestHearsWhatIsGivenToWhomItAsksFor()
    {
        using var game = new TestGame(
            ("data/MapEntity/MapEntityInfo/MapEntityInfo/all.json", """{ "box": { "Type": "Fixture", "TargetID": "box" } }"""),
            ("data/Fixture/FixtureInfo/all.json", """{ "box": {} }"""),
            ("data/Trigger/Triggers/all.json", """
                { "paid": { "Enable": true, "mEvents": ["QuestEntityEvent('alms', 'temple-box', Given)"], "mActions": ["SetVariable('alms', ManipulatedItemAmount())"] } }
                """));
        game.Begin();
        GlobalManager.Panels = new Giver();
        Entities.CreateEntityData("box", "temple-box");
        Entities.CreateEntityData("box", "other-box");
        // The wrong box comes first: the variable still reading 0 after it shows that the trigger
        // tells the two apart by name.
        Calls.Expect(
            ("ExecuteQuestEntityEvent('alms', 'other-box', Given)", "nothing"),
            ("VariableValue('alms')", "0"),
            ("ExecuteQuestEntityEvent('alms', 'temple-box', Given)", "nothing"),
            ("VariableValue('alms')", "300"));
    }

    sealed class Giver : PanelHost
    {
        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (what is SelectItemArgs asked)
                asked.MoneyCallback(300);
            return true;
        }
    }
}
