namespace Songfeng.Game.Characters;

public enum CharacterClass
{
    Default,
    Bonze,
    Taoist,
    Warrior,
    Scholar,
    Beggar,
}
