/*
 * Runs one table of script expressions against a newly founded school and compares each result
 * with the expected text. The rows share that one game and depend on their order, since the
 * getters read what the changes above them have left.
 */
using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.School;

public sealed class SchoolFunctionTests
{
    [Fact]
    public void NamesMoneyMeritsAndFavoursKeepTheirBounds()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // Both IDs come from the game's own data, so no row hangs on a certain name; First()
        // throws if there are none.
        string alliance = Alliances.GetSchools().First().ID, merits = PointStores.GameData.AccumulatePointInfoMap.Keys.First();
        // Bounds hold at both ends: a favour of 5 less 9 is 0 and not -4, and 2147483647, the
        // largest int, stays put when 9 are added.
        Calls.Expect(
            ("SetLeaderName('欧阳锋利', '')", "nothing"),
            ("SetLeaderName('欧阳锋', '小楼')", "nothing"),
            ("Concat(GetLeaderSurName(), GetCharacterName(GetLeader()))", "欧阳欧阳小楼"),
            ("ConsumeMoney(2000000000)", "nothing"),
            ("GetMoney()", "0"),

            // Who has had nothing to do with each other is neither friend nor foe; a school that there isn't is nothing.
            ($"CheckPlayerFamilyRelationValue('{alliance}', >=, -10)", "true"),
            ("CheckPlayerFamilyRelationValue('nobody', >=, -10)", "false"),

            ($"ModifyAllianceFavor('{alliance}', +, 5, false)", "nothing"),
            ($"ModifyAllianceFavor('{alliance}', -, 9, false)", "nothing"),
            ($"GetAllianceFavor('{alliance}')", "0"),
            ($"SetAccumulatePoint('{merits}', =, 2147483647, false)", "nothing"),
            ($"SetAccumulatePoint('{merits}', +, 9, false)", "nothing"),
            ($"GetAccumulatePoint('{merits}')", "2147483647"));
    }
}
