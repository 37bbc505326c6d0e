namespace Songfeng.Panels;

/// <summary>What the player may do with the people on the sheet.</summary>
public enum CharacterDetailUIType
{
    Normal = 0,
    ReadOnly = 1,
    BattlePrepare = 2,
}
