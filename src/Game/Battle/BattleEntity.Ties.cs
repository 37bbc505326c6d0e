namespace Songfeng.Game.Battle;

/// <summary>Beside whom he fights: a spouse gives strength, or takes it, and nobody gives his all for a leader whom he hates.</summary>
partial class BattleEntity
{
    const int HatredPerStack = 30, FondnessPerStack = 50_000;

    internal void FeelTies(IReadOnlyList<int> comrades)
    {
        int leader = People.LeaderChrID, sorrow = 0, joy = 0;
        if (Ties.FindSocialData(Character.ID) is { } ties)
        {
            if (ties.MateID is > 0 and var mate && comrades.Contains(mate))
                (sorrow, joy) = Marriage(ties, Ties.GetSocialData(mate), isLeaders: Character.ID == leader || mate == leader);
            if (Team == 0 && Character.ID != leader)
                Feel(IDs.Hatred, Stacks(ties.GetHatred(leader)));
        }
        Feel(IDs.MarrySad, sorrow);
        Feel(IDs.MarryHappy, joy);
    }

    /// <summary>Hatred on one side is enough. Fondness counts as far as both feel it; who is married to the leader carries both.</summary>
    static (int Sorrow, int Joy) Marriage(ChrSocialData one, ChrSocialData other, bool isLeaders)
    {
        if (Math.Max(one.GetHatred(other.ChrID), other.GetHatred(one.ChrID)) is > 0 and var hatred)
            return (Stacks(hatred), 0);
        int mine = one.GetImpression(other.ChrID), others = other.GetImpression(one.ChrID);
        int fondness = isLeaders ? Math.Max(mine, others) : Math.Min(mine, others);
        return (0, Math.Max(0, fondness / FondnessPerStack + 1));
    }

    static int Stacks(int hatred) => hatred > 0 ? hatred / HatredPerStack + 1 : 0;

    /// <summary>What is left of a fight that was broken off doesn't add to it.</summary>
    void Feel(string key, int stacks)
    {
        Character.RemoveStaticModifier(key);
        if (stacks > 0)
            Character.AddStaticModifier(key, stack: stacks);
    }
}
