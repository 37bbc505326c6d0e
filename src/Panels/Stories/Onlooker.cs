using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Some things are seen over the shoulder of the leader: then he stands in front, beside the sheet and with his back to us, and not among the others.
/// </summary>
public sealed class Onlooker : Component
{
    /// <summary>So much larger than in a street, so far from the middle, and his feet so far below the screen.</summary>
    const float Size = 4.68f, BesideSheet = 812, BelowScreen = 170;

    /// <summary>With hair and hat, in a street.</summary>
    const float HeadSize = 44;

    /// <summary>Of the screen.</summary>
    const float Middle = Stage.Middle, Bottom = 1080;

    /// <summary>In one question of so many, and in one other line.</summary>
    const int Questions = 4, Lines = 10;

    /// <summary>Where he stands: -1 at the left, 1 at the right, 0 if he is one of those who are looked at.</summary>
    public int Side { get; private set; }

    /// <summary>Not if he speaks, does something, or is the one whom a line calls "你".</summary>
    /// <param name="own">Those of the school; the answer is who of them is still among the others.</param>
    internal Actor[] TakeFrom(Actor[] own, Moment moment, bool isAsked, SKColor light)
    {
        bool looksOn = own is [{ ID: QuestMessageData.Leader, Pose: null or Bearing.Stands }, ..] && moment.Text.Length > 0
            && (moment.IsSaid ? moment.Speaker != QuestMessageData.Leader : !moment.Text.Contains('你'))
            && moment.DrawForLine(isAsked ? Questions : Lines) == 0;
        Leave();
        if (!looksOn)
            return own;
        Side = moment.DrawForStory(2, 4) == 0 ? -1 : 1;
        Node.Active = true;
        var (image, poses) = (Node.Get<Image>()!, Quests.GameData.LookingOn);
        image.ShowFigure(own[0].Paint(poses[moment.DrawForLine(poses.Count, 1)] + "-away", looksRight: false), Size);
        image.Color = Shade(light);
        return own[1..];
    }

    /// <summary>He goes to the other side if less is hidden there.</summary>
    /// <param name="signs">Boxes on the screen of what can be read.</param>
    internal void Stand(IReadOnlyCollection<SKRect> signs)
    {
        if (Side == 0)
            return;
        if (CountHidden(signs, -Side) < CountHidden(signs, Side))
            Side = -Side;
        Rect.Position = new(BesideSheet * Side, -BelowScreen);
    }

    int CountHidden(IReadOnlyCollection<SKRect> signs, int side)
    {
        string picture = Node.Get<Image>()!.Sprite!;
        float left = Middle + BesideSheet * side - Rect.Width / 2, top = Bottom + BelowScreen - Rect.Height;
        return signs.Count(sign => Pictures.FindOutline(picture).Meets(
            new((sign.Left - left) / Size, (sign.Top - top) / Size, (sign.Right - left) / Size, (sign.Bottom - top) / Size)));
    }

    /// <summary>On the screen; null if he isn't there.</summary>
    internal SKRect? Head => Side == 0 || Pictures.Find(Node.Get<Image>()!.Sprite!) is not { } picture ? null : SKRect.Create(
        Middle + BesideSheet * Side - Rect.Width / 2 + (picture.Eyes.X - HeadSize / 2) * Size,
        Bottom + BelowScreen - Rect.Height + (picture.Eyes.Y - HeadSize / 2) * Size, HeadSize * Size, HeadSize * Size);

    public void Leave()
    {
        Side = 0;
        Node.Active = false;
    }

    /// <summary>What is near stands in it.</summary>
    static SKColor Shade(SKColor light) => new((byte)(light.Red * .82f), (byte)(light.Green * .8f), (byte)(light.Blue * .8f), light.Alpha);
}
