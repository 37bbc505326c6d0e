/*
 * Runs script calls against a whole game and compares each answer, as text, with the expected one.
 * Every pair given to Calls.Expect holds a call and its answer: "nothing" for calls that only act,
 * an empty string where no name is found. The pairs build on one another, since creating, killing
 * or moving people changes what later calls such as LastCreatedMapEntity() see. Scene.Frame then
 * lets a moment pass, so that a second batch can check what holds only once departures are
 * complete.
 */
using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.World;

public sealed class LandFunctionTests : IDisposable
{
    /// <summary>Nobody comes here by himself.</summary>
    const string Quiet = "_hidden/escort";

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees people another has
    /// created or killed. The initializer runs before the constructor body, so the game exists when
    /// Found() is called.
    /// </summary>
    readonly WholeGame game = new();

    public LandFunctionTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoeverIsBroughtCanBeListedLedAndKilled()
    {
        // Order matters here: the flag 'last' goes to just one of the three guests, which is why
        // the later matches count 1. After the killing the region holds 6, the three dead still
        // listed beside the three remains.
        Calls.Expect(
            ($"CreateMapEntityWithFlag('{Quiet}', 3, 'disciple', 'guest')", "nothing"),
            ($"SetEntityFlag(LastCreatedMapEntity(), 'last')", "nothing"),
            ($"GetCharacterEntityListAmount(GetCharacterEntityListInRegion('{Quiet}', 'disciple'))", "3"),
            ($"AllMapEntityListCondition(GetRegionEntityListMatching('{Quiet}', true), CheckEntityFlag(GetEnumMapEntity(), 'guest'))", "true"),
            ($"GetMapEntityListAmount(GetMapEntityListMatching(CheckEntityFlag(GetEnumMapEntity(), 'last')))", "1"),
            // An inner walk leaves the outer one where it is.
            ($"GetMapEntityListAmount(GetRegionEntityListMatching('{Quiet}', "
                + $"MultipleAndCondition([AnyMapEntityListCondition(GetMapEntityListMatching(CheckEntityFlag(GetEnumMapEntity(), "
                + $"'last')), true), CheckEntityFlag(GetEnumMapEntity(), 'last')])))", "1"),
            ("SetEntityComatoseWithTime(LastCreatedCharacterEntity(), 4)", "nothing"),
            ("SetEntityComatose(LastCreatedCharacterEntity(), true)", "nothing"),
            ("CheckEntityState(LastCreatedMapEntity(), Comatose, true)", "true"),
            ($"KillChrEntityInfoInRegion('{Quiet}', 'disciple')", "nothing"),
            // He leaves the world when this moment is over; what is left of him is there at once.
            ("CheckEntityState(LastCreatedMapEntity(), Dead, true)", "true"),
            ($"GetRegionEntityAmount('{Quiet}')", "6"),
            // Some pass over what follows the region, others know no such place.
            ($"GetRegionEntityAmount('{Quiet}/0')", "6"),
            ($"GetMapRegionName('{Quiet}/0')", ""));
        Scene.Frame(.1f);
        // The three killed have now left the list, so 6 becomes 3 and only the remains are
        // counted. The last one created still answers as dead.
        Calls.Expect(
            ($"GetRegionEntityAmount('{Quiet}')", "3"),
            ("CheckEntityState(LastCreatedMapEntity(), Dead, true)", "true"),
            ("CheckEntityInfo(LastCreatedMapEntity(), 'disciple', false)", "false"));
    }

    [Fact]
    public void AStoryThatClearsThePlaceLeavesTheMembersOfTheSchool()
    {
        Calls.Expect(("RemoveAllEntityInMap('home')", "nothing"));
        // Without this frame the count could be right merely because nobody had left yet.
        Scene.Frame(.1f);
        Calls.Expect(("GetCharacterListAmount(GetPlayerCharacterList())", "5"));
    }

    [Fact]
    public void NobodyIsLostOnTheLand()
    {
        // 'ghost' is never placed, and an ID that nobody bears answers as dead. The navigation is
        // repeated ninety times within this batch, because the next call expects the journey to be
        // over before any frame passes.
        Calls.Expect(
            ("RemoveMapEntity('linjiang-druggist')", "nothing"),
            ("CreateMapEntityWithID('linjiang/nowhere', 'ghost', 'disciple')", "nothing"),
            ("CheckEntityState('ghost', Dead, true)", "true"),
            // Sent where there is nothing, people stay where they are.
            ("MoveEntity('linjiang-smith', 'linjiang/nowhere')", "nothing"),
            ("AnyMapEntityListCondition(GetRegionEntityListMatching(GetEntityMapRegion('linjiang-smith'), "
                + "true), CheckEntityData(GetEnumMapEntity(), 'linjiang-smith', true))", "true"),
            // A place that chance chooses is one place for all of them.
            ("CreateMapEntityWithFlag(GetRandomMapRegion('linjiang'), 9, 'disciple', 'crowd')", "nothing"),
            ("AllMapEntityListCondition(GetMapEntityListMatching(CheckEntityFlag(GetEnumMapEntity(), 'crowd')), "
                + "CheckMapRegion(GetEntityMapRegion(GetEnumMapEntity()), GetEntityMapRegion(LastCreatedMapEntity()), true))", "true"),
            ("ForeachDoAction(1, 90, EntityNavigation(LastCreatedCharacterEntity(), 'duanqiao/bridge-west'))", "nothing"),
            ("GetEntityMapRegion(LastCreatedMapEntity())", "duanqiao/bridge-west"));
        Scene.Frame(.1f);
        // The empty region comes first to show that the druggist is really gone; only then does
        // his return to the medicine shop prove that reviving works by ID alone.
        Calls.Expect(
            ("GetEntityMapRegion('linjiang-druggist')", ""),
            ("ReviveEntity('linjiang-druggist')", "nothing"),
            ("GetEntityMapRegion('linjiang-druggist')", "linjiang/medicineshop"));
    }
}
