using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Panels;

/// <summary>Without anybody there is only the value.</summary>
public sealed record PropertyDetailArgs(Character? Person, CharacterPropertyType Property, int Value = 0);

/// <summary>What a number of somebody is about, and what has made it so. Without anybody it is only the number.</summary>
public sealed class PanelPropertyDetail : PanelNote<PropertyDetailArgs>
{
    const int Boundless = 1_000_000;

    protected override void Tell(PropertyDetailArgs about, Note note)
    {
        var property = about.Property;
        if (People.GetPropertyInfo(property) is not { } info)
            return;
        note.Name = info.GetName();
        note.Desc = info.GetDesc();
        if (about.Person is not { } person)
        {
            note.Kind = $"{about.Value}/{info.Shown(info.MaxValue)}";
            return;
        }
        note.Kind = person.GetStatText(property);
        if (info.MaxValue < Boundless)
            note.Add(Text("Sheet.Most"), info.Shown(info.MaxValue).ToString());
        if (property is Def or ForceDef)
            note.Add(Text("Sheet.LessHarm"), $"{100 * CharacterStatUtility.CalcDefDamageReduction(person.GetCurrentValue(property)):0.00}%");
        if (property == Wit)
            note.Add(Text("Sheet.FromReading"), Signed(person.LiterateAddition));
        if (property is Strength or Agility or Vigour && person.IsJoinedSchool && CharacterStatUtility.CalcMasteredSkills(person)
            .Where(gained => gained.Property == property).Sum(gained => gained.Value) is not 0 and var fromSkills)
            note.Add(Text("Sheet.FromSkills"), Signed(info.Shown(fromSkills)));
        note.Add(Text("Sheet.FromElsewhere"), Signed(info.Shown(person.GetLastingChange(property))));
        if (person.FindGrowth().FirstOrDefault(gain => gain.Property == property) is { More: > 0 and var more })
            note.Add(Text("Sheet.Growth"), Signed(more));

        static string Signed(int value) => value.ToString("+0;-0;0");
    }
}
