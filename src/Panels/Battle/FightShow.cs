namespace Songfeng.Panels;

/// <summary>What a blow may be the end of.</summary>
public enum End
{
    None,
    OfOne,
    OfFight,
}

/// <summary>What a fight looks and sounds like: every weapon has its way, and whoever watches feels a heavy blow.</summary>
public sealed class FightShow(BattleField field)
{
    /// <param name="Swing">The sound of it on its way.</param>
    /// <param name="Mark">What flashes where it lands.</param>
    /// <param name="Flies">What leaves the hand and flies.</param>
    readonly record struct Manner(string Swing, string Mark, string? Flies = null);

    const float Aside = 34, Slow = .3f, LastBreath = .5f, Awe = .5f;

    /// <summary>How far somebody is thrown back, and so long both stand still before: at a scratch, and so much more at the heaviest blow.</summary>
    const float Push = 58, MorePush = 40, Stands = .15f, StandsLonger = .12f;

    /// <summary>How far a blow drives back whoever parries it.</summary>
    const float Yields = 44;

    /// <summary>Of the heaviest blow: from here on he feels it through his weapon.</summary>
    const float Telling = .2f;

    /// <summary>How large a scratch and the heaviest blow flash, beside a body, how the air bursts there, and how sparks fly.</summary>
    const float SmallMark = .6f, LargeMark = .8f, SmallBurst = .62f, LargeBurst = 1, SparksFly = .9f;

    /// <summary>A stroke is loudest so long after it begins: then his weapon is on its way.</summary>
    const float Loudest = .17f;

    /// <summary>Whom it throws off his feet flies so much farther.</summary>
    const float Flight = 45;

    /// <summary>Of the time until it lands: what is thrown leaves the hand.</summary>
    const float Leaves = .6f;

    static readonly Dictionary<string, Manner> manners = new()
    {
        ["sword"] = new("stroke_sword.ogg", "stab"),
        ["blade"] = new("stroke_blade.ogg", "cut"),
        ["staff"] = new("stroke_staff.ogg", "knock"),
        ["spear"] = new("stroke_spear.ogg", "stab"),
        ["fists"] = new("stroke_fist.ogg", "knock"),
        ["hidden"] = new("stroke_dart.ogg", "stab", "dart"),
    };

    /// <summary>
    /// What a move may name. Each weapon has its own way of it: a thrust, a blow from above or across, a great one, and a throw from
    /// the other hand. Authors have written the others.
    /// </summary>
    public static IEnumerable<string> Movements =>
        ["strike", "strike2", "special", "throw", .. Skills.Motions.Values.Where(static motion => !motion.IsEffect).Select(static motion => motion.ID)];

    public static IEnumerable<string> Weapons => manners.Keys;

    static readonly Manner claws = new("swing.ogg", "cut");

    /// <summary>He sets off, and lands after so many seconds.</summary>
    /// <param name="target">Whom it is for; null if it meets nobody.</param>
    public void Strike(BattleEntityView actor, string movement, float seconds, BattleEntityView? target, MartialMoveInfo? move = null)
    {
        var manner = MannerOf(actor, move);
        actor.Strike(movement, seconds, target, manner.Flies is null ? 1 : Leaves);
        if (target?.Figure.IsIdle == true)
            target.LooksRight = !actor.LooksRight;
        field.Watch(actor, target, seconds);
        if (target is not null)
            field.LeanTo((actor.Place + target.Place) / 2);
        // A movement that sounds by itself needs nothing else, unless its move says so.
        if (move?.Sound is not null || Skills.FindMotion(movement) is not { HasSounds: true })
            actor.Swing(manner.Swing, Math.Max(0, seconds * (manner.Flies is null ? 1 : Leaves) - Loudest));
    }

    /// <summary>A move that deserves to be written down; what its school is known for gathers over the target, and breaks loose as it lands.</summary>
    public void Announce(BattleEntityView actor, string name, string school, float seconds, BattleEntityView target)
    {
        // He comes to where the other one stands.
        var middle = target.Place with { X = (actor.Place.X + target.Place.X) / 2 };
        field.Write(name, middle, seconds);
        field.LookCloser(middle, seconds + Awe);
        field.Gather(school, actor, target, seconds);
        Play("drum.ogg");
    }

    /// <summary>He sees a great move coming, and cannot help looking at it.</summary>
    public static void Frighten(BattleEntityView target)
    {
        if (target.Figure.IsIdle)
            target.React("dread", 0);
    }

    /// <summary>He does himself or his own people good, and strikes at nobody.</summary>
    public static void Gather(BattleEntityView actor, string? movement = null) => actor.React(movement ?? "breathe", 0);

    /// <summary>Something leaves his hand as he throws, if his weapon or the move is one to throw.</summary>
    public void Throw(BattleEntityView actor, BattleEntityView target, float seconds, MartialMoveInfo? move = null)
    {
        if (MannerOf(actor, move).Flies is { } flies)
            actor.Loose(() => field.Throw(flies, actor, target, seconds * (1 - Leaves)));
    }

    /// <param name="share">The part of a whole life that it takes.</param>
    /// <param name="great">Time itself holds its breath.</param>
    /// <param name="end">What it is the end of, if he doesn't stand up again.</param>
    public void Hit(BattleEntityView actor, BattleEntityView target, float share, bool great, MartialMoveInfo? move = null, End end = End.None)
    {
        float weight = great || end == End.OfFight ? 1 : Math.Min(.99f, 2 * share), stands = Stands + StandsLonger * weight;
        target.LooksRight = !actor.LooksRight;
        actor.Land(stands);
        var manner = MannerOf(actor, move);
        string movement = end != End.None ? BattleEntityView.Falling : Pain.Of(actor, target, manner.Flies is not null, share, great);
        target.React(movement, Push + MorePush * weight + (great || end != End.None ? Flight : 0), stands);
        target.Wince();
        if (manner.Flies is { } flies)
            target.Stuck.Show($"{flies}.on", actor.LooksRight, 1);
        // A great move has its own way to land.
        if (great)
            field.Press(target, stands);
        else
        {
            target.Mark.Show(manner.Mark, actor.LooksRight, float.Lerp(SmallMark, LargeMark, weight));
            target.Burst.Show("burst", actor.LooksRight, float.Lerp(SmallBurst, LargeBurst, weight));
        }
        field.Feel(weight);
        field.GlanceAt(actor, target, weight);
        Play("blow.ogg");
        if (end == End.OfFight)
            field.ShowLast(target, Slow, LastBreath);
        if (!great)
            return;
        field.SlowDown(Slow, Awe);
        Play("gong.ogg");
    }

    /// <param name="share">The part of a whole life that it takes all the same: a heavy blow drives back also whoever holds it off.</param>
    public void Parry(BattleEntityView actor, BattleEntityView target, float share)
    {
        float weight = Math.Min(.99f, 2 * share);
        target.LooksRight = !actor.LooksRight;
        actor.Land(Stands, rebounds: true);
        target.React("parry", Yields + (Push + MorePush) * weight, Stands);
        target.Mark.Show("sparks", actor.LooksRight, SparksFly);
        if (weight > Telling)
            target.Wince();
        field.Feel(weight);
        field.GlanceAt(actor, target, weight);
        Play(IsSteel(actor) && IsSteel(target) ? "blade_clash.ogg" : "parry.ogg");

        static bool IsSteel(BattleEntityView fighter) =>
            fighter.Who.StartsWith("sword", StringComparison.Ordinal) || fighter.Who.StartsWith("blade", StringComparison.Ordinal);
    }

    public void Dodge(BattleEntityView actor, BattleEntityView target)
    {
        target.LooksRight = !actor.LooksRight;
        actor.Land(0);
        target.React("dodge", Aside);
        Play("dodge.ogg");
    }

    public void Heal(BattleEntityView target)
    {
        field.Flash("breath", target.Place, target.LooksRight);
        Play("heal.ogg");
    }

    /// <summary>Poison has got into somebody.</summary>
    public void Poison() => Play("poison.ogg");

    /// <param name="last">With him the fight ends: everybody sees it.</param>
    public void Fall(BattleEntityView fallen, bool last)
    {
        fallen.Fall();
        field.RaiseDust(fallen.Place, fallen.LooksRight);
        Play("fall.ogg");
        if (last)
            field.ShowLast(fallen, Slow, LastBreath);
    }

    /// <summary>That of his weapon, but for what is said of the move.</summary>
    static Manner MannerOf(BattleEntityView fighter, MartialMoveInfo? move)
    {
        var manner = manners.GetValueOrDefault(fighter.Who.Split('_')[0], claws);
        if (move?.Sound is { } sound)
            manner = manner with { Swing = sound };
        return move?.Flash is not { } flash ? manner
            : Film.FindEffect(flash) is { Loops: true } ? manner with { Flies = flash }
            : manner with { Mark = flash };
    }

    static void Play(string sound) => Sounds.PlayAudio(sound);
}
