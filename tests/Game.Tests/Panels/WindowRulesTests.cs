using System.Globalization;
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Game.Tests.Panels;

/// <summary>What players read and press in the windows that they live in is what is so, and what comes of it.</summary>
public sealed class WindowRulesTests : IDisposable
{
    static readonly PointerEvent press = new() { Button = PointerButton.Left, Clicks = 1 };

    readonly WholeGame game = new();
    readonly Character leader, member, friend;

    public WindowRulesTests()
    {
        WholeGame.Found();
        Time.PlayerTimeScale = 0;
        leader = People.GetLeader()!;
        (member, friend) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
    }

    public void Dispose()
    {
        Fight.ForceToExit();
        game.Dispose();
    }

    /// <summary>Whoever has read a word on a button, over a door or in the timetable finds an answer about it.</summary>
    [Fact]
    public void HelpKnowsTheWordsOfTheGame() => Use(UI.Open(Panel.Help), help => Assert.All(
        Enum.GetValues<GeneralInteractionType>().Select(static deed => Interactions.GetGeneralInteraction(deed)?.GetName()).OfType<string>()
            .Concat(Buildings.GameData.BuildingInfoMap.Values.Select(static house => house.GetName()))
            .Concat(Schedules.GameData.ScheduleTypeList.Select(People.GetDispatchNameByType))
            .Concat(["店铺", "摆货", "领赏钱", "厌倦", "会心", "成色"]),
        word =>
        {
            help["SearchInput"].Node.Get<InputField>()!.Text = word;
            Assert.NotEqual("", Read(help, "Desc"));
        }));

    [Fact]
    public void OfPeople() => Rulebook.Hold(
        ("what he thinks of somebody comes first, and what that one thinks of him beside it",
            $"{Ties.GetImpressionName(90_000)}, {Ties.GetImpressionName(10_000)}", () =>
        {
            Ties.GetSocialData(member.ID).SetImpression(friend.ID, 90_000);
            Ties.GetSocialData(friend.ID).SetImpression(member.ID, 10_000);
            return Sheet("Contact", page => Read(Row(page["RelationItemList"], friend.Name), "ImpressionNameText", "TargetImpression"));
        }),
        ("who live under one roof know each other, before anything has come of it", People.Members.Count() - 1, () =>
            Sheet("Contact", static page => page["RelationItemList"].ItemList.Count)),
        ("whoever shall stand in the gate is still known by how well he fights; that they are enough, and what they risk, is said beside the button",
            $"True, {Texts.GetText("Pick.Full")}，{Texts.GetText("Invade.Falling")}", () =>
        {
            var question = SchoolModel.AskForDefenders(static _ => { });
            string skill = question.GetCandidates().First(one => one.Person == leader).Text;
            return In(UI.Open(Panel.SelectCharacter, question), window =>
            {
                Row(window["People"], leader.Name).Toggle.IsOn = true;
                return $"{Read(Row(window["People"], leader.Name), "extra") == skill}, {Read(window, "Remark")}";
            });
        }),
        ("on the map of the hill everybody's house has his name", "True, True", () =>
        {
            Houses.SetHouseOwner(WholeGame.Build(BuildingType.House), member.ID);
            return In(UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID)), map =>
            {
                Part[] homes = [.. Enumerable.Range(0, map["RegionList"].ItemList.Count).Select(row => Row(map["RegionList"], row))
                    .Where(static home => home["Owner"].Sprite != "")];
                return $"{homes.Length > 1}, {homes.All(static home => home["Name"].Active)}";
            });
        }),
        ("a great school's leader has his name in the hall, also when he has left the world", "True, True", () =>
        {
            var school = Alliances.GetSchools().First();
            var master = Alliances.FindLeader(school)!;
            return string.Join(", ", new Action[] { static () => { }, () => Entities.DestructEntityImmediate(master, isDead: true) }.Select(act =>
            {
                string name = Alliances.FindLeader(school)!.GetName();
                act();
                return In(UI.Open(Panel.MainHall, Buildings.GetFinished(BuildingType.MainHall)[0].ID), hall => Read(hall, "LeaderText") == name);
            }));
        }),
        ("who looks for somebody on the map of the hill reads where else he is", "False, True", () =>
        {
            Houses.SetHouseOwner(WholeGame.Build(BuildingType.House), member.ID);
            bool isToldAtHome = IsPlaceTold();
            Map.MoveEntity("linjiang", "inn", Entities.GetEntityByChrID(member.ID));
            return $"{isToldAtHome}, {IsPlaceTold()}";

            bool IsPlaceTold() => In(UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID, Wanted: member.Name)),
                map => Read(map, "Answer").Contains(Entities.GetPlaceName(member.ID)));
        }),
        ("at night the map leads to whoever is up in a closed shop, and not to its keeper", "False, True", () =>
        {
            var shop = Map.GetRegions("linjiang").First(static region => region.RegionShopType != ShopType.None);
            Map.SetRegionExplored("linjiang", shop.ID);
            var keeper = shop.GetEntities().OfType<CharacterEntity>().First(static one => Shops.GetShopInfo(one.InfoID) is not null);
            var guest = WholeGame.Bring("town-1");
            Map.MoveEntity("linjiang", shop.ID, guest);
            keeper.State = EntityState.Comatose;
            return $"{IsMarked(keeper)}, {IsMarked(guest)}";

            bool IsMarked(CharacterEntity who)
            {
                Want("Friend", who.ID, who.ID);
                return In(UI.Open(Panel.SmallMap, new("linjiang")), map =>
                    Row(map["RegionList"], Map.GetMapInfo("linjiang")!.GetRegionName(shop.ID))["Mark"].Sprite == "icon_mark_quest");
            }
        }),
        ("each bar is as full as what it is named after", "HP 20, MP 40, Stamina 60, Hunger 80", () =>
        {
            (CharacterPropertyType Pool, int Percent)[] pools = [(HP, 20), (MP, 40), (Stamina, 60), (Hunger, 80)];
            foreach (var (pool, percent) in pools)
                Fill(member, pool, percent);
            return Sheet("Basic", page => string.Join(", ", pools.Select(one => $"{one.Pool} {Percent(page[one.Pool.ToString()])}")));
        }),
        ("whoever was clicked in the hall is taken in, and the others go on asking", "False, True", () =>
        {
            WholeGame.Build(BuildingType.House);
            Character[] asking = [People.GenerateCharacter("disciple")!, People.GenerateCharacter("disciple")!];
            OwnSchool.UserData.EnrollChrIDList = [.. asking.Select(static one => one.ID)];
            Use(UI.Open(Panel.MainHall, Buildings.GetFinished(BuildingType.MainHall)[0].ID), hall =>
            {
                Row(hall["Candidates"], 1).Press();
                hall["EnrollBtn"].Press();
            });
            return string.Join(", ", asking.Select(static one => one.IsJoinedSchool));
        }),
        ("of a herb so many are proposed as a present that the school thinks better of the giver, and for fewer the button says why not",
            "True, True", () =>
        {
            const int many = 13; // a single one of them is worth next to nothing
            Time.PlayerTimeScale = 1;
            TestGame.RunUntil(static () => Alliances.GetSchools().Any(static one => Alliances.GetDemand(one.ID)?.Amount > many));
            Time.PlayerTimeScale = 0;
            var school = Alliances.GetSchools().First(static one => Alliances.GetDemand(one.ID)?.Amount > many);
            var (herb, wanted) = Alliances.GetDemand(school.ID)!.Value;
            Store(herb.ID, wanted);
            return In(UI.Open(Panel.AllianceGiftGiving, new(school, static () => { })), window =>
            {
                var send = window["ConfirmBtn"].Button;
                int proposed = (int)window["Slider"].Slider.Value;
                bool isEnough = send.IsUsable && proposed > 1;
                window["Slider"].Slider.Value = proposed - 1;
                return $"{isEnough}, {!send.IsUsable}";
            });
        }),
        ("he wears what he has put on, and what he wore before lies in the storehouse", "xuexian 1, saoye 1", () =>
        {
            member.EquipItem(Items.Make("saoye", 0), equipFromList: false, reserveTakenDownItem: false);
            Store("xuexian", 2);
            Use(OpenSheet("Equip"), sheet => Row(sheet["OptionalEquipmentItemList"], Items.ItemInfoMap["xuexian"].GetName())["EquipBtn"].Press());
            return $"{member.GetWeapon()?.InfoID} {Stored("xuexian")}, saoye {Stored("saoye")}";
        }),
        ("a second one of what he fights with makes him no better, but it does as soon as his hand is empty", "False, True", () =>
        {
            Items.ConsumeInventoryItemByInfoID("tiejian", Stored("tiejian"), exceptPoisoned: false);
            var sword = Items.Make("tiejian", 0)!;
            Items.AddInventoryItem(Items.CloneItemData(sword), 1);
            member.EquipItem(sword, equipFromList: false, reserveTakenDownItem: false);
            bool armed = IsBetter();
            member.UnEquipItem(sword);
            return $"{armed}, {IsBetter()}";

            bool IsBetter() => Sheet("Equip", static page =>
                Read(Row(page["OptionalEquipmentItemList"], Items.ItemInfoMap["tiejian"].GetName()), "Better") != "");
        }),
        ("potential goes into the skill that is named above the button, and into no other", "basic-fist, True", () =>
        {
            WholeGame.Master(member, 5);
            member.SetTrainingMartialID("basic-fist", byPlayer: true);
            member.Potential = 1000;
            string named = Sheet("Martial", page =>
            {
                page["PracticeToggle"].Toggle.IsOn = true;
                page["PracticeBtn"].Press();
                return Read(page["PracticeRoot"], "Name");
            });
            string grown = string.Join(' ', member.MartialSkills.Where(static skill => skill.Value.Lvl > 5).Select(static skill => skill.Key));
            return $"{grown}, {named.Contains(Skills.GetSkillInfoByID("basic-fist")!.GetName())}";
        }),
        ("many levels at once are paid for when the player has read what they take, a few as soon as he says so", "1000, 0", () =>
            $"{Practise("basic-fist", 5, "PracticeAllBtn", 1000)}, {Practise("basic-fist", 5, "PracticeAllBtn", 1)}"),
        ("a few levels end at a bottleneck, and neither button begins with that before the player has read what it takes", "100, 50, 50", () =>
        {
            Practise("qinglan-sword", 95, "PracticeBtn", 500);
            return $"{member.MartialSkills["qinglan-sword"].Lvl}, {Practise("qinglan-sword", 100, "PracticeBtn", 50)}, "
                + $"{Practise("qinglan-sword", 100, "PracticeAllBtn", 50)}";
        }),
        ("whoever spends all on what the player hasn't chosen is asked first, also if it isn't enough for a level", 2, () =>
        {
            member.SetTrainingMartialID("basic-fist");
            return Practise("basic-fist", 60, "PracticeAllBtn", 2, isChosen: false);
        }),
        ("somebody is well again when the last of his hurts has healed, whichever he has caught first", true, () =>
        {
            int clinic = WholeGame.Build(BuildingType.Clinic);
            string worst = Heal(("bone", 80_000));
            return worst != Heal(("bruise", 1000)) && worst == Heal(("bruise", 1000), ("bone", 80_000)) && worst == Heal(("bone", 80_000), ("bruise", 1000));

            string Heal(params (string Hurt, int Progress)[] hurts)
            {
                foreach (string old in member.InjuryMap.Keys.ToArray())
                    member.RemoveInjury(old);
                foreach (var (hurt, progress) in hurts)
                    member.AddInjury(hurt, progress);
                return In(UI.Open(Panel.Clinic, clinic), room => Read(Row(room["Sick"], member.Name), "Left"));
            }
        }),
        ("the timetable tells how long somebody practises, and then how long he sits",
            string.Join(", ", new[] { 3, 5 }.Select(static hours => Texts.FormatTextID("Schedule.Hours", hours))), () =>
        {
            var timetable = Schedules.GetScheduleData(member.ID)!;
            (timetable.TrainTime, timetable.ZazenTime) = (3, 5);
            return In(UI.Open(Panel.Schedule, null), window => Read(Row(window["People"], member.Name), "TrainTime", "ZazenTime"));
        }),
        ("who shall sit longer practises as long as before", "3, 7", () =>
        {
            var timetable = Schedules.GetScheduleData(member.ID)!;
            (timetable.TrainTime, timetable.ZazenTime) = (3, 5);
            Use(UI.Open(Panel.Schedule, null), window =>
            {
                Row(window["People"], member.Name)["ZazenTimeBtn"].Press();
                Write(Key.D7);
            });
            return $"{timetable.TrainTime}, {timetable.ZazenTime}";
        }),
        ("the heading above the hours gives all of them the same, whoever is looked for", "7, 5", () =>
        {
            foreach (var one in People.Members)
                Schedules.GetScheduleData(one.ID)!.ZazenTime = 5;
            Use(UI.Open(Panel.Schedule, null), window =>
            {
                LookFor(window, member);
                window["TrainTimeAll"].Press();
                Write(Key.D7);
            });
            return string.Join("; ", People.Members.Where(static one => !one.IsLeader).Select(static one => Schedules.GetScheduleData(one.ID)!)
                .Select(static timetable => $"{timetable.TrainTime}, {timetable.ZazenTime}").Distinct());
        }),
        ("whoever is looked for stands alone in the timetable and in the table of arts", "1, 1", () =>
            string.Join(", ", new[] { UI.Open(Panel.Schedule, null), UI.Open(Panel.MartialList, null) }.Select(panel => In(panel, window =>
            {
                LookFor(window, member);
                return window["People"].ItemList.Count;
            })))),
        ("whatever work leads to the timetable, everybody stands where he always does", "1", () =>
        {
            People.Members.Last().ChangeKnowledgeSkillLevel(People.GetDispatchInfo(DispatchType.Build).RequiredKnowledge!, 200, ValueAlterMode.Set);
            return new DispatchType?[] { null, DispatchType.Build }.Select(static work => In(UI.Open(Panel.Schedule, work), static window =>
                string.Join(", ", Enumerable.Range(0, People.Members.Count()).Select(i => window["People"].ItemList.Row(i)["ChrNameText"].Text))))
                .Distinct().Count().ToString();
        }),
        ("the only bow is for somebody who is awake, though one who sleeps would gain more", "True, False", () =>
        {
            Disarm();
            Store("xuexian", 1);
            var best = Outfitting.Deal(People.Members).Keys.Single();
            Schedules.ScheduleChr(best.ID, DispatchType.Sleeping, WorkData.Nowhere);
            var dealt = Outfitting.Deal(People.Members);
            Schedules.UnScheduleChr(best.ID);
            return $"{dealt.Count == 1}, {dealt.ContainsKey(best)}";
        }),
        ("true qi that opens no point is only a part of the way", "True, False", () =>
        {
            Channels.GetChannelRootData(member.ID)!.Zhenqi = 1;
            return Sheet("Channel", static page => $"{page["OpenPointBtn"].Button.IsUsable}, {page["OpenAllPointsBtn"].Button.IsUsable}");
        }),
        ("a blade is for who knows blades best, though he has just taken up a finer skill, and somebody with bare hands would gain more", "True, True", () =>
        {
            Disarm();
            Store("huiduo", 1);
            foreach (var one in People.Members)
                one.ChangeMartialSkillLevel("basic-blade", one == member ? 120 : 10, ValueAlterMode.Set);
            member.LearnMartialSkill("niansidu-blade", showLog: false);
            member.EquipItem(Items.Make("blade-wood", quality: 0), equipFromList: false, reserveTakenDownItem: false);
            member.GetWeapon()!.RandomPropertyList?.Clear(); // nobody changes what strikes by itself
            return DealOne();
        }),
        ("armour is for who fights best, though a beginner would gain more", "True, True", () =>
        {
            Disarm();
            Store("armor-iron", 1);
            foreach (var one in People.Members)
                WholeGame.Master(one, one == member ? 200 : 10);
            return DealOne();
        }),
        ("of three bows three get one, without anybody having been asked for", "3, 0", () =>
        {
            Disarm();
            Store("xuexian", 3);
            Use(OpenSheet("Equip"), static sheet =>
            {
                sheet["TogetherBtn"].Press();
                Scene.Frame(1);
                UI.Find(Panel.Prompt)!.OnConfirm();
                Scene.Frame(1);
            });
            return $"{People.Members.Count(static one => one.GetWeapon()?.InfoID == "xuexian")}, {Stored("xuexian")}";
        }),
        ("a stamp sends him to the work above it, and nobody else", "Cooking", () =>
        {
            var timetables = new[] { member, friend }.Select(static one => Schedules.GetScheduleData(one.ID)!).ToList();
            timetables.ForEach(static timetable => timetable.On.Clear());
            Use(UI.Open(Panel.Schedule, null), window =>
                Row(Row(window["People"], member.Name)["ScheduleItemList"], Schedules.GameData.ScheduleTypeList.IndexOf(DispatchType.Cooking))
                    ["Toggle"].Toggle.IsOn = true);
            return string.Join(", ", timetables.SelectMany(static timetable => timetable.On));
        }),
        ("whoever has sat long enough today sits again tomorrow", "False, True", () =>
        {
            var timetable = Schedules.GetScheduleData(member.ID)!;
            timetable.Set(DispatchType.Zazen, true);
            (timetable.ZazenTime, timetable.TodayZazenTime) = (1, 120);
            bool today = timetable.WantsToSit;
            int day = Time.Today;
            TestGame.LiveUntil(() => Time.Today > day, 2);
            return $"{today}, {timetable.WantsToSit}";
        }));

    [Fact]
    public void OfWhatTheSchoolHas() => Rulebook.Hold(
        ("each figure at the upper edge counts its own thing", "Money 30, Wood 10, Stone 20", () =>
        {
            string[] things = ["Money", "Wood", "Stone"];
            int[] before = Count();
            Items.AddMoney(30, showMsg: false);
            Store("wood", 10);
            Store("stone", 20);
            return string.Join(", ", Count().Select((now, thing) => $"{things[thing]} {now - before[thing]}"));

            int[] Count() => In(UI.Open(Panel.Main), frame => things.Select(thing => Number(frame[thing + "/Value"])).ToArray());
        }),
        ("that nothing is left to eat is read whatever page lies open, and once on that of the notices", "1, 1, 0", () =>
        {
            EatAll();
            return In(UI.Open(Panel.Main), static frame => string.Join(", ", new[] { "ChrToggle", "TraceToggle", "TipsToggle" }.Select(page =>
            {
                frame[page].Toggle.IsOn = true;
                return frame["Threats"].ItemList.Count;
            })));
        }),
        ("raw rice is a meal, too, if somebody can cook it", true, () =>
        {
            int before = CountMeals();
            Store("rice", 100);
            return CountMeals() > before;

            int CountMeals() => In(UI.Open(Panel.ResourceDetail, ResourceType.Food), note =>
                Number(Row(note["InfoList"], Texts.GetText("Resource.Meals"))["Value"]));
        }),
        ("where nobody knows yet how to make anything, the button says so, and not before an empty book", "False, False, False", () =>
        {
            return string.Join(", ", Presses(Panel.Produce, BuildingType.Dispensary, "AddBtn"),
                Presses(Panel.WineWorkshop, BuildingType.WineWorkshop, "FarmBtn"),
                In(UI.Open(Panel.Forge, Smithies.GetSmithyData(WholeGame.Build(BuildingType.Smithy))), static anvil => anvil["Fire"].Button.IsUsable));

            static bool Presses(PanelKey<int> room, BuildingType type, string button) =>
                In(UI.Open(room, WholeGame.Build(type)), window => window[button].Button.IsUsable);
        }),
        ("a recipe tells first what there is, and then what it takes", "7/2", () =>
        {
            Recipes.Collect("food-pumpkin");
            Store("pumpkin", 7);
            return In(UI.Open(Panel.SelectRecipe, new(RecipeType.Cooking, static _ => { })), book =>
            {
                Find<Toggle>(book, Items.ItemInfoMap["food-pumpkin"].GetName()).IsOn = true;
                return Read(Row(book["MaterialList"], Items.ItemInfoMap["pumpkin"].GetName()), "Text");
            });
        }),
        ("what can't be made names what is missing, in the book and in the kitchen", "缺南瓜, 缺南瓜", () =>
        {
            Recipes.Collect("food-pumpkin");
            Items.ConsumeInventoryItemByInfoID("pumpkin", Stored("pumpkin"), exceptPoisoned: false);
            string dish = Items.ItemInfoMap["food-pumpkin"].GetName();
            return string.Join(", ",
                In(UI.Open(Panel.SelectRecipe, new(RecipeType.Cooking, static _ => { })), book => Lacks(Find<Toggle>(book, dish))),
                In(UI.Open(Panel.Kitchen, WholeGame.Build(BuildingType.Kitchen)), kitchen => Lacks(Find<Button>(kitchen["Possible"], dish))));

            static string Lacks(Selectable recipe) => Read(Part.Of(recipe.Node), "Lacks");
        }),
        ("as much is cooked as the player writes", "×37", () =>
        {
            Recipes.Collect("food-pumpkin");
            Store("rice", 2);
            Store("pumpkin", 2);
            return In(UI.Open(Panel.Kitchen, WholeGame.Build(BuildingType.Kitchen)), kitchen =>
            {
                string dish = Items.ItemInfoMap["food-pumpkin"].GetName();
                Find<Button>(kitchen["Possible"], dish).Click.Raise();
                Write(Key.D3, Key.D7);
                return Read(Row(kitchen["ProductList"], dish), "MaxAmount");
            });
        }),
        ("what has been chosen at the side is sown in the field that was clicked, and in no other", true, () =>
        {
            int farm = WholeGame.Build(BuildingType.Farm);
            var crop = Farms.GameData.CropInfoMap.Values.First(static crop => crop.Ripens);
            Use(UI.Open(Panel.Farm, farm), valley =>
            {
                Find<Toggle>(valley, crop.Product!.GetName()).IsOn = true;
                Row(valley["Fields"], valley["Fields"].ItemList.Count - 1).Press();
            });
            return Farms.GetFields(farm).Count(static field => field.Crop is not null) == 1 && Farms.GetFields(farm)[^1].Crop?.Info == crop;
        }),
        ("what grows is dug up only when the player has said so", "True, False", () =>
        {
            int farm = WholeGame.Build(BuildingType.Farm);
            Farms.Sow(farm, Farms.GetFields(farm).Count - 1, Farms.GameData.CropInfoMap.Values.First(static crop => crop.Ripens));
            Farms.GetFields(farm)[^1].Crop!.Status = CropState.Growing;
            return In(UI.Open(Panel.Farm, farm), valley =>
            {
                valley["Dig"].Toggle.IsOn = true;
                Row(valley["Fields"], valley["Fields"].ItemList.Count - 1).Press();
                bool before = Farms.GetFields(farm)[^1].Crop is not null;
                Scene.Frame(1);
                UI.Find(Panel.Prompt)?.OnConfirm();
                Scene.Frame(1);
                return $"{before}, {Farms.GetFields(farm)[^1].Crop is not null}";
            });
        }),
        ("seed that comes while one looks at the fields is counted there", true, () =>
        {
            var crop = Farms.GameData.CropInfoMap.Values.First(static crop => crop.Ripens);
            Items.ConsumeInventoryItemByInfoID(crop.SeedID, Stored(crop.SeedID), exceptPoisoned: false);
            return In(UI.Open(Panel.Farm, WholeGame.Build(BuildingType.Farm)), valley =>
            {
                Scene.Frame(1.1f);
                string before = TellSeed();
                Store(crop.SeedID, 5);
                Scene.Frame(1.1f);
                return TellSeed() != before && TellSeed().Contains('5');

                string TellSeed() => Part.Of(Find<Toggle>(valley, crop.Product!.GetName()).Node)["Inventory"].Text;
            });
        }),
        ("of what is thrown away only as much goes as the player writes", 6, () =>
        {
            Store("fish", 9);
            int before = Stored("fish");
            Use(UI.Open(Panel.BackpackPrepare, new([leader.ID], "linjiang")), stores =>
            {
                Find<Toggle>(stores["ItemList"], Items.ItemInfoMap["fish"].GetName()).IsOn = true;
                stores["DestroyBtn"].Press();
                Write(Key.D6);
            });
            return before - Stored("fish");
        }),
        ("what is packed lies in the bags, and no longer in the storehouse", "0, 9", () =>
        {
            Store("mushroom", 9);
            Use(UI.Open(Panel.BackpackPrepare, new([leader.ID], "linjiang")), stores =>
            {
                Find<Toggle>(stores["ItemList"], Items.ItemInfoMap["mushroom"].GetName()).IsOn = true;
                stores["MoveAllBtn"].Press();
            });
            return $"{Stored("mushroom")}, {Items.GetBackpackItemAmount("mushroom")}";
        }),
        ("out of empty bags nothing can be laid onto the scales, and nothing taken back", "这里什么也没有。秤上还什么都没有。", () =>
        {
            foreach (var thing in Items.GetThings(inBackpack: true).ToArray())
                Items.ConsumeStack(thing.ID, thing.Amount);
            return In(UI.Open(Panel.Trade, "linjiang-grocer"), counter =>
                counter["Own"]["AllBtn"].Button.Refusal + counter["CancelTradeBtn"].Button.Refusal);
        }),
        ("the purse gains or loses what the scales have said", true, () =>
        {
            int before = Items.Money = 10_000;
            Items.CreateItemInBackpack("mushroom", 5, 0, showMsg: false);
            string said = In(UI.Open(Panel.Trade, "linjiang-grocer"), counter =>
            {
                counter["Own"]["AllBtn"].Press();
                counter["Shop"]["AllBtn"].Press();
                string balance = Read(counter, "Balance");
                counter["ConfirmTradeBtn"].Press();
                return balance;
            });
            int gain = Items.Money - before;
            return gain != 0 && said == Texts.FormatTextID(gain < 0 ? "Trade.Pay" : "Trade.Get", Items.GetMoneyText(Math.Abs(gain)));
        }),
        ("what a keeper has brought lies on the scales already, and nothing of what he would like to have", "True, False", () =>
        {
            Items.CreateItemInBackpack("mushroom", 5, 0, showMsg: false);
            var ware = Shops.GetShopData("linjiang-grocer")!.GoodsList.Select(Items.GetItemDataByID).MinBy(static item => item!.GetPracticalValue())!;
            return $"{IsAnythingLaid(ware.Info!, isSold: false)}, {IsAnythingLaid(Items.ItemInfoMap["mushroom"], isSold: true)}";

            static bool IsAnythingLaid(ItemInfo thing, bool isSold)
            {
                Shops.Announce("linjiang-grocer", new(thing, 1, isSold));
                return In(UI.Open(Panel.Trade, "linjiang-grocer"), static counter => counter["CancelTradeBtn"].Button.IsUsable);
            }
        }),
        ("whoever buys sees what of it lies at home", "家里有7", () =>
        {
            var thing = Shops.GetShopData("linjiang-grocer")!.GoodsList.Select(Items.GetItemDataByID).First(item => Stored(item!.InfoID) == 0)!;
            Store(thing.InfoID, 7);
            return In(UI.Open(Panel.Trade, "linjiang-grocer"), counter => Read(Row(counter["Shop"]["Goods"], thing.GetName()), "Price")[^4..]);
        }),
        ("whoever gives some of many is told what just these would do", true, () =>
        {
            Items.CreateItemInBackpack("mushroom", 8, 0, showMsg: false);
            var who = WholeGame.Bring("town-0");
            var some = Items.GetThings(inBackpack: true).Find(static item => item.InfoID == "mushroom")!;
            return In(UI.Open(Panel.SelectBackpack, new() { For = who, Callback = static (_, _) => { }, MoneyCallback = static _ => { } }), window =>
            {
                Find<Toggle>(window["ItemList"], some.GetName()).IsOn = true;
                window["SelectBtn"].Press();
                return In(UI.Find(Panel.EditAmount), amount => Read(amount, "Extra")) == who.ForetellGift(some, 1);
            });
        }),
        ("something good isn't given away for next to nothing unless the player says so", "1, 0", () =>
        {
            foreach (var item in Items.GetThings(inBackpack: true))
                Items.ConsumeStack(item.ID, item.Amount); // only the first ones of a full bag are seen
            Items.CreateItemInBackpack("songsheng", 1, 0, showMsg: false);
            return In(UI.Open(Panel.Trade, "linjiang-grocer"), counter =>
            {
                Find<Button>(counter["Own"], Items.ItemInfoMap["songsheng"].GetName()).Click.Raise();
                counter["Menu"]["MoveAllBtn"].Press();
                counter["ConfirmTradeBtn"].Press();
                int before = Items.GetBackpackItemAmount("songsheng");
                Scene.Frame(1);
                UI.Find(Panel.Prompt)?.OnConfirm();
                Scene.Frame(1);
                return $"{before}, {Items.GetBackpackItemAmount("songsheng")}";
            });
        }),
        ("a blow that may break the blade says so before it falls", "False, True", () =>
        {
            var smithy = Smithies.GetSmithyData(WholeGame.Build(BuildingType.Smithy))!;
            (smithy.RecipeID, smithy.BaseTemperature) = ("tiejian", 55);
            int most = Smithies.GetGain(smithy, 0).Most;
            return $"{Warns(smithy.MaxForgeValue - most)}, {Warns(smithy.MaxForgeValue - most + 1)}";

            bool Warns(int forged)
            {
                smithy.PartValues[0] = forged;
                return In(UI.Open(Panel.Forge, smithy), static anvil => Read(Row(anvil["Parts"], 0), "Forecast") == Texts.GetText("Forge.Breaks"));
            }
        }),
        ("whoever has just the price of land isn't told that it is too little", false, () =>
        {
            var region = Estates.GetShopRegionList("linjiang").First();
            Items.Money = region.Price;
            return EstateModel.WhyTooDear(region)!.Contains(Texts.FormatTextID("Money.Needed", region.Price));
        }),
        ("of a crop is told what comes in, also by the best of those who reap it", true, () =>
        {
            member.KnowledgeSkills["farming"] = new("farming", 400);
            return In(UI.Open(Panel.SelectCrop, static _ => true), static sheet => Says(sheet["List"].Node, "～"));
        }),
        ("whoever wants a bed more finds the house for it chosen, and not something new", Buildings.GetBuildingInfoByID(BuildingType.House)!.GetName(), () =>
        {
            foreach (string thing in (string[])["wood", "stone"])
                Store(thing, 200);
            Want("Bed", $"{BuildingType.House}", RegionKey.Of(Map.GameData.HomeMapID, Buildings.FreeSite!));
            return In(UI.Open(Panel.SelectBuilding, Buildings.FreeSite!), static plan => Read(plan["BuildingDetail"], "Name"));
        }),
        ("so does whoever reads of somebody without a bed, but after what the morning names", "弟子房, 矿场", () =>
        {
            var asking = OwnSchool.UserData.EnrollChrIDList;
            asking.Add(member.ID);
            Tips.Evaluate();
            string chosen = string.Join(", ", new[] { "carving", $"{BuildingType.Mine}" }.Select(wanted =>
            {
                Want("Room", wanted, RegionKey.Of(Map.GameData.HomeMapID, Buildings.FreeSite!));
                return In(UI.Open(Panel.SelectBuilding, Buildings.FreeSite!), static plan => Read(plan["BuildingDetail"], "Name"));
            }));
            asking.Remove(member.ID);
            Tips.Evaluate();
            return chosen;
        }),
        ("the hall opens on what one is invited to think about, also after a notice of something else, then on what he has looked at instead, "
            + "until he is invited again", "立木桩, 刻木头, 量尺寸, 量尺寸, 刻木头", () =>
        {
            int place = Buildings.GetFinished(BuildingType.MainHall)[0].ID;
            Items.Money = 1000;
            Want("Research", "carving", Map.GameData.HomeMapID);
            return string.Join(", ", new Action<Part>[]
            {
                static _ => ((PanelMainHall)UI.Find(Panel.MainHall)!).ChooseWhatWaits(),
                static _ => { },
                static hall => Row(hall["Tags"], "量尺寸").Press(),
                static _ => Want("Research", "carving", Map.GameData.HomeMapID),
                static _ => { },
            }.Select(act => In(UI.Open(Panel.MainHall, place), hall =>
            {
                act(hall);
                return Read(hall, "CurResearchNameText");
            })));
        }),
        ("what a quest waits for goes before what the morning names, there and in the hall; what one has looked at instead is kept for a day",
            "furnace; 小药炉, 量尺寸, 量尺寸, 小药炉", () =>
        {
            int place = Buildings.GetFinished(BuildingType.MainHall)[0].ID;
            Want("Research", "carving", Map.GameData.HomeMapID);
            Quests.SetQuestStage("first-days", 5);
            string named = string.Join(' ', Aims.Kinds.Single(static kind => kind.Name == "Research").Find().Select(static aim => aim.What));
            string opened = string.Join(", ", new Action<Part>[]
            {
                static _ => { },
                static hall => Row(hall["Tags"], "量尺寸").Press(),
                static _ => TestGame.SetTime((Time.Today + 1) * TimeModel.MinutesPerDay * 60),
                static _ => { },
            }.Select(act => In(UI.Open(Panel.MainHall, place), hall =>
            {
                act(hall);
                return Read(hall, "CurResearchNameText");
            })));
            Quests.SetQuestStage("first-days", 9);
            return $"{named}; {opened}";
        }),
        ("a house is begun with the last coin that it costs, and not with one less", "False, True", () =>
        {
            var clinic = Buildings.GetBuildingInfoByID(BuildingType.Clinic)!;
            foreach (var (thing, amount) in clinic.MaterialMap)
                Store(thing, amount);
            return $"{CanBuild(clinic.Cost - 1)}, {CanBuild(clinic.Cost)}";

            bool CanBuild(int money)
            {
                Items.Money = money;
                return In(UI.Open(Panel.SelectBuilding, Buildings.FreeSite!), plan =>
                {
                    Find<Toggle>(plan, clinic.GetName()).IsOn = true;
                    return plan["ConfirmBtn"].Button.IsUsable;
                });
            }
        }),
        ("coins are counted by strings of a thousand, with a zero only where there are no hundreds", "八十文, 一贯, 一贯零八十文, 一贯一百文, 两贯九百文", () =>
            string.Join(", ", new[] { 80, 1000, 1080, 1100, 2900 }.Select(money =>
            {
                Items.Money = money;
                return In(UI.Open(Panel.SelectBackpack, new()
                {
                    For = Entities.GetEntityByChrID(member.ID)!, Callback = static (_, _) => { }, MoneyCallback = static _ => { },
                }), bags => Read(bags, "Purse").Split(' ')[^1]);
            }))));

    [Fact]
    public void OfWhatIsChosen() => Rulebook.Hold(
        ("a button that is held goes on by itself, and can be pressed once more", "True, 1", () =>
            In(UI.Open(Panel.EditAmount, new(10, 0, 1000, 1, "", static _ => { })), question =>
            {
                Press(1);
                int held = Number(question["Amount"]);
                Press(.1f);
                return $"{held > 12}, {Number(question["Amount"]) - held}";

                void Press(float seconds)
                {
                    var more = question["AddBtn"].Button;
                    more.OnPointerDown(press);
                    for (float held = 0; held < seconds; held += .05f)
                        Scene.Frame(.05f);
                    more.OnPointerUp(press);
                    more.OnPointerClick(press);
                    Scene.Frame(.05f);
                }
            })),
        ("whoever is chosen is called, and of one that is wanted the last", true, () =>
        {
            List<int> called = [];
            Use(UI.Open(Panel.SelectCharacter, new() { ChrIDList = [leader.ID, member.ID, friend.ID], Callback = chosen => called = chosen }), cards =>
            {
                Find<Toggle>(cards, member.Name).IsOn = true;
                Find<Toggle>(cards, friend.Name).IsOn = true;
                cards["OKBtn"].Press();
            });
            return called.SequenceEqual([friend.ID]);
        }),
        ("whoever wants all skills gets those that he may learn", "True, False", () =>
        {
            var learnt = TakeAll(int.MaxValue);
            return $"{learnt.Count > 2}, {learnt.Exists(skill => member.WhyNotLearn(Skills.GetSkillInfoByID(skill)!) is not null)}";
        }),
        ("and no more than are wanted", 2, () => TakeAll(2).Count),
        ("only what has been done is crossed out", ", ledger", () =>
        {
            Reach("old-master", 81);
            Reach("ledger", 5);
            // It wants a building that nobody has begun.
            Reach("first-days", 5);
            return In(UI.Open(Panel.Main), frame =>
            {
                frame["TraceToggle"].Toggle.IsOn = true;
                EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
                string before = CrossedOut();
                Reach("ledger", 11);
                Reach("first-days", 6);
                return $"{before}, {CrossedOut()}";

                string CrossedOut()
                {
                    Scene.Frame(.1f);
                    return string.Join(' ', Trace.All.Where((_, row) => Row(frame["LogList"], row)["Done"].Active).Select(static trace => trace.ID));
                }
            });
        }),
        ("what can be done at a place on the map stands there while others are built on, until it is built on itself", "True, False", () =>
        {
            string home = Map.GameData.HomeMapID;
            string[] sites = [.. Map.GetRegions(home).Select(static region => region.ID).Where(site => Buildings.IsFree(home, site))];
            return In(UI.Open(Panel.SmallMap, new(home, sites[^1])), map => string.Join(", ", new[] { sites[0], sites[^1] }.Select(site =>
            {
                Buildings.FinishBuilding(Buildings.AddBuilding(BuildingType.House, home, site)!);
                return map["MapPopMenu"].Active;
            })));
        }));

    /// <summary>Where much can be told, all of it can be read, and nothing lies on it.</summary>
    [Fact]
    public void OfLongWords() => Rulebook.Hold(
        ("news from home leaves room for the names of all who set out", "", () => SetOut(static window =>
        {
            foreach (var one in People.Members.Skip(1))
                Row(window["Members"], one.Name).Toggle.IsOn = true;
            window["Announced"].Text = "黑篷寨明天夜里来，没带能卖的东西，家里有铁剑（当铺，一百七十一文）";
            return FindUnread(window);
        })),
        ("each point of a meridian has a line of its own", "", () => Sheet("Channel", static page =>
            string.Join('\n', Enumerable.Range(0, page["ChannelItemList"].ItemList.Count).Select(channel =>
            {
                Row(page["ChannelItemList"], channel).Toggle.IsOn = true;
                return FindUnread(page);
            }).Where(static unread => unread != "")))),
        ("whoever has the longest name lives somewhere, and sleeps, trains and worries at once", "", () =>
        {
            friend.Rename("欧阳如意");
            int house = WholeGame.Build(BuildingType.House);
            Houses.SetHouseOwner(house, friend.ID);
            Map.MoveEntity(Map.GameData.HomeMapID, Buildings.GetBuildingDataByID(house)!.RegionID, Entities.GetEntityByChrID(friend.ID));
            foreach (string state in (string[])["manshan-force-2-0", "divorced", "bad-meal"])
                friend.AddModifier(state, Modifier.Lasting, stack: 3);
            return In(UI.Open(Panel.CharacterDetailWithList, new([friend.ID], friend.ID, Page: "Basic")), FindUnread);
        }),
        ("a card tells on one line who somebody is, whatever colour his rank has, and on two only if it is long", "1, 2", () =>
        {
            var guest = WholeGame.Bring("town-1");
            guest.Character!.Rename("兰萤");
            guest.State = EntityState.Comatose;
            return $"{CountLines("<color=#1F5C8B>讲书</color>")}, {CountLines("第二十三个草人")}";

            int CountLines(string title)
            {
                guest.Character.Title = title;
                Map.InteractingEntity = guest;
                return In(UI.Open(Panel.EntityDetail), static card => Read(card, "Who").Split('\n').Length);
            }
        }),
        ("however far it is, one reads the way there to its end", "", () =>
        {
            foreach (var place in Map.GetAllMapInfos().Values)
                Map.HearOf(place.ID);
            return In(UI.Open(Panel.Location, null), static map => string.Join('\n', Enumerable.Range(0, map["LocationRoot"].ItemList.Count).Select(place =>
            {
                Row(map["LocationRoot"], place).Press();
                Scene.Frame(.1f);
                return map["Route"].Label.EndsEarly || map["Route"].Label.PreferredHeight > map["Route"].Rect.Height ? map["Route"].Text : "";
            }).Where(static unread => unread != "")));
        }));

    [Fact]
    public void OfJourneys() => Rulebook.Hold(
        ("Enter means the window, and not the hint that lies above it", "1, False", () =>
        {
            int party = 0;
            Use(UI.Open(Panel.TravelPrepare, new("linjiang", chosen => party = chosen.Count)), static _ =>
            {
                UI.Open(Panel.Hint, "带够路上吃的。");
                Scene.Frame(.6f);
                Input.Push(new(InputKind.KeyDown) { Key = Key.Enter });
                Scene.Frame(.1f);
            });
            return $"{party}, {UI.IsOpen(Panel.Hint)}";
        }),
        ("the plainest meals are packed, for a day in town", "Grade 0, 2 meals", () =>
        {
            Store("food-braised", 200);
            Store("food-bun", 200);
            return SetOut(static window =>
            {
                window["FoodBtn"].Press();
                var grades = KitchenModel.FindMeals(arePacked: true).Select(static meal => meal.Info!.Grade).Distinct();
                return $"Grade {string.Join(' ', grades)}, {KitchenModel.CountPackedMeals()} meals";
            });
        }),
        ("what lasts one for four days lasts two for two", "四天, 两天", () =>
        {
            Items.MoveAllBackpackItemToInventory(moveTaskItem: true);
            Items.CreateItemInBackpack("food-bun", (int)MathF.Ceiling(4 / Items.ItemInfoMap["food-bun"].Ration), 0, showMsg: false);
            return $"{Lasts(leader)}, {Lasts(leader, member)}";

            static string Lasts(params Character[] party) =>
                In(UI.Open(Panel.BackpackPrepare, new([.. party.Select(static one => one.ID)], "linjiang")), static stores => Read(stores, "Food")[^2..]);
        }),
        ("who has packed enough for the way there and back isn't told that he has too little for a day",
            Texts.FormatTextID("Things.FoodForTrip", "一"), () =>
        {
            Items.MoveAllBackpackItemToInventory(moveTaskItem: true);
            Store("food-bun", 200);
            var trip = new Provisions([leader.ID], "linjiang");
            trip.Pack();
            return In(UI.Open(Panel.BackpackPrepare, trip), static stores => Read(stores, "Food"));
        }),
        ("what somebody takes off on the way lies in the bags", "1, 0", () =>
        {
            member.EquipItem(Items.Make("saoye", 0), equipFromList: false, reserveTakenDownItem: false);
            Schedules.ScheduleChr(member.ID, DispatchType.Travel, WorkData.Nowhere);
            Use(OpenSheet("Equip"), static sheet => Row(sheet["EquipmentItemList"], (int)EquipmentPosition.Weapon)["UnequipBtn"].Press());
            Schedules.UnScheduleChr(member.ID);
            return $"{Items.GetBackpackItemAmount("saoye")}, {Stored("saoye")}";
        }),
        ("nobody leaves with more than he can carry, but two may", "False, True", () =>
        {
            while (Items.CurrentBackpackLoad <= leader.GetCurrentValue(MaxLoad))
                Items.CreateItemInBackpack("stone", 1, 0, showMsg: false);
            return SetOut(window =>
            {
                bool alone = window["OKBtn"].Button.IsUsable;
                Row(window["Members"], member.Name).Toggle.IsOn = true;
                return $"{alone}, {window["OKBtn"].Button.IsUsable}";
            });
        }),
        ("the leader always goes", "1/5", () => SetOut(window =>
        {
            Row(window["Members"], leader.Name).Toggle.IsOn = false;
            return Read(window, "SelectCount");
        })),
        ("whoever is hurt stands behind those who are well, however well he fights", true, () =>
        {
            WholeGame.Master(member, 100);
            member.AddInjury("bone", 80_000);
            return SetOut(window =>
            {
                Find<Dropdown>(window, Texts.GetText("Pick.ByFitness")).Value = 1;
                Scene.Frame(.1f);
                return Says(Row(window["Members"], window["Members"].ItemList.Count - 1).Node, member.Name);
            });
        }),
        ("but if he is of the party that was kept, he stands where one sees that he is hurt", true, () =>
        {
            Use(UI.Open(Panel.TravelPrepare, new("linjiang", static _ => { })), window =>
            {
                Row(window["Members"], friend.Name).Toggle.IsOn = false;
                Row(window["Members"], member.Name).Toggle.IsOn = true;
                window["SaveGroupBtn"].Press();
            });
            member.AddInjury("bone", 80_000);
            return SetOut(window => Says(Row(window["Members"], 1).Node, member.Name));
        }),
        ("whoever is looked for stands there alone, and those chosen before still come along", "1, 2/5", () => SetOut(window =>
        {
            Row(window["Members"], member.Name).Toggle.IsOn = true;
            LookFor(window, friend);
            return $"{window["Members"].ItemList.Count}, {Read(window, "SelectCount")}";
        })),
        ("of a party that was kept those come along who are at home, and don't lie near death there", "False, False; True, False", () =>
        {
            SetOut(KeepParty);
            Schedules.ScheduleChr(friend.ID, DispatchType.Travel, WorkData.Nowhere);
            member.AddInjury("bone", 80_000);
            string dying = CallUp();
            member.ClearInjuries();
            member.AddInjury("bone", 30_000);
            string hurt = CallUp();
            Schedules.UnScheduleChr(friend.ID);
            return $"{dying}; {hurt}";

            string CallUp()
            {
                List<int> party = [];
                Use(UI.Open(Panel.TravelPrepare, new("linjiang", chosen => party = chosen)), static window => window["OKBtn"].Press());
                return $"{party.Contains(member.ID)}, {party.Contains(friend.ID)}";
            }
        }),
        ("whoever has been chosen stays chosen when an empty place is picked to keep them in", "2/5, True", () => SetOut(window =>
        {
            Row(window["Members"], member.Name).Toggle.IsOn = true;
            Row(window["Members"], friend.Name).Toggle.IsOn = false;
            var places = window["GroupToggles"].Node.Children;
            Part.Of(places[^1]).Toggle.IsOn = true;
            window["SaveGroupBtn"].Press();
            return $"{Read(window, "SelectCount")}, {Says(places[^1], member.Name)}";
        })),
        ("whoever has left the school has left the party that was kept", "True, True; True, False", () =>
        {
            string kept = SetOut(window => Kept(KeepParty(window)));
            People.Dismiss(friend);
            return $"{kept}; {SetOut(Kept)}";

            string Kept(Part window) => string.Join(", ", new[] { member, friend }.Select(one => Says(window["GroupToggles"].Node, one.Name)));
        }));

    [Fact]
    public void TheChronicleTellsOnWhichDayItWas()
    {
        Records.AddRecord(CustomColor.Normal, "今天");
        string first = Time.GetShortChineseDate();
        int today = Time.Today;
        TestGame.LiveUntil(() => Time.Today > today, 2);
        Records.AddRecord(CustomColor.Normal, "明天");
        string[] told = [first, "今天", Time.GetShortChineseDate(), "明天"];

        Assert.Equal(told, In(UI.Open(Panel.Chronicle), sheet => Seen(sheet["LineList"].Node).Select(static line => line.Get<Label>()?.Text)
            .Where(told.Contains).ToArray()));
    }

    [Fact]
    public void OfFights() => Rulebook.Hold(
        ("whoever fights better than his rank would make one think is said to, and once", "1, 0", () =>
        {
            return $"{CountSurprises(vigour: 95)}, {CountSurprises(vigour: 1)}";

            static int CountSurprises(int vigour)
            {
                var who = WholeGame.Bring("town-0");
                foreach (var gift in (CharacterPropertyType[])[CharacterPropertyType.Vigour, CharacterPropertyType.Strength, CharacterPropertyType.Agility])
                    who.Character!.SetStatRawValue(gift, vigour);
                CharacterStatUtility.UpdateAllStat(who.Character!);
                who.Character!.SetStatRawValue(HP, who.Character.GetMaxValue(HP));
                Map.InteractingEntity = who;
                return In(UI.Open(Panel.EntityDetail), card =>
                {
                    for (int i = 0; i < 100; i++)
                        Scene.Frame(.01f);
                    return Read(card, "About").Split(Texts.GetLine("Card.Stronger", who.TargetID)).Length - 1;
                });
            }
        }),
        ("whoever acts has a bar for his life, and one for his force", "60, 30", () =>
        {
            Fight.EnterBattle(new(BattleType.Compete, "", [leader.ID, member.ID], [friend.ID]));
            return In(UI.Open(Panel.Battle), field =>
            {
                TestGame.RunUntil(() => field["CurrentEntityRoot"].Active);
                foreach (var fighter in Fight.Entities)
                {
                    Fill(fighter.Character, HP, 60);
                    Fill(fighter.Character, MP, 30);
                }
                Scene.Frame(.01f);
                var card = field["CurrentEntityRoot"];
                return $"{Percent(card["HPBar"])}, {Percent(card["MPBar"])}";
            });
        }));

    /// <summary>Answers how many.</summary>
    static void Write(params Key[] digits)
    {
        var question = UI.Find(Panel.EditAmount)!;
        Array.ForEach(digits, question.OnKey);
        question.OnConfirm();
    }

    static void LookFor(Part window, Character who)
    {
        window["NameInput"].Node.Get<InputField>()!.Text = who.Name;
        Scene.Frame(.1f);
    }

    /// <summary>Whether he is dealt the only thing that there is, and whether somebody else would gain more by it.</summary>
    string DealOne()
    {
        var thing = Items.GetThings(inBackpack: false, ItemType.Equipment).Single();
        float most = People.Members.Where(one => one != member).Max(one => new Fitting(one, [thing]).GetGain(thing));
        return $"{Outfitting.Deal(People.Members).ContainsKey(member)}, {new Fitting(member, [thing]).GetGain(thing) < most}";
    }

    /// <summary>Nor is there anything else to put on.</summary>
    static void Disarm()
    {
        foreach (var item in Items.GetThings(inBackpack: false, ItemType.Equipment))
            Items.ConsumeStack(item.ID, item.Amount);
        foreach (var one in People.Members)
            one.UnEquipItem(one.GetWeapon());
    }

    /// <summary>All that is told there has been read.</summary>
    static void Reach(string quest, int stage)
    {
        Quests.SetQuestStage(quest, stage);
        while (Quests.Messages.TryDequeue(out var lines))
            Quests.FinishStage(lines);
    }

    /// <summary>He wants all of every kind that there is.</summary>
    List<string> TakeAll(int most)
    {
        List<string> taken = [];
        var all = Skills.GetAllMartialSkillInfos().Keys;
        return In(UI.Open(Panel.MartialList, new() { MartialIDList = all, Character = member, MaxCount = most, Callback = ids => taken = ids }), list =>
        {
            for (int kind = 0; kind < list["Types"].ItemList.Count; kind++)
            {
                Row(list["Types"], kind).Toggle.IsOn = true;
                list["SelectToggle"].Toggle.IsOn = true;
            }
            list["OKBtn"].Press();
            return taken;
        });
    }

    Part KeepParty(Part window)
    {
        foreach (var one in new[] { member, friend })
            Row(window["Members"], one.Name).Toggle.IsOn = true;
        window["SaveGroupBtn"].Press();
        return window;
    }

    /// <summary>That is what there is to want today.</summary>
    static void Want(string kind, string what, string where)
    {
        var saved = SaveFiles.None;
        saved.Write("Aim", new AimUserData { Kind = kind, Aim = new(what, where, [what]), Day = Time.Today, Since = Time.Today });
        AimModel.Instance.LoadUserData(saved);
    }

    static string FindUnread(Part window)
    {
        Scene.Frame(.1f);
        return string.Join('\n', TextFaults.Find(window.Node));
    }

    static T SetOut<T>(Func<Part, T> read) => In(UI.Open(Panel.TravelPrepare, new("linjiang", static _ => { })), read);

    T Sheet<T>(string page, Func<Part, T> read) => In(OpenSheet(page), sheet => read(sheet[page + "Page"]));

    /// <summary>The potential that is left when the player has pressed the button, and answers no question.</summary>
    int Practise(string skill, int level, string button, int potential, bool isChosen = true)
    {
        WholeGame.Master(member, 5);
        member.MartialSkills[skill] = new(skill, level);
        member.Potential = potential;
        OwnSchool.UserData.Choices[$"Practice{member.ID}"] = isChosen ? skill : "";
        Sheet("Martial", page =>
        {
            page["PracticeToggle"].Toggle.IsOn = true;
            page[button].Press();
            return page;
        });
        UI.Close(Panel.Prompt);
        return (int)member.Potential;
    }

    PanelBase? OpenSheet(string page) =>
        UI.Open(Panel.CharacterDetailWithList, new([leader.ID, member.ID, friend.ID], member.ID, Page: page));

    static void Use(PanelBase? window, Action<Part> act) => In(window, part =>
    {
        act(part);
        return part;
    });

    /// <summary>Looks into a window that has just been opened, and closes it.</summary>
    static T In<T>(PanelBase? window, Func<Part, T> look)
    {
        Scene.Frame(.6f);
        try
        {
            return look(window!.Container);
        }
        finally
        {
            window?.Close();
        }
    }

    /// <summary>Nor is there money to buy anything, or a place on the hill where something could be found.</summary>
    static void EatAll()
    {
        Items.Money = 0;
        Obstacles.LoadUserData(SaveFiles.None);
        foreach (var type in (ReadOnlySpan<ItemType>)[ItemType.ProduceMaterial, ItemType.CookedFood])
            foreach (int thing in Items.GetInventoryList(type).ToArray())
                Items.ConsumeStack(thing, Items.GetItemDataByID(thing)!.Amount);
        Tips.Evaluate();
    }

    static void Store(string thing, int amount) => Items.CreateItemInInventory(thing, amount, 0, showLog: false);

    static int Stored(string thing) => Items.GetInventoryItemAmount(thing, exceptPoisonedItem: false);

    static void Fill(Character who, CharacterPropertyType pool, int percent) =>
        who.GetStat(pool)!.SetCurrentRawValue(who.GetMaxValue(pool) * percent / 100);

    static float Percent(Part bar) => MathF.Round(bar.Bar.Part * 100);

    static string Read(Part window, params string[] places) => string.Join(", ", places.Select(place => window[place].Text));

    /// <summary>Whatever it is that is counted.</summary>
    static int Number(Part place) => int.Parse(place.Text.TrimEnd('碗'), NumberStyles.AllowThousands, CultureInfo.CurrentCulture);

    static Part Row(Part list, int row) => Part.Of(list.ItemList.GetItem(row)!);

    /// <summary>The one in which this stands.</summary>
    static Part Row(Part list, string words) =>
        Enumerable.Range(0, list.ItemList.Count).Select(row => Row(list, row)).First(row => Says(row.Node, words));

    /// <summary>What can be pressed and has this written on it.</summary>
    static T Find<T>(Part window, string words) where T : Selectable =>
        Seen(window.Node).Select(static node => node.Get<T>()).OfType<T>().First(widget => Says(widget.Node, words));

    static bool Says(Node node, string words) => Seen(node).Any(part => part.Get<Label>()?.Text.Contains(words) == true);

    static IEnumerable<Node> Seen(Node node) => node.Active ? node.Children.ToArray().SelectMany(Seen).Prepend(node) : [];
}
