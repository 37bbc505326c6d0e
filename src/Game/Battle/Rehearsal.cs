namespace Songfeng.Game.Battle;

/// <summary>What one expects of a fight before it begins.</summary>
public enum Prospect { Sure, Likely, Open, Unlikely, Hopeless }

/// <summary>
/// Foretells a fight: doubles of all who take part fight it out some times, each by his own choice. Nobody else notices, neither
/// people nor things nor chance.
/// </summary>
/// <param name="medicines">Things that people swallow before it, by who swallows them.</param>
/// <param name="luck">Another number, other fights: whoever has been chosen by how he fared in some isn't judged by the same.</param>
public sealed class Rehearsal(BattleData fight, IReadOnlyDictionary<int, int>? medicines = null, int luck = 0)
{
    const int Fights = 12;

    /// <summary>So much more of its life one side keeps on average. Less than the lesser of them is luck.</summary>
    const float Clear = .3f, Slight = .1f;

    int fought, won, turns;
    float lead;

    bool IsOver => fought == Fights;

    /// <summary>How much more of its life the first side has kept, from 1 to -1.</summary>
    public float Lead => lead / fought;

    /// <summary>How many of the fights it has won, from 0 to 1.</summary>
    public float Won => (float)won / fought;

    /// <summary>How often somebody of it had his turn in each of them.</summary>
    public int Turns => turns / fought;

    /// <summary>What the first side may expect, by what has been fought so far.</summary>
    public Prospect Prospect => Lead switch
    {
        >= Clear when won == fought => Prospect.Sure,
        >= Slight => Prospect.Likely,
        > -Slight => Prospect.Open,
        <= -Clear when won == 0 => Prospect.Hopeless,
        _ => Prospect.Unlikely,
    };

    /// <summary>All at once. Where somebody watches, <see cref="Run"/> leaves him his frames.</summary>
    public static Prospect Foresee(BattleData fight, IReadOnlyDictionary<int, int>? medicines = null) => new Rehearsal(fight, medicines).Hold(Fights).Prospect;

    /// <summary>The same in words.</summary>
    public static string Tell(BattleData fight) => new Rehearsal(fight).Hold(Fights).Tell();

    /// <summary>So many fights.</summary>
    public Rehearsal Hold(int fights)
    {
        while (fought < fights)
            FightOnce();
        return this;
    }

    /// <summary>Nine against nine take longer than a frame lasts.</summary>
    public IEnumerator<Wait> Run(Action whenOver)
    {
        var slice = new TimeSlice();
        while (!IsOver)
        {
            if (slice.IsOver)
            {
                yield return Wait.Frame;
                slice.Restart();
            }
            FightOnce();
        }
        whenOver();
    }

    /// <summary>"九个对七个，多半能赢".</summary>
    public string Tell() =>
        Texts.FormatLine("Encounter.Odds", (int)Prospect, Texts.GetChineseAmount(fight.Players.Count), Texts.GetChineseAmount(fight.Enemies.Count));

    void FightOnce()
    {
        GameRandom.Aside(() =>
        {
            // Whoever asks again hears the same, and nobody hears how the real fight will go.
            GameRandom.Seed(fight.Players.Concat(fight.Enemies).Aggregate(Time.TotalQuarters, static (seed, id) => 31 * seed + id) + luck + fought);
            EventDispatcher.Aside(() => Triggers.Aside(() => BattleManager.Aside(FightOut)));
        });
        fought++;
    }

    void FightOut()
    {
        int things = Items.LastID, states = States.LastID, poisons = Poisons.LastID;
        Character[] people = [.. fight.Players.Concat(fight.Enemies).Select(People.GetChrByID).OfType<Character>()];
        try
        {
            foreach (var person in people)
            {
                var other = People.UserData.ChrMap[person.ID] = person.MakeDouble();
                if (medicines?.TryGetValue(person.ID, out int id) != true || Items.GetItemDataByID(id) is not { } medicine)
                    continue;
                var swallowed = Items.CloneItemData(medicine);
                swallowed.ContainPoison = null; // nobody knows of it yet
                other.ApplyItemEffect(swallowed, showMsg: false);
            }
            // In earnest or not, they strike alike.
            Fight.EnterBattle(fight with { Type = BattleType.Compete });
            while (Fight.StartedBattle)
                Fight.Step(10);
            won += Fight.Result == BattleResult.PlayerWin ? 1 : 0;
            lead += Fight.Lead;
            turns += Fight.OwnTurns;
        }
        finally
        {
            Fight.ForceToExit();
            foreach (var person in people)
                People.UserData.ChrMap[person.ID] = person;
            Items.ForgetAfter(things);
            States.ForgetAfter(states);
            Poisons.ForgetAfter(poisons);
        }
    }
}
