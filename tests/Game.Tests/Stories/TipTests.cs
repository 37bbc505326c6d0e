/*
 * Checks what the game tells the player unasked: tips, idle tool bearers, the wording of goals and
 * cures for injuries. Tests of tips bring about a condition, call Tips.Evaluate and then read
 * Tips.Live, since the list must be worked out anew after a change. The long first test runs a
 * chain of cases in one game, so injuries, timetables and items left by one case are still there
 * in the next, and their order matters.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

/// <summary>What the player is told unasked.</summary>
public sealed class TipTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each test and disposes of it afterwards. Field
    /// initializers run before the constructor body, so the game already stands when the school is
    /// founded in it.
    /// </summary>
    readonly WholeGame game = new();

    public TipTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatIsMissingIsSpokenOf()
    {
        // The second of the player's people, not the leader, serves as the subject of nearly all
        // cases below; the leader has rules of his own, as the case about his timetable shows.
        int member = People.GetPlayerChrIDList()[1];
        var who = People.GetChrByID(member)!;
        // The stores are emptied of equipment, materials and cooked food, so that the cases about
        // tools, weapons and meals start from nothing. The IDs are copied first because consuming
        // whole stacks changes the inventory while the loop runs.
        foreach (var type in (ReadOnlySpan<ItemType>)[ItemType.Equipment, ItemType.ProduceMaterial, ItemType.CookedFood])
            foreach (int thing in Items.GetInventoryList(type).ToArray())
                Items.ConsumeStack(thing, Items.GetItemDataByID(thing)!.Amount);
        Rulebook.Hold(
            ("the hurt are spoken of, and can't wait", (true, 2), () =>
            {
                // This injury is needed again at the end, where the tip about food for five days
                // has to stand below the one about the hurt.
                who.AddInjury("bruise", 40_000);
                return Hear(TipType.ChrInjury);
            }),
            ("a shop of the school that nobody keeps is spoken of, and then that there is nothing in it", "True, False; False, True", () =>
            {
                Items.AddMoney(100_000, showMsg: false);
                Estates.BuyRegion("shop-dock");
                // Read before anybody is appointed, this gives "True, False". With the third
                // member as keeper the first tip goes and the one about empty shelves takes its
                // place, "False, True".
                string unkept = HearShops();
                ITownHouse.Appoint(Buildings.GetFinished(BuildingType.SchoolShop)[0].ID, DispatchType.KeepShop, People.GetPlayerChrIDList()[2]);
                return $"{unkept}; {HearShops()}";

                static string HearShops()
                {
                    Tips.Evaluate();
                    return $"{Tips.Live.Any(static tip => tip.Type == TipType.ShopUnkept)}, {Tips.Live.Any(static tip => tip.Type == TipType.ShopEmpty)}";
                }
            }),
            ("who has no bed is spoken of", (true, 1), () =>
            {
                // Whoever has no house already is left as he is; otherwise the house loses its
                // owner, so that he is without a bed either way.
                if (Houses.GetHouseByChrID(member) is { } house)
                    Houses.SetHouseOwner(house, null);
                return Hear(TipType.UnAssignHouse);
            }),
            ("who works with bare hands is spoken of", (true, 1), () =>
            {
                Schedules.ScheduleChr(member, DispatchType.Mine, WorkData.Nowhere);
                return Hear(TipType.LackTool);
            }),
            ("and also while he is at table, as long as he'll go back to it", "True, False", () =>
            {
                // The current work is Dining in both readings, and just the timetable differs:
                // with Mine on it he still lacks a tool, without it he doesn't.
                var timetable = Schedules.GetScheduleData(member)!;
                timetable.Set(DispatchType.Mine, true);
                who.Work!.Dispatch = DispatchType.Dining;
                bool atTable = Hear(TipType.LackTool).IsHeardOf;
                timetable.Set(DispatchType.Mine, false);
                return $"{atTable}, {Hear(TipType.LackTool).IsHeardOf}";
            }),
            ("whoever does two things by turns lacks both tools at any hour, until there are enough", "tool-axe, tool-pickaxe; tool-pickaxe", () =>
            {
                var timetable = Schedules.GetScheduleData(member)!;
                // Each work is put on the timetable and made the current one in turn, with the
                // tips evaluated in between. Dining comes last, so the missing tools are asked for
                // while he does neither job, and both must still be named.
                foreach (var work in (ReadOnlySpan<DispatchType>)[DispatchType.Mine, DispatchType.CutDown, DispatchType.Dining])
                {
                    timetable.Set(work, true);
                    Schedules.ScheduleChr(member, work, WorkData.Nowhere);
                    who.Work!.Dispatch = work;
                    Tips.Evaluate();
                }
                string before = TellMissing();
                Items.CreateItemInInventory("tool-axe", 1, 0, showLog: false);
                return $"{before}; {TellMissing()}";

                // Sorted by ID, so that the expected text doesn't depend on the order in which the
                // tools are found.
                string TellMissing() => string.Join(", ", TipsModel.FindMissingTools(member).Select(static tool => tool.ID).Order());
            }),
            ("of two who lack an axe one is dealt the only one", "tool-axe", () =>
            {
                // Takes away the axe that the case before has made, so that the one created below
                // is the only one for two people.
                Items.ConsumeInventoryItemByInfoID("tool-axe", 1, exceptPoisoned: false);
                Character[] both = [.. People.Members.Skip(1).Take(2)];
                SendAll(DispatchType.CutDown);
                Tips.Evaluate();
                Items.CreateItemInInventory("tool-axe", 1, 0, showLog: false);
                // Both sit at table when the tools are dealt, so the axe must come from what their
                // timetables hold and not from their work of the moment. Had both been given one,
                // the text would read "tool-axe" twice.
                SendAll(DispatchType.Dining);
                return string.Join(", ", Outfitting.Deal(both).Values.SelectMany(static things => things).Select(static thing => thing.InfoID));

                void SendAll(DispatchType work)
                {
                    foreach (var one in both)
                    {
                        Schedules.GetScheduleData(one.ID)!.Set(work, true);
                        one.Work!.Dispatch = work;
                    }
                }
            }),
            ("a mine that nobody comes to is spoken of; one that the player has closed as that alone", "MineUnDispatch; MineClosed", () =>
            {
                WholeGame.Build(BuildingType.Mine);
                Schedules.GetScheduleData(member)!.Set(DispatchType.Mine, true);
                // Mining stays on his timetable, but he is sent to build, so the finished mine has
                // nobody in it.
                Schedules.ScheduleChr(member, DispatchType.Build, WorkData.Nowhere);
                string open = HearOfMine();
                Mines.AutoSchedule = false;
                return $"{open}; {HearOfMine()}";

                static string HearOfMine()
                {
                    Tips.Evaluate();
                    // Collects each tip whose type begins with "Mine", so "MineClosed" standing
                    // alone also proves that the complaint about missing miners is gone.
                    return string.Join(", ", Tips.Live.Select(static tip => $"{tip.Type}").Where(static type => type.StartsWith("Mine")));
                }
            }),
            ("whoever has said when he comes is spoken of until he has been there", "黑篷寨后天夜里来, ", () =>
            {
                Quests.SetQuestStage("torches", 0);
                string told = HearOfGuests();
                Quests.SetQuestStage("torches", 1);
                return $"{told}, {HearOfGuests()}";
            }),
            ("whoever marches on the gate is spoken of first of all, and no more once he stands there", "黑篷寨辰时三刻打来, ", static () =>
            {
                OwnSchool.UserData.Invasion = new() { AllianceID = "robber", IsChallenge = true };
                // The time is counted in quarters of an hour: tomorrow, seven hours of four
                // quarters and three more, 31 after midnight, which is 7:45 and reads as 辰时三刻.
                OwnSchool.UserData.NextInvadeTime = (Time.Today + 1) * TimeModel.QuartersPerDay + 7 * 4 + 3;
                Tips.Evaluate();
                string first = Tips.Live.First().GetText();
                // The leader merely fills the list of intruders here; as soon as somebody is in
                // it, the attack no longer counts as coming and its tip disappears.
                OwnSchool.UserData.Invasion.Intruders.Add(People.LeaderChrID);
                Tips.Evaluate();
                string then = Tips.Live.FirstOrDefault(static tip => tip.Type == TipType.Invasion)?.GetText() ?? "";
                OwnSchool.UserData.Invasion = null;
                return $"{first}, {then}";
            }),
            ("who knows the sword and has none is spoken of, and so is a sword that will break; bare fists need neither", "True, False, True, False", () =>
            {
                who.UnEquipItem(who.GetWeapon());
                WholeGame.Master(who, 5);
                // Fists are tried first, before he learns the sword, yet reported last. The
                // readings in the returned text are therefore: sword skill without a sword, with a
                // sound one, with one at durability 1, and bare fists.
                bool fists = Hear(TipType.LackWeapon).IsHeardOf;
                who.MartialSkills.Add("basic-sword", new("basic-sword", 50));
                bool unarmed = Hear(TipType.LackWeapon).IsHeardOf;
                var sword = Items.Make("tiejian", 0)!;
                who.EquipItem(sword, equipFromList: false, reserveTakenDownItem: false);
                bool armed = Hear(TipType.LackWeapon).IsHeardOf;
                sword.SetProperty(ItemProperty.Durability, 1);
                return $"{unarmed}, {armed}, {Hear(TipType.LackWeapon).IsHeardOf}, {fists}";
            }),
            ("who has true qi for a whole meridian is spoken of, unless all of his are open", "False, True, False", () =>
            {
                // The two values lie on either side of the limit: 859 says nothing, 860 is enough.
                // The same 860 is tried again after the loop and must say nothing, because no
                // meridian is left to open.
                string few = HearOfQi(859), enough = HearOfQi(860);
                foreach (int channel in Channels.GameData.ChannelInfoMap.Keys)
                {
                    // Filled up again before each meridian, so that none is attempted with what
                    // the one before has left.
                    Channels.SetZhenqi(member, People.GameData.MaxZhenqi);
                    Channels.BreakAcupoint(member, channel, int.MaxValue);
                }
                return $"{few}, {enough}, {HearOfQi(860)}";

                string HearOfQi(float qi)
                {
                    Channels.SetZhenqi(member, qi);
                    return $"{Hear(TipType.MaxZhenqi).IsHeardOf}";
                }
            }),
            ("who knows the staff and finds none hears what to buy; once a good one lies ready, there is nothing more to tell", "棍, ", () =>
            {
                who.UnEquipItem(who.GetWeapon());
                // With the sword skill gone, the staff is the only thing he can want a weapon for.
                who.MartialSkills.Clear();
                who.MartialSkills.Add("basic-staff", new("basic-staff", 50));
                string? missing = Outfitting.TellMissingWeapon(who);
                Items.CreateItemInInventory("mugun", 1, 0, showLog: false);
                // A hint that names 棍法 is shortened to 棍, while a different one is returned whole
                // and so shows up in the failure. With a staff in store the answer is null, which
                // leaves nothing after the comma.
                return $"{(missing?.Contains("棍法") == true ? "棍" : missing)}, {Outfitting.TellMissingWeapon(who)}";
            }),
            ("the leader has no timetable and isn't idle", false, () =>
            {
                // The leader is put in the same state as the member in the next case, no schedule
                // and not off work, but only the member may be called idle.
                Schedules.UnScheduleChr(People.LeaderChrID);
                People.GetLeader()!.Work!.OffWork = false;
                Tips.Evaluate();
                return Tips.Live.Any(static tip => tip.Type == TipType.ChrIdle && tip.ChrIDList.Contains(People.LeaderChrID));
            }),
            ("who does nothing is spoken of", (true, 0), () =>
            {
                Schedules.UnScheduleChr(member);
                who.Work!.OffWork = false;
                return Hear(TipType.ChrIdle);
            }),
            ("who was only to think, and has nothing to think about, is spoken of; a cook waits for hungry people", (true, false),
                () => (IsIdleWith(DispatchType.Technology), IsIdleWith(DispatchType.Cooking))),
            ("food for two days can't wait, for five it can, and then stands below the hurt; six are enough", "2, 1 below 2, ",
                static () => $"{HearOfFood(2)}, {HearOfFood(5)} below {Tips.Live.First().Urgency}, {HearOfFood(6)}"));

        static string HearOfGuests()
        {
            Tips.Evaluate();
            return Tips.Live.FirstOrDefault(static tip => tip.Type == TipType.Announced)?.GetText() ?? "";
        }

        bool IsIdleWith(DispatchType only)
        {
            // Leaves him just the given work and training, and has him train. Whether he counts as
            // idle then turns on the given work alone: yes for Technology, no for Cooking.
            var timetable = Schedules.GetScheduleData(member)!;
            timetable.On.Clear();
            timetable.On.UnionWith([only, DispatchType.Train]);
            Schedules.ScheduleChr(member, DispatchType.Train, WorkData.Nowhere);
            return Hear(TipType.ChrIdle).IsHeardOf;
        }

        static int? HearOfFood(int days)
        {
            // Buns are only added, so calls must ask for growing numbers of days, as 2, 5 and 6
            // do. Without a tip the result is null and reads as empty text.
            TestGame.Repeat(static () => Items.CreateItemInInventory("food-bun", 1, 0, showLog: false), () => KitchenModel.GetDaysOfFood() == days);
            Tips.Evaluate();
            return Tips.Live.FirstOrDefault(static tip => tip.Type == TipType.FoodLack)?.Urgency;
        }

        (bool IsHeardOf, int Urgency) Hear(TipType about)
        {
            // Looks at the first tip of the type only. Without one the result is (false, 0), so at
            // urgency 0 it is the flag alone that tells a tip from none.
            Tips.Evaluate();
            return Tips.Live.FirstOrDefault(tip => tip.Type == about) is { } tip ? (tip.ChrIDList.Contains(member), tip.Urgency) : default;
        }
    }

    /// <summary>Nobody buys a tool that a fellow carries about for nothing; whoever is at home can put it back at once.</summary>
    [Fact]
    public void WhoCarriesAToolAboutIsNamed()
    {
        Character[] members = [.. People.Members];
        foreach (var member in members)
            member.UnEquipItem(member.GetEquipItem(EquipmentPosition.Tool));
        foreach (var member in members[1..4])
            member.EquipItem(Items.Make("tool-pickaxe", 0), equipFromList: false, reserveTakenDownItem: false);
        // Of the three bearers one travels, one mines and one is at home. The miner needs his
        // pickaxe and is left out; the one at home comes before the traveller, although he stands
        // later in the list.
        members[1].Work!.Schedule = DispatchType.Travel;
        Schedules.ScheduleChr(members[2].ID, DispatchType.Mine, WorkData.Nowhere);
        Assert.Equal([members[3], members[1]], TipsModel.FindIdleBearers(Items.ItemInfoMap["tool-pickaxe"]));
    }

    /// <summary>Of what a goal asks for, the player reads what he has yet to build, also the second of a kind, and then what isn't finished.</summary>
    [Fact]
    public void AGoalNamesWhatIsMissing()
    {
        Quests.SetQuestStage("first-days", 3);
        BuildingType[] built = [BuildingType.Farm, BuildingType.Forest, BuildingType.Mine];
        // Each text is read after one more building. The goal wants two farms, so 田庄 is still
        // missing after the first farm is built and is the last to remain.
        Assert.Equal(["伐木棚、矿场、田庄", "矿场、田庄", "田庄"], built.Select(static type =>
        {
            WholeGame.Build(type);
            return Tell().Split("还缺")[^1].TrimEnd('。');
        }));
        // The second farm is only begun here: it is no longer missing but reported as under
        // construction, until finishing it removes that too.
        var last = Buildings.AddBuilding(BuildingType.Farm, Map.GameData.HomeMapID, Buildings.FreeSite!)!;
        Assert.EndsWith("田庄正在盖。", Tell());
        Buildings.FinishBuilding(last);
        Assert.DoesNotContain("正在盖", Tell());

        static string Tell() => Trace.All.First(static trace => trace.ID == "first-days").Desc;
    }

    /// <summary>What goes on by itself some day isn't among what the player is after.</summary>
    [Fact]
    public void AGoalLeadsSomewhere()
    {
        // The same quest is listed at stage 30 and not at 34; the traces are read anew for each
        // check.
        Quests.SetQuestStage("old-master", 30);
        Assert.Contains(Trace.All, IsThread);
        Quests.GetQuestData("old-master")!.Stage = 34;
        Assert.DoesNotContain(Trace.All, IsThread);

        static bool IsThread(Trace trace) => trace.ID == "old-master";
    }

    /// <summary>
    /// Cures are compared by position, food poisoning first and then the cut; an injury without a
    /// cure gives null and fails the comparison.
    /// </summary>
    [Fact]
    public void TheHurtReadOfACureThatTheyCanPay() => Assert.Equal(["med-stomach", "med-wound"],
        ((string[])["food-poisoning", "cut"]).Select(static hurt => InjuryModel.FindCure(hurt)?.ID));
}
