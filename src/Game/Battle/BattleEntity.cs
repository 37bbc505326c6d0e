namespace Songfeng.Game.Battle;

/// <summary>Somebody in a fight: what is true of him only as long as it lasts. Life and force stay with the character.</summary>
public sealed partial class BattleEntity(int id, Character character, int team)
{
    /// <summary>From 1 on, in the order in which they come.</summary>
    public int ID => id;

    public Character Character => character;

    /// <summary>What tells him apart from others in this fight who are called the same; nothing if there are none.</summary>
    public string Letter { get; internal set; } = "";

    /// <summary>As the fight calls him.</summary>
    public string Name => character.Name + Letter;

    /// <summary>0 is the player's side.</summary>
    public int Team => team;

    public HexPos GridPos { get; internal set; }
    public EntityForward Forward { get; private set; } = team == 0 ? EntityForward.Right : EntityForward.Left;
    public bool IsAlive { get; internal set; } = true;

    /// <summary>How many turns he has begun.</summary>
    public int CurrentTurn { get; internal set; }

    /// <summary>He has walked in this turn.</summary>
    public bool Moved { get; internal set; }

    /// <summary>Wrath: it fills as the fight goes on, and great moves use it up.</summary>
    public float SP { get; internal set; }

    /// <summary>When it is full, he acts.</summary>
    public float SpeedValue { get; internal set; } = BattleManager.FullGauge / 2;

    /// <summary>How much of his gauge he fills in a second.</summary>
    public float GaugeSpeed => BattleManager.GetGaugeSpeed(character);

    public BattleAction CurrentAction { get; } = new();

    public void TurnFaceTo(HexPos target)
    {
        if (target != GridPos)
            TurnFaceTo((target - GridPos).Direction);
    }

    public void TurnFaceTo(BattleGridDirection direction) => Forward = BattleModel.GetForwardByDirection(direction);
}
