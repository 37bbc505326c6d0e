namespace Songfeng.Game.Item;

public enum PropertyEffectType
{
    /// <summary>As long as the thing is worn or the state lasts.</summary>
    Add = 0,

    /// <summary>Once, at once.</summary>
    Restore = 1,

    /// <summary>How far a pool can be filled.</summary>
    AddEffective = 2,
}

/// <summary>A change to one property of a person: by a thing, a state, a poison.</summary>
public sealed class AdditionalProperty
{
    internal const string Good = "#A8E283", Bad = "#FF4F4F";

    public PropertyEffectType EffectType;
    public CharacterPropertyType Property;

    /// <summary>Percent instead of points.</summary>
    public bool IsFactor;
    public VariableValue Value = new();

    CharacterProperty? Info => People.GetPropertyInfo(Property);

    string GetName() => Info is not { } info ? ""
        : EffectType != PropertyEffectType.Restore && info.HasFlag(ChrPropertyFlags.ComplexStat) ? info.GetName() + Text("UpperLimit")
        : info.GetName();

    /// <summary>"膂力 +3", green if it is for the better.</summary>
    public string GetDetail() => GetDetail(Value.GetValue(null));

    public string GetDetail(int value)
    {
        if (Info is not { } info)
            return "";
        var (shown, percent) = Shown(info, value);
        return $"<color={(IsGood(value) ? Good : Bad)}>{GetName()} {(value >= 1 ? "+" : "")}{shown}{(percent ? "%" : "")}</color>";
    }

    /// <summary>So much more of it is for the better.</summary>
    public bool IsGood(int value) => value >= 1 != (Info?.HasFlag(ChrPropertyFlags.Negative) == true);

    /// <summary>The same in a sentence.</summary>
    public string GetDescDetail(int value)
    {
        if (Info is not { } info)
            return "";
        var (shown, percent) = Shown(info, value);
        return Texts.FormatTextID(value >= 1 ? "Increases" : "Decreases", GetName(), Math.Abs(shown), percent ? "%" : Text("Points"));
    }

    (int Value, bool Percent) Shown(CharacterProperty info, int value) =>
        IsFactor ? (value, true) : (info.Shown(value), info.HasFlag(ChrPropertyFlags.Percentage));

    static string Text(string key) => Texts.GetText(key);
}
