namespace Songfeng.Engine;

/// <summary>Shows, fades and shuts off a node with all below it.</summary>
public sealed class Group : Component
{
    float alpha = 1;
    bool interactable = true, blocksPointer = true;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            Stage.OrderChanged(Node);
        }
    }

    /// <summary>False: the widgets inside take no input, but still cover what lies behind.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            Selectable.ShowAllBelow(Node);
        }
    }

    /// <summary>False: the pointer goes through to what lies behind.</summary>
    public bool BlocksPointer { get => blocksPointer; set => blocksPointer = value; }

    protected internal override void OnEnable() => Stage.OrderChanged(Node);

    protected internal override void OnDisable() => Stage.OrderChanged(Node);
}
