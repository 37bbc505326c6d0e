/*
 * Has people carry out single tasks, such as a talk, a theft or a meal, and checks what comes of
 * them. A fact hands Rulebook.Hold a table of rules: a sentence, the expected value and a function
 * that plays the scene. Such a scene usually starts with Meet or Couple, which empty the cliff and
 * put new people there, then changes what the rule is about, runs a task through Do, and reads
 * feelings, memories, bags, money or whereabouts. The rules of a fact share one running game, so a
 * scene must set up whatever it relies on.
 */
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Tests.World.Thinkers;

namespace Songfeng.Game.Tests.World;

/// <summary>How people treat each other and themselves when nobody looks on.</summary>
public sealed class HabitTests : IDisposable
{
    /// <summary>
    /// Together they make the key "wangchaoting/cliff" that Meet empties. Rules about being driven
    /// away compare the location alone, so a step to another region of the same location counts as
    /// staying.
    /// </summary>
    const string Place = "wangchaoting", Cliff = "cliff";
    /// <summary>
    /// What lovers feel for each other here. It lies above the 69_999 at which nobody is courted
    /// yet, and a quarrel takes it down to 65_000.
    /// </summary>
    const int Much = 80_000;

    readonly WholeGame game = new();

    /// <summary>
    /// The field initializer has made the game before this body runs. xUnit makes a new instance
    /// for each fact, so a fact begins with a game of its own and Dispose ends it.
    /// </summary>
    public HabitTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Where a rule has a limit, two entries stand on either side of it: a hatred of 14 still
    /// allows a talk, 15 doesn't.
    /// </summary>
    [Fact]
    public void PeopleKeepTheCompanyThatSuitsThem() => Rulebook.Hold(
        ("people talk with whom they don't quite hate", true, static () => Talks(14)),
        ("nobody talks with whom he hates", false, static () => Talks(15)),
        ("a talk brings both closer", true, static () =>
        {
            var (me, other) = Meet();
            Do(me, "Talk");
            return me.Social.GetImpression(other.AIChr.ID) > 0 && other.Social.GetImpression(me.AIChr.ID) > 0;
        }),
        ("on the land a talk brings them two and a half times as close as in the school", 2.5f, static () =>
        {
            var (me, other) = Meet();
            // Kept as a float so that the division below doesn't drop the fraction: 250 against
            // 100 has to give 2.5 and not 2.
            float onLand = Talk();
            // Both join only after the first talk has been measured. The minds are then read again
            // from their entities, and as Talk captures the variables and not their values, its
            // second call works with the new ones.
            OwnSchool.EnrollChr(me.AIEntity.ID, byTrigger: true);
            OwnSchool.EnrollChr(other.AIEntity.ID, byTrigger: true);
            (me, other) = (me.AIEntity.Mind!, other.AIEntity.Mind!);
            return onLand / Talk();

            int Talk()
            {
                // Starting from 0 makes the returned impression the gain of this one talk, so the
                // second isn't added to the first.
                me.Social.SetImpression(other.AIChr.ID, 0);
                me.AIChr.ChangeKnowledgeSkillLevel(IDs.Contact, KnowledgeSkillData.MaxLevel, ValueAlterMode.Set); // he learns nothing by the first one
                Do(me, "Talk");
                return me.Social.GetImpression(other.AIChr.ID);
            }
        }),
        ("who has won a bout learns twice as much by it", true, static () =>
        {
            var (me, other) = Meet("sanfen-3");
            // 5000 is the least at which people spar; with 4999, as in the next rule, no bout
            // takes place.
            me.Social.SetImpression(other.AIChr.ID, 5000);
            int before = Experience(me), others = Experience(other);
            Do(me, "Compete");
            // The first condition is needed because without any bout both gains would be 0, and 0
            // == 2 * 0 would pass.
            return Experience(other) > others && Experience(me) - before == 2 * (Experience(other) - others);
        }),
        ("nobody spars with a stranger", false, static () =>
        {
            var (me, other) = Meet();
            me.Social.SetImpression(other.AIChr.ID, 4999);
            Do(me, "Compete");
            // Won or lost, either memory would prove that there was a bout, so chance can't hide
            // one.
            return Remembers(me, Memories.WonSparring, Memories.LostSparring);
        }),
        ("nobody piles up lessons that he takes along into a school", 0, static () =>
        {
            var (me, other) = Meet();
            me.Social.SetImpression(other.AIChr.ID, 5000);
            Do(me, "Compete");
            // The cast drops fractions, so a sum of less than one point still counts as none.
            return (int)(me.AIChr.Potential + other.AIChr.Potential);
        }),
        ("a sermon makes a bad man better", 10, static () => Preach(CharacterClass.Bonze)),
        ("the wicked don't hear it", 0, static () => Preach(CharacterClass.Bonze, listeners: "sanfen")),
        ("only monks preach", 0, static () => Preach(CharacterClass.Default)),
        ("people bet with whom they don't hate", true, static () => Bets(0)),
        ("nobody bets with whom he hates", false, static () => Bets(1)),
        ("a visit makes friends", 10_000, static () =>
        {
            var (me, other) = Meet();
            // Visit is given its goal by hand here. In Visits it is the task FindFriend that fills
            // in this field.
            me.TargetEntityID = other.AIEntity.ID;
            Do(me, "Visit");
            return other.Social.GetImpression(me.AIChr.ID);
        }),
        ("people visit whom nothing stands between", true, static () => Visits(0)),
        ("nobody visits whom he hates", false, static () => Visits(1)),
        ("who is comforted is comforted once", 5000, static () =>
        {
            var (me, other) = Meet();
            other.AIChr.AddStaticModifier(IDs.Breakup, TimeModel.MinutesPerDay);
            Do(me, "Comfort");
            // The second time must add nothing: 5000 is expected after both tasks together.
            Do(me, "Comfort");
            return other.Social.GetImpression(me.AIChr.ID);
        }));

    /// <summary>
    /// Courts and Flatters build a couple for whom everything is in favour, then let the rule spoil
    /// one thing. The entries that change nothing show that the refusals come from that one change;
    /// an age of 25 + 21 = 46, for example, is one year too many.
    /// </summary>
    [Fact]
    public void LoversKnowWhatIsProper() => Rulebook.Hold(
        ("who is liked enough is courted", true, static () => Courts(static (_, _) => { })),
        ("nobody courts who is more than twenty years apart", false, static () => Courts(static (me, loved) => loved.AIChr.Age = me.AIChr.Age + 21)),
        ("nobody asks a mere friend", false, static () => Courts(static (me, loved) => loved.Social.SetImpression(me.AIChr.ID, 69_999))),
        ("nobody courts a mourner", false, static () => Courts(static (_, loved) => Mourn(loved))),
        ("no mourner courts", false, static () => Courts(static (me, _) => Mourn(me))),
        ("who has walked on isn't flattered again", (true, false), static () =>
            (Flatters(static (_, _) => { }), Flatters(static (me, other) => other.Social.RebuffedSet.Add(me.AIChr.ID)))),
        ("who mourns flatters nobody, nor is flattered", (false, false), static () =>
            (Flatters(static (me, _) => Mourn(me)), Flatters(static (_, other) => Mourn(other)))),
        ("a quarrel costs lovers some of what they feel", (Much - 15_000, Much - 15_000), static () =>
        {
            var (me, loved) = Couple();
            Love(me, loved);
            Do(me, "Quarrel");
            // Both directions are read, since each of the two has to lose 15_000: 80_000 becomes
            // 65_000 on either side.
            return (me.Social.GetImpression(loved.AIChr.ID), loved.Social.GetImpression(me.AIChr.ID));
        }),
        ("a third lover is one too many, two aren't", 2, static () =>
        {
            var (me, first) = Couple();
            Love(me, first);
            // With the first one this makes three lovers. They come by Bring because Meet would
            // empty the cliff and destroy me.
            for (int more = 0; more < 2; more++)
                Love(me, Bring("town-0"));
            Do(me, "Breakup");
            // The first task brings three down to two, and this one must leave them at two.
            Do(me, "Breakup");
            return me.Social.LoverList.Count;
        }));

    /// <summary>
    /// Limits are tested from both sides here too: a moral of -11 is punished and -10 isn't, an
    /// impression of 30_000 doesn't protect from theft and 30_001 does.
    /// </summary>
    [Fact]
    public void WrongsAreDoneAndPaidFor() => Rulebook.Hold(
        ("the wicked are punished", true, static () => Punishes(-11)),
        ("who isn't wicked is left alone", false, static () => Punishes(-10)),
        ("whoever stands up to the wicked is the better for it", true, static () =>
        {
            var (me, other) = Meet();
            SetMoral(other, -80);
            Do(me, "Punish");
            // Bring has set his moral to 0, so anything above it was gained by this deed, whether
            // or not the punishment succeeded.
            return me.AIChr.GetCurrentValue(CharacterPropertyType.Moral) > 0;
        }),
        ("nobody steals from a friend", false, static () => Steals(30_001, "mushroom")),
        ("others are stolen from", true, static () => Steals(30_000, "mushroom")),
        ("nobody steals what a story needs", false, static () =>
            Steals(0, Items.ItemInfoMap.First(static thing => thing.Value.Type == ItemType.Task).Key)),
        ("who has done wrong is sorry for it", true, static () => IsSorry("zhifei-2", isTraitor: false)),
        ("the wicked aren't", false, static () => IsSorry("sanfen-3", isTraitor: false)),
        ("who has left them is", true, static () => IsSorry("sanfen-3", isTraitor: true)),
        ("before any number of strangers about every second thief gets away", true, static () =>
        {
            var (me, other) = Meet();
            // Ten onlookers make twelve people on the cliff. Only the victim is given something to
            // steal.
            for (int i = 0; i < 10; i++)
                Empty(Bring("town-0"));
            int done = 0;
            for (int i = 0; i < 200; i++)
            {
                // A failed theft leaves the mushroom where it is. Emptying the bag first makes
                // sure that each try starts with exactly one.
                Empty(other);
                Give(other, "mushroom");
                Do(me, "Stole");
                done += other.AIChr.Backpack.Count == 0 ? 1 : 0;
            }
            // The result hangs on chance, so the band is wide: 81 to 139 of 200 pass, roughly 41
            // to 69 in a hundred.
            return done is > 80 and < 140;
        }),
        ("a theft weighs on the thief", -5, static () =>
        {
            var (me, other) = Meet();
            Give(other, "mushroom");
            Do(me, "Stole");
            // He started at 0. Whether the theft succeeded isn't asked, so the -5 has to hold for
            // either outcome.
            return me.AIChr.GetCurrentValue(CharacterPropertyType.Moral);
        }),
        ("among the wicked it weighs nothing", 0, static () =>
        {
            // The same scene as in the rule before, but for the kind of the thief; the victim is
            // from "town-0" again.
            var (me, other) = Meet("sanfen-3");
            Give(other, "mushroom");
            Do(me, "Stole");
            return me.AIChr.GetCurrentValue(CharacterPropertyType.Moral);
        }),
        ("a thief takes the purse", 0, static () =>
        {
            var (me, other) = Meet();
            other.AIEntity.AddMoney(100);
            // A try can fail, so it is repeated until he remembers a theft. The victim's bag is
            // empty, which leaves the purse as the thing to take.
            TestGame.Repeat(() => Do(me, "Stole"), () => Remembers(me, Memories.Stole));
            return other.AIEntity.GetMoney();
        }),
        ("a robber leaves half of it, but for a coin", 3, static () =>
        {
            var (me, other) = Meet("sanfen-3");
            other.AIEntity.AddMoney(8);
            // Of 8 coins half would be 4, and one less than that makes the expected 3.
            Do(me, "Rob");
            return other.AIEntity.GetMoney();
        }),
        ("nobody robs the unconscious, but a thief is sure of them", (false, true), static () =>
        {
            var (me, other) = Meet("sanfen-3");
            Give(other, "mushroom");
            other.AIEntity.State = EntityState.Comatose;
            Do(me, "Rob");
            // Read before the theft below, and with both outcomes of a robbery, so that false
            // means it wasn't even tried.
            bool isRobbed = Remembers(me, Memories.Robbed, Memories.FailedToRob);
            // Done once and without repeating, because with an unconscious victim the first try
            // has to succeed.
            Do(me, "Stole");
            return (isRobbed, Remembers(me, Memories.Stole));
        }),
        ("whoever is fallen upon in his sleep wakes up", AIStatus.Normal, static () =>
        {
            var (me, other) = Meet("sanfen-3");
            Give(other, "mushroom");
            other.SwitchStatus(AIStatus.Sleeping);
            Do(me, "Rob");
            return other.Status;
        }),
        ("whoever catches a thief holds it against him", 20, static () =>
        {
            var (me, other) = Meet();
            TestGame.Repeat(() =>
            {
                Empty(other);
                Give(other, "mushroom");
                Do(me, "Stole");
            }, () => Remembers(other, Memories.CaughtThief));
            // The loop ends with the first catch, so 20 is the hatred for one. Thefts that went
            // unnoticed before it must have added none.
            return other.Social.GetHatred(me.AIChr.ID);
        }),
        ("a robber doesn't stay where he has robbed", false, static () =>
        {
            var (me, other) = Meet("sanfen-3");
            Give(other, "mushroom");
            Do(me, "Rob");
            return me.AIEntity.LocationID == Place;
        }),
        ("who has had his revenge hates no more, and the loser leaves", (0, false), static () =>
        {
            var (me, other) = Meet("sanfen-3");
            // The two have just been brought together and may have no relation yet, so it is made
            // where it is missing.
            me.Social.GetOrAddRelation(other.AIChr.ID).Hatred = 60;
            Do(me, "Revenge");
            return (me.Social.GetHatred(other.AIChr.ID), other.AIEntity.LocationID == Place);
        }),
        ("nobody drives a shopkeeper out of his shop", true, static () =>
        {
            var me = Meet("sanfen-3").Me;
            var shop = Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().First(static who => who.InfoID == "linjiang-smith");
            // Meet only brings ordinary people, so a real shopkeeper is fetched to the cliff,
            // where the avenger stands.
            Map.MoveEntity(Place, Cliff, shop);
            me.Social.GetOrAddRelation(shop.TargetID).Hatred = 60;
            Do(me, "Revenge");
            return shop.LocationID == Place;
        }),
        ("who is awaited somewhere is neither driven away nor robbed", (true, 100), static () =>
        {
            var (me, other) = Meet("sanfen-3");
            other.AIEntity.AddMoney(100);
            // The mark is set on the victim alone; the other one goes on acting. With the same
            // hatred of 60 but without the mark, the loser leaves in the revenge rule above.
            other.AIEntity.SetTemporaryValue(EntityTempValue.PauseAI, 1);
            me.Social.GetOrAddRelation(other.AIChr.ID).Hatred = 60;
            foreach (string harm in (string[])["Stole", "Rob", "Revenge"])
                Do(me, harm);
            return (other.AIEntity.LocationID == Place, other.AIEntity.GetMoney());
        }));

    /// <summary>
    /// Many of these rules count what is left in the bag: 0 means used up and 1 means untouched,
    /// while for fetched wine 1 means that he has got it. Hunger and stamina run downwards, so a
    /// smaller number is a hungrier or more tired man.
    /// </summary>
    [Fact]
    public void PeopleLookAfterTheirBodyAndTheirPurse() => Rulebook.Hold(
        ("the hungry eat", 0, static () => Eat(59_999, "food-bun")),
        ("nobody eats who isn't hungry", 1, static () => Eat(60_000, "food-bun")),
        ("wine is no meal", 1, static () => Eat(1000, "wine-rice")),
        ("people drink", 0, static () => Drink(CharacterClass.Default)),
        ("monks don't drink", 1, static () => Drink(CharacterClass.Bonze)),
        ("members off work fetch wine", 1, static () => FetchWine("wine-rice", isPoisoned: false)),
        ("nobody fetches what is poisoned", 0, static () => FetchWine("wine-rice", isPoisoned: true)),
        ("nor what isn't to be had again", 0, static () => FetchWine("wine-pine", isPoisoned: false)),
        ("a meal is paid for", (true, true), static () => BuyFood(200)),
        ("who has no money gets no meal", (false, false), static () => BuyFood(0)),
        ("an evening of songs has its price", 40, static () =>
        {
            var me = Meet().Me;
            me.AIEntity.AddMoney(100);
            Do(me, "HearMusic");
            return me.AIEntity.GetMoney();
        }),
        ("a doctor wants his fee", 20, static () => SeeDoctor("town-0", isTraitor: false)),
        ("among one's own people the doctor is free", 100, static () => SeeDoctor("zhifei-2", isTraitor: false)),
        ("a traitor is at home with his people no more", 20, static () => SeeDoctor("zhifei-2", isTraitor: true)),
        ("the sick take what helps them, and nothing else", "med-cold", static () =>
        {
            var me = Meet().Me;
            me.AIChr.AddInjury("bruise", 40_000);
            Give(me, "med-cold");
            Give(me, "med-bruise");
            Do(me, "TakeMedicine");
            // The whole bag is compared: if he had taken nothing both names would stand here, and
            // if he had taken both, none.
            return string.Join(' ', me.AIChr.Backpack.Select(static thing => Items.GetItemDataByID(thing)!.InfoID));
        }),
        ("who takes a tonic that he has with him is seen, and hasn't bought it", ("Lives.TookTonic", true), static () =>
        {
            var me = Meet().Me;
            Give(me, "med-insight-1");
            me.IsWatched = true;
            bool isSeen = false;
            EventDispatcher.AddListener(Events.MapEntity.Watched, (_, _) => isSeen = true);
            Do(me, "TakeTonics");
            // The last memory must be that of taking the tonic, so a purchase noted after it would
            // fail the rule.
            return (me.Social.Records[^1].Text, isSeen);
        }),
        ("who sells what he doesn't need gets a fifth of its value, and has room again", (true, 5), static () =>
        {
            var me = Meet().Me;
            for (int thing = 0; thing < 11; thing++)
                Give(me, "cloth-hemp");
            // Summed before the sale, at a fifth of each value rounded up: a value of 11 gives (11
            // + 4) / 5 = 3.
            int before = Cloths().Sum();
            Do(me, "SellGoods");
            // Eleven cloths at one coin each would make 11, so a larger sum shows that real values
            // are at work. The money must equal the fifths of exactly those cloths that are gone,
            // and five must remain.
            return (before > 11 && me.AIEntity.GetMoney() == before - Cloths().Sum(), Cloths().Count());

            // Some turn out better than others.
            IEnumerable<int> Cloths() => me.AIChr.Backpack.Select(static thing => Items.GetItemDataByID(thing)!)
                .Where(static thing => thing.InfoID == "cloth-hemp").Select(static cloth => (cloth.GetFinalProperty(ItemProperty.Value) + 4) / 5);
        }),
        ("a weapon is paid for", true, static () =>
        {
            var me = Meet("sanfen-3").Me;
            me.AIEntity.AddMoney(10_000);
            Do(me, "BuyWeapon");
            return me.AIEntity.GetMoney() < 10_000;
        }),
        ("a boxer who knows a little of swords buys nothing but gloves", "Gloves", static () =>
        {
            var me = Meet().Me;
            me.AIEntity.AddMoney(100_000);
            me.AIChr.ChangeMartialSkillLevel("basic-sword", 10, ValueAlterMode.Set);
            me.AIChr.ChangeMartialSkillLevel("basic-fist", 100, ValueAlterMode.Set);
            // One purchase might hit upon gloves by chance, so there are ten. Distinct leaves the
            // single word "Gloves" only if each of them ended with gloves in hand.
            return string.Join(' ', Enumerable.Range(0, 10).Select(_ =>
            {
                Do(me, "BuyWeapon");
                return me.AIChr.GetWeapon()!.Info!.SubType;
            }).Distinct());
        }),
        ("casual work is paid by the minute", true, static () =>
        {
            var me = Meet().Me;
            var work = Plan(me, "Work");
            // The first tick begins the work. Its times are then set back so that an hour seems to
            // have just run out, and the second tick of the same task pays for it.
            work.Tick();
            (me.StartTime, me.EndTime) = (Time.TotalMinutes - 60, Time.TotalMinutes);
            work.Tick();
            // Sixty minutes bring about 15 coins, one for every four minutes, with two either way.
            return me.AIEntity.GetMoney() is >= 13 and <= 17;
        }),
        ("the exhausted don't walk another step", Cliff, static () => WalkWith(0)),
        ("others get to where they want", "pavilion", static () => WalkWith(50_000)),
        ("with each hour people are hungrier and more tired", (true, true), static () => Live(isSpokenTo: false)),
        ("whoever is spoken to lets everything else be", (false, false), static () => Live(isSpokenTo: true)));

    /// <summary>Somebody, and somebody else with whom he is alone. Neither has anything with him.</summary>
    static (Mind Me, Mind Other) Meet(string kind = "town-0")
    {
        // Whoever is left from an earlier rule could be chosen as the partner of a task, so all go
        // first. The copy keeps the loop from running over a collection that changes as they
        // vanish.
        foreach (var before in RegionKey.GetEntities($"{Place}/{Cliff}").ToArray())
            Entities.DestructEntityImmediate(before, isDead: false);
        // The kind applies to the first of them; the other is from "town-0" in every case.
        return (Bring(kind), Bring("town-0"));
    }

    /// <summary>
    /// Puts one more person on the cliff without sending anybody away. Traits, nature, class and
    /// moral are made equal for all, so that a rule depends on what it sets itself. The alliance
    /// isn't touched here, which is why the kind still matters.
    /// </summary>
    static Mind Bring(string kind)
    {
        var one = Settle(kind);
        Map.MoveEntity(Place, Cliff, one.AIEntity);
        one.AIChr.Characteristics.Clear();
        one.AIChr.Nature = ChrNature.Honest;
        one.AIChr.ChrClass = CharacterClass.Default;
        SetMoral(one, 0);
        Empty(one);
        return one;
    }

    static (Mind Me, Mind Other) Couple()
    {
        // Both are 25, so there is no gap in age until a rule makes one.
        var (me, other) = Meet();
        (me.AIChr.Gender, other.AIChr.Gender) = (GenderType.Male, GenderType.Female);
        (me.AIChr.Age, other.AIChr.Age) = (25, 25);
        return (me, other);
    }

    static void Love(Mind one, Mind other)
    {
        // The pair is gone through in both orders, so the love is mutual. Lovers that somebody
        // already has are kept, which the rule of the third lover needs.
        foreach (var (self, loved) in (ReadOnlySpan<(Mind, Mind)>)[(one, other), (other, one)])
        {
            self.Social.LoverList.Add(loved.AIChr.ID);
            self.Social.SetImpression(loved.AIChr.ID, Much);
        }
    }

    /// <summary>
    /// Plans the task anew and ticks it once. Work and walking need two ticks of the same task, so
    /// those rules call Plan themselves.
    /// </summary>
    static void Do(Mind who, string task) => Plan(who, task).Tick();

    /// <summary>
    /// One of the given memories is enough. Callers pass both outcomes of a deed to ask whether it
    /// was tried, and a single one to ask how it ended.
    /// </summary>
    static bool Remembers(Mind who, params string[] memories) => who.Social.Records.Exists(memory => memories.Contains(memory.Text));

    static bool Flatters(Action<Mind, Mind> before)
    {
        var (me, other) = Couple();
        other.AIChr.SetStatRawValue(CharacterPropertyType.Appearance, 60);
        me.Social.SetImpression(other.AIChr.ID, Much);
        // Runs after the favourable settings and before the task, so a rule can overrule any of
        // them.
        before(me, other);
        Do(me, "PayCompliment");
        return Remembers(me, Memories.PaidCompliment, Memories.FlatteredIdly);
    }

    /// <summary>
    /// Changes the raw value by what is missing from the current one: to get from 20 to -50 it adds
    /// -70.
    /// </summary>
    static void SetMoral(Mind who, int moral) =>
        who.AIChr.ChangeStatRawValue(CharacterPropertyType.Moral, moral - who.AIChr.GetCurrentValue(CharacterPropertyType.Moral));

    /// <summary>
    /// The time lies a day ahead, so the mourning is still going on when the task runs right
    /// afterwards.
    /// </summary>
    static void Mourn(Mind who) => who.Social.SetTime(SocialTimeEnum.Mourning, Time.TotalMinutes + TimeModel.MinutesPerDay);

    static void Give(Mind who, string thing) => who.AIChr.AddBackpackItem(Items.Make(thing, 0)!.ID);

    static void Empty(Mind who)
    {
        // Removing things while looping over the bag itself would break the loop, hence the copy.
        // Money isn't touched.
        foreach (int thing in who.AIChr.Backpack.ToArray())
            who.AIChr.RemoveBackpackItem(thing);
    }

    static bool Talks(int hatred)
    {
        var (me, other) = Meet();
        me.Social.GetOrAddRelation(other.AIChr.ID).Hatred = hatred;
        Do(me, "Talk");
        return Remembers(me, Memories.Talked);
    }

    static int Preach(CharacterClass speaker, string listeners = "zhifei")
    {
        var (me, other) = Meet();
        me.AIChr.ChrClass = speaker;
        me.AIChr.ChangeKnowledgeSkillLevel(IDs.Buddhism, KnowledgeSkillData.MaxLevel, ValueAlterMode.Set);
        other.AIChr.Alliance = listeners;
        SetMoral(other, -50);
        // Measured after the moral has been set, so the result is what the sermon alone has
        // changed: 10, or 0 if it did nothing.
        int before = other.AIChr.GetCurrentValue(CharacterPropertyType.Moral);
        Do(me, "Preach");
        return other.AIChr.GetCurrentValue(CharacterPropertyType.Moral) - before;
    }

    static bool Bets(int hatred)
    {
        var (me, other) = Meet();
        me.Social.GetOrAddRelation(other.AIChr.ID).Hatred = hatred;
        Do(me, "Bet");
        return Remembers(me, Memories.WonBet, Memories.LostBet);
    }

    static bool Visits(int hatred)
    {
        var (me, other) = Meet();
        // The friend is moved to another town, so he has to be looked for. FindFriend is judged by
        // whom it chooses, not by any visit.
        Map.MoveEntity("linjiang", "market", other.AIEntity);
        me.Social.GetOrAddRelation(other.AIChr.ID).Hatred = hatred;
        Do(me, "FindFriend");
        return me.TargetEntityID == other.AIEntity.ID;
    }

    static bool Courts(Action<Mind, Mind> change)
    {
        var (me, loved) = Couple();
        loved.Social.SetImpression(me.AIChr.ID, Much);
        // Comes last so that it can replace the feeling set above, as the rule of the mere friend
        // does with 69_999.
        change(me, loved);
        Do(me, "Chase");
        return Remembers(me, Memories.FoundLove, Memories.WasDeclined);
    }

    static bool Punishes(int moral)
    {
        var (me, other) = Meet();
        SetMoral(other, moral);
        Do(me, "Punish");
        return Remembers(me, Memories.Punished, Memories.FailedToPunish);
    }

    /// <summary>
    /// Runs no task: with a moral of -50 it just asks for the conscience, which depends on the kind
    /// and on whether he has betrayed his people.
    /// </summary>
    static bool IsSorry(string kind, bool isTraitor)
    {
        var me = Meet(kind).Me;
        me.AIChr.Betrayed = isTraitor;
        SetMoral(me, -50);
        return me.HasBadConscience;
    }

    static int Experience(Mind who) => who.AIChr.GetCurrentValue(CharacterPropertyType.Experience);

    static bool Steals(int liking, string thing)
    {
        var (me, other) = Meet();
        me.Social.SetImpression(other.AIChr.ID, liking);
        Give(other, thing);
        Do(me, "Stole");
        // Being caught counts as well, since the question is whether he tried at all.
        return Remembers(me, Memories.Stole, Memories.WasCaughtStealing);
    }

    /// <summary>How much of it he leaves.</summary>
    static int Eat(int hunger, string thing)
    {
        var me = Meet().Me;
        Give(me, thing);
        me.AIChr.SetStatRawValue(CharacterPropertyType.Hunger, hunger);
        Do(me, "Eat");
        return me.AIChr.Backpack.Count;
    }

    static int Drink(CharacterClass drinker)
    {
        var me = Meet().Me;
        me.AIChr.ChrClass = drinker;
        Give(me, "wine-rice");
        Do(me, "Drink");
        return me.AIChr.Backpack.Count;
    }

    static int FetchWine(string wine, bool isPoisoned)
    {
        var me = Meet().Me;
        // The wine goes into the storehouse and not into his bag, so what is counted at the end is
        // what he took out. It must be there before the poison can be put into it.
        Items.CreateItemInInventory(wine, 1, 0, showLog: false);
        if (isPoisoned)
            Items.GetThings(inBackpack: false, ItemType.CookedFood).Find(jar => jar.InfoID == wine)!.ContainPoison = new() { EmpoisonChrID = me.AIChr.ID };
        Do(me, "FetchWine");
        return me.AIChr.Backpack.Count;
    }

    static (bool HasMeal, bool HasPaid) BuyFood(int money)
    {
        var me = Meet().Me;
        me.AIEntity.AddMoney(money);
        Do(me, "BuyFood");
        // Meal and payment are reported apart, so that a meal for nothing would show. With no
        // money the second part asks whether 0 is less than 0, which is false.
        return (me.AIChr.Backpack.Exists(static thing => Items.GetItemDataByID(thing)!.Info!.Type == ItemType.CookedFood), me.AIEntity.GetMoney() < money);
    }

    /// <summary>What he has left of a hundred coins.</summary>
    static int SeeDoctor(string kind, bool isTraitor)
    {
        var me = Meet(kind).Me;
        // He is treated in zhifei whatever his kind is, so his own standing there decides about
        // the fee: 80 of his 100 coins or nothing.
        Map.MoveEntity("zhifei", "library", me.AIEntity);
        me.AIChr.Betrayed = isTraitor;
        me.AIEntity.AddMoney(100);
        me.AIChr.AddInjury("bruise", 40_000);
        Do(me, "Heal");
        return me.AIEntity.GetMoney();
    }

    static string WalkWith(int stamina)
    {
        var me = Meet().Me;
        me.AIChr.SetStatRawValue(CharacterPropertyType.Stamina, stamina);
        (me.TargetMapID, me.TargetRegionID) = (Place, "pavilion");
        var walk = Plan(me, "WalkThere");
        walk.Tick();
        // Both ticks go to the same task. Whoever can't walk is still at the cliff after them,
        // where Meet has put him.
        walk.Tick();
        return me.AIEntity.RegionID;
    }

    /// <summary>Each on the land has acted once.</summary>
    static (bool IsHungrier, bool IsMoreTired) Live(bool isSpokenTo)
    {
        const int before = 90_000;
        var me = Meet().Me;
        me.AIChr.SetStatRawValue(CharacterPropertyType.Hunger, before);
        me.AIChr.SetStatRawValue(CharacterPropertyType.Stamina, before);
        Map.InteractingEntity = isSpokenTo ? me.AIEntity : null;
        for (int group = 0; group < 10; group++)
            Minds.ActNextGroup();
        // The map is shared with the rules that follow, so nobody may be left marked as spoken to.
        Map.InteractingEntity = null;
        return (me.AIChr.GetCurrentValue(CharacterPropertyType.Hunger) < before, me.AIChr.GetCurrentValue(CharacterPropertyType.Stamina) < before);
    }
}
