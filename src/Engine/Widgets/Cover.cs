namespace Songfeng.Engine;

/// <summary>A plain area that takes the pointer from what lies behind.</summary>
public sealed class Cover : Graphic
{
    public Cover() => TakesPointer = true;

    protected internal override void Draw(in Pen pen) => pen.Canvas.DrawRect(pen.Box, pen.Paint(Color));
}
