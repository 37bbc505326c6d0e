using System.Text.Json;

namespace Songfeng.Game.World;

/// <summary>What remains of somebody, with what he carried.</summary>
public sealed partial class CorpseEntity : MapEntityData
{
    public readonly List<int> BackPackList = [];

    public override MapEntityType Type => MapEntityType.Corpse;

    public override List<int> GetBackpackList(bool readOnly) => BackPackList;

    internal override void WriteParts(Utf8JsonWriter writer) => Contents.Write(writer, "2", BackPackList);

    internal override bool ReadPart(int key, ref Utf8JsonReader reader)
    {
        if (key != 2)
            return false;
        Contents.Read(ref reader, BackPackList);
        return true;
    }
}
