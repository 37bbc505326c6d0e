using System.Text.Json.Serialization;

namespace Songfeng.Game.Script;

/// <summary>A state that somebody is in.</summary>
public sealed partial class Modifier
{
    /// <summary>As a duration: until something ends it.</summary>
    public const int Lasting = -1;

    ModifierInfo? info;

    public int ID { get; init; }
    public string InfoID { get; init; } = "";
    public int Stack { get; set; } = 1;
    public int Duration { get; set; }
    public int EndTime { get; set; }
    public int CasterID { get; set; } = -1;
    public int OwnerID { get; set; }
    public int EffectCount { get; set; }

    /// <summary>What it gives at present, property by property. Taken off again to the point.</summary>
    public readonly List<int> CacheValues = [];

    /// <summary>What scripts remember with it.</summary>
    public Dictionary<string, int>? CustomValues { get; set; }

    [JsonIgnore]
    public ModifierInfo? Info => info ??= Modifiers.GetModifierInfoByID(InfoID);

    public void Init()
    {
        CacheValues.Clear();
        Evaluate(CacheValues);
    }

    /// <summary>After a change of the stack: adds what each value has changed by.</summary>
    public void UpdateProperties(List<int> changeValues)
    {
        Evaluate(changeValues);
        for (int i = 0; i < changeValues.Count; i++)
        {
            int now = changeValues[i];
            changeValues[i] = now - CacheValues[i];
            CacheValues[i] = now;
        }
    }

    /// <summary>How much more or less of a property somebody has for it.</summary>
    public int GetChange(CharacterPropertyType property) =>
        (Info?.Properties ?? []).Zip(CacheValues).Where(each => each.First.Property == property).Sum(static each => each.Second);

    /// <summary>What it is, with the names of whoever is in it, [NAME], and of whoever brought it, [Target].</summary>
    public string GetDesc()
    {
        string desc = Info?.GetDesc() ?? "";
        foreach (var (word, value) in (ReadOnlySpan<(string, string?)>)
            [("NAME", People.GetChrByID(OwnerID)?.Name), ("Target", People.GetChrByID(CasterID)?.Name), ("DURATION", Duration.ToString())])
            desc = Texts.ReplaceParam(desc, word, value ?? "");
        return ScriptTexts.Fill(desc, null, null, OwnerID);
    }

    public void SetCustomValue(string key, int value) => (CustomValues ??= [])[key] = value;

    public void RemoveCustomValue(string key) => CustomValues?.Remove(key);

    public int GetCustomValue(string key) => CustomValues?.GetValueOrDefault(key) ?? 0;

    void Evaluate(List<int> values)
    {
        if (Info is not { Properties.Count: > 0 } kind)
            return;
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.Modifier, ID);
        float factor = kind.StackRatio * (Stack - 1) + 1;
        float body = kind.HasFlag(ModifierFlags.Poison) ? People.GetChrByID(OwnerID)?.PoisonSuffered ?? 1 : 1;
        foreach (var property in kind.Properties)
        {
            int value = (int)MathF.Ceiling(factor * property.Value.GetValue(context));
            values.Add(body == 1 ? value : (int)MathF.Ceiling(body * value));
        }
    }
}
