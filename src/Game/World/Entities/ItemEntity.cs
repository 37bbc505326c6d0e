using System.Text.Json;
using Songfeng.Game.Item;

namespace Songfeng.Game.World;

/// <summary>A thing that lies on the land.</summary>
public sealed partial class ItemEntity : MapEntityData
{
    /// <summary>What lies there again when it returns.</summary>
    public int InitialCount, InitialQuality;

    public override MapEntityType Type => MapEntityType.Item;

    public ItemData? Item => ItemModel.Instance.GetItemDataByID(TargetID);

    public override string GetName() => Item?.GetName() ?? "";

    public override string GetDesc() => CustomDesc ?? Item?.Info?.GetDesc() ?? "";

    public override T? GetTarget<T>() where T : class => Item as T;

    internal override void WriteParts(Utf8JsonWriter writer)
    {
        writer.WriteNumber("2", InitialCount);
        writer.WriteNumber("3", InitialQuality);
    }

    internal override bool ReadPart(int key, ref Utf8JsonReader reader)
    {
        switch (key)
        {
            case 2: InitialCount = reader.GetInt32(); return true;
            case 3: InitialQuality = reader.GetInt32(); return true;
            default: return false;
        }
    }
}
