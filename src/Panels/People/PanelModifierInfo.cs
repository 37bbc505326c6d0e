namespace Songfeng.Panels;

/// <summary>A state that somebody is in: what it does, for how long, and who has brought it.</summary>
public sealed class PanelModifierInfo : PanelNote<Modifier>
{
    protected override void Tell(Modifier state, Note note)
    {
        if (state.Info is not { } info)
            return;
        note.Name = info.GetName().In(info.HasFlag(ModifierFlags.IsBuff) ? Inks.Malachite : Inks.Cinnabar);
        note.Kind = state.Stack > 1 ? Text("Sheet.Stack", state.Stack) : "";
        note.Desc = state.GetDesc();
        note.AddAll(Enum.GetValues<ModifierState>().Where(info.HasState).Select(Modifiers.GetModifierStateDesc));
        for (int i = 0; i < state.CacheValues.Count; i++)
            note.Add(info.Properties[i].GetDetail(state.CacheValues[i]));
        note.AddAll(state.TellOverTime());
        note.AddAll(CombatEffect.Describe(info.AttackEffectList, info.DefenceEffectList));
        string avoided = string.Join('、', info.AvoidModifierList.Select(id => Modifiers.GetModifierInfoByID(id)?.GetName()).Distinct());
        if (avoided.Length > 0)
            note.Add(Text("Sheet.Avoids", avoided));
        if (info.HasFlag(ModifierFlags.Poison))
            note.Add(Text("Sheet.IsPoison"));
        if (info.HasFlag(ModifierFlags.Purgeable))
            note.Add(Text("Sheet.Purgeable"));
        if (info.HasFlag(ModifierFlags.AllowDifferentCaster) && People.GetChrByID(state.CasterID) is { } caster)
            note.Add(Text("Sheet.BroughtBy"), caster.Name);
        bool inFight = info.HasFlag(ModifierFlags.UseInBattle);
        if (state.Duration > 0)
            note.Add(Text("Sheet.Lasts"), inFight ? Text("Sheet.Turns", state.Duration) : TimeModel.GetDurationChineseDate(state.Duration));
        if (inFight)
            note.Add(state.EffectCount > 1 ? Text("Sheet.EndsAfterFights", state.EffectCount) : Text("Sheet.EndsAfterFight"));
    }
}
