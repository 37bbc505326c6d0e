namespace Songfeng.Panels;

public sealed record ChrSettingInfoArgs(Character Person, CharacterSetting Past);

/// <summary>A piece of somebody's past, and what it has left: strength, skills, things, and work that such people refuse.</summary>
public sealed class PanelChrSettingInfo : PanelNote<ChrSettingInfoArgs>
{
    protected override void Tell(ChrSettingInfoArgs about, Note note)
    {
        var (person, past) = about;
        note.Name = past.Name;
        note.Desc = past.GetDesc(person.Name, person.GetPersonalPronoun());
        note.AddAll((past.Properties ?? []).Select(property => property.GetDetail()));
        foreach (var (id, change) in past.KnowledgeMap ?? [])
            note.Add(Knowledge.GetKnowledgeInfoByID(id)?.GetName(), change.ToString("+0;-0;0").In(change > 0 ? Inks.Malachite : Inks.Cinnabar));
        foreach (var (id, level) in past.MartialSkillMap ?? [])
            note.Add(Skills.GetSkillInfoByID(id)?.GetName(), level.ToString());
        foreach (var (position, worn) in past.EquipMap ?? [])
            if (Items.TryGetItemInfo(worn.InfoID, out var thing))
                note.Add(Items.GetEquipmentPositionName(position), thing.GetName());
        string refused = string.Join('、', (past.BanJobs ?? []).Select(job => People.GameData.DispatchInfoMap.GetValueOrDefault(job)?.GetName()));
        if (refused.Length > 0)
            note.Add(Text("RefusedWork", refused));
    }
}
