namespace Songfeng.Panels;

/// <summary>A crowd has no room for all names, but a step aside shows many of them.</summary>
partial class Crowd
{
    /// <summary>Of a name nobody misses so much at its edge, and so far it slides aside for another one.</summary>
    const float Touched = 4, Sliding = 26;

    /// <summary>Whoever hides more of it can as well hide all.</summary>
    const float Illegible = 30;

    /// <summary>Those whose names can be read as long as one of them is elsewhere.</summary>
    readonly List<Figure> readable = [];

    /// <summary>
    /// Whoever has a post or a pot behind his head is seen better beside it. In a crowd he may also stand in somebody's name, or have no room for his own.
    /// And in a small room some have found no place on the floor.
    /// </summary>
    void StepAside()
    {
        for (int i = 0; i < standing.Count; i++)
        {
            var one = standing[i];
            if (one.IsThing)
                continue;
            standing.RemoveAt(i);
            if (WearsAny(one) && one.MoveTo(one.Feet, one.Height, !one.HoldsRight) is var other && !WearsAny(other))
                one = other;
            FindReadable();
            bool isOutside = floor.Tall > 0 && !floor.Holds(one.Feet, one.Wide);
            standing.Insert(i, isOutside || behind.Spoils(one.Face, one.Height) > 0 || WearsAny(one) || CountLost(one) > 0 ? FindBetter(one) : one);
        }
    }

    /// <summary>Or another wears what he holds.</summary>
    bool WearsAny(in Figure one)
    {
        foreach (var other in standing)
            if (Wears(one, other) || Wears(other, one))
                return true;
        return false;
    }

    Figure FindBetter(in Figure one)
    {
        float least = PriceOf(one, float.MaxValue) + CountLost(one) * LosesName, leaves = one.Circle?.Pastime?.Thing is null ? LeavesPlace : LeavesTable;
        var found = one;
        foreach (var step in steps)
        {
            var feet = one.Feet + step * one.Height;
            var moved = one.MoveTo(feet, Tallness(feet.Y));
            float price = step.Length() * leaves + CountLost(moved) * LosesName;
            if (price < least)
                price += PriceOf(moved, least - price);
            if (price < least)
                (least, found) = (price, moved);
        }
        return found;
    }

    void FindReadable()
    {
        readable.Clear();
        foreach (var other in standing)
            if (IsReadable(other))
                readable.Add(other);
    }

    /// <summary>Names that can't be read when he stands there, his own among them.</summary>
    int CountLost(in Figure one)
    {
        int lost = one.IsOneOfMany && !IsReadable(one) ? 1 : 0;
        foreach (var other in readable)
            if (one.Feet.Y >= other.Feet.Y && HiddenOf(other, one) > 0)
                lost++;
        return lost;
    }

    bool IsReadable(in Figure one)
    {
        if (!one.IsOneOfMany)
            return false;
        foreach (var other in standing)
            if (other.Feet.Y >= one.Feet.Y && other.Feet != one.Feet && HiddenOf(one, other) > 0)
                return false;
        foreach (var sign in signs)
            if (sign.IntersectsWith(new(one.Feet.X - one.Label + Sliding, one.Feet.Y, one.Feet.X + one.Label - Sliding, one.Feet.Y + NameRow)))
                return false;
        return true;
    }

    /// <summary>So much of the name of whoever stands behind lies under the body, or the name, of the other.</summary>
    static float HiddenOf(in Figure back, in Figure front)
    {
        float aside = MathF.Abs(front.Feet.X - back.Feet.X), lower = front.Feet.Y - back.Feet.Y;
        return lower > Toes && front.Top < back.Feet.Y + NameRow ? front.Half + back.Label - Touched - aside
            : lower < NameRow && front.Label > 0 ? front.Label + back.Label - Sliding - aside
            : 0;
    }
}
