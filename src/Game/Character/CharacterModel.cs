namespace Songfeng.Game.Characters;

/// <summary>All people and animals of the world.</summary>
public sealed partial class CharacterModel : ModelBase<CharacterModel>;
