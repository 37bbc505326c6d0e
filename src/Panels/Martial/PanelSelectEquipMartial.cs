namespace Songfeng.Panels;

/// <summary>Who, the kind of skill, whether it is the place for the one he uses first, and who wants to know.</summary>
public sealed record SelectEquipMartialArgs(Character Person, MartialSkillType Type, bool IsMain, Action Changed);

/// <summary>Beside a place on the rack: which of his skills somebody uses there, or none.</summary>
public sealed class PanelSelectEquipMartial : PanelBase<SelectEquipMartialArgs>
{
    /// <summary>The note is as wide as the slips on it, but has room for its title.</summary>
    const float PerSlip = 110, Around = 58, Narrowest = 330, Widest = 508;

    ItemList MartialList = null!;
    Character person = null!;
    MartialSkillType type;
    bool isMain;
    Action changed = null!;

    protected override void Init()
    {
        MartialList.Init();
        Container["RemoveBtn"].SetButtonOnClick(() => Use(null));
    }

    protected override void Show(SelectEquipMartialArgs place)
    {
        (person, type, isMain, changed) = place;
        Container["Title"].Text = Texts.FormatTextID("Skill.WhichOne", Skills.GetSkillTypeInfo(type).GetName());
        var choice = person.MartialSkills.Values.Where(skill => skill.Info is { IsBasic: false } info && info.TypeList.Contains(type))
            .OrderByDescending(skill => skill.Info!.Grade).ThenBy(skill => skill.ID, StringComparer.Ordinal).ToArray();
        MartialList.Show(choice, (slip, skill) =>
        {
            slip["Name"].Text = skill.Info!.GetColorName();
            slip["Level"].Text = Skills.GetLevelText(skill.Lvl);
            slip["Slip"].SetButtonOnClick(() => Use(skill.ID));
        });
        Container["Nothing"].Active = choice.Length == 0;
        Container["Nothing"].Text = Texts.GetText(person.GetBasicMartialSkillByType(type) is null ? "Skill.Nothing" : "Skill.OnlyBasic");
        Container["Root"].Rect.Width = Math.Clamp(Around + PerSlip * choice.Length, Narrowest, Widest);
        PlaceBesidePointer(0);
        UI.AddBlocker(this, Close);
    }

    /// <summary>No skill fills both places of a kind: it leaves the other one.</summary>
    void Use(string? id)
    {
        Close();
        if (id is null)
            Empty(isMain);
        else
        {
            if ((isMain ? person.GetEquippedSecondMartialSkillByType(type) : person.GetEquippedMartialSkillByType(type))?.ID == id)
                Empty(!isMain);
            if (isMain)
                person.EquipMartialSkill(type, id);
            else
                person.EquipSecondMartialSkill(type, id);
        }
        changed();
    }

    void Empty(bool main)
    {
        if (main)
            person.UnEquipMartialSkill(type);
        else
            person.UnEquipSecondMartialSkill(type);
    }
}
