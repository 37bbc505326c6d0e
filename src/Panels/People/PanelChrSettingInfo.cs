namespace Songfeng.Panels;

/// <param name="Name">Of somebody whom nobody calls by it yet.</param>
public sealed record ChrSettingInfoArgs(Character Person, CharacterSetting Past, string? Name = null);

/// <summary>A piece of somebody's past, and what it has left: strength, skills, things, and work that such people refuse.</summary>
public sealed class PanelChrSettingInfo : PanelNote<ChrSettingInfoArgs>
{
    protected override void Tell(ChrSettingInfoArgs about, Note note)
    {
        var (person, past, name) = about;
        note.Name = past.Name;
        note.Desc = past.GetDesc(name ?? person.Name, person.GetPersonalPronoun());
        foreach (var (gift, value) in past.TellGifts())
            note.Add(gift, value);
        string refused = string.Join('、', (past.BanJobs ?? []).Select(job => People.GameData.DispatchInfoMap.GetValueOrDefault(job)?.GetName()));
        if (refused.Length > 0)
            note.Add(Text("RefusedWork", refused));
    }
}
