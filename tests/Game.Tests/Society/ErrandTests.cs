/*
 * Checks that random errands clean up after themselves and live through a saved game. The first
 * test makes and removes errands of each kind and compares a listing of the world from before with
 * one from after. The second leads a single errand through its two talks, saving and loading
 * before the end of each is carried out. Each test opens a game of its own and closes it when it
 * is done.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class ErrandTests
{
    /// <summary>
    /// One try may fail to find its people or places, so a kind counts as broken only when all of
    /// its tries came to nothing.
    /// </summary>
    const int Tries = 20;

    static RandomQuestModel Errands => RandomQuestModel.Instance;

    /// <summary>Each finds its people and places; whoever and whatever came for it goes with it, and with one that fails half-way.</summary>
    [Fact]
    public void ErrandsLeaveNobodyAndNothingBehind()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(1); // the schools fill with people
        while (TimeModel.Instance.GameDateTime.Hours != 10)
            Scene.Frame(.1f);
        SchoolModel.Instance.ChangeAllianceRelationValue("sanfen", -50, ValueAlterMode.Set, showMsg: false);
        // Taken after the setting up, so that any difference later comes from the errands.
        var before = Everything();
        var never = new List<string>();
        foreach (var (id, info) in Errands.GetAllQuestInfoMap())
        {
            int made = 0;
            for (int i = 0; i < Tries; i++)
                if (Errands.GenerateQuestData(id) is { } errand)
                {
                    made++;
                    Assert.DoesNotContain('<', RandomQuestModel.GetTraceTitle(errand) + RandomQuestModel.GetTraceDesc(errand) + errand.Fill(info.Texts.GetText("AskDesc")));
                    // Removed at once, so that the next try doesn't find the people of this one
                    // still about.
                    Errands.RemoveQuest(errand.ID);
                }
            if (made == 0)
                never.Add(id);
            // An empty choice of things makes the search fail, and whatever was made before that
            // point has to be taken back. It spoils the kind for good, so it comes after the
            // ordinary tries.
            info.RandomItemList.Add(new([])); // nothing can be found for it any more
            Assert.Null(Errands.GenerateQuestData(id));
        }
        // One frame with the clock stopped lets removals go through while the world doesn't move
        // on by itself.
        TimeModel.Instance.PlayerTimeScale = 0;
        Scene.Frame(.1f);
        Assert.Equal(before, Everything());
        Assert.Empty(never);
    }

    /// <summary>What has begun to be told when the game is saved still counts, and the errand goes on from there.</summary>
    [Fact]
    public void AnErrandGoesOnWhereTheGameWasSaved()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        while (TimeModel.Instance.GameDateTime.Hours != 10)
            Scene.Frame(.1f);
        var errand = Errands.GenerateQuestData("soften-it")!;
        // Keeps the IDs and not the entities, since these people are looked up again after the
        // game has been loaded.
        string[] people = [.. errand.EntityList.Select(static one => one.ID)];
        // The second has nothing to say about it until the first has been spoken to.
        Assert.False(Errands.TryInteraction(EntityEvent.Talk, people[1]));
        Assert.True(Errands.TryInteraction(EntityEvent.Talk, people[0]));
        SaveAndLoad();
        Errands.GetQuestData(errand.ID)!.EndTime = 0; // its time is up while he still speaks
        Read();
        Assert.True(Errands.GetQuestData(errand.ID)!.Tracing);

        // Gives the errand time again, so that the second half isn't cut off by the end set above.
        Errands.GetQuestData(errand.ID)!.EndTime = int.MaxValue;
        Assert.True(Errands.TryInteraction(EntityEvent.Talk, people[1]));
        SaveAndLoad();
        // Carries out the third answer of the waiting dialog. It was queued before the loading, so
        // its consequence must have been saved with it.
        QuestModel.Instance.Dialogs.Dequeue().ContentMap[2].End!.Happen();
        Read();
        Assert.Null(Errands.GetQuestData(errand.ID));
        Assert.Equal(8000, (MapEntityModel.Instance.GetEntityData(people[1]) as CharacterEntity)!.LikingForLeader);

        // Stands for the player reading to the end: the latest message that has a consequence
        // carries it out. If none has one, this throws.
        static void Read() => QuestModel.Instance.Messages.Last(static lines => lines.End is not null).End!.Happen();

        static void SaveAndLoad()
        {
            TestGame.Run(ArchiveModel.Instance.SaveData(0));
            TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        }
    }

    /// <summary>
    /// Lists entities with their places, things, triggers and persons as lines of text. Things and
    /// triggers are read back from a save made for the purpose. Most lists are sorted, so that a
    /// changed order in a dictionary isn't taken for a difference, and the IDs show it when
    /// something was replaced by its like.
    /// </summary>
    static List<string> Everything()
    {
        TimeModel.Instance.PlayerTimeScale = 0;
        Scene.Frame(.1f);
        var save = SaveFiles.None;
        ItemModel.Instance.SaveGame(save);
        TriggerModel.Instance.SaveGame(save);
        return
        [
            .. MapEntityModel.Instance.GetAllEntityDataMap().Values.Select(static entity => $"{entity.ID} {entity.GetName()} in {entity.LocationID}/{entity.RegionID}").Order(),
            .. save.Read<Dictionary<int, ItemData>>("ItemList")!.Values.Select(static thing => $"thing {thing.ID} {thing.InfoID}").Order(),
            .. save.Read<TriggerUserData>("Trigger")!.DynamicTriggerMap.Values.Select(static trigger => $"trigger {trigger.TriggerID}"),
            .. CharacterModel.Instance.UserData.ChrMap.Keys.Order().Select(static id => $"person {id}"),
        ];
    }
}
