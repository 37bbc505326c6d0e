/*
 * Tries the rules for people, beasts, chests and guards whom the party meets, in a whole game that
 * is founded anew for each test. The constructor brings the party to the inn at linjiang, and the
 * cases then put somebody there with Bring or one of the helpers at the end, act on him and return
 * what came of it. Rulebook.Hold takes rows of a name, the expected value and a function for the
 * actual one. The rows of one test work on the same game, so what a row changes in the world can
 * still be there for the next.
 */
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Tests.Framework.WholeGame;

namespace Songfeng.Game.Tests.World;

/// <summary>Whom and what the party comes upon, and what the days make of them.</summary>
public sealed class EncounterTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so this initializer gives each its
    /// own game before the constructor body founds it; Dispose ends it.
    /// </summary>
    readonly WholeGame game = new();
    /// <summary>
    /// Looked up at each use instead of being kept, so that it names the leader of the game that is
    /// running now.
    /// </summary>
    static Character Leader => People.GetLeader()!;

    public EncounterTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = new NobodyAnswers();
        Map.MoveTo("linjiang", "inn");
        // The move takes game time. The cases use Map.CurMapID and Map.CurRegionID, and one reads
        // "linjiang/inn" by name, so the party has to have arrived before any of them begins.
        TestGame.RunUntil(static () => !Map.IsMoving);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void PeopleMeetTheLeaderAsTheyKnowHim() => Rulebook.Hold(
        ("who likes the leader greets him", true, static () => Greets(20_000, AIStatus.Normal)),
        ("a stranger doesn't", false, static () => Greets(19_999, AIStatus.Normal)),
        ("nobody greets in his sleep", false, static () => Greets(20_000, AIStatus.Sleeping)),
        ("who has left his school may look for another", (false, true), static () =>
        {
            // The same person is asked before and after he leaves, so that (false, true) shows it
            // is the betrayal that frees him.
            var member = Bring("zhifei-2");
            bool before = member.CanEnroll();
            Alliances.EntityBetray(member);
            return (before, member.CanEnroll());
        }),
        ("five talks a day count", 5, static () =>
        {
            var other = Bring("town-0");
            // Eight talks are three more than count, so the 5 is a ceiling and not the number of
            // talks held.
            for (int talk = 0; talk < 8; talk++)
                other.OnTalk(Leader);
            return other.TempValues[EntityTempValue.TalkTimes];
        }),
        ("in the morning everything begins anew", "", static () =>
        {
            var other = Bring("town-0");
            // Gives the morning something to clear. The keys that are left are joined to a string,
            // so a failure names the counter that outlived the night.
            foreach (var count in (ReadOnlySpan<EntityTempValue>)[EntityTempValue.TalkTimes, EntityTempValue.CompeteFlag, EntityTempValue.StolenTimes])
                other.SetTemporaryValue(count, 2);
            other.OnDayUpdated();
            return string.Join(' ', other.TempValues.Keys);
        }),
        ("the death of a good man weighs on all of the party", "-5 -5", static () => Weigh("town-0")),
        ("the death of a beast on nobody", "0 0", static () => Weigh("wolf")),
        ("who never leaves his place gets well by himself", 0, static () =>
        {
            var smith = (CharacterEntity)Entities.GetEntityData("linjiang-smith")!;
            smith.ForceShow(true);
            smith.Character!.AddInjury("bruise", 40_000);
            // No time is run between the injury and the count, so this one call has to heal him,
            // and altogether: an injury that was merely lessened would still be counted.
            smith.Scan();
            return smith.Character.InjuryMap.Count;
        }),
        ("a member who is set back is still the same one", true, static () =>
        {
            int member = People.GetPlayerChrIDList()[1];
            var entity = Entities.GetEntityByChrID(member)!;
            entity.Reset(isDead: false);
            return entity.TargetID == member;
        }),
        ("guards leave honest people alone", false, static () => Arrests(0)),
        ("and know the face of who isn't", true, static () => Arrests(1)));

    [Fact]
    public void ThingsAreWhereTheyWereLeft() => Rulebook.Hold(
        ("what is alike lies together", 5, static () =>
        {
            // Two heaps are dropped apart in the same region. Single throws if both still lie
            // there, so the 5 proves the sum and the single heap at once.
            foreach (int amount in (ReadOnlySpan<int>)[2, 3])
            {
                var herbs = Items.Make("mushroom", 0)!;
                herbs.Amount = amount;
                Map.DropItemInMap(herbs, amount, Map.CurMapID, Map.CurRegionID);
            }
            return RegionKey.GetEntities("linjiang/inn").OfType<ItemEntity>().Single(static thing => thing.Item?.InfoID == "mushroom").Item!.Amount;
        }),
        ("the dead lie there in what they wore", true, static () =>
        {
            var dead = Bring("town-0");
            // The coat is noted while he still wears it, then looked for by its ID among the
            // things of the corpse.
            var coat = dead.Character!.GetCloth()!;
            return Entities.CreateCorpseEntity(dead).BackPackList.Contains(coat.ID);
        }),
        ("nobody takes the head of a beast", false, static () =>
        {
            var offered = new List<GeneralInteraction>();
            Entities.CreateCorpseEntity(Bring("wolf")).GetGeneralInteractions(offered);
            return offered.Exists(static deed => deed.Type == GeneralInteractionType.Decapitate);
        }),
        ("nobody reaches into a chest before its lock is open", (false, true), static () =>
        {
            // BringChest has already switched the chest on, and still it isn't open: the lock
            // alone makes the difference between the two readings.
            var chest = BringChest();
            bool before = chest.IsOpen;
            chest.SetLockState(false);
            return (before, chest.IsOpen);
        }),
        ("a chest locks again when it is as at first", true, static () =>
        {
            var chest = BringChest();
            chest.SetLockState(false);
            chest.Reset(isDead: false);
            return chest.NeedUnLock();
        }),
        ("people are there at their hours, and at no others", (EntityState.Normal, EntityState.Hide), static () =>
        {
            // The minus binds before the bar, so one hour is taken off and the lowest bit set.
            // That gives the odd hour at which the present span of two hours began: 13 at 13 as
            // well as at 14, 15 at 15. now + 2 is then the start of the next span, which hasn't
            // come yet.
            int now = Time.GameDateTime.Hours - 1 | 1;
            return (Show(now), Show(now + 2));
        }),
        ("whoever came yesterday for a day is still there", EntityState.Normal, static () => Show((Time.GameDateTime.Hours - 1 | 1) + 2, hours: 24)));

    /// <summary>At most twelve, and neither who has turned his back on them nor who goes with the party; that one doesn't go on with it either.</summary>
    [Fact]
    public void WhoIsStruckIsHelpedByHisOwn()
    {
        var follower = Bring("zhifei-1");
        Entities.SetFollower(follower.ID, true);
        var traitor = Bring("zhifei-1");
        Alliances.EntityBetray(traitor);
        var struck = Bring("zhifei-2");
        // Fourteen fellows are more than may join in, so the twelve is a limit and not the number
        // at hand.
        for (int fellow = 0; fellow < 14; fellow++)
            Bring("zhifei-0");
        // He is made a follower right before he is struck, so that the last row can see the fight
        // end it.
        Entities.SetFollower(struck.ID, true);
        struck.FightPlayer();
        Rulebook.Hold(
            ("twelve fight together, and no more", 12, static () => Map.Battle!.Enemies.Count),
            ("who goes with the party doesn't fall upon it", false, () => Map.Battle!.Enemies.Contains(follower.ID)),
            ("a traitor helps nobody of his old school", false, () => Map.Battle!.Enemies.Contains(traitor.ID)),
            ("who fights the party doesn't follow it any more", false, () => Entities.IsFollower(struck.ID)));
    }

    /// <summary>A friendly bout is none to the death, and a quest leads past those who keep the gate.</summary>
    [Fact]
    public void NotEveryFightIsInEarnest()
    {
        var keeper = Bring("zhifei-2");
        OwnSchool.ChangeAllianceRelationValue("zhifei", -50, ValueAlterMode.Set, showMsg: false);
        // He stands in the very region to which the quest leads below; the second row rests on
        // both being the library.
        Map.MoveEntity("zhifei", "library", keeper);
        Rulebook.Hold(
            ("a school keeps its enemies out", true, () => keeper.KeepsPartyOut),
            ("but not whom a quest leads there", false, () =>
            {
                // The quest stays once it is set, so this row has to come after the one that finds
                // the way barred.
                ScriptTrial.Run("SetQuestStage('ledger', 5)");
                ScriptTrial.Run("SetQuestTracePos(true, 'zhifei/library', 'ledger')");
                return keeper.KeepsPartyOut;
            }),
            ("a friendly bout kills nobody", true, static () =>
            {
                Bring("town-0").CompetePlayer(Leader.ID);
                return Map.Battle!.NoDeath;
            }));
    }

    /// <summary>
    /// Liking and state of mind are both set on a newcomer right before he is asked. 20_000 is
    /// enough and 19_999 isn't, so the bound itself counts as liking.
    /// </summary>
    static bool Greets(int liking, AIStatus status)
    {
        var other = Bring("town-0");
        Ties.GetSocialData(other.TargetID).SetImpression(Leader.ID, liking);
        other.Mind!.SwitchStatus(status);
        return other.WouldGreet;
    }

    /// <summary>
    /// Both members begin at a moral of 0, so what is read at the end is what the death has cost
    /// them: "-5 -5" for a good man, "0 0" for a beast.
    /// </summary>
    static string Weigh(string dead)
    {
        // ToList fixes the two. Take alone would be worked out again when the result is read.
        var party = People.Members.Take(2).ToList();
        Map.DispatchedChrIDList.Clear();
        foreach (var one in party)
        {
            Map.DispatchedChrIDList.Add(one.ID);
            one.SetStatRawValue(CharacterPropertyType.Moral, 0);
        }
        var killed = Bring(dead);
        // Adds what is missing to 50, whatever he was dealt: 20 at 30, and -20 at 70. The wolf
        // gets the same 50, so its moral isn't what sets it apart.
        killed.Character!.ChangeStatRawValue(CharacterPropertyType.Moral, 50 - killed.Character.GetCurrentValue(CharacterPropertyType.Moral));
        killed.Die(killByPlayer: true);
        return string.Join(' ', party.Select(static one => one.GetStat(CharacterPropertyType.Moral)!.Value));
    }

    static bool Arrests(int guilt)
    {
        Leader.SetStatRawValue(CharacterPropertyType.Criminal, guilt);
        // Questions from before would be found by the search below, so the list is emptied first.
        Quests.Dialogs.Clear();
        Bring("linjiang-guard").MeetPlayer();
        return Quests.Dialogs.Any(static question => question.DialogID == "Arrest");
    }

    /// <summary>Of those that are there from this hour on for so many.</summary>
    static EntityState Show(int hour, int hours = 2)
    {
        var other = Bring("town-0");
        var before = other.Info!.TimeTableList;
        // The duration is counted in quarters of an hour, and a probability of 100 leaves nothing
        // to chance.
        other.Info.TimeTableList = [new() { DateTime = new(0, 0, 0, hour, 0), Duration = hours * TimeModel.QuartersPerHour, Probability = 100 }];
        other.UpdateAppearStatus();
        // The table belongs to the Info and not to the person, so it is put back for whoever else
        // reads it. State still holds what the update above has found.
        other.Info.TimeTableList = before;
        return other.State;
    }

    /// <summary>
    /// CreateEntityData puts what it makes into the list that it is given. The chest is then moved
    /// to where the party stands and switched on, with its lock still closed.
    /// </summary>
    static EnvironmentEntity BringChest()
    {
        var made = new List<MapEntityData>();
        Entities.CreateEntityData("errand-chest", 1, made);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, made[0]);
        var chest = (EnvironmentEntity)made[0];
        chest.Switch(true);
        return chest;
    }
}
