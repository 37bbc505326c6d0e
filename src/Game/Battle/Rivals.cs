namespace Songfeng.Game.Battle;

/// <summary>Whoever has heard of others and comes to find out who is better isn't much worse than they, nor much better.</summary>
public static class Rivals
{
    /// <summary>Nobody sees a difference of fewer levels.</summary>
    const int Slight = 8;

    /// <summary>
    /// Whoever has heard of these guests is prepared, and so is a master for the one who asks him for a bout: once in a season for the same
    /// people, so that they find him as he was when they have been away for a better sword. Of many he knows the best, and whoever brings
    /// more people than these is better off for it.
    /// </summary>
    public static void Practise(IEnumerable<CharacterEntity> met, List<int> guests, bool inEarnest)
    {
        var rivals = met.Where(static one => one.Info?.HaveProperty(EntityProperty.Rival) == true).ToList();
        int season = Time.Today / TimeModel.DaysPerSeason;
        List<int> known = [.. guests.OrderByDescending(static id => People.GetChrByID(id)!.Rank).Take(CharacterEntity.UsualParty)];
        int occasion = Chance.Mix(season, known.Order());
        if (rivals.TrueForAll(rival => rival.TryGetTempValue(EntityTempValue.PractisedFor, out int last) && last == occasion))
            return;
        List<int> practising = [.. rivals.Select(static rival => rival.TargetID)];
        float lead = 0;
        // Nobody has worse luck because he comes back with somebody else.
        GameRandom.Aside(() =>
        {
            GameRandom.Seed(Chance.Mix(season, practising));
            lead = inEarnest ? GameRandom.Range(.1f, .6f) : GameRandom.Range(.15f, .25f);
        });
        Train(practising, known, lead, areKnown: true);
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
        if (others.Count == 0)
        {
            Train(rivals, most, areKnown);
            return true;
        }
        var fight = new BattleData(BattleType.Compete, "", others, rivals);
        int level = 1, last = 0;
        // What the others kept against them at this level, and at the nearest that was too high.
        float reached = 1, beyond = -1;
        for (int step = most / 2; step > Slight; step /= 2)
        {
            Train(rivals, level + step, areKnown);
            float tried = new Rehearsal(fight, luck: level + step).Hold(1).Lead;
            if (tried >= lead)
                (level, reached) = (level + step, tried);
            else
                beyond = tried;
            last = step;
        }
        bool areMatch = level > 1;
        // A frame has no time for more fights, and two that lie so near tell what lies between them.
        if (areMatch)
            level += (int)(last * (reached - lead) / (reached - beyond));
        Train(rivals, level, areKnown);
        return areMatch;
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
