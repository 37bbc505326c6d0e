namespace Songfeng.Playtest.Bench;

/// <summary>All layers of a new face, painted at full size on one core.</summary>
sealed class PaintedPortrait() : Figure("art.portrait", "ms", 20)
{
    public override double Measure() => PortraitSpeed.Paint();
}

/// <summary>A finished portrait, shown once more.</summary>
sealed class ShownPortrait() : Figure("art.portrait.shown", "ms", .05)
{
    public override double Measure() => PortraitSpeed.Draw();
}

/// <summary>Thirty people whom nobody has seen yet stand in a panel at once: until all faces are there.</summary>
sealed class AppearingPortraits() : Figure("portrait.appear", "ms", 150)
{
    public override double Measure() => Median(NewFaces.Appear().Select(round => round.Whole));
}

/// <summary>The longest frame until then, of all crowds.</summary>
sealed class AppearingPortraitsFrame() : Figure("portrait.appear.frame", "ms", 16)
{
    public override double Measure() => NewFaces.Appear().Max(round => round.LongestFrame);
}

static class NewFaces
{
    const int People = 30, Columns = 8, Rounds = 15, Size = 216, Age = 30;
    const double FrameSeconds = 1 / 60.0;

    /// <summary>Milliseconds, for one crowd after the other.</summary>
    public static List<(double Whole, double LongestFrame)> Appear()
    {
        using var game = new StartedGame();
        var panel = new RectNode("crowd", UI.Root).Fill();
        panel.Add(new Image { Sprite = "ui_panel" });
        Image[] places = [.. Enumerable.Range(0, People).Select(i =>
            new RectNode($"{i}", panel).PlaceAt(96 + i % Columns * Size, 72 + i / Columns * Size, Size, Size).Add(new Image { Sprite = "" }))];
        // In a running game somebody has been seen before.
        places[0].Sprite = PersonPictures.GetPicture(CharacterImageSet.GetRandom(GenderType.Female, Age), null, Age, forceShow: true);
        game.Paint();
        return [.. Enumerable.Range(0, Rounds).Select(_ => Show(places))];
    }

    static (double, double) Show(Image[] places)
    {
        CharacterImageSet[] faces = [.. places.Select((_, i) => CharacterImageSet.GetRandom((GenderType)(i % 2), Age))];
        double longest = 0;
        double start = OwnTime.Now;
        for (int i = 0; i < places.Length; i++)
            places[i].Sprite = PersonPictures.GetPicture(faces[i], null, Age, forceShow: true);
        for (double begun = start; ; begun = OwnTime.Now)
        {
            bool all = Pictures.Open == 0 && begun != start;
            Scene.Frame((float)FrameSeconds);
            double took = OwnTime.Now - begun;
            longest = Math.Max(longest, took);
            if (all)
                return (OwnTime.Now - start, longest);
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, FrameSeconds * 1000 - took)));
        }
    }
}
