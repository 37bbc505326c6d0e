using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

public sealed class ModifierFunctionTests
{
    [Fact]
    public void StatesAreFoundCountedAndTakenAway()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (leader, other) = (CharacterModel.Instance.GetLeader()!, CharacterModel.Instance.GenerateCharacter("disciple")!);
        foreach (var one in (Character[])[leader, other])
        {
            one.RemoveGroupModifier("mood");
            one.AddModifier("bleeding", Modifier.Lasting, 3);
        }
        leader.AddModifier("mood-3", Modifier.Lasting, 1);
        int mine = leader.FirstModifier("bleeding")!.ID, theirs = other.FirstModifier("bleeding")!.ID, mood = leader.FirstModifier("mood-3")!.ID;
        Calls.Expect(
            ($"GetChrModifier({leader.ID}, 'bleeding')", $"{mine}"),
            ($"GetChrModifier({leader.ID}, 'mood-1')", "-1"),
            ($"GetChrModifierList({leader.ID}, 'mood-1')", "nothing"),
            ($"GetChrGroupModifier({leader.ID}, 'mood')", $"{mood}"),
            ("CheckModifierInfoFlag('bleeding', false, Poison)", "true"),
            ("CheckModifierInfoFlag('no such state', false, Poison)", "false"),
            ($"RemoveModifierByID({leader.ID}, {theirs})", "nothing"),
            ($"ModifierStack({theirs})", "3"),
            ($"RemoveModifierWithCount({leader.ID}, 'bleeding', -2)", "nothing"),
            ($"RemoveModifierWithCount({leader.ID}, 'bleeding', 2)", "nothing"),
            ($"ModifierStack({mine})", "1"),
            ($"RemoveModifierByIDWithCount({leader.ID}, {mine}, 1)", "nothing"),
            ($"GetChrModifier({leader.ID}, 'bleeding')", "-1"),
            ($"RemoveGroupModifier({leader.ID}, 'mood')", "nothing"),
            ($"GetChrGroupModifier({leader.ID}, 'mood')", "-1"),
            ($"SetModifierCustomValue({theirs}, 'hits', 4)", "nothing"),
            ($"GetModifierCustomValue({theirs}, 'hits')", "4"));
    }
}
