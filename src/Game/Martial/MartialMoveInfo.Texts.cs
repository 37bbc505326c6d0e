using System.Text;
using System.Text.RegularExpressions;

namespace Songfeng.Game.Martial;

public sealed partial class MartialMoveInfo
{
    /// <summary>
    /// What the move does in the hands of this character, or as a master would do it. Lines that lie behind a bottleneck
    /// are grey until it is passed.
    /// </summary>
    public string GetDesc(MartialSkillInfo skill, Character? character)
    {
        var texts = skill.MoveTexts(ID);
        var learned = character?.GetMartialSkillDataByID(skill.ID);
        int passed = learned?.Chokepoint ?? 0;
        return MovesType == MartialMoveType.Active
            ? ActiveDesc(skill, texts, character, learned ?? new(skill.ID, MartialSkillData.MaxLevel), passed)
            : LastingDesc(skill, texts, passed);
    }

    string ActiveDesc(MartialSkillInfo skill, LanguageData? texts, Character? character, MartialSkillData learned, int passed)
    {
        string desc = Next().Replace(texts?.GetText("Desc") ?? "", marker =>
            SubMoveList?.ElementAtOrDefault(marker.Groups[1].Value[0] - '0') is { } id && skill.GetMoveInfo(id) is { } next
                ? Texts.FormatTextID("Move.Next", skill.GetMovesText(id, "Name"), next.Fill(new(skill.GetMovesText(id, "Desc")), skill, character, learned))
                : marker.Value);
        var text = new StringBuilder(passed < RequiredChoke ? $"<color={MartialSkillInfo.Locked}>{desc}{Behind(RequiredChoke)}</color>" : desc);
        if (ImpactProperty != CharacterPropertyType.None)
        {
            var (now, most) = GetExertionFactor(skill.Grade, character);
            text.Append('\n').Append(Texts.FormatTextID("Move.Impact", People.GetPropertyName(ImpactProperty), now, most));
        }
        foreach (var (property, line) in (ReadOnlySpan<(MartialMoveProperty, string)>)
        [
            (MartialMoveProperty.HPRecover, "Move.Drains"),
            (MartialMoveProperty.CriticalBonus, "Move.Critical"), (MartialMoveProperty.CurHPCost, "Move.LifeCost"),
        ])
            if (GetProperty(property) is > 0 and var value)
                text.Append('\n').Append(Texts.FormatTextID(line, value));
        foreach (var (choke, line) in ChokeLines(skill, texts))
            text.Append('\n').Append(ChokeLine(line + (passed < choke ? Behind(choke) : ""), passed >= choke));
        if (character is not null && !CheckEffectType(MoveEffectType.Heal) && character.GetMartialSkillDataByID(skill.ID) is null)
            text.Append('\n').Append(Texts.GetText("Move.OfMaster"));
        return Fill(text, skill, character, learned).ToString();
    }

    /// <summary>How much the move does, and which states it brings for how long.</summary>
    StringBuilder Fill(StringBuilder text, MartialSkillInfo skill, Character? character, MartialSkillData learned)
    {
        for (int i = 0; i < PerformInfo?.PerformModifiers.Count; i++)
        {
            var given = PerformInfo.PerformModifiers[i];
            if (given.Duration is { Type: VariableValueType.Value } duration)
                text.Replace($"[DURATION{i}]", duration.GetValue(null).ToString());
            text.Replace($"[MODIFIER{i}]", Modifiers.GetModifierInfoByID(given.ModifierID)?.GetColorName());
        }
        if (character is null)
            return text.Replace("[HV]", Texts.GetText("Life")).Replace("[PD]", Texts.GetText("Harm")).Replace("[FD]", Texts.GetText("ForceHarm"));
        if (CheckEffectType(MoveEffectType.Heal))
            return text.Replace("[HV]", Texts.FormatTextID("LifePoints", CalcHealValue(skill.Grade, character, null)));
        return text
            .Replace("[PD]", Texts.FormatTextID("HarmPoints", Harm(isForce: false)))
            .Replace("[FD]", Texts.FormatTextID("ForceHarmPoints", Harm(isForce: true)));

        // Inner force makes a blow twice as hard, but not one that nothing softens.
        int Harm(bool isForce) => (int)MathF.Ceiling((CheckEffectType(MoveEffectType.Special) ? 1 : 2) * CalcDamage(isForce, learned, character, null));
    }

    string LastingDesc(MartialSkillInfo skill, LanguageData? texts, int passed)
    {
        var text = new StringBuilder();
        if (Modifiers.GetModifierInfoByID(GetPassiveModifierID(passed)) is { } given)
            text.AppendJoin('，', given.Properties.Select(property =>
                property.GetDescDetail(property.Value.Type == VariableValueType.Value ? property.Value.GetValue(null) : 0)));
        if (texts?.GetText("Desc") is { Length: > 0 } desc)
            text.Append(text.Length > 0 ? "，" : "").Append(desc);
        foreach (var (choke, line) in ChokeLines(skill, texts))
            text.Append('\n').Append(ChokeLine(line, passed >= choke)).Replace("[CHOKE]", passed < choke ? Behind(choke) : "");
        return text.ToString();
    }

    /// <summary>What the move gains behind each bottleneck, counted from 1.</summary>
    static IEnumerable<(int Choke, string Line)> ChokeLines(MartialSkillInfo skill, LanguageData? texts)
    {
        for (int choke = 1; choke <= skill.ChokepointInfos?.Count; choke++)
            if (texts?.GetText((choke - 1).ToString()) is { Length: > 0 } line)
                yield return (choke, line);
    }

    static string Behind(int choke) => Texts.FormatTextID("BehindBottleneck", choke);

    static string ChokeLine(string line, bool isReached) =>
        $"<color={(isReached ? MartialSkillInfo.Reached : MartialSkillInfo.Locked)}>·<indent=1em>{line}</indent></color>";

    /// <summary>One of the blows that follow, counted from 0: it has its own name and harm.</summary>
    [GeneratedRegex(@"\[SUBMOVE=(\d)\]")]
    private static partial Regex Next();
}
