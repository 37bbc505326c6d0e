/*
 * Fights small battles and compares three things: what the rules hold in Fight and its entities,
 * what the panel shows, and where BattleField has put the bodies. A test founds the game, enters a
 * battle, mostly opens the panel, and lets frames pass until the entity's State says that the
 * player is asked. Then it raises buttons, clicks on the field or writes an order straight into
 * CurrentAction. An order is carried out only as frames go by, so a check of the picture comes a
 * frame after the change. Fight is static and outlives a test, which is why Dispose ends the
 * battle and the automatic play.
 */
using System.Numerics;
using SkiaSharp;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>What one sees of a fight besides the field.</summary>
public sealed class BattlePanelTests : IDisposable
{
    readonly WholeGame game = new();

    public void Dispose()
    {
        // The battle is left while the game it belongs to still exists. AutoBattle is static too,
        // and would otherwise carry over into the next test.
        Fight.ForceToExit();
        Fight.AutoBattle = false;
        game.Dispose();
    }

    /// <summary>However short the way is and however fast it goes by.</summary>
    [Fact]
    public void WhoHasWalkedStandsWhereHeActs()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        // Two clicks on the speed button, so that the walk is tried at a changed pace.
        panel.Container["SpeedBtn"].Button.Click.Raise();
        panel.Container["SpeedBtn"].Button.Click.Raise();
        var actor = Fight.Entities.First(static one => one.Team == 0);
        TestGame.RunUntil(() => actor.State == BattleEntityState.CommandMove);
        // A neighbouring cell is the shortest way there is, and leaves the body the least time to
        // arrive.
        var goal = Fight.MoveScope.First(cell => (cell.Position - actor.GridPos).Length == 1);
        // The goal is written before InMove, so that the order is complete when the next frame
        // takes it up.
        actor.CurrentAction.ActionPoint = goal.Position;
        actor.CurrentAction.InMove = true;
        TestGame.RunUntil(() => actor.State == BattleEntityState.CommandAction, 1 / 60f);
        // The state changes in the rules. One more frame lets the body on the field follow.
        Scene.Frame(1 / 60f);
        var body = panel.Container["BattleView"].Node.Get<BattleField>()!.Find(actor.ID)!;
        Assert.Equal(BattleField.PlaceOf(goal.Position), body.Home);

        // Whoever takes the way back stands where he came from.
        panel.Container["CancelBtn"].Button.Click.Raise();
        Scene.Frame(1 / 60f);
        Assert.NotEqual(goal.Position, actor.GridPos);
        Assert.Equal(BattleField.PlaceOf(actor.GridPos), body.Home);
    }

    /// <summary>Neither the free field behind him, nor whoever stands before him.</summary>
    [Fact]
    public void WhoeverClicksOnAnOpponentMeansHim()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var field = UI.Open(Panel.Battle)!.Container["BattleView"].Node.Get<BattleField>()!;
        BattleEntity own = Fight.Entities.First(static one => one.Team == 0), foe = Fight.Entities.First(static one => one.Team != 0);
        BattleEntityView ownBody = field.Find(own.ID)!, foeBody = field.Find(foe.ID)!;
        TestGame.RunUntil(() => own.State == BattleEntityState.CommandMove);
        // This cell is painted behind the opponent, so a click on it also falls on his body. It is
        // added to the scope of moves, since otherwise the click could not be taken for a step and
        // the test would prove nothing.
        var behind = foe.GridPos + new HexPos(-1, 2);
        Fight.MoveScope.Add(Fight.Grid.GetCell(behind)!);
        Click(BattleField.PlaceOf(behind), foeBody);
        // He has become the target, and neither a step nor a blow has been ordered.
        Assert.Equal((false, false, foeBody), (own.CurrentAction.InMove, own.CurrentAction.InUse, field.Target));

        // Now the player's own man goes to the cell next to the opponent where he is painted
        // before him.
        own.CurrentAction.ActionPoint = foe.GridPos + new HexPos(0, -1);
        own.CurrentAction.InMove = true;
        TestGame.RunUntil(() => own.State == BattleEntityState.CommandAction, 1 / 60f);
        Scene.Frame(1 / 60f);
        // Halfway between the two and 40 above the opponent's feet, where both bodies lie under
        // the pointer and his own man is the front one.
        var onBoth = new Vector2((ownBody.Home.X + foeBody.Home.X) / 2, foeBody.Home.Y - 40);
        Click(onBoth, ownBody);
        Assert.False(own.CurrentAction.InUse, "He sees first what it comes to.");
        // The first click only aims. The second on the same place gives the order, and it goes to
        // the opponent, though his own man is the one in front.
        Click(onBoth, ownBody);
        Assert.True(own.CurrentAction.InUse);
        Assert.Equal([foe], own.CurrentAction.Targets);

        void Click(Vector2 place, BattleEntityView inFront)
        {
            var point = field.Camera.FromField(place);
            // Makes sure that the expected body is in front at this point. If the places or
            // figures change, the test fails here and doesn't pass for the wrong reason.
            Assert.Equal(inFront, field.FighterAt(point));
            field.OnPointerClick(new PointerEvent { Point = point, Button = PointerButton.Left });
        }
    }

    /// <summary>He has aimed at one, meant another who was too far away, and thought again.</summary>
    [Fact]
    public void WhatHeDoesForHimselfMeetsNobodyElse()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..3]));
        var panel = UI.Open(Panel.Battle)!;
        var field = panel.Container["BattleView"].Node.Get<BattleField>()!;
        var own = Fight.Entities.First(static one => one.Team == 0);
        BattleEntity[] foes = [.. Fight.Entities.Where(static one => one.Team != 0)];
        own.Character.SetStatRawValue(CharacterPropertyType.HP, 100);
        var breath = new MartialSkillData("zhifei-force", 100);
        // The move is put at the end of his list, and is found again below as Count - 1.
        own.ActiveMoves.Add((breath, breath.Info!.GetMoveInfo(2)!));
        TestGame.RunUntil(() => own.State == BattleEntityState.CommandMove);
        // Beside the first opponent, so that the clicks that follow aim at one who is near before
        // they go to the other.
        own.CurrentAction.ActionPoint = foes[0].GridPos + new HexPos(-1, 0);
        own.CurrentAction.InMove = true;
        TestGame.RunUntil(() => own.State == BattleEntityState.CommandAction, 1 / 60f);
        Scene.Frame(1 / 60f);
        foreach (var foe in foes)
        {
            var breast = field.Find(foe.ID)!.Home - new Vector2(0, 40);
            field.OnPointerClick(new PointerEvent { Point = field.Camera.FromField(breast), Button = PointerButton.Left });
        }
        // Each of them was clicked once only, so nothing has been ordered yet.
        Assert.False(own.CurrentAction.InUse);
        panel.Container["CancelBtn"].Button.Click.Raise();
        Part.Of(panel.Container["MoveList"].ItemList.GetItemInList(own.ActiveMoves.Count - 1)!).Button.Click.Raise();
        Assert.True(own.CurrentAction.InUse);
        // Neither of the two he pointed at before may be left among the targets.
        Assert.Equal([own], own.CurrentAction.Targets);
    }

    /// <summary>Nobody chooses and thinks again until a better blow comes.</summary>
    [Fact]
    public void APlainAttackIsDrawnOnceInATurn()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        var own = Fight.Entities.First(static one => one.Team == 0);
        TestGame.RunUntil(() => own.State == BattleEntityState.CommandMove);
        // Twenty times he chooses the attack and takes it back. A set keeps equal moves once, so a
        // single entry means that each draw gave the same one.
        var drawn = new HashSet<MartialMoveInfo?>();
        for (int i = 0; i < 20; i++)
        {
            panel.Container["AttackAction"].Button.Click.Raise();
            drawn.Add(own.CurrentAction.AtkMoveInfo);
            panel.Container["CancelBtn"].Button.Click.Raise();
        }
        Assert.Single(drawn);
    }

    /// <summary>Whole turns pass between two looks at the field.</summary>
    [Fact]
    public void WhoIsAskedIsSeenToActHoweverFewFramesThereAre()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..3], members[3..]));
        var panel = UI.Open(Panel.Battle)!;
        var field = panel.Container["BattleView"].Node.Get<BattleField>()!;
        int asked = 0;
        // Each frame is three seconds long, and at most sixty of them are played. The loop ends
        // sooner if the fight does.
        for (int frame = 0; frame < 60 && Fight.StartedBattle; frame++)
        {
            Scene.Frame(3);
            // Frames in which nobody waits for the player's order are passed over.
            if (Fight.CurrentEntity is not { IsAsked: true } actor)
                continue;
            asked++;
            Assert.Equal(actor.ID, field.Acting?.ID);
            Assert.True(panel.Container["CommandRoot"].Node.Active);
            // On and off again with no frame between: the commands have to vanish at once, and not
            // at the next look.
            Fight.AutoBattle = true;
            Fight.AutoBattle = false;
            Assert.False(panel.Container["CommandRoot"].Node.Active);
        }
        // A fight in which hardly anybody was asked would show nothing, so at least four turns are
        // demanded.
        Assert.True(asked > 3, $"asked {asked} times");
    }

    /// <summary>Somebody is called like a letter of the tags that colour the names.</summary>
    [Fact]
    public void ShortNamesDoNotGarbleTheLog()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        // One name is part of the other, and both occur in the word "color". If the names were
        // replaced one after the other, "c" would be found again inside "cc" and inside the tags
        // just written.
        People.GetChrByID(members[0])!.Name = "c";
        People.GetChrByID(members[1])!.Name = "cc";
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        EventDispatcher.Broadcast(Events.Battle.AddRecord, "c：cc");
        Assert.Equal("<color=#1F6B6B>c</color>：<color=#A93A28>cc</color>", panel.Container["RecordItemList"].Node.Get<ItemList>()!.Row(0).Label.Text);
    }

    /// <summary>
    /// The clock stands still as long as the sheet is open over the fight, and goes on when it is
    /// closed. It is looked at before as well, so that the stop can only come from the sheet.
    /// </summary>
    [Fact]
    public void NobodyIsStruckWhileThePlayerReadsASheet()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        Scene.Frame(.1f);
        Assert.False(Clock.Stops.Any);
        panel.Container["CharacterBtn"].Button.Click.Raise();
        Scene.Frame(.1f);
        Assert.True(Clock.Stops.Any);
        UI.Close(Panel.CharacterDetailWithList);
        Scene.Frame(.1f);
        Assert.False(Clock.Stops.Any);
    }

    /// <summary>
    /// The card of the current fighter and the commands give way while the name of a move is
    /// written across the field, and come back by themselves afterwards.
    /// </summary>
    [Fact]
    public void WhileAGreatMoveIsWrittenNoCardLiesOverIt()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        var card = panel.Container["CurrentEntityRoot"].Node;
        var moves = panel.Container["CommandRoot"].Node;
        // Both have to be visible first, or their absence below would mean nothing.
        TestGame.RunUntil(() => card.Active && moves.Active);

        var written = panel.Container["BattleView"].Node.Get<BattleField>()!.GreatMove;
        written.Write("关窗", new(900, 500), 1);
        Scene.Frame(.02f);
        Assert.Equal((false, false), (card.Active, moves.Active));
        TestGame.RunUntil(() => !written.IsShowing);
        Scene.Frame(.02f);
        Assert.Equal((true, true), (card.Active, moves.Active));
    }

    /// <summary>Inner and outer harm of a blow, and whatever is said of it.</summary>
    [Fact]
    public void OneMomentIsOneNumberAndOneLineOfWords()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        int other = Fight.Entities.First(static one => one.Team != 0).ID;
        // No frame passes between these events, so they belong to one moment: 100 and 31 become
        // 131.
        foreach (int harm in (ReadOnlySpan<int>)[-100, -31])
            EventDispatcher.Broadcast(Events.Battle.ChangeLife, other, harm);
        foreach (string word in (ReadOnlySpan<string>)["顶住", "迷了眼", "迷了眼"])
            EventDispatcher.Broadcast(Events.Battle.Shout, other, word);
        // Two texts in all, the number first. What is shouted twice is written once, and the words
        // share a line.
        Assert.Equal(["131", "顶住 迷了眼"], panel.Container["HurtItemList"].Node.Children.ToArray().Select(static text => text.Get<Label>()!.Text));
    }

    /// <summary>
    /// Ten people strike each other as fast as it goes. A text follows whom it is about, and may pass another one, but not for half a second in all.
    /// </summary>
    [Fact]
    public void NothingThatIsReadLiesOnSomethingElse()
    {
        WholeGame.Found();
        int[] ours = [.. People.GetPlayerChrIDList()], theirs = [.. Enumerable.Range(0, 5).Select(static _ => People.GenerateCharacter("zhifei-3")!.ID)];
        Fight.EnterBattle(new(BattleType.Compete, "", [.. ours.Take(5)], theirs));
        Fight.AutoBattle = true;
        var panel = UI.Open(Panel.Battle)!;
        panel.Container["SpeedBtn"].Button.Click.Raise();
        var texts = panel.Container["HurtItemList"].Node;
        const int second = 30;
        int severalAtOnce = 0;
        var faults = new List<string>();
        TestGame.Repeat(() =>
        {
            Scene.Frame(1f / second);
            // What is fading and less than half visible is no longer read, and doesn't count.
            Label[] read = [.. texts.Children.ToArray().Select(static text => text.Get<Label>()!)
                .Where(static text => text.Rect.Active && text.Rect.GetOrAdd<Group>().Alpha > .5f)];
            severalAtOnce += read.Length > 1 ? 1 : 0;
            // With k below i each pair is compared once, and no text with itself.
            for (int i = 0; i < read.Length; i++)
                for (int k = 0; k < i; k++)
                    if (Shared(Box(read[i]), Box(read[k])) >= .1f)
                        faults.Add($"'{read[i].Text}' and '{read[k].Text}'");
        }, () => !Fight.StartedBattle, most: 5000);
        // More than a hundred frames must have had several texts at once. Otherwise few faults
        // would be no merit.
        Assert.True(severalAtOnce > 100, "Nothing was put to the test.");
        // Every pair adds one fault in each frame in which it overlaps. At thirty frames a second
        // fewer than 15 are allowed, which is half a second for the whole fight.
        Assert.True(faults.Count < second / 2, $"{faults.Count} lie on each other: {string.Join(", ", faults)}");

        // The common area as a share of the smaller box. If 100 by 20 and 40 by 20 have 10 by 20
        // in common, that is 200 of 800, or .25, and counts as a fault from .1 on.
        static float Shared(SKRect one, SKRect other) => !one.IntersectsWith(other) ? 0
            : SKRect.Intersect(one, other) is var both ? both.Width * both.Height / Math.Min(one.Width * one.Height, other.Width * other.Height) : 0;

        // The node's box need not fit its letters, so one is built around its middle from the
        // width of the text and its size. A text 80 wide of size 30 takes 80 by 30.
        static SKRect Box(Label text)
        {
            var at = text.Rect.CanvasBox;
            float half = text.PreferredWidth / 2, high = text.Size * .5f;
            return new(at.MidX - half, at.MidY - high, at.MidX + half, at.MidY + high);
        }
    }

    /// <summary>
    /// The sound is looked for one short frame after the poison was given, among the sources on the
    /// node of Sounds, and known by the name of its clip.
    /// </summary>
    [Fact]
    public void PoisonIsHeardAsItGetsIntoSomebody()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        UI.Open(Panel.Battle);
        Scene.Frame(.1f);
        Fight.Entities[1].AddModifier(Fight.Entities[0], IDs.SnakeInBlood, 3, 1);
        Scene.Frame(.1f);
        Assert.Contains(Sounds.Node.Components.ToArray().OfType<AudioSource>(), static source => source.Clip?.Name == "poison.ogg");
    }

    /// <summary>
    /// Whoever comes to the gate out of the woods takes the best weapon of the storehouse, and none out of the bags of those who travel. A
    /// swordsman has no use for a staff, however dear.
    /// </summary>
    [Fact]
    public void NobodyHoldsWhatLiesInABag()
    {
        WholeGame.Found();
        int woodcutter = People.GetPlayerChrIDList()[1];
        // He is set to work in the woods by loading a save written here, which spares the test
        // playing the days until then.
        var saved = SaveFiles.None;
        saved.Write("Forest", new ForestUserData
        {
            AreaDataMap = { ["backhill"] = [[], [], []] }, WorkDataMap = { [woodcutter] = new() { AreaID = "backhill" } },
        });
        Forests.LoadUserData(saved);
        // The best sword of all, of quality 5, lies in the bag and must stay there.
        Items.CreateItemInBackpack("songsheng", 1, 5, showMsg: false);
        // The best of the three is neither the first nor the last, so taking either end of the
        // list would be noticed.
        foreach (int quality in (int[])[3, 4, 1])
            Items.CreateItemInInventory("songsheng", 1, quality, showLog: false);
        Items.CreateItemInInventory("weigan", 1, 5, showLog: false);
        People.GetChrByID(woodcutter)!.ChangeMartialSkillLevel("basic-sword", 300, ValueAlterMode.Set);
        Fight.EnterBattle(new(BattleType.Invade, "", [woodcutter], [People.GenerateCharacter("disciple")!.ID]));
        var fighter = Fight.GetEntityByChrID(woodcutter)!;
        UI.Open(Panel.SelectBattleWeapon, new(fighter, static () => { }))!.OnConfirm();
        // Nothing was chosen in the window, so confirming takes what it proposes. The sword of
        // quality 4 wins: the one of 5 is in a bag, and the staff of 5 doesn't suit his skill.
        Assert.Equal(("songsheng", 4), (fighter.Character.GetWeapon()?.InfoID, fighter.Character.GetWeapon()?.GetFinalProperty(ItemProperty.Quality)));
    }

    /// <summary>Nobody learns from a fight that he leaves, and where nothing can be saved it goes on.</summary>
    [Fact]
    public void WhoeverIsAboutToLeaveIsToldNothing()
    {
        // Kept before Found and put back after it, since this test needs windows that really open
        // and wait for an answer.
        var screen = GlobalManager.Panels;
        WholeGame.Found();
        GlobalManager.Panels = screen;
        Fight.EnterBattle(new(BattleType.Kill, "", [People.LeaderChrID], [People.GenerateCharacter("disciple")!.ID]));
        var panel = UI.Open(Panel.Battle)!;
        Fight.Over(BattleResult.PlayerWin);
        // Raised before any frame has passed since the victory, so he asks to leave before the
        // result could be shown.
        panel.Container["ExitBtn"].Button.Click.Raise();
        Think();
        Assert.False(UI.IsOpen(Panel.BattleOver));
        // A plain file takes the name under which the game would be saved, so saving fails when he
        // confirms.
        File.WriteAllText(UserFolder.At("User"), "");
        UI.Find(Panel.Prompt)!.OnConfirm();
        Think();
        UI.GetTopPopUp()!.OnConfirm(); // he has read why it fails
        // He gives up leaving. With the question gone, the result he was spared has to appear
        // after all.
        UI.Find(Panel.Prompt)!.OnCancel();
        Think();
        Assert.True(UI.IsOpen(Panel.BattleOver));

        // Three seconds in short frames, enough for a window that is still to come.
        static void Think()
        {
            for (int i = 0; i < 30; i++)
                Scene.Frame(.1f);
        }
    }
}
