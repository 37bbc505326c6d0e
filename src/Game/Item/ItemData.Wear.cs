namespace Songfeng.Game.Item;

/// <summary>What happens to things that meet in a fight.</summary>
partial class ItemData
{
    const int Skin = 10;
    const float LeastWear = .05f, PoisonPerHit = .25f, LeastLeft = .25f, MostLeft = .45f;

    /// <summary>A weapon that leaves the hand: it isn't worn by what it meets.</summary>
    public bool IsThrown => WeaponKind == WeaponKind.Darts;

    /// <summary>Who has only gloves or darts looks unarmed.</summary>
    public bool IsSeenInHand => WeaponKind is not (WeaponKind.Gloves or WeaponKind.Darts);

    /// <summary>It has met something, or a body. The more worn it is, the more often and the more it suffers. True when it breaks.</summary>
    public bool OnCollision(ItemData? other)
    {
        if (Info is not { } kind
            || IsThrown
            || kind.CheckAttributes(ItemInfoAttributes.NoDamaged)
            || GetBaseProperty(ItemProperty.MaxDurability) is not (> 0 and var most))
            return false;
        int left = GetBaseProperty(ItemProperty.Durability);
        float whole = (float)left / most, hardness = (other?.GetBaseProperty(ItemProperty.Hardness) ?? Skin) + Skin;
        if (GameRandom.Range(0, whole) >= MathF.Max(LeastWear, hardness / (GetBaseProperty(ItemProperty.Tenacity) + 10) * .5f))
            return false;
        left = Math.Max(0, left - (int)MathF.Ceiling(3.0005f - 3 * whole));
        SetProperty(ItemProperty.Durability, left);
        return left == 0;
    }

    /// <summary>What strangers have lived and fought with is no longer worth half of its price.</summary>
    public void Batter() => SetProperty(ItemProperty.Durability, (int)(GameRandom.Range(LeastLeft, MostLeft) * GetBaseProperty(ItemProperty.Durability)));

    /// <summary>Some of the poison on it goes over to a body. False if there was none, or it had no effect.</summary>
    public bool HitWithPoison(int poisonerID, Character victim)
    {
        if (ContainPoison is not { } poison || !IsPoisoned())
            return false;
        bool acts = victim.AddPoison(poisonerID, poison, PoisonPerHit);
        if (--poison.RemainTimes < 1)
            ContainPoison = null;
        return acts;
    }
}
