namespace Songfeng.Panels;

/// <summary>A poison in somebody: how far it has come, what it does and when, and who is behind it.</summary>
public sealed class PanelPoisonDetail : PanelNote<Poison>
{
    protected override void Tell(Poison poison, Note note)
    {
        note.Name = poison.Effect?.GetName() ?? Text("Sheet.UnknownPoison");
        note.Kind = poison.GetStatusText();
        note.Add(Text("Sheet.Severity"), $"{poison.Progress / 1000f:0.#}%({poison.GetLevelText()})");
        if (poison.TreatEffect > 0)
            note.Add(Text("Sheet.Treatment"), $"{poison.TreatEffect}%");
        note.Add(Text("Sheet.Poisoner"), People.GetChrByID(poison.PoisonerID)?.Name ?? Text("Word.Unknown"));
        if (poison.Effect is not { } effect)
            return;
        note.Add(Text("Sheet.Deadly"), effect.Deadly ? Text("Word.Yes").In(Inks.Cinnabar) : Text("Word.No"));
        var tables = Poisons.GameData;
        note.Add(effect.Type == PoisonEffectType.None ? effect.EffectProperty.GetDetail(poison.EffectValue)
            : Texts.GetText(tables.PoisonTriggerTypeTextMap.GetValueOrDefault(effect.TriggerType))
                + Text("Word.Comma") + Texts.FormatTextID(tables.PoisonEffectTypeTextMap[effect.Type], poison.EffectValue));
    }
}
