namespace Songfeng.Panels;

/// <summary>Something that flies up and is gone. It is drawn only meanwhile.</summary>
public abstract class Burst : Graphic
{
    readonly float lasts;

    protected Burst(float lasts) => this.lasts = Age = lasts;

    /// <summary>In seconds.</summary>
    protected float Age { get; private set; }

    /// <summary>0 for cold iron, 1 for white heat.</summary>
    protected float Strength { get; private set; }

    protected void Begin(float strength)
    {
        Strength = strength;
        Age = 0;
    }

    protected override void OnUpdate()
    {
        if (Age >= lasts)
            return;
        Age += Clock.UnscaledDelta;
        Changed();
    }

    protected override void Draw(in Pen pen)
    {
        if (Age < lasts)
            DrawFlying(pen);
    }

    protected abstract void DrawFlying(in Pen pen);
}
