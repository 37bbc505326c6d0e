namespace Songfeng.Playtest.Bench;

/// <summary>The storehouse of a large school opens for the first time: from the call to the first whole frame.</summary>
sealed class FirstStorehouse() : Figure("storehouse.open.first", "ms", 100)
{
    public override double Measure()
    {
        using var game = FullStorehouse.Begin();
        return FullStorehouse.Open();
    }
}

/// <summary>The same once it has been open.</summary>
sealed class OpenedStorehouse() : Figure("storehouse.open", "ms", 16)
{
    const int Openings = 30;

    public override double Measure()
    {
        using var game = FullStorehouse.Begin();
        FullStorehouse.Open();
        return Median(Enumerable.Range(0, Openings).Select(_ =>
        {
            UI.Close(Panel.Inventory);
            game.Paint();
            return FullStorehouse.Open();
        }));
    }
}

/// <summary>The longest frame while one looks at it and goods come in all the time.</summary>
sealed class GrowingStorehouse() : Figure("storehouse.grows", "ms", 8)
{
    const int WarmUp = 60, Frames = 600;

    public override double Measure()
    {
        using var game = FullStorehouse.Begin();
        FullStorehouse.Open();
        return StartedGame.Watch(Frames, WarmUp, static _ =>
        {
            foreach (string thing in (ReadOnlySpan<string>)["wood", "stone", "flour", "food-bun"])
                Items.CreateItemInInventory(thing, 1, 0, showLog: false);
        }).Max();
    }
}

static class FullStorehouse
{
    const int Stacks = 2_000;

    public static StartedGame Begin()
    {
        var game = new StartedGame();
        game.Begin();
        LoadedItems.Fill(Stacks);
        game.Paint();
        return game;
    }

    public static double Open()
    {
        double start = OwnTime.Now;
        UI.Open(Panel.Inventory);
        do
            Scene.Frame(1 / 60f);
        while (Pictures.Open > 0);
        return OwnTime.Now - start;
    }
}
