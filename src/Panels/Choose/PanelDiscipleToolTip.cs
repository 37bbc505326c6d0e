using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Panels;

/// <summary>Beside the pointer: how somebody is, for whoever thinks of sending him somewhere. It goes with the next click, wherever that is.</summary>
public sealed class PanelDiscipleToolTip : PanelBase<Character>
{
    static readonly CharacterPropertyType[] pools = [HP, Stamina, CharacterPropertyType.Hunger, Mood];

    Label ChrNameText = null!, StateText = null!, RankText = null!, MoodModifiers = null!;
    Node InjuryTip = null!, MoodTip = null!;

    protected override void Show(Character person)
    {
        Refresh(person);
        EventSystem.Pressed += Close;
    }

    protected override void Hide() => EventSystem.Pressed -= Close;

    protected override void Refresh(Character person)
    {
        ChrNameText.Text = person.Name;
        StateText.Text = person.Work is null ? "" : People.GetDispatchingNameByChrID(person.ID);
        RankText.Text = Texts.FormatTextID("Pick.Rank", Skills.GetSkillRankName(person.Rank));
        foreach (var pool in pools)
            if (person.GetStat(pool) is { } stat)
            {
                Container[pool.ToString()].Bar.Set(stat.CurrentValueNormalized);
                Container[pool.ToString()]["Numbers"].Text = stat.GetStatText();
            }
        InjuryTip.Active = person.InjuryMap.Values.Any(injury => injury.Status == InjuryStatus.Untreated);
        MoodTip.Active = person.GetCurrentValue(Mood) <= People.GetConstantValue(PlayerConstantProperty.MoodLowThreshold);
        Container["Troubles"].Active = InjuryTip.Active || MoodTip.Active;
        MoodModifiers.Text = string.Join('　', person.ModifierIDMap.Where(state => state.Value.Count > 0)
            .Select(state => Modifiers.GetModifierInfoByID(state.Key)).OfType<ModifierInfo>()
            .Where(state => state.Properties.Exists(change => change.Property == Mood && change.Value.GetValue(null) < 0))
            .Select(state => state.GetName()));
        MoodModifiers.Node.Active = MoodModifiers.Text.Length > 0;
        PlaceBesidePointer(0);
    }
}
