namespace Songfeng.Panels;

/// <summary>Short notices over the game. Each fades by itself.</summary>
public sealed class PanelFloatingMsg : PanelBase
{
    /// <summary>In seconds: for a word or two, and for each letter that takes longer to read.</summary>
    const float Shortest = 1.5f, PerLetter = .15f;

    /// <summary>
    /// From the upper edge of the screen over the land, and over a story, whose words stand below; over the lower frame of a window, so that
    /// nothing in it is hidden.
    /// </summary>
    const float OverLand = 250, OverStory = 24, Foot = 4, Line = 64;

    /// <summary>So many can be read at once. The oldest make room, and stand in the chronicle.</summary>
    const int Most = 6;

    /// <summary>The fade of each cell.</summary>
    readonly Dictionary<Node, Tween> tweenerMap = [];
    ItemList ItemList = null!;

    protected override void Init() => ItemList.Init();

    protected override void Show() => Listen(Events.Record.AddFloatText, AddFloatText);

    protected override void Hide()
    {
        // The next game doesn't begin with what was told in this one.
        foreach (var fade in tweenerMap.Values)
            fade.Kill();
        tweenerMap.Clear();
        ItemList.Clear();
    }

    /// <summary>
    /// Those that are up there when a window closes stay until they have been read, unless somebody's card has its buttons there. After a
    /// story they make way for the clock and for what the school has.
    /// </summary>
    protected override void OnUpdate()
    {
        var panel = UI.GetTopPopUp();
        bool isCovered = panel is { Settings.BlockUI: true };
        if (isCovered || ItemList.Count == 0 || UI.IsOpen(Panel.EntityDetail) || ItemList.Rect.Position.Y == -OverStory)
            ItemList.Rect.Position = ItemList.Rect.Position with
            {
                Y = panel is PanelQuestMessage or PanelDialog ? -OverStory
                    : isCovered ? ItemList.Count * Line - Engine.Stage.Size.Y + Foot
                    : -OverLand,
            };
    }

    void AddFloatText(string text)
    {
        if (ItemList.Count == Most)
        {
            var oldest = ItemList.Row(0).Node;
            tweenerMap[oldest].Kill();
            ItemList.RemoveItem(oldest);
        }
        var cell = ItemList.InstantiateItem();
        cell.GetBelow<Label>()!.Tell(text);
        if (tweenerMap.TryGetValue(cell, out var last))
            last.Kill();
        var paper = cell.GetOrAdd<Group>();
        paper.Alpha = 1;
        tweenerMap[cell] = paper.Fade(0, Math.Max(Shortest, text.Length * PerLetter)).With(Ease.InExpo).OnCompleted(() => ItemList.RemoveItem(cell));
    }
}
