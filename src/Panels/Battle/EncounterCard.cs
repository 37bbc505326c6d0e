using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>One side before a fight: whoever of it is looked at, and what he will swallow first.</summary>
public sealed class EncounterCard : Component, IPanelPart
{
    Image Face = null!, Pill = null!;
    Label NameText = null!, WhoText = null!, PillName = null!;
    ProgressBar Life = null!, Force = null!;

    public Character Person { get; private set; } = null!;

    /// <param name="name">As he is called in this fight.</param>
    /// <param name="chooses">The player gives him his medicine.</param>
    public void Show(Character person, string name, ItemData? medicine, bool chooses)
    {
        Person = person;
        Face.ChangeTo(PersonPictures.GetPicture(person));
        Face.Color = PersonPictures.TintOf(person, SKColors.White);
        NameText.Text = name;
        WhoText.Text = Texts.FormatTextID("Encounter.Fights",
            person.Gender == GenderType.Animal ? person.GetWeaponName() : Skills.GetSkillTypeInfo(person.GetAtkMartialSkillType()).GetName(),
            Skills.GetSkillRankName(person.Rank));
        Part.Of(Node)["Who"].ToolTip.Explain(Skills.TellRanks(person.Rank));
        var life = person.GetStat(CharacterPropertyType.HP)!;
        var force = person.GetStat(CharacterPropertyType.MP)!;
        Life.Set(life.CurrentValue, life.MaxValue);
        Force.Set(force.CurrentValue, force.MaxValue);
        Part.Of(Node)["MedicineBtn"].Allow(chooses ? null : "Encounter.NotYours");
        Pill.Sprite = medicine?.Info?.Icon ?? "";
        PillName.Text = medicine is not null ? medicine.GetName() : Texts.GetText(chooses ? "Encounter.Medicine" : "Encounter.NoMedicine");
    }
}
