using System.Text.Json;
using Songfeng.Game.Characters;

namespace Songfeng.Game.World;

/// <summary>A person or an animal that stands on the land.</summary>
public sealed partial class CharacterEntity : MapEntityData
{
    /// <summary>Attacks the party on sight.</summary>
    public bool ActiveAttack;

    /// <summary>Those of one number go together; 0 goes alone.</summary>
    public int Team;

    public override MapEntityType Type => MapEntityType.Character;

    public Character? Character => CharacterModel.Instance.GetChrByID(TargetID);

    public override string GetName() => Character?.Name ?? "";

    public override T? GetTarget<T>() where T : class => Character as T;

    internal override void WriteParts(Utf8JsonWriter writer)
    {
        writer.WriteNumber("2", ActiveAttack ? 1 : 0);
        writer.WriteNumber("3", Team);
    }

    internal override bool ReadPart(int key, ref Utf8JsonReader reader)
    {
        switch (key)
        {
            case 2: ActiveAttack = reader.GetInt32() == 1; return true;
            case 3: Team = reader.GetInt32(); return true;
            default: return false;
        }
    }
}
