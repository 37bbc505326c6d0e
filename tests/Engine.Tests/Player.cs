using System.Numerics;

namespace Songfeng.Engine.Tests;

/// <summary>Does with the pointer and the keys what a player does, a frame for each thing.</summary>
static class Player
{
    public static Vector2 Middle(Node node) => new(((RectNode)node).CanvasBox.MidX, ((RectNode)node).CanvasBox.MidY);

    public static void Move(Vector2 point) => Do(new(InputKind.PointerMove) { Point = point });

    public static void Down(Vector2 point, int clicks = 1) => Do(new(InputKind.PointerDown) { Point = point, Clicks = clicks });

    public static void Up(Vector2 point) => Do(new(InputKind.PointerUp) { Point = point });

    public static void Click(Node node)
    {
        Down(Middle(node));
        Up(Middle(node));
    }

    public static void Press(Key key, KeyMods mods = default) => Do(new(InputKind.KeyDown) { Key = key, Mods = mods });

    /// <summary>So long that the system sends it again.</summary>
    public static void Hold(Key key)
    {
        Press(key);
        for (int i = 0; i < 5; i++)
            Do(new(InputKind.KeyDown) { Key = key, IsHeld = true });
    }

    public static void Type(string text) => Do(new(InputKind.Text) { Text = text });

    static void Do(InputEvent e)
    {
        Input.Push(e);
        Scene.Frame(.02f);
    }
}
