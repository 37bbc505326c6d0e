namespace Songfeng.Game.Ui;

/// <summary>
/// A panel's way to its parts: <c>Container["CloseBtn"]</c> finds a child by name, and the answer knows its widgets. It
/// lives on the node itself, so a node has one and it goes with the node.
/// </summary>
public sealed class TransformContainer : Component
{
    public static TransformContainer Of(Node node) => node.Get<TransformContainer>() ?? node.Add<TransformContainer>();

    /// <summary>The nearest part of this name, or path; null if there is none.</summary>
    public TransformContainer? this[string name] => NodeSearch.FindChildByBFS(Node, name) is { } found ? Of(found) : null;

    public string Name { get => Node.Name; set => Node.Name = value; }

    public bool Active { get => Node.Active; set => Node.Active = value; }

    public Label? Text => Node.Get<Label>();
    public Image? Image => Node.Get<Image>();
    public Button? Button => Node.Get<Button>();
    public Toggle? Toggle => Node.Get<Toggle>();
    public ToggleGroup? ToggleGroup => Node.Get<ToggleGroup>();
    public Slider? Slider => Node.Get<Slider>();
    public Group CanvasGroup => Node.GetOrAdd<Group>();

    /// <summary>The only one that hears of clicks on the button from now on; null for nobody.</summary>
    public void SetButtonOnClick(Action? action) => Button?.Click.Set(action);

    public void SetToggleOnValueChanged(Action<bool>? action) => Toggle?.ValueChanged.Set(action);
}
