/*
 * Checks that a question still open when the game is saved is there again after loading, and that
 * an answered one stays away. Each test lives day by day until the event turns up, sends the state
 * through SaveAndLoad, and then looks at Quests.Dialogs or at the nested Player. Player takes the
 * place of the user: it keeps the latest choice and the latest answer callback, so that a test can
 * reply long after the game has asked.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

/// <summary>Who closes the game over a question finds it again.</summary>
public sealed class UnansweredTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Player player = new();

    public UnansweredTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = player;
        foreach (var school in Alliances.GetSchools())
            OwnSchool.ChangeAllianceRelationValue(school.ID, 20, ValueAlterMode.Set, showMsg: false);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("AllianceDemandEvent")]
    [InlineData("AllianceSkillCompete")]
    public void ASchoolStillWantsItsAnswer(string question)
    {
        // With an interval between 1 and 2 the contest falls within the nine days that the loop
        // below waits.
        if (question == "AllianceSkillCompete")
            (Alliances.GameData.CompeteIntervalMin, Alliances.GameData.CompeteIntervalMax) = (1, 2);
        else
        {
            // Also those come who have never had to do with the school.
            OwnSchool.UserData.RelationMap.Clear();
            // One pool with one event, a probability of 1 and a next time of 1 leave no other
            // event to be drawn, so the demand comes up within the waiting time.
            OwnSchool.GameData.SchoolEvents = new() { ["only"] = [new("only", "", Weight: 1, Interval: 0, "AllianceDemand")] };
            OwnSchool.GameData.EventProbability = 1;
            OwnSchool.GameData.EventUpdateIntervalMin = OwnSchool.GameData.EventUpdateIntervalMax = 4;
            OwnSchool.UserData.NextEventTime = 1;
            foreach (var (thing, least) in OwnSchool.GameData.AllianceDemandCountMap)
                Items.CreateItemInInventory(thing, least, 0, showLog: false);
        }
        // Stops on the first day that shows the question. If none of the nine days does, First
        // below throws, so the test can't pass without a question.
        for (int day = 0; day < 9 && !Quests.Dialogs.Any(dialog => dialog.DialogID == question); day++)
            TestGame.Live(1);
        string words = Quests.Dialogs.First(dialog => dialog.DialogID == question).Content;
        SaveAndLoad();
        // Single fails both when loading loses the question and when it brings it twice.
        var again = Assert.Single(Quests.Dialogs, dialog => dialog.DialogID == question);
        Assert.Equal(words, again.Content);

        if (question == "AllianceSkillCompete")
        {
            // Who can't decide whom to send hasn't said no.
            Quests.Dialogs.Clear();
            // The first option leads to choosing whom to send, which Player keeps as Choice. The
            // queue was emptied before, so what Single finds after turning back has been put there
            // anew.
            again.ContentMap[0].Action!();
            player.Choice!.TurnedBack!();
            again = Assert.Single(Quests.Dialogs);
            Assert.Equal(words, again.Content);
        }
        // The second option settles the matter, and a further save and load must not revive it.
        again.ContentMap[1].Action!();
        SaveAndLoad();
        Assert.DoesNotContain(Quests.Dialogs, dialog => dialog.DialogID == question);
    }

    /// <summary>The second time he would rather wait for a free day, but he has been here already.</summary>
    [Fact]
    public void ThePedlarKnocksAgain()
    {
        Items.Money = 10_000;
        Items.CreateItemInInventory("food-bun", 5000, 0, showLog: false); // whoever is short of food hears of nothing else
        var drinker = People.Members.Last(); // so that there is something to ask
        drinker.Characteristics.Clear();
        drinker.Characteristics.Add("drinker");
        // Each round sees one knock before saving and one after loading: 0 becomes 1 and then 2,
        // and the second round goes from 2 to 3 and then 4.
        foreach (int knocks in (int[])[0, 2])
        {
            // Ends with the first new knock. After 60 days without one the count below is wrong
            // and the test fails.
            for (int day = 0; day < 60 && player.Knocks == knocks; day++)
                TestGame.Live(1);
            SaveAndLoad();
            TestGame.Live(1);
            Assert.Equal(knocks + 2, player.Knocks);
            // This is the callback from the knock after loading, because Ask overwrites the
            // earlier one.
            player.Answer!(false);
        }
        // He has been refused by now, so another load must leave the count at 4.
        SaveAndLoad();
        TestGame.Live(1);
        Assert.Equal(4, player.Knocks);
    }

    static void SaveAndLoad()
    {
        // The archive's ID is read after the save has run to its end, and the load uses the same
        // slot, 0.
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
    }

    sealed class Player : NobodyAnswers
    {
        public int Knocks { get; private set; }
        public Action<bool>? Answer { get; private set; }

        /// <summary>Whom he is to choose now.</summary>
        public SelectCharacterArgs? Choice { get; private set; }

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            // Becomes null when a panel opens with another kind of argument, so a test must use
            // the choice before anything else opens.
            Choice = what as SelectCharacterArgs;
            return base.Open(panel, what);
        }

        public override void Ask(string content, bool canRefuse, Action<bool> answer)
        {
            // Other questions are neither counted nor answered, so they can't disturb the number
            // of knocks.
            if (!content.Contains("货郎"))
                return;
            Knocks++;
            Answer = answer;
        }
    }
}
