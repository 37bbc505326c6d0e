namespace Songfeng.Panels;

/// <summary>Shows one of several pages: the children of its node.</summary>
public sealed class TabGroup : Component
{
    /// <summary>Shows the page of this name.</summary>
    public void Switch(string name)
    {
        foreach (var page in Node.Children.ToArray())
            page.Active = page.Name == name;
    }
}
