using System.Numerics;

namespace Songfeng.Panels;

/// <summary>What somebody there says: a note over his head that points to him and hides neither house, signposts nor faces.</summary>
partial class RegionScene
{
    const float Letter = 26, BubbleEdge = 36, BubbleAbove = 20, BubbleApart = 6, TailEdge = 30, TailHeight = 22, TailBelow = 17, Head = .3f, Highest = 90;

    /// <summary>A longer tail would be a spike through whoever stands behind.</summary>
    const float MostRise = 30, Step = 12;

    /// <summary>What somebody says is no wider than so many letters, for there is a house behind him.</summary>
    const int PerRow = 10;

    RectNode Bubble = null!, Tail = null!;
    Label Words = null!;
    RegionPerson? speaker;

    /// <summary>False if he isn't to be seen, or says nothing; what another has just said stays then.</summary>
    public bool Say(string entityID, string text)
    {
        if (text.Length == 0 || standing.Find(person => person.Entity.ID == entityID) is not { } heard)
            return false;
        speaker = heard;
        speaker.Speak();
        attention.Draw(speaker);
        Words.Text = text;
        // As narrow as it can be with so few rows: then they are about as long as each other.
        int inRow = Math.Min(text.Length, PerRow);
        float height = MeasureWords(inRow);
        while (inRow > 1 && text.Length > PerRow && MeasureWords(inRow - 1) <= height)
            inRow--;
        Bubble.Height = MeasureWords(inRow) + BubbleEdge / 2;
        PlaceBubble(speaker);
        return Bubble.Active = true;
    }

    float MeasureWords(int inRow)
    {
        Bubble.Width = inRow * Letter + BubbleEdge;
        return Words.PreferredHeight;
    }

    public void Hush()
    {
        Bubble.Active = false;
        speaker = null;
    }

    /// <summary>
    /// It hangs over him; where it would cover somebody's head in the rows behind, it moves aside as far as its tail reaches, or a
    /// little higher. Where there is no room for either, it covers at least nobody for whom the player looks.
    /// </summary>
    void PlaceBubble(RegionPerson speaker)
    {
        var (place, rise) = FindRoom(speaker, sparesAll: true) ?? FindRoom(speaker, sparesAll: false) ?? (Over(speaker, 0), 0);
        float aside = Bubble.Width / 2;
        Bubble.Position = place + new Vector2(0, rise);
        Tail.Height = TailHeight + rise;
        Tail.Position = new(Math.Clamp(speaker.At.X - place.X, TailEdge - aside, aside - TailEdge), -TailBelow - rise);
    }

    /// <summary>Where it has to rise least, and how much. For those whom the player looks for its tail may end beside the speaker's head.</summary>
    (Vector2 Place, float Rise)? FindRoom(RegionPerson speaker, bool sparesAll)
    {
        (Vector2 Place, float Rise) best = (default, MostRise + 1);
        float reach = Bubble.Width / 2 + (sparesAll ? -TailEdge : TailEdge);
        for (float apart = 0; best.Rise > 0 && MathF.Abs(apart) <= reach; apart = apart > 0 ? -apart : Step - apart)
        {
            var place = Over(speaker, apart);
            float rise = FindRise(speaker, place, sparesAll);
            if (rise < best.Rise)
                best = (place, rise);
        }
        return best.Rise <= MostRise ? best : null;
    }

    Vector2 Over(RegionPerson speaker, float apart)
    {
        float aside = Bubble.Width / 2;
        return LeaveFree(Near, LeaveFree(Aside, LeaveFree(Far,
            new(Math.Clamp(speaker.At.X + apart, Floor.Left + aside, Floor.Right - aside), speaker.Height - speaker.At.Y + BubbleAbove))));
    }

    /// <summary>How much higher than there the note has to hang so that it covers nobody's head; endlessly where there is no room for that.</summary>
    float FindRise(RegionPerson speaker, Vector2 place, bool sparesAll)
    {
        float over = -place.Y, lower = over;
        for (bool isFree = false; !isFree;)
        {
            isFree = true;
            foreach (var other in standing)
                if (other != speaker && (sparesAll || other.IsWanted) && (other.At, other.Height) is var (feet, height)
                    && MathF.Abs(feet.X - place.X) < (Bubble.Width + height * Head) / 2
                    && feet.Y - height < lower && feet.Y - height * (1 - Head) > lower - Bubble.Height)
                    (lower, isFree) = (feet.Y - height - BubbleApart, false);
        }
        return lower < over && lower - Bubble.Height < Highest ? float.PositiveInfinity : over - lower;
    }

    /// <summary>Whoever speaks beside a signpost doesn't hide it: what he says moves nearer to the middle.</summary>
    Vector2 LeaveFree(ItemList signposts, Vector2 place)
    {
        const float middle = (Left + Right) / 2;
        foreach (var node in signposts.Node.Children)
        {
            var post = (RectNode)node;
            float apart = (post.Width + Bubble.Width) / 2 + BubbleApart, aside = middle - post.Position.X;
            bool isBeside = post.Active && aside != 0 && MathF.Abs(post.Position.X - place.X) < apart;
            if (isBeside && post.Position.Y + post.Height / 2 > place.Y && post.Position.Y - post.Height / 2 < place.Y + Bubble.Height)
                place.X = post.Position.X + MathF.CopySign(apart, aside);
        }
        return place;
    }
}
