using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Panels;

/// <summary>What somebody was born with, as a web with six corners.</summary>
public sealed class TalentChart : Component, IPanelPart
{
    static readonly CharacterPropertyType[] talents = [LvLi, ShenFa, GenGu, WuXing, Lucky, Appearance];

    Radar Web = null!;
    Node Corners = null!;

    public void Show(Character person)
    {
        var values = new float[talents.Length];
        for (int i = 0; i < talents.Length; i++)
        {
            values[i] = person.GetCurrentValue(talents[i]);
            var corner = Part.Of(Corners.Children[i]);
            corner.Text = $"{People.GetPropertyName(talents[i])}\n<color=#A93A28>{values[i]}</color>";
            corner.ToolTip.Init(Panel.PropertyDetail, new(person, talents[i]));
        }
        Web.Values = values;
    }
}
