namespace Songfeng.Panels;

/// <summary>What somebody was born with, as a web with six corners.</summary>
public sealed class TalentChart : Component, IPanelPart
{
    Radar Web = null!;
    Node Corners = null!;

    public void Show(Character person)
    {
        CharacterPropertyType[] talents = [.. People.GetShownProperties(ChrPropertyCategory.Talent)];
        var values = new float[talents.Length];
        for (int i = 0; i < talents.Length; i++)
        {
            values[i] = person.GetCurrentValue(talents[i]);
            var corner = Part.Of(Corners.Children[i]);
            corner.Text = $"{People.GetPropertyName(talents[i])}\n{values[i].ToString().In(Inks.Cinnabar)}";
            corner.ToolTip.Init(Panel.PropertyDetail, new(person, talents[i]));
        }
        Web.Values = values;
    }
}
