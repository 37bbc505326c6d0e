using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine.Tests;

public sealed class TextTests : IDisposable
{
    public void Dispose() => Scene.Reset();

    static Label NewLabel(string text, float width = 1000, float height = 1000)
    {
        var label = new RectNode("label", Stage.Root).PlaceAt(0, 0, width, height).Add<Label>();
        label.Size = 20;
        label.Align = Align.UpperLeft;
        label.Text = text;
        return label;
    }

    // A Chinese character is as wide as the size; the digits of one face are alike.
    [Theory]
    [InlineData("<color=#ff0000>松风</color>", 2)]
    [InlineData("松</indent></color>风</b></u>", 2)]
    [InlineData("松<color=#ff0000><b>风", 2)]
    [InlineData("<size=40>松</size>风", 3)]
    [InlineData("·<indent=3em>松", 4)]
    [InlineData("<line-indent=2em>松\n松风", 4)]
    [InlineData("<a index=3,href=chr:7,color=#2F5573>松风</a>", 2)]
    public void TagsShapeTheTextAndAreNotShown(string text, float widthInCharacters) =>
        Assert.Equal(widthInCharacters * 20, NewLabel(text).PreferredWidth, 1f);

    [Theory]
    [InlineData("松<数量 3>")]
    [InlineData("a<b")]
    [InlineData("<<>>")]
    public void BracketsThatAreNoTagAreShown(string text)
    {
        var plain = NewLabel(text);
        plain.Rich = false;
        Assert.Equal(plain.PreferredWidth, NewLabel(text).PreferredWidth);
    }

    [Theory]
    [InlineData("松风武馆松风武馆", 4, 2)]
    [InlineData("松风武（馆）松风武馆", 4, 3)] // no line ends with an opening bracket
    [InlineData("松风武馆。松风", 4, 2)] // a full stop hangs over or takes a character along
    [InlineData("松风 strike", 4, 2)] // a word stays whole
    [InlineData("松风\n\n武馆", 4, 3)]
    [InlineData("松风武馆", .5f, 4)]
    public void LinesBreakWhereReadersExpectIt(string text, float widthInCharacters, int lines)
    {
        var label = NewLabel(text, widthInCharacters * 20);
        label.Wrap = true;
        label.LineHeight = 1.5f;
        Assert.Equal(lines * 30, label.PreferredHeight, .1f);
    }

    [Fact]
    public void ACommaThatHangsOverPushesNothingOutOfTheBox()
    {
        var label = NewLabel("<link=one>松</link>风武馆，松风", 90);
        label.Wrap = true;
        label.Align = Align.Upper;
        Assert.Equal(new(0, "one"), label.LinkAt(new(18, 15)));
    }

    /// <summary>Nor does it make the letters smaller where there is room for all of them.</summary>
    [Fact]
    public void ACommaThatHangsOverShrinksNothing()
    {
        var label = NewLabel("松风武馆，<link=one>松</link>风", 90, 100);
        label.Wrap = true;
        label.Overflow = Overflow.Shrink;
        label.LineHeight = 1.5f;
        Assert.Equal(new(0, "one"), label.LinkAt(new(19, 45)));
    }

    [Theory]
    [InlineData(0xFF26221E, 0xFF00FFFF, 0xFF08707F)]
    [InlineData(0xFF26221E, 0xFF2F5573, 0xFF2F5573)] // dark enough
    [InlineData(0xFFE9CE8E, 0xFF00FFFF, 0xFF00FFFF)] // on lacquer
    public void BrightColoursAreWrittenSoThatTheyCanBeRead(uint text, uint color, uint ink) =>
        Assert.Equal(new SKColor(ink), Inks.Beside(text, color));

    [Fact]
    public void ALinkIsFoundUnderItsCharactersOnly()
    {
        var label = NewLabel("松风<link=one>武馆</link>去<a index=7,href=two>后山</a>", 60);
        label.Wrap = true; // 松风武 / 馆去 / 后山
        Assert.Null(label.LinkAt(new(30, 15)));
        Assert.Equal(new(0, "one"), label.LinkAt(new(50, 15)));
        Assert.Equal(new(0, "one"), label.LinkAt(new(10, 40)));
        Assert.Null(label.LinkAt(new(30, 40)));
        Assert.Equal(new(7, "two"), label.LinkAt(new(10, 70)));
        Assert.Equal(new(7, "two"), label.LinkAt(new(30, 70)));
        Assert.Null(label.LinkAt(new(50, 70)));
    }

    [Theory]
    [InlineData("松风武馆去后<link=end>山</link>", 60, 30)]
    [InlineData("松风武馆去后<link=end>山</link>。", 60, 30)] // a full stop is no company
    [InlineData("松风武馆，后院\n<link=end>山</link>", 60, 10)] // a paragraph of its own
    [InlineData("·<indent=20>松风武馆去后山<link=end>里</link>看</indent>", 100, 30)] // whoever comes along stands where lines begin here
    public void NoCharacterStandsAloneOnTheLastLine(string text, float width, float at)
    {
        var label = NewLabel(text, width);
        label.Wrap = true;
        Assert.Equal(new(0, "end"), label.LinkAt(new(at, label.PreferredHeight - 15)));
    }

    [Theory]
    [InlineData(Overflow.Show, true)]
    [InlineData(Overflow.Dots, false)]
    [InlineData(Overflow.Shrink, false)]
    public void ATextThatIsTooLongStaysInItsBoxIfItShould(Overflow overflow, bool showsBeyond)
    {
        using var screen = new Screen(1920, 1080);
        Stage.Use(screen);
        var label = NewLabel("松风武馆松风武馆松风武馆", 100, 30);
        label.Overflow = overflow;
        label.Color = SKColors.Black;
        Scene.Frame(.1f);
        using var shot = SKBitmap.Decode(screen.ToPng());
        var pixels = shot.Pixels.AsSpan();
        Assert.True(pixels[..(30 * 1920)].ContainsAnyExcept(Screen.Ground));
        bool beyond = false;
        for (int y = 0; y < 40; y++)
            beyond |= pixels.Slice(y * 1920 + 102, 200).ContainsAnyExcept(Screen.Ground);
        Assert.Equal(showsBeyond, beyond);
        Assert.Equal(240, label.PreferredWidth, 1f);
    }

    /// <summary>Of each line one sees all or nothing at the edges of a page that can be turned, also after drops have fallen behind it.</summary>
    [Theory]
    [InlineData(0, 47, true, "0")]
    [InlineData(0, 58, true, "01")]
    [InlineData(0, 47, false, "0")]
    [InlineData(12, 90, false, "12")]
    public void ALineWaitsBesideThePageUntilThereIsRoomForIt(int turned, int page, bool wraps, string seen)
    {
        using var screen = new Screen(1920, 1080);
        Stage.Use(screen);
        var label = NewLabel("松风武馆\n松风武馆\n松风武馆", 81, 90);
        label.Wrap = wraps;
        label.Color = SKColors.Black;
        var view = new RectNode("page", Stage.Root).PlaceAt(0, 0, 200, page);
        view.Add<Clip>();
        label.Node.SetParent(view);
        label.Rect.Position += new Vector2(0, turned);
        Scene.Frame(.1f);
        using var shot = SKBitmap.Decode(screen.ToPng());
        Assert.Equal(seen, string.Concat(Enumerable.Range(0, 3).Where(line => IsSeen(29 * line - turned))));
        byte[] before = screen.ToPng();
        foreach (int x in (int[])[10, 80])
            new RectNode("drop", Stage.Root).PlaceAt(x, 0, 4, 60).Add<Image>().Color = SKColors.Transparent;
        Scene.Frame(.1f);
        Assert.Equal(before, screen.ToPng());

        bool IsSeen(int top) => Enumerable.Range(top, 29).Any(y => y >= 0 && shot.Pixels.AsSpan(y * 1920, 100).ContainsAnyExcept(Screen.Ground));
    }

    [Fact]
    public void NumbersThatChangeEveryFrameMakeNoGarbage()
    {
        var label = NewLabel("");
        label.Write($"{1}/{570}");
        Assert.Equal("1/570", label.Text);
        Assert.True(Garbage.Ends(() =>
        {
            for (int i = 0; i < 1000; i++)
                label.Write($"{i:0000}/{570}");
        }));
        Assert.Equal("0999/570", label.Text);
    }

    [Fact]
    public void ACopyHasATextOfItsOwn()
    {
        var template = new RectNode("row").AsTemplate();
        template.Add<Label>().Text = "甲";
        var a = template.Clone().Get<Label>()!;
        var b = template.Clone().Get<Label>()!;
        b.Text = "乙丙";
        Assert.Equal("甲", a.Text);
        Assert.Equal(25, a.PreferredWidth, 1f);
        Assert.Equal(50, b.PreferredWidth, 1f);
    }

    [Theory]
    [InlineData("SimSun, Kaiti SC, LXGW WenKai", "LXGW WenKai")]
    [InlineData("Songti SC, STKaiti, Kaiti SC", "Kaiti SC")]
    [InlineData("SimSun, KaiTi", "KaiTi")]
    [InlineData("Arial", null)]
    public void WithoutTheGamesOwnTypefaceABrushedOneOfTheSystemIsTaken(string installed, string? taken) =>
        Assert.Equal(taken, Typefaces.Choose(family => installed.Split(", ").Contains(family) ? family : null));
}
