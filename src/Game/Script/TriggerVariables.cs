namespace Songfeng.Game.Script;

public enum TriggerVariableValueType
{
    Int = 0,
    Float = 1,
    Bool = 2,
    String = 3,
    IntList = 4,
    StringList = 5,
}

/// <summary>How variables of a type are kept, and as what arguments they serve.</summary>
public sealed class TriggerVariableTypeInfo
{
    public int Type;
    public TriggerVariableValueType VariableValueType;
    public string FunctionArgType = ArgumentType.Any;
}

public sealed class TriggerVariableInfo
{
    public string ID = "";
    public int Type;
    public string? Name;
}

public sealed class TriggerGameData
{
    public Dictionary<int, TriggerVariableTypeInfo> TriggerVariableTypeInfoMap = [];
    public Dictionary<string, TriggerVariableInfo> VariableMap = [];
}

/// <summary>The value of a variable; only the part that its type keeps means something.</summary>
public sealed class TriggerVariableData
{
    public string ID = "";
    public int IntValue;
    public float FloatValue;
    public string? StringValue;
    public bool BoolValue;
    public List<int>? IntList;
    public List<string>? StringList;
}
