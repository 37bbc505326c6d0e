namespace Songfeng.Game.Characters;

/// <summary>A background that the player has been told of, and by whom.</summary>
public sealed record HeardPast(CharacterSettingData Past, int ChrID);

/// <summary>
/// Where people come from, and what they have been through. What the player has heard from one of his people or of those
/// who ask to be, no other has to tell him, as long as there is something else.
/// </summary>
public sealed partial class CharacterModel
{
    /// <summary>A background of the type that fits him, the heavier the likelier.</summary>
    public string? DrawPast(ChrSettingType type, Character person, bool isBeginning)
    {
        var faction = Alliances.GetAllianceInfo(person.Alliance);
        return DrawPast(type, row => row.MinAge <= person.Age && row.GenderFlag.Matches(person.Gender) && !(row.OnlyBeginning && !isBeginning)
            && !(row.NoFamily && faction?.IsFamily == true) && !(row.NoClan && faction?.IsClan == true));
    }

    /// <summary>What has brought one of the founders back.</summary>
    public string? DrawReturn() => DrawPast(ChrSettingType.Experience, static row => row.OnlyBeginning);

    /// <summary>He has told it now, and nothing that he may have told before. Only the dead no longer need it for their own.</summary>
    public void HearPast(Character person)
    {
        UserData.HeardPasts.RemoveAll(heard => heard.ChrID == person.ID
            || GetChrByID(heard.ChrID) is null && person.CharacterSettings.Contains(heard.Past));
        UserData.HeardPasts.AddRange(person.CharacterSettings.Select(past => new HeardPast(past, person.ID)));
    }

    /// <summary>
    /// The player comes to know somebody who may join him. If he knows the story from another, this one has a different one; but whoever
    /// has lived with him stays who he is.
    /// </summary>
    public void GetToKnow(Character person)
    {
        if (person.IsJoinedSchool
            || Ties.HasLeft(person.ID)
            || person.Info is not { RandomChrSetting: true } template
            || person.PlayerData is null && !template.CanEnroll
            || UserData.HeardPasts.Exists(heard => heard.ChrID == person.ID))
            return;
        for (int i = 0; i < person.CharacterSettings.Count; i++)
            if (person.CharacterSettings[i] is var past
                && UserData.HeardPasts.Exists(heard => heard.Past == past)
                && DrawPast(past.Type, person, isBeginning: false) is { } other)
                person.ChangePast(i, other);
        HearPast(person);
        CharacterStatUtility.UpdateAllStat(person);
    }

    /// <summary>When everything has been told, one of the older stories comes again.</summary>
    string? DrawPast(ChrSettingType type, Func<CharacterSetting, bool> fits)
    {
        var heard = UserData.HeardPasts.Where(heard => heard.Past.Type == type).Select(static heard => heard.Past.ID).ToList();
        var fitting = settings[(int)type].Where(row => row.Value.Weight > 0 && fits(row.Value)).ToList();
        var others = fitting.Where(row => !heard.Contains(row.Key)).ToList();
        return Chance.GetRandomByWeight(others.Count > 0 ? others : fitting.OrderBy(row => heard.LastIndexOf(row.Key)).Take((fitting.Count + 1) / 2),
            static row => row.Value.Weight).Key;
    }
}
