using System.Text.Json;

namespace Songfeng.Game.World;

/// <summary>A well, a chest, a door, a herb: what belongs to its place.</summary>
public sealed partial class EnvironmentEntity : MapEntityData
{
    public bool UnLocked;
    public readonly List<int> BackPackList = [];

    public override MapEntityType Type => MapEntityType.EnvironmentObj;

    public override List<int> GetBackpackList(bool readOnly) => BackPackList;

    internal override void WriteParts(Utf8JsonWriter writer)
    {
        writer.WriteNumber("2", UnLocked ? 1 : 0);
        Contents.Write(writer, "3", BackPackList);
    }

    internal override bool ReadPart(int key, ref Utf8JsonReader reader)
    {
        switch (key)
        {
            case 2: UnLocked = reader.GetInt32() == 1; return true;
            case 3: Contents.Read(ref reader, BackPackList); return true;
            default: return false;
        }
    }
}
