namespace Songfeng.Engine;

public sealed class Button : Selectable, IPointerClick
{
    public Signal Click { get; private set; } = new();

    public void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsUsable)
            BeUsed();
    }

    protected override void Use() => Click.Raise();

    protected internal override void OnCopied(CopyMap map) => Click = Click.Copy(map);
}
