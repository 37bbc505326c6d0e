using System.Diagnostics;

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
    /// <summary>
    /// How many fights tell what to expect, and what share of them is won at least for each word but the last. Where people die, one
    /// wants to know it better: where one fight in thirty is lost, none of so few may be. But then the winners keep now much and now little of
    /// their life, and nothing is sure unless their lead is so many times as large as it varies.
    /// </summary>
    static readonly (int Fights, float[] Won, float Steady) usual = (24, [.97f, .75f, .35f, .03f], 0), deadly = (48, [.99f, .85f, .4f, .03f], 5);

    /// <summary>The better side keeps less than this share of its life.</summary>
    const float Dearly = .5f, Nearly = .35f, Halfway = .7f;

    readonly (int Fights, float[] Won, float Steady) promise = fight.IsDeadly ? deadly : usual;
    int fought, won, turns, hurt, fallen;
    float lead, squares;

    /// <summary>How much more of its life the first side has kept, from 1 to -1.</summary>
    public float Lead => lead / fought;

    /// <summary>How much that varies from fight to fight.</summary>
    float Spread => MathF.Sqrt(MathF.Max(0, squares / fought - Lead * Lead));

    /// <summary>How many of the fights it has won, from 0 to 1.</summary>
    public float Won => (float)won / fought;

    public int Lost => fought - won;

    /// <summary>How often somebody of it had his turn in each of them.</summary>
    public int Turns => turns / fought;

    /// <summary>What the first side may expect: a word is a promise to win, however little life is left after it.</summary>
    public Prospect Prospect => promise.Won.Count(least => Won < least) is > 0 and var word ? (Prospect)word
        : Lead < promise.Steady * Spread ? Prospect.Likely : Prospect.Sure;

    /// <summary>All at once. Where somebody watches, <see cref="Run"/> leaves him his frames.</summary>
    public static Prospect Foresee(BattleData fight, IReadOnlyDictionary<int, int>? medicines = null) => new Rehearsal(fight, medicines).HoldAll().Prospect;

    /// <summary>The same in words.</summary>
    public static string Tell(BattleData fight) => new Rehearsal(fight).HoldAll().Tell();

    /// <summary>So many fights.</summary>
    public Rehearsal Hold(int fights)
    {
        while (fought < fights)
            FightOnce();
        return this;
    }

    /// <summary>As many as the word takes.</summary>
    public Rehearsal HoldAll() => Hold(promise.Fights);

    /// <summary>Nine against nine take longer than a frame lasts, so nobody begins a fight for which there is no time left in it.</summary>
    public IEnumerator<Wait> Run(Action whenOver)
    {
        var slice = new TimeSlice();
        var last = TimeSpan.Zero;
        while (fought < promise.Fights)
        {
            if (!slice.HasRoomFor(last))
            {
                yield return Wait.Frame;
                slice.Restart();
            }
            long began = Stopwatch.GetTimestamp();
            FightOnce();
            last = Stopwatch.GetElapsedTime(began);
        }
        whenOver();
    }

    /// <summary>"九个对七个，多半能赢：十回赢八回。赢了，也有两个带伤".</summary>
    public string Tell(string between = "。") => string.Join(between, new[] { Odds, Price }.OfType<string>());

    string Odds => Texts.FormatLine(Words, (int)Prospect, Texts.GetChineseAmount(fight.Players.Count),
        Texts.GetChineseAmount(fight.Enemies.Count), Texts.GetChineseAmount(Math.Clamp((int)MathF.Round(10 * Won), 1, 9)));

    /// <summary>How many carry a wound away from a victory, and how many have to be helped up after it, as it mostly is.</summary>
    public int Wounded => InVictory(hurt);
    public int Fallen => InVictory(fallen);

    int InVictory(int count) => won == 0 ? 0 : (int)MathF.Round((float)count / won);

    /// <summary>What a victory costs; null if it is nothing. Whoever has to be helped up is among the wounded, or nobody is.</summary>
    string? Price => (Wounded > Fallen ? 1 : 0) + (Fallen > 0 ? 2 : 0) is > 0 and var which
        ? Texts.FormatLine("Encounter.Price", which - 1, Wounded, Fallen) : null;

    /// <summary>Whoever always wins or never does learns from the life that is left what practice has changed.</summary>
    string Words => Prospect switch
    {
        Prospect.Sure when Lead < Dearly => "Encounter.Dearly",
        Prospect.Hopeless when -Lead < Nearly => "Encounter.Nearly",
        Prospect.Hopeless when -Lead < Halfway => "Encounter.Halfway",
        _ => "Encounter.Odds",
    };

    void FightOnce()
    {
        Character.Aside(() =>
        {
            // Whoever asks again hears the same, and nobody hears how the real fight will go.
            int occasion = Chance.Mix(Time.TotalQuarters, fight.Players.Concat(fight.Enemies));
            GameRandom.Seed(occasion + luck * deadly.Fights + fought);
            BattleManager.Aside(FightOut);
        });
        fought++;
    }

    void FightOut()
    {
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
            while (Fight.StartedBattle && !Fight.IsStalemate)
                Fight.Step(10);
            if (!Fight.StartedBattle && Fight.Result == BattleResult.PlayerWin)
            {
                won++;
                fallen += Fight.Entities.Count(static one => one is { Team: 0, IsAlive: false });
                if (!fight.IsFriendly)
                    hurt += people.Count(static own => BattleEntity.IsMissed(own) && Fight.GetEntityByChrID(own.ID) is { Team: 0, IsHurt: true });
            }
            lead += Fight.Lead;
            squares += Fight.Lead * Fight.Lead;
            turns += Fight.OwnTurns;
        }
        finally
        {
            Fight.ForceToExit();
            foreach (var person in people)
                People.UserData.ChrMap[person.ID] = person;
        }
    }
}
