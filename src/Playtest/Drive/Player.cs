using System.Numerics;

namespace Songfeng.Playtest.Drive;

/// <summary>Plays by script what a player does by hand: moves the pointer, presses keys, waits, looks.</summary>
sealed class Player(Action frame, Action<int, int> resize, string folder)
{
    const double MostPatience = 60;

    public Manner Manner { get; init; } = Manner.All[0];

    public void Frame()
    {
        if (Host.Current.HasQuit)
            throw new StepException("The game has ended.");
        Endless.NextFrame();
        frame();
    }

    public void Wait(double seconds)
    {
        for (double end = Clock.Now + seconds - 1e-6; Clock.Now < end;)
            Frame();
    }

    /// <summary>Gives up after a minute of frame time, or so many seconds; the condition then tells what is missing.</summary>
    public void Until(Func<string?> missing, double patience = MostPatience)
    {
        for (double end = Clock.Now + patience; missing() is { } what;)
        {
            if (Clock.Now > end)
                throw new StepException($"Not within {patience} s: {what}");
            Frame();
        }
    }

    public void Size(int width, int height)
    {
        resize(width, height);
        Frame();
    }

    /// <summary>Puts the pointer on the middle of a widget, which has to be within reach.</summary>
    public Vector2 PointAt(Node node)
    {
        if (!node.IsLive)
            throw new StepException($"'{node}' is hidden.");
        WaitForRest((RectNode)node);
        var box = ((RectNode)node).CanvasBox;
        var middle = new Vector2(box.MidX, box.MidY);
        var hit = Stage.Hit(middle)?.Node;
        if (hit is null)
            throw new StepException($"Nothing at '{node}' takes the pointer, or it lies outside of what can be seen.");
        if (!hit.IsBelow(node) && !node.IsBelow(hit))
            throw new StepException($"'{node}' is covered by '{hit}'.");
        MoveTo(middle);
        while (EventSystem.IsSurprised)
            Frame();
        return middle;
    }

    /// <summary>The same, and follows it: in a list somebody may have come to stand in its row while the pointer was on its way.</summary>
    public Vector2 PointAt(Func<Node> find)
    {
        while (true)
        {
            var node = find();
            var point = PointAt(node);
            if (find() == node)
                return point;
        }
    }

    public void MoveTo(Vector2 point)
    {
        Input.Push(new(InputKind.PointerMove) { Point = point });
        Frame();
    }

    /// <param name="clicks">2 for the second of a double click.</param>
    public void Press(Vector2 point, PointerButton button = PointerButton.Left, int clicks = 1)
    {
        Input.Push(new(InputKind.PointerDown) { Point = point, Button = button, Clicks = clicks });
        Frame();
    }

    public void Release(Vector2 point, PointerButton button = PointerButton.Left, int clicks = 1)
    {
        Input.Push(new(InputKind.PointerUp) { Point = point, Button = button, Clicks = clicks });
        Frame();
        Frame();
    }

    public void Turn(Vector2 point, float steps)
    {
        Input.Push(new(InputKind.Wheel) { Point = point, Amount = new(0, steps) });
        Frame();
    }

    public void Hit(Key key, KeyMods mods = KeyMods.None)
    {
        Input.Push(new(InputKind.KeyDown) { Key = key, Mods = mods });
        Input.Push(new(InputKind.KeyUp) { Key = key, Mods = mods });
        Frame();
    }

    public void Write(string text)
    {
        Input.Push(new(InputKind.Text) { Text = text });
        Frame();
    }

    /// <summary>Lets panels fade and slide in before they are used, as people do.</summary>
    void WaitForRest(RectNode node)
    {
        const double longest = 1;
        double end = Clock.Now + longest;
        for ((float, SkiaSharp.SKRect) before = default, now = Look(); before != now && Clock.Now < end; now = Look())
        {
            before = now;
            Frame();
        }

        (float, SkiaSharp.SKRect) Look()
        {
            float alpha = 1;
            for (Node? n = node; n is not null; n = n.Parent)
                alpha *= n.Get<Group>()?.Alpha ?? 1;
            return (alpha, node.CanvasBox);
        }
    }

    /// <summary>The same script gives the same file.</summary>
    public void Shoot(string file) => Keep(file, See());

    /// <summary>A picture of the whole screen with everything painted.</summary>
    public byte[] See()
    {
        do
        {
            Pictures.WaitForAll();
            Scene.Frame(0);
        }
        while (Pictures.Open > 0);
        Stage.RedrawAll();
        Scene.Frame(0);
        return Stage.Screen!.ToPng();
    }

    public void Keep(string file, byte[] picture)
    {
        string path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, picture);
    }
}
