/*
 * Plays a newly founded game in each test, opens a window through UI, lets Scene.Frame bring it up
 * to date and then measures or reads what stands in its tree of nodes. The game is reached through
 * statics such as Map, People and Items, so whatever a window needs has to be in place before it
 * opens. Seen and Says do the reading: they walk the active nodes and look at their labels. Clicks
 * are played by raising a button, switching a toggle or pushing pointer events.
 */
using System.Numerics;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>What the player must not miss in the windows that he uses every day.</summary>
public sealed class AtHomeTests : IDisposable
{
    readonly WholeGame game = new();
    /// <summary>
    /// Initialisers run from top to bottom and before the constructor's body, so this holds the
    /// host as it is once the game is made and before Found is called. The hint test puts it back
    /// to have windows on the screen.
    /// </summary>
    readonly PanelHost screen = GlobalManager.Panels;

    public AtHomeTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    /// <summary>What he is told when he has just clicked somebody, or just before, doesn't lie on that one's card.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHintLeavesTheCardVisible(bool isBefore)
    {
        GlobalManager.Panels = screen;
        UI.Open(Panel.Main);
        UI.Open(Panel.Map, Paint.Colours);
        var made = new List<MapEntityData>();
        Entities.CreateEntityData("idle-boatman", 1, made);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, made[0]);
        Map.InteractingEntity = made[0];
        var card = UI.Open(Panel.EntityDetail)!;
        // With false nothing here opens a hint, and yet there has to be one. With true it is
        // already up when the card comes back. The words are read from the card of the first
        // opening, so the second must bring back that same object.
        if (isBefore)
        {
            card.Close();
            UI.Open(Panel.Hint, "先下种，再数米。");
            Scene.Frame(.3f);
            UI.Open(Panel.EntityDetail);
        }
        for (int frame = 0; frame < 20; frame++)
            Scene.Frame(.1f);
        // Without a single written hint the comparison below would hold for nothing, so that is
        // ruled out first.
        var told = Written(UI.Find(Panel.Hint)!.Node).ToList();
        Assert.NotEmpty(told);
        foreach (var words in Written(card.Node))
            Assert.DoesNotContain(told, slip => slip.CanvasBox.IntersectsWith(words.CanvasBox));

        // Only the boxes of labels with text count. Frames and empty labels may overlap.
        static IEnumerable<RectNode> Written(Node node) => Seen(node).Where(static part => part.Get<Label>() is { Text.Length: > 0 }).Cast<RectNode>();
    }

    /// <summary>The board with the clock gives way downwards, as far as the chronicle, and never above its nails.</summary>
    [Fact]
    public void TheClockCanBeDraggedDown()
    {
        var board = (RectNode)UI.Open(Panel.Main)!.Container["ControlBar"].Node;
        Scene.Frame(1);
        float home = board.CanvasBox.Top;
        // The drags run from left to right, each from where the last one left the board: 100 down,
        // then 900 up, which ends at home, then 5000 down, which stops with the lower edge 300
        // above the bottom of the stage.
        Assert.Equal((home + 100, home, Stage.Size.Y - 300), (Drag(100), Drag(-900), Drag(5000) + board.Height));

        float Drag(float way)
        {
            // Measured anew for each drag, 20 below the upper edge, because the board has moved
            // since.
            var from = new Vector2(board.CanvasBox.MidX, board.CanvasBox.Top + 20);
            foreach (var (kind, point) in (ReadOnlySpan<(InputKind, Vector2)>)
                [(InputKind.PointerDown, from), (InputKind.PointerMove, from + new Vector2(0, way)), (InputKind.PointerUp, from + new Vector2(0, way))])
            {
                Input.Push(new(kind) { Point = point });
                Scene.Frame(.1f);
            }
            return board.CanvasBox.Top;
        }
    }

    /// <summary>All that the greatest dish needs lies inside the recipe book, with its numbers.</summary>
    [Fact]
    public void FiveIngredientsHaveRoom()
    {
        Recipes.Collect("food-five-bowls");
        var panel = UI.Open(Panel.SelectRecipe, new(RecipeType.Cooking, static _ => { }))!;
        Scene.Frame(1);
        Seen(panel.Node).First(static cell => cell.Get<Toggle>() is not null && Says(cell, "五碗席")).Get<Toggle>()!.IsOn = true;
        Scene.Frame(1);
        // Inactive children are left out, so five are the cells that are really shown.
        var things = panel.Container["MaterialList"].Node.Children.ToArray().Where(static thing => thing.Active).Cast<RectNode>().ToList();
        Assert.Equal(5, things.Count);
        float edge = ((RectNode)panel.Container["ConfirmBtn"].Node).CanvasBox.Right;
        Assert.All(things, thing => Assert.InRange(thing.CanvasBox.Right, 0, edge + 20));
    }

    /// <summary>A poisoned bun doesn't look like the others in the list, and whoever is about to eat it is asked first.</summary>
    [Fact]
    public void NobodyEatsPoisonUnawares()
    {
        var member = People.Members.First(static one => !one.IsLeader);
        member.ChangeKnowledgeSkillLevel("poison", 60, ValueAlterMode.Set);
        string[] poisonous = ["datura", "laughcap"];
        foreach (string herb in poisonous)
            Items.CreateItemInInventory(herb, 1, 0, showLog: false);
        var food = Items.GetThings(inBackpack: false, ItemType.CookedFood);
        var mixed = Poisons.MakePoison(PoisonBench.AtHome, member, [.. poisonous.Select(static herb => Items.ItemInfoMap[herb])], [])!;
        var bun = Poisons.Empoison(PoisonBench.AtHome, member, mixed.ID, food.First(static thing => thing.InfoID == "food-bun").ID)!;

        member.SetStatRawValue(CharacterPropertyType.Hunger, 60_000);
        var sheet = UI.Open(Panel.CharacterDetailWithList, new([member.ID], member.ID, Page: PanelCharacterDetailWithList.Things))!;
        Scene.Frame(1);
        string name = bun.GetName();
        Node[] buns = [.. Seen(sheet.Node).Where(cell => cell.Get<Toggle>() is not null && Says(cell, name))];
        // The plain buns and the poisoned one have to lie in two rows, both with the same name.
        // Had they been put together in one, nobody could tell them apart.
        Assert.Equal(2, buns.Length);
        var poisoned = Assert.Single(buns, static cell => Says(cell, "毒"));
        poisoned.Get<Toggle>()!.IsOn = true;
        Seen(sheet.Node).Single(static node => node.Name == "UseBtn").Get<Button>()!.Click.Raise();
        Scene.Frame(.1f);
        Assert.True(UI.IsOpen(Panel.Prompt));
        // The question alone takes nothing: the bun is still there after the click. Had it been
        // eaten, this would give 0 or null.
        Assert.Equal(1, Items.GetItemDataByID(bun.ID)?.Amount);
    }

    /// <summary>Whoever is called away from the cauldron leaves it to the next who knows something of it.</summary>
    [Fact]
    public void NobodyMixesPoisonFromAfar()
    {
        Character[] mixers = [.. People.Members.Where(static one => !one.IsLeader).Take(2)];
        foreach (var mixer in mixers)
            mixer.ChangeKnowledgeSkillLevel("poison", 60, ValueAlterMode.Set);
        var panel = UI.Open(Panel.MakePoison, PoisonBench.AtHome)!;
        var first = Assert.Single(mixers, one => Says(panel.Node, one.Name));
        // The window stays open while he is sent off, and has one second to notice it.
        Alliances.Send(first.ID, Alliances.GetSchools().First(), "poison");
        for (int frame = 0; frame < 10; frame++)
            Scene.Frame(.1f);
        // Exactly the other one is named now. If the first was mixers[0], this expects false and
        // true.
        Assert.Equal([first != mixers[0], first != mixers[1]], mixers.Select(one => Says(panel.Node, one.Name)));
    }

    /// <summary>The second is taken from where the first has led.</summary>
    [Fact]
    public void TwoSignpostsAreTakenOneAfterTheOther()
    {
        const int north = 1, south = 6;
        int steps = 0;
        for (int frame = 0; frame < 10; frame++)
            Scene.Frame(.5f);
        EventDispatcher.AddListener(Events.Map.UpdateMapOnMove, () => steps++);
        // Whoever is being told something stays to hear it.
        Quests.Messages.Clear();
        Quests.Dialogs.Clear();
        string start = Map.CurRegionID;
        Map.TakeWay(north);
        // Just one short frame lies between the two, so the second is not put off until he has
        // arrived.
        Scene.Frame(.05f);
        Map.TakeWay(south);
        TestGame.RunUntil(static () => !Map.IsOnItsWay, .05f);
        // Back at the start after two moves. If the second sign were forgotten, he would stand in
        // the north after one.
        Assert.Equal((start, 2), (Map.CurRegionID, steps));
    }

    /// <summary>
    /// An inactive node hides all that is below it. Children come before their parent, so First
    /// finds the innermost node that fits, such as a cell and not the list around it.
    /// </summary>
    static IEnumerable<Node> Seen(Node node) => !node.Active ? [] : node.Children.ToArray().SelectMany(Seen).Append(node);

    /// <summary>
    /// Looks at the node's own label and at those at any depth below it. A node without a label
    /// gives null, which counts as no.
    /// </summary>
    static bool Says(Node node, string words) => Seen(node).Any(part => part.Get<Label>()?.Text.Contains(words) == true);
}
