namespace Songfeng.Panels;

/// <summary>Asks again and again what speaks against its widget, for the world goes on while the player looks at it.</summary>
public sealed class Permission : Component, IPointerEnter
{
    const float Pause = .5f;

    Func<string?>? whyNot;
    double asked;

    public void Follow(Func<string?>? reason)
    {
        whyNot = reason;
        Ask();
    }

    public void OnPointerEnter(in PointerEvent e) => Ask();

    protected override void OnUpdate()
    {
        if (whyNot is not null && Clock.Now - asked >= Pause)
            Ask();
    }

    void Ask()
    {
        asked = Clock.Now;
        if (whyNot is not null)
            Node.Get<Selectable>()!.Refusal = whyNot();
    }
}
