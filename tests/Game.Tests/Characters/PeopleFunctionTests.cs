using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.Characters;

public sealed class PeopleFunctionTests
{
    [Fact]
    public void WalksThroughListsStandInEachOther()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int leader = CharacterModel.Instance.LeaderChrID;
        Calls.Expect(
            ("GetPlayerCharacterListMatching(IsPlayerLeader(GetEnumCharacter(), true))", $"[{leader}]"),
            // The inner walk is over for each of the outer one, who is then asked himself.
            ("GetPlayerCharacterListMatching(MultipleAndCondition([CompareValue(GetCharacterListAmount(GetPlayerCharacterListMatching(IsPlayerLeader(GetEnumCharacter(), false))), =, 4), IsPlayerLeader(GetEnumCharacter(), true)]))", $"[{leader}]"),
            ("GetCharacterListAmount(GetPlayerCharacterListMatching(false))", "0"));
    }
}
