using System.Numerics;
using SkiaSharp;
using Songfeng.Art;
using Songfeng.Art.Fighters;
using Songfeng.Art.Portraits;

namespace Songfeng.Game.Tests.Panels;

public sealed class BattleFieldTests : IDisposable
{
    readonly Screen screen = new(1280, 720);
    readonly BattleField field;

    public BattleFieldTests()
    {
        Stage.Use(screen);
        field = new RectNode("battle", Stage.Root).Fill().Add<BattleField>();
        Scene.Frame(0);
    }

    public void Dispose()
    {
        Scene.Reset();
        Pictures.Source = null;
        screen.Dispose();
    }

    /// <summary>Also near the edge of a cell, which is smaller further back, and when the player has come closer.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1.4142135f)]
    public void APointBelongsToTheCellAroundIt(float closer)
    {
        field.Camera.LookAt(new(700, 500), closer);
        foreach (var cell in new BattleGrid().Cells)
            foreach (var offset in (ReadOnlySpan<Vector2>)[default, new(41, 0), new(-41, 0), new(0, 34), new(0, -34), new(24, 24), new(-24, -24)])
            {
                var middle = BattleField.PlaceOf(cell.Position);
                Assert.Equal(cell.Position, field.CellAt(field.Camera.FromField(middle + offset * Math.Min(1, field.SizeAt(middle)))));
            }
    }

    /// <summary>The player looks where he likes while others act. Who asks him what to do is seen, however far the field has been pulled away.</summary>
    [Fact]
    public void WhoWaitsForAnAnswerIsSeen()
    {
        var own = field.Enter(1, "fists_", new(-6, 4), looksRight: true);
        field.Camera.LookAt(own.Home, 2);
        field.Camera.OnDrag(new() { Delta = new(-9000, -9000) });
        field.LookAtAll();
        Assert.False(IsSeen());
        field.LookAtAll(asked: own);
        Assert.True(IsSeen());

        bool IsSeen()
        {
            for (int i = 0; i < 60; i++)
                Scene.Frame(.1f);
            var at = field.Camera.FromField(own.Face);
            return new SKRect(0, 0, Stage.Size.X, Stage.Size.Y).Contains(at.X, at.Y);
        }
    }

    /// <summary>In a crowd a comrade stands before whom one means to strike.</summary>
    [Fact]
    public void WhoIsNotMeantCoversNobody()
    {
        var foe = field.Enter(1, "fists_", new(1, 0), looksRight: false);
        var comrade = field.Enter(2, "fists_", new(2, -2), looksRight: true);
        var point = field.Camera.FromField(foe.Home - Vector2.UnitY);
        Assert.Equal(comrade, field.FighterAt(point));
        Assert.Equal(foe, field.FighterAt(point, body => body == foe));
    }

    /// <summary>
    /// Nobody hides whom one wants to see: in a blow he steps aside, and where the player chooses one sees through him, a little also through
    /// the one whose turn it is.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(1, true)]
    public void WhoIsAimedAtIsSeenBestOfAll(int row, bool isHidden)
    {
        var own = field.Enter(1, "fists_", new(0, 0), looksRight: true);
        var foe = field.Enter(2, "fists_", new(row > 0 ? 0 : 1, row), looksRight: false);
        field.Acting = own;
        Scene.Frame(.5f);
        Assert.Equal((false, !isHidden), (IsAside(own, foe), IsAside(foe, own)));
        field.LetChoose(body => body == foe ? Meant.Perhaps : Meant.No);
        Scene.Frame(.5f);
        Assert.Equal((own.Home, foe.Home), (own.Place, foe.Place));
        Assert.Equal((isHidden ? .75f : 1, 1), (own.Solid, foe.Solid));
        field.Acting = null;
        Scene.Frame(.5f);
        Assert.Equal((isHidden, false), (own.Solid < .5f, foe.Solid < 1));
        field.HasChosen();
        Scene.Frame(.5f);
        Assert.Equal((1, 1), (own.Solid, foe.Solid));

        static bool IsAside(BattleEntityView one, BattleEntityView other) =>
            MathF.Abs(one.Place.X - other.Home.X) > MathF.Abs(one.Home.X - other.Home.X) + 20;
    }

    /// <summary>And all of them between the cards above and the moves below, the moment it begins and when some have fallen.</summary>
    [Theory]
    [InlineData(1, 1.68f)]
    [InlineData(3, 1.41f)]
    [InlineData(7, 1.19f)]
    [InlineData(9, 1)]
    public void AFightIsSeenFromAsNearAsAllFit(int each, float closer)
    {
        for (int team = 0; team < 2; team++)
            foreach (var place in BattlePlaces.Of(team).Take(each))
                field.Enter(field.Fighters.Count, "fists_", place, looksRight: team == 0);
        field.LookAtAll(atOnce: true);
        Assert.Equal(closer, ((RectNode)field.Node.Find("BattleRoot")!).Scale.X, .01f);
        Assert.All(field.Fighters, fighter =>
        {
            var feet = field.Camera.FromField(fighter.Home);
            Assert.InRange(feet.X, 60, 1860);
            Assert.InRange(feet.Y, 380, 900);
        });
        foreach (var fighter in field.Fighters.Where((_, i) => i % each > 0))
            fighter.Fall();
        field.LookAtAll(atOnce: true);
        Assert.Equal(1.68f, ((RectNode)field.Node.Find("BattleRoot")!).Scale.X, .01f);
    }

    /// <summary>Both the ground behind a board and that of a stage, with whoever sits on it.</summary>
    [Theory]
    [InlineData(2560, 1080, 1)]
    [InlineData(2560, 1080, 1.7f)]
    [InlineData(1280, 960, 1)]
    [InlineData(1280, 960, 1.7f)]
    public void TheGroundCoversWindowsOfAnyShape(int width, int height, float figureSize)
    {
        field.FigureSize = figureSize;
        field.Background = "battle_bg_town0";
        var seat = new RectNode("seat", field.Ground).PlaceAt(480, 540, 0, 0);
        using var window = new Screen(width, height);
        Stage.Use(window);
        field.Camera.LookAt(new(960, 540), 1);
        Scene.Frame(.1f);
        var ground = ((RectNode)field.Node.Find("BattleRoot/MainBG")!).CanvasBox;
        Assert.True(ground is { Left: <= 0, Top: <= 0 } && ground.Right >= Stage.Size.X && ground.Bottom >= Stage.Size.Y, $"{ground} on {Stage.Size}");
        if (figureSize > 1)
            Assert.Equal(.25f, (seat.CanvasBox.Left - ground.Left) / ground.Width, .01f);
    }

    /// <summary>
    /// Whatever he strikes with and wherever the other one stands: what is painted of him reaches the near side of that body, and not his
    /// face. The rules may land it before the last picture of his way.
    /// </summary>
    [Theory]
    [InlineData("sword", "sword")]
    [InlineData("blade", "fists")]
    [InlineData("staff", "wolf")]
    [InlineData("spear", "staff")]
    [InlineData("fists", "spear")]
    [InlineData("bear", "blade")]
    public void ABlowJustMeetsWhomItIsFor(string weapon, string metWeapon)
    {
        Pictures.Source = new Paintings();
        foreach (string movement in (ReadOnlySpan<string>)["strike", "strike2", "special"])
            foreach (var cell in (ReadOnlySpan<HexPos>)[new(1, 0), new(-1, 1), new(-3, 0), new(0, -1)])
            {
                bool fromLeft = BattleField.FlatPlaceOf(cell).X < 0;
                var striker = field.Enter(1, WhoHolds(weapon), cell, looksRight: fromLeft);
                var target = field.Enter(2, WhoHolds(metWeapon), new(0, 0), looksRight: !fromLeft);
                striker.Strike(movement, landsIn: .3f, target);
                Scene.Frame(.2f);
                Assert.True(striker.Place.X < striker.Home.X == fromLeft, "He draws back first.");
                striker.Land(.1f);
                float near = MathF.Abs(target.Place.X - striker.Place.X) / target.Size - MathF.Abs(target.Figure.Breast.X),
                    reach = PaintedReach(movement, striker);
                Assert.True(MathF.Abs(reach - near) < 8, $"{movement} reaches {reach}, and he is {near} away.");
                Assert.True(metWeapon == "wolf" || -striker.Figure.Tip.Y < target.Figure.Eyes, $"{movement} goes over his head.");
                Assert.Equal(target.Place.Y, striker.Place.Y, 2f);
                Scene.Frame(1);
                Assert.Equal(striker.Home, striker.Place);
                field.Clear();
            }
    }

    static string WhoHolds(string weapon) =>
        Timing.Of("idle", weapon) is null ? $"{weapon}_{RandomLook.Create(1, woman: false, 30)}" : weapon;

    /// <summary>A second blow comes while he still flies from the first, whose mark he has on him.</summary>
    [Fact]
    public void WhatStrikesSomebodyReachesHimWhereverHeIs()
    {
        Pictures.Source = new Paintings();
        var striker = field.Enter(1, WhoHolds("fists"), new(-1, 0), looksRight: true);
        var struck = field.Enter(2, WhoHolds("sword"), new(0, 0), looksRight: false);
        struck.Mark.Show("knock", looksRight: true, 1);
        field.Gather("chizhen", striker, struck, .4f);
        struck.React("thrown", push: 90, stands: .01f);
        Scene.Frame(.2f);
        Scene.Frame(.01f);
        Assert.True(struck.Place.X - struck.Home.X > 60, "He is thrown.");
        Assert.Equal(struck.Place.X, ((RectNode)field.Node.Find("BattleRoot/Effects/Effect")!).Position.X, 1f);
        Assert.Equal(struck.Rect.CanvasBox.Left, struck.Mark.Rect.CanvasBox.Left, 50f);
    }

    /// <summary>The rules may land a blow a moment late: until then it hasn't met him, and what he holds off flies back.</summary>
    [Fact]
    public void NobodyIsTouchedBeforeHeFeelsIt()
    {
        Pictures.Source = new Paintings();
        var striker = field.Enter(1, WhoHolds("staff"), new(-1, 0), looksRight: true);
        var target = field.Enter(2, WhoHolds("sword"), new(0, 0), looksRight: false);
        var show = new FightShow(field);
        show.Strike(striker, "strike", .3f, target);
        Scene.Frame(.32f);
        Assert.True(Between() > 20, $"{Between()} before it lands");
        show.Parry(striker, target, share: 0);
        Assert.Equal(0, Between(), 4f);
        Scene.Frame(.3f);
        Assert.True(Between() > 40, $"{Between()} after it");

        float Between() => target.Place.X + target.Figure.Breast.X - striker.Place.X - striker.Figure.Tip.X;
    }

    /// <summary>Only those near a blow, and only until somebody else begins his turn.</summary>
    [Fact]
    public void WhoeverHasNoPartInABlowFadesIntoTheGround()
    {
        var striker = field.Enter(1, "fists_", new(-1, 0), looksRight: true);
        var target = field.Enter(2, "fists_", new(0, 0), looksRight: false);
        var near = field.Enter(3, "fists_", new(1, 0), looksRight: false);
        var far = field.Enter(4, "fists_", new(6, 0), looksRight: false);
        field.Acting = striker;
        new FightShow(field).Strike(striker, "strike", .3f, target);
        Scene.Frame(.25f);
        Assert.Equal([0, 0, 1, 0], Faded());
        field.Acting = far;
        Scene.Frame(.25f);
        Assert.Equal([0, 0, 0, 0], Faded());

        float[] Faded() => [striker.Faded, target.Faded, near.Faded, far.Faded];
    }

    [Theory]
    [InlineData("spear", "strike2", .05f, "flinch")]
    [InlineData("sword", "strike2", .3f, "hurt")]
    [InlineData("staff", "strike2", .3f, "hurthigh")]
    [InlineData("fists", "strike2", .05f, "flinchlow")]
    [InlineData("fists", "special", .05f, "thrown", true)]
    public void WhoeverIsStruckFoldsWhereItHurts(string weapon, string movement, float share, string expected, bool great = false)
    {
        Pictures.Source = new Paintings();
        var striker = field.Enter(1, $"{weapon}_{RandomLook.Create(1, woman: false, 30)}", new(-1, 0), looksRight: true);
        var target = field.Enter(2, $"sword_{RandomLook.Create(2, woman: true, 40)}", new(0, 0), looksRight: false);
        var show = new FightShow(field);
        show.Strike(striker, movement, .3f, target);
        Scene.Frame(.3f);
        show.Hit(striker, target, share, great);
        Assert.True(target.Figure.Plays(expected));
    }

    /// <summary>How far before his feet there is anything solid in the picture of a blow that lands, above the ground.</summary>
    static float PaintedReach(string movement, BattleEntityView striker)
    {
        const int Ground = 24, Solid = 235;
        string name = $"fighter_{movement}-{Timing.Of(movement, striker.Who)!.Value.Contact}_{striker.Who}";
        var size = Pictures.Find(name)!.Value;
        using var image = Painter.Paint(name, size.Width, size.Height, 1);
        using var pixels = SKBitmap.FromImage(image);
        for (int x = 0; x < pixels.Width; x++)
            for (int y = 0; y < -size.Corner.Y - Ground; y++)
                if (pixels.GetPixel(x, y).Alpha > Solid)
                    return -size.Corner.X - x;
        return 0;
    }

    /// <summary>Who strikes from the row behind is painted before the other one until he is back, and throws nothing before his arm is stretched.</summary>
    [Fact]
    public void NobodyHidesABlow()
    {
        var target = field.Enter(1, "fists_", new(0, 0), looksRight: true);
        var striker = field.Enter(2, "fists_", new(0, 1), looksRight: false);
        bool hasThrown = false;
        Assert.False(IsBefore());
        striker.Strike("strike", landsIn: .3f, target);
        striker.Loose(() => hasThrown = true);
        Scene.Frame(.25f);
        Assert.Equal((true, false), (IsBefore(), hasThrown));
        Scene.Frame(.06f);
        Assert.Equal((true, true), (IsBefore(), hasThrown));
        Scene.Frame(1);
        Assert.False(IsBefore());

        bool IsBefore() => striker.Node.Index > target.Node.Index;
    }

    [Fact]
    public void WhoeverWatchesABlowWaitsAMomentAndNoLonger()
    {
        field.Pace = 2;
        field.Feel(1);
        Scene.Frame(.01f);
        Assert.Equal(0, Clock.Delta);
        Scene.Frame(.1f);
        Scene.Frame(.01f);
        Assert.Equal(.02f, Clock.Delta, .0001f);

        // A fight that closes in the middle of a blow leaves the clock as it was.
        field.Feel(1);
        field.Node.Active = false;
        Scene.Frame(.01f);
        Assert.Equal(.01f, Clock.Delta, .0001f);
    }
}
