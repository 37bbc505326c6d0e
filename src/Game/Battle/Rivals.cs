namespace Songfeng.Game.Battle;

/// <summary>Whoever has heard of others and comes to find out who is better isn't much worse than they, nor much better.</summary>
public static class Rivals
{
    /// <summary>Nobody sees a difference of fewer levels.</summary>
    const int Slight = 8;

    /// <summary>They try until it is clear how they would fare, or so often.</summary>
    const int Fights = 6;
    const float Clear = .6f;

    /// <summary>
    /// Whoever has heard of these guests is prepared, and so is a master for the one who asks him for a bout: once in a season for the same
    /// people, so that they find him as he was when they have been away for a better sword.
    /// </summary>
    public static void Practise(IEnumerable<CharacterEntity> met, List<int> guests, bool inEarnest)
    {
        var rivals = met.Where(static one => one.Info?.HaveProperty(EntityProperty.Rival) == true).ToList();
        int season = Time.TotalQuarters / (TimeModel.QuartersPerDay * TimeModel.DaysPerSeason);
        int occasion = guests.Order().Aggregate(season, static (sum, id) => 31 * sum + id);
        if (rivals.TrueForAll(rival => rival.TryGetTempValue(EntityTempValue.PractisedFor, out int known) && known == occasion))
            return;
        float lead = inEarnest ? GameRandom.Range(-.2f, .45f) : GameRandom.Range(0, .1f);
        Train([.. rivals.Select(static rival => rival.TargetID)], guests, lead, areKnown: true);
        foreach (var rival in rivals)
            rival.SetTemporaryValue(EntityTempValue.PractisedFor, occasion);
    }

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
