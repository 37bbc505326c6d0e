using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Martial;

public sealed class TournamentTests : IDisposable
{
    /// <summary>Fights end like this, and what is asked gets no answer.</summary>
    sealed class Fights(BattleResult result) : PanelHost
    {
        public int Count;

        public override bool OpenUnique(PanelEnum panel, params object?[] args)
        {
            if (panel != PanelEnum.MapEnemyMessage)
                return true;
            Count++;
            ((BattleData)args[0]!).Ended!(result);
            return true;
        }
    }

    readonly WholeGame game = new();

    static MartialCompeteModel Contest => MartialCompeteModel.Instance;

    static MapEntityData Host => MapEntityModel.Instance.GetEntityData("dengjiao-gong")!;

    public void Dispose() => game.Dispose();

    /// <summary>Saved and loaded after each bout it goes on; everybody but one loses once, and the better one gets, the more it brings.</summary>
    [Theory]
    [InlineData(BattleResult.PlayerWin, 1)]
    [InlineData(BattleResult.PlayerLose, 0)]
    public void TheLeaderFightsHisWay(BattleResult result, int champions)
    {
        Gather();
        var fights = new Fights(result);
        GlobalManager.Panels = fights;
        int prestige = SchoolModel.Instance.GetPrestige();
        Contest.StartCompetion(Host);
        int guests = Contest.GetField(0).Count;
        for (int i = 0; Contest.State == LunWuState.Started; i++)
        {
            Assert.True(i < 100, "It never ends.");
            if (i % 5 == 4)
                Reload(fights);
            if (QuestModel.Instance.Messages.TryDequeue(out var lines))
                lines.End?.Happen();
            Scene.Frame(0);
        }
        Assert.Equal(14, guests);
        var leader = Contest.GetField(0).Single(static one => one.IsOurs);
        Assert.Equal((4, 1), (Contest.GetField(0).Max(static one => one.Score), Contest.GetField(4).Count));
        Assert.Equal(champions == 1, leader.Rank == 1);
        Assert.Equal(champions == 1, Contest.WonFirstPrize);
        Assert.Equal(champions == 1, QuestModel.Instance.GetQuestData("keeper-night") is not null);
        Assert.Equal((champions == 1 ? leader.Score : 1, 3 * leader.Score + 2, (leader.Score + 1) * 40 + 100 * champions),
            (fights.Count, PointStoreModel.Instance.GetAccumulatePoint("tournament"), SchoolModel.Instance.GetPrestige() - prestige));

        // Nobody beats the gong twice in a year, and after four days all go home.
        Contest.StartCompetion(Host);
        Assert.DoesNotContain(QuestModel.Instance.Messages, static lines => lines.ID == MartialCompeteModel.Story);
        var people = Contest.GetField(0).Select(static one => one.Entity!).ToList();
        TimeModel.Instance.Pass(4 * 1440);
        TestGame.RunUntil(static () => Contest.State == LunWuState.NotStarted);
        Assert.DoesNotContain(people, static one => one.TempValues.ContainsKey(EntityTempValue.PauseAI));
    }

    /// <summary>The morning on which all have come, with the party among them.</summary>
    static void Gather()
    {
        WholeGame.Found();
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData { mGameNow = 80 * 86400 });
        TimeModel.Instance.LoadUserData(saved);
        TimeModel.Instance.StartTime();
        TimeModel.Instance.Pass(2 * 1440);
        TestGame.RunUntil(static () => Contest.State == LunWuState.Started);
        MapModel.Instance.MoveTo("dengjiao", "training");
    }

    static void Reload(PanelHost panels)
    {
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        GlobalManager.Panels = panels;
    }
}
