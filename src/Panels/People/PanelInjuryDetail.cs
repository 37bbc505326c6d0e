namespace Songfeng.Panels;

public sealed record InjuryDetailArgs(Character Person, InjuryData Injury);

/// <summary>A wound or an illness: how bad it is, whether somebody looks after it, when it will be gone and what it takes.</summary>
public sealed class PanelInjuryDetail : PanelNote<InjuryDetailArgs>
{
    protected override void Tell(InjuryDetailArgs about, Note note)
    {
        var (person, injury) = about;
        if (injury.Info is not { } info)
            return;
        note.Name = info.GetName();
        note.Kind = injury.GetStatusText();
        note.Desc = info.GetDesc();
        note.Add(Text("Sheet.Severity"), $"{(injury.Progress + 999) / 1000}%（{injury.GetLevelText()}）");
        if (injury.TreatEffect > 0)
            note.Add(Text("Sheet.Treatment"), $"{injury.TreatEffect}%");
        int? heals = injury.GetMinutesToHeal(person.GetCurrentValue(CharacterPropertyType.Vigour), ClinicModel.GetRecoverBonus(person.Work));
        note.Add(Text("Sheet.HealsIn"), heals is { } minutes
            ? Texts.FormatTextID("Sheet.Quarters", (minutes + TimeModel.MinutesPerQuarter - 1) / TimeModel.MinutesPerQuarter,
                TimeModel.GetDurationChineseDate(minutes))
            : Text("Sheet.NeverHeals").In(Inks.Cinnabar));
        foreach (var (factor, strength) in info.FactorMap)
        {
            var row = Injuries.GameData.InjuryFactorInfoList[(int)factor];
            if (strength <= 0 || People.GetPropertyInfo(row.EffectProperty) is not { } property)
                continue;
            int value = injury.GetEffectValue(row.EffectProperty);
            bool isFactor = row.IsPercent || row.EffectType == PropertyEffectType.AddEffective;
            note.Add(property.GetName(),
                $"{(isFactor ? value : property.Shown(value))}{(isFactor || property.HasFlag(ChrPropertyFlags.Percentage) ? "%" : "")}");
        }
    }
}
