namespace Songfeng.Panels;

/// <summary>All that is on the screen by its short name, as <see cref="Models"/> does it for the world.</summary>
public static class Interface
{
    public static UIManager UI => UIManager.Instance;
}
