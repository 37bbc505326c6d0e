namespace Songfeng.Game.Battle;

/// <summary>Whoever has heard of others and comes to find out who is better isn't much worse than they, nor much better.</summary>
static class Rivals
{
    /// <summary>Nobody sees a difference of fewer levels.</summary>
    const int Slight = 4;

    /// <summary>They try until it is clear how they would fare, or so often.</summary>
    const int Fights = 6;
    const float Clear = .6f;

    /// <summary>
    /// They practise as long as the others would keep so much more of their life in a fight, from 1 to -1. False if they are too good
    /// for them from the beginning.
    /// </summary>
    /// <param name="most">Further than to this level they don't get, whoever is before them.</param>
    /// <param name="areKnown">They can do no less than one has heard of them.</param>
    public static bool Train(List<int> rivals, List<int> others, float lead, int most = MartialSkillData.MaxLevel, bool areKnown = false)
    {
        var fight = new BattleData(BattleType.Compete, "", others, rivals);
        int level = others.Count == 0 ? most : 1;
        for (int step = most / 2; others.Count > 0 && step > Slight; step /= 2)
        {
            Train(rivals, level + step, areKnown);
            var tried = new Rehearsal(fight, luck: level + step).Hold(1);
            for (int fights = 1; fights < Fights && MathF.Abs(tried.Lead - lead) * fights < Clear;)
                tried.Hold(++fights);
            if (tried.Lead >= lead)
                level += step;
        }
        Train(rivals, level, areKnown);
        return level > 1;
    }

    static void Train(List<int> rivals, int level, bool areKnown)
    {
        foreach (int id in rivals)
        {
            var rival = People.GetChrByID(id)!;
            rival.TrainAll(level, areKnown ? People.GetChrInfoByID(rival.InfoID) : null);
            rival.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
        }
    }
}
