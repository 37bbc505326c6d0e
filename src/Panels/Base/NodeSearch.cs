
namespace Songfeng.Panels;

public static class NodeSearch
{
    static readonly Queue<Node> searched = [];

    /// <summary>
    /// The nearest node of this name, or path, below the parent. Among nodes of one depth those under a later sibling
    /// come first; panels count on it.
    /// </summary>
    public static Node? FindChildByBFS(Node parent, string childName)
    {
        if (string.IsNullOrEmpty(childName))
            return null;
        searched.Clear();
        searched.Enqueue(parent);
        while (searched.TryDequeue(out var node))
        {
            if (node.Find(childName) is { } found)
                return found;
            for (int i = node.Children.Length - 1; i >= 0; i--)
                searched.Enqueue(node.Children[i]);
        }
        return null;
    }
}
