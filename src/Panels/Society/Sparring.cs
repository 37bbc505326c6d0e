namespace Songfeng.Panels;

/// <summary>A bout that is only watched: blow follows blow, until the one lies there who has lost.</summary>
public sealed class Sparring(FightShow show, (BattleEntityView Winner, BattleEntityView Loser) fighters, Character? best)
{
    const int Blows = 6;
    const float Lands = .42f, Between = .5f, Great = 1.1f, LastBreath = 1.3f, Scratch = .08f, Felled = .45f;

    static readonly string[] movements = ["strike", "strike2", "special"];

    BattleEntityView actor = fighters.Loser, target = fighters.Winner;
    int blow;
    float wait;
    bool isOnItsWay;

    public bool IsOver { get; private set; }

    bool IsLast => blow == Blows - 1;

    /// <summary>Every two have a course of their own. Only rules draw from chance.</summary>
    int Turn => (fighters.Winner.Who.Length * 5 + fighters.Loser.Who.Length * 3 + blow * 7) % 6;

    public void Update()
    {
        if (IsOver || (wait -= Clock.Delta) > 0)
            return;
        if (blow == Blows)
            IsOver = true;
        else if (isOnItsWay)
            Land();
        else
            SetOff();
    }

    /// <summary>The player has seen enough.</summary>
    public void Finish()
    {
        if (!fighters.Loser.IsDown)
            show.Fall(fighters.Loser, last: false);
        IsOver = true;
    }

    void SetOff()
    {
        (actor, target) = IsLast || Turn % 2 == 0 ? fighters : (fighters.Loser, fighters.Winner);
        wait = Lands;
        if (IsLast && best?.GetAtkMartialMove() is ({ Info: { IsBasic: false } skill }, { } move))
            show.Announce(actor, skill.GetMovesText(move.ID, "Name"), skill.ID.Split('-')[0], wait = Great, target);
        show.Strike(actor, IsLast ? "special" : movements[Turn / 2], wait, target);
        show.Throw(actor, target, wait);
        isOnItsWay = true;
    }

    void Land()
    {
        isOnItsWay = false;
        wait = Between;
        if (IsLast)
        {
            show.Hit(actor, target, Felled, great: true);
            show.Fall(target, last: true);
            wait = LastBreath;
        }
        else
            switch ((Turn + blow) % 3)
            {
                case 0: show.Dodge(actor, target); break;
                case 1: show.Parry(actor, target, 0); break;
                default: show.Hit(actor, target, Scratch, great: false); break;
            }
        blow++;
    }
}
