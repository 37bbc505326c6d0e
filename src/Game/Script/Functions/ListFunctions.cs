namespace Songfeng.Game.Script.Functions;

/// <summary>Lists of numbers and texts. A list belongs to the run or to a variable: who changes it changes it there.</summary>
static class ListFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Int);
        table.Int("Value GetValueListAmount(ValueList list)", static (in c) => c.Object<List<int>>(0)?.Count ?? 0);
        table.Int("Value GetValueFromListByIndex(ValueList list, Value index)", static (in c) =>
            c.Object<List<int>>(0) is { } list && c.Int(1) is var i && (uint)i < list.Count ? list[i] : 0);
        table.Bool("SingleCondition ValueIsInValueList(ValueList list, Value value)", static (in c) => c.Object<List<int>>(0)?.Contains(c.Int(1)) == true);
        table.Action("Null AddIntValue(Value value, ValueList list)", static (in c) => c.Object<List<int>>(1)?.Add(c.Int(0)));
        table.Action("Null RemoveIntValue(Value value, ValueList list)", static (in c) => c.Object<List<int>>(1)?.Remove(c.Int(0)));
        table.Action("Null ClearIntValueList(ValueList list)", static (in c) => c.Object<List<int>>(0)?.Clear());

        table.In(FunctionCatalog.String);
        table.Int("Value GetStringListAmount(StringList list)", static (in c) => c.Object<List<string>>(0)?.Count ?? 0);
        table.Text("StringValue GetStringValueFromListByIndex(StringList list, Value index)", static (in c) =>
            c.Object<List<string>>(0) is { } list && c.Int(1) is var i && (uint)i < list.Count ? list[i] : "");
        table.Bool("SingleCondition StringIsInStringList(StringList list, StringValue value)", static (in c) => c.Object<List<string>>(0)?.Contains(c.Text(1)!) == true);
        table.Action("Null AddStringValue(StringValue value, StringList list)", static (in c) => c.Object<List<string>>(1)?.Add(c.Text(0)!));
        table.Action("Null RemoveStringValue(StringValue value, StringList list)", static (in c) => c.Object<List<string>>(1)?.Remove(c.Text(0)!));
        table.Action("Null ClearStringList(StringList list)", static (in c) => c.Object<List<string>>(0)?.Clear());
    }
}
