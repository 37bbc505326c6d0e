/*
 * Checks rules of trade, of dealings between schools and of the law, against a newly founded game
 * in which the leader alone is dispatched. Each test hands Rulebook.Hold a list of rows: a
 * sentence, the value expected, and a function that brings about the case and gives back the value
 * found. The rows of one test share its game, so their order counts: a later row may rest on what
 * an earlier one left, as the hunt that ends in the law test was posted one row before.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

/// <summary>How schools, keepers and the law deal with whoever comes to them.</summary>
public sealed class DealingTests : IDisposable
{
    readonly WholeGame game = new();
    static Character Leader => People.GetLeader()!;

    /// <summary>
    /// With the leader alone on the list, the row on bargaining can add a better talker and see
    /// that he takes over the deal.
    /// </summary>
    public DealingTests()
    {
        WholeGame.Found();
        Map.DispatchedChrIDList.Clear();
        Map.DispatchedChrIDList.Add(People.LeaderChrID);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void KeepersKnowWhatTheyWant()
    {
        var grocer = Shops.GetShopInfo("linjiang-grocer")!;
        var shop = Shops.GetShopData("linjiang-grocer")!;
        var herbs = Items.Make("mushroom", 0)!;
        herbs.Amount = 10;
        Items.AddBackpackItem(herbs, 10, showMsg: false);
        var stones = Items.Make("stone", 0)!;
        // One more than the bags can hold: with 50 to spare and a weight of 4, the whole-number
        // division gives 12, and the thirteenth stone brings it to 52.
        stones.Amount = Items.GetSpareLoad() / stones.GetPracticalWeight() + 1;
        shop.GoodsList.Add(stones.ID);
        // Plenty of money, so that a refusal can't come from an empty purse.
        Items.Money = 1_000_000;
        Rulebook.Hold(
            ("nobody buys more than he can carry", "Trade.TooHeavy", () => Deal(deal => deal.Taken.Add(stones, stones.Amount)).Refusal),
            ("but with full bags he may still swap for what is lighter", null, () =>
            {
                var own = Items.Make("stone", 0)!;
                // The same sum again, now for stones of his own, so the bags are already too full
                // before the deal. Ten going out for nine coming in still lightens them, which is
                // why no refusal is expected.
                own.Amount = Items.GetSpareLoad() / own.GetPracticalWeight() + 1;
                Items.AddBackpackItem(own, own.Amount, showMsg: false);
                string? refusal = Deal(deal =>
                {
                    deal.Given.Add(own, 10);
                    deal.Taken.Add(stones, 9);
                }).Refusal;
                // The deal was never closed, so the whole stack is still there and has to go
                // before the next rows.
                Items.ConsumeStack(own.ID, own.Amount);
                return refusal;
            }),
            ("a keeper pays only what he has", "Trade.KeeperTooPoor", () =>
            {
                // The till belongs to the shop and not to the deal, so it stays empty until the
                // next row sets it again.
                shop.CurrentMoney = 0;
                return Deal(deal => deal.Given.Add(herbs, 10)).Refusal;
            }),
            ("whoever wants no more than that sells it for all that is in the till", (false, true, 3, 0), () =>
            {
                shop.CurrentMoney = 3;
                int purse = Items.Money;
                var deal = Deal(deal => deal.Given.Add(herbs, 10));
                // The parts are worked out from left to right: the first close fails and must
                // leave the money alone, the second waives the rest and moves the 3 coins. Only
                // then are purse and till read, as 3 more and 0.
                return (deal.Close(), deal.Close(waives: true), Items.Money - purse, shop.CurrentMoney);
            }),
            ("some keepers buy nothing", (true, false), () => (Deal(static _ => { }).Given.Accepts(herbs), new Deal(new(), shop).Given.Accepts(herbs))),
            ("what can't be sold is taken by nobody", false, () => Deal(static _ => { }).Given.Accepts(
                Items.Make(Items.ItemInfoMap.First(static thing => !thing.Value.CheckAttributes(ItemInfoAttributes.Salable)).Key, 0)!)),
            ("who talks best bargains", true, () =>
            {
                var talker = People.Members.ElementAt(1);
                talker.ChangeKnowledgeSkillLevel(IDs.Contact, KnowledgeSkillData.MaxLevel, ValueAlterMode.Set);
                // Being the best talker isn't enough, he has to be dispatched as well before a new
                // deal is made.
                Map.DispatchedChrIDList.Add(talker.ID);
                return Deal(static _ => { }).Talker == talker;
            }));

        // Makes a new deal for each call over the same shop, so rows share its till and goods but
        // not what was laid down in another deal.
        Deal Deal(Action<Deal> lay)
        {
            var deal = new Deal(grocer, shop);
            lay(deal);
            return deal;
        }
    }

    [Fact]
    public void SchoolsRememberWhatWasDone()
    {
        Rulebook.Hold(
            ("no two schools have one name", true, static () => Alliances.IsNameTaken(Alliances.GetSchools().First().GetName())),
            ("a good turn is owed twice", 20, static () =>
            {
                // What is compared is the whole favour afterwards and not the difference, so
                // anything that gives this school favour earlier in the test would upset the row.
                Alliances.Remember("zhifei", 10);
                return Alliances.GetOwnFavor("zhifei");
            }),
            ("a school takes no more than it lacks, and keeps what it takes", (false, true, 1), static () =>
            {
                // Runs frames until the count of quarters moves on, so that the quarter's work is
                // done before the demand is asked for. Without a demand, reading its value below
                // would throw.
                for (int now = Time.TotalQuarters; Time.TotalQuarters == now;)
                    Scene.Frame(.1f);
                var school = Alliances.GetAllianceInfo("zhoushan")!;
                var (item, amount) = Alliances.GetDemand(school.ID)!.Value;
                // Clears out whatever is there of the thing, then makes one more than is wanted.
                // With a demand of 4 there are 5: giving 5 is refused and takes nothing, giving 4
                // is accepted, and 1 is left to be counted.
                Items.ConsumeInventoryItemByInfoID(item.ID, Items.GetInventoryItemAmount(item.ID), exceptPoisoned: false);
                Items.CreateItemInInventory(item.ID, amount + 1, 0, showLog: false);
                return (Alliances.Give(school, item, amount + 1), Alliances.Give(school, item, amount), Items.GetInventoryItemAmount(item.ID));
            }),
            ("who has found other people is no traitor to them", false, static () =>
            {
                var made = new List<MapEntityData>();
                Entities.CreateEntityData("zhifei-2", 1, made);
                var traitor = (CharacterEntity)made[0];
                // The order matters: first he is marked as a traitor, then the change of sides has
                // to take the mark away.
                Alliances.EntityBetray(traitor);
                Alliances.ChangeSides(traitor.Character!, Alliances.GameData.IdleManAllianceID);
                return traitor.Character!.Betrayed;
            }),
            ("no more attack than can be met", true, static () =>
            {
                var coming = new Invasion { AllianceID = "chizhen", IntruderIdx = 9 };
                // Muster fills the list of the invasion it is given, and the length of that list
                // is held against the best defenders the school can name at that moment.
                Alliances.Muster(coming);
                return coming.Intruders.Count <= SchoolModel.GetBestDefenders().Count;
            }));
    }

    [Fact]
    public void TheLawCountsAndForgets() => Rulebook.Hold(
        ("a townsman's death weighs five times as much as a blow", 5, static () =>
        {
            // The blow is measured first because it is the divisor: were it 10 and the death 50,
            // the row would give 5. A blow that cost nothing would end in a division by zero.
            int blow = Commit(static () => Alliances.OnMemberHitByPlayer(Alliances.GameData.CivilianID, 0));
            return Commit(static () => Alliances.OnMemberKilledByPlayer(Alliances.GameData.CivilianID, 0)) / blow;
        }),
        ("who has paid his fine is free", 0, static () =>
        {
            Items.Money = 10_000;
            // Crime and payment both happen inside the one measured action, so what comes back is
            // what is left on the record after paying.
            return Commit(static () =>
            {
                Crimes.AddCriminalValue(5, Leader.ID);
                Crimes.PayMoney((CharacterEntity)Entities.GetEntityData("linjiang-guard")!);
            });
        }),
        ("nobody is paid for whoever wasn't wanted", false, static () =>
        {
            // The notice makes sure that somebody is wanted while another dies. It also stays up
            // for the next row, which kills the one it names.
            Bounties.Post(Bounties.Infos["stone"]);
            ((CharacterEntity)Entities.GetEntityData("linjiang-dog")!).Die(killByPlayer: false);
            return Bounties.HasReward;
        }),
        ("a hunt that is over is spoken of", true, static () =>
        {
            Entities.GetEntityData(Bounties.Posted.First().TargetEntityID)!.Die(killByPlayer: false);
            // Read after the death and before the report to the sheriff, so that the gain can come
            // only from handing in the case.
            int before = OwnSchool.GetPrestige();
            Bounties.Submit((CharacterEntity)Entities.GetEntityData("linjiang-sheriff")!);
            return OwnSchool.GetPrestige() > before;
        }),
        ("who has beaten a stranger from abroad has learnt by it, and finds what he leaves", (true, true), static () =>
        {
            Challenges.CreateChallenger(Challenges.Kinds[0]);
            var stranger = Challenges.Challenger!;
            // Set to nothing so that any gain shows. The flag below speaks of the stranger, so
            // false means that the leader has won.
            Leader.Potential = 0;
            Challenges.EndBout(stranger, Leader.ID, hasWon: false);
            return (Leader.Potential > 0, RegionKey.GetEntities(RegionKey.Of(stranger.LocationID, stranger.RegionID)).OfType<ItemEntity>().Any());
        }));

    /// <summary>What the leader has on his record for it.</summary>
    static int Commit(Action crime)
    {
        // The record is wiped first, so each call gives the weight of its own crime and earlier
        // rows don't add up.
        Leader.SetStatRawValue(CharacterPropertyType.Criminal, 0);
        crime();
        return Leader.GetCurrentValue(CharacterPropertyType.Criminal);
    }
}
