namespace Songfeng.Game.Characters;

public enum GenderType
{
    Male,
    Female,
    Animal,
    Eunuch,
    Robot,
}
