using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

public sealed class GateTests
{
    /// <summary>Robbers who come again in another season say something else before the gate.</summary>
    [Fact]
    public void WhoComesAgainSaysSomethingElse()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var chiefs = new List<MapEntityData>();
        Entities.CreateEntityData("bandit-chief", 1, chiefs);
        var said = new HashSet<string>();
        for (int season = 0; season < 4; season++)
        {
            SetTime(season * TimeModel.DaysPerSeason * 24 + 10);
            var panel = UI.Open(Panel.Invade, new Invasion { AllianceID = "robber", Intruders = { chiefs[0].TargetID } })!;
            Assert.True(said.Add(panel.Container["Words"].Text));
            UI.Close(panel);
            Scene.Frame(1);
        }
    }

    /// <summary>Whoever has beaten robbers back in the middle of the night isn't told of supper.</summary>
    [Fact]
    public void NobodyHasSupperAtMidnight()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var told = new List<string>();
        EventDispatcher.AddListener(Events.QuestMessage.AddMessageData, lines => told.AddRange(lines.Texts.Select(static line => line.Text)));
        for (int raid = 0; raid < Texts.GetLines("Invade.Afterwards").Length; raid++)
        {
            SetTime(raid * 24 + 24);
            var robbers = new List<MapEntityData>();
            Entities.CreateEntityData("bandit", 1, robbers);
            OwnSchool.UserData.Invasion = new()
            {
                AllianceID = "robber", Intruders = { robbers[0].TargetID }, Defenders = [People.GetPlayerChrIDList()[1]], Result = BattleResult.PlayerWin,
            };
            TestGame.RunUntil(static () => OwnSchool.UserData.Invasion is null);
            Quests.Messages.Clear();
        }
        Assert.NotEmpty(told);
        Assert.DoesNotContain(told, static line => line.Contains('饭'));
    }

    /// <summary>Whoever has let the last fight go by itself is asked again where people die.</summary>
    [Theory]
    [InlineData(BattleType.Compete, true)]
    [InlineData(BattleType.Invade, false)]
    public void NobodysLifeIsLeftToItselfUnasked(BattleType type, bool goesOn)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Fight.AutoBattle = true;
        var panel = UI.Open(Panel.MapEnemyMessage, new(type, "", [People.GetPlayerChrIDList()[1]], [People.GenerateCharacter("bandit")!.ID]))!;
        panel.Container["PrepareDoneBtn"].Button.Click.Raise();
        Assert.Equal((true, goesOn), (Fight.StartedBattle, Fight.AutoBattle));
        Fight.ForceToExit();
        Fight.AutoBattle = false;
    }

    /// <summary>Who can hardly stand may lose to somebody beneath him, and doesn't read then that he is too good for him.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(.001f, false)]
    public void OnlyWhoeverWinsIsTooGoodToLearn(float life, bool isTold)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (leader, other) = (People.GetLeader()!, People.GenerateCharacter("disciple")!);
        leader.TrainAll(100);
        other.TrainAll(20);
        leader.SetStatRawValue(CharacterPropertyType.HP, (int)(life * leader.GetMaxValue(CharacterPropertyType.HP)) + 1);
        var panel = UI.Open(Panel.MapEnemyMessage, new(BattleType.Compete, "", [leader.ID], [other.ID]))!;
        TestGame.RunUntil(() => panel.Container["Odds"].Text.Contains("一个对一个"));
        Assert.Equal(isTold, panel.Container["Odds"].Text.Contains(Texts.GetText("Encounter.NothingToLearn")));
    }

    static void SetTime(int hours)
    {
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData { GameNow = hours * 3600 });
        Time.LoadUserData(saved);
    }

    /// <summary>Whoever has fallen at the gate doesn't stand beside the leader while it is told that he has fallen.</summary>
    [Fact]
    public void TheFallenAreNotSeenAtTheLostGate()
    {
        using var game = new WholeGame();
        var screen = GlobalManager.Panels;
        WholeGame.Found();
        GlobalManager.Panels = screen;
        Guides.TellNothing();
        var fallen = People.GetChrByID(People.GetPlayerChrIDList()[1])!;
        string look = PersonPictures.GetPicture(fallen, head: true)["head_".Length..];
        var robbers = new List<MapEntityData>();
        Entities.CreateEntityData("bandit", 1, robbers);
        OwnSchool.UserData.Invasion = new()
        {
            AllianceID = "robber", Intruders = { robbers[0].TargetID }, Defenders = [fallen.ID], Result = BattleResult.PlayerLose,
        };
        TestGame.RunUntil(static () => UI.Find(Panel.QuestMessage) is { IsOpen: true });
        Scene.Frame(.1f);
        Assert.DoesNotContain(Pictures(UI.Find(Panel.QuestMessage)!.Node), picture => picture.Contains(look));

        static IEnumerable<string> Pictures(Node node) => !node.Active ? []
            : node.Children.ToArray().SelectMany(Pictures).Append(node.Get<Image>()?.Sprite ?? "");
    }
}
