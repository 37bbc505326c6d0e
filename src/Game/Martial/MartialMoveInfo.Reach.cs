namespace Songfeng.Game.Martial;

public sealed partial class MartialMoveInfo
{
    const int LastAimed = 1;

    static readonly string[] teams = ["Move.Enemies", "Move.Friends"];

    /// <summary>Somebody chooses where it goes. Others meet whom they meet.</summary>
    public bool IsAimed => MovesType != MartialMoveType.Passive && GetProperty(MartialMoveProperty.TargetType) <= LastAimed;

    int Team => GetProperty(MartialMoveProperty.CastTeamFilter);

    /// <summary>Whom a move meets that nobody aims.</summary>
    public string GetTargetName() => Skills.GetMovesTargetName(GetProperty(MartialMoveProperty.TargetType));

    /// <summary>The picture of the cells that it reaches and hits.</summary>
    public string GetReachPicture() =>
        $"reach_{GetProperty(MartialMoveProperty.CastDistanceMin)}-{GetProperty(MartialMoveProperty.CastDistanceMax)}-"
        + $"{GetProperty(MartialMoveProperty.CastAreaType)}-{GetProperty(MartialMoveProperty.CastAreaRadius)}{(Team == 1 ? "-1" : "")}";

    /// <summary>"一圈，两步以内，敌人"</summary>
    public string GetAreaText() => Texts.FormatTextID($"Move.Area.{GetProperty(MartialMoveProperty.CastAreaType)}",
        GetProperty(MartialMoveProperty.CastAreaRadius), Texts.GetText(Team < teams.Length ? teams[Team] : "Move.Anybody"));

    /// <summary>How far away it can be performed.</summary>
    public string GetDistanceText()
    {
        int near = GetProperty(MartialMoveProperty.CastDistanceMin), far = GetProperty(MartialMoveProperty.CastDistanceMax);
        return far == 0 ? Texts.GetText("Move.OnTheSpot") : Texts.FormatTextID("Move.Distance", near == far ? near : $"{near}-{far}");
    }
}
