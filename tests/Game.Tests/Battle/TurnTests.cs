using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

public sealed class TurnTests : IDisposable
{
    readonly WholeGame game = new();
    readonly BattleManager battle = Fight;

    public TurnTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    /// <summary>Speeds 0, 3400 and 3400 fill a gauge in 1, ½ and ½ seconds; of equals the more agile comes first.</summary>
    [Theory]
    [InlineData(.01f)]
    [InlineData(.37f)]
    public void TheQuickestActsFirst(float frame)
    {
        battle.EnterBattle(new(BattleType.Compete, "", [Fighter(3400, 20)], [Fighter(0, 90), Fighter(3400, 30)]));
        battle.AutoBattle = true;
        var turns = new List<int>();
        BattleEntity? last = null;
        for (float time = 0; time < 60 && turns.Count < 8; time += frame, last = battle.CurrentEntity)
        {
            battle.Step(frame);
            if (battle.CurrentEntity is { } now && now != last)
                turns.Add(now.ID);
        }
        Assert.Equal([2, 3, 1, 2, 3, 2, 3, 1], turns);
    }

    static int Fighter(int speed, int agility)
    {
        var person = People.GenerateCharacter("disciple")!;
        foreach (var (property, value) in ((CharacterPropertyType, int)[])[(CharacterPropertyType.ShenFa, agility), (CharacterPropertyType.AtkSpeed, speed)])
        {
            person.GetStat(property)!.ClearFactorAndConstant();
            person.GetStat(property)!.SetCurrentRawValue(value - person.GetStat(property)!.BaseValue);
        }
        return person.ID;
    }
}
