namespace Songfeng.Game.School;

/// <summary>What there was when somebody came to stay: his first words, who made room for him, and what became of him that day.</summary>
public sealed record Welcome(Character Newcomer, string Words, Character? Host, string Answer, string Settled);

public sealed partial class SchoolModel
{
    /// <summary>The log and his own memory keep it.</summary>
    void Greet(Character newcomer)
    {
        string settled = Settle(newcomer);
        string words = newcomer.CharacterSettings.Select(static past => $"Joins.{past.ID}").FirstOrDefault(Texts.ContainsText) is { } own
            ? Texts.GetText(own)
            : "";
        // Whoever comes into a house that mourns sits down quietly.
        if (Talks.IsSchoolMourning)
            words = "";
        if (words.Length > 0)
        {
            Entities.GetEntityByChrID(newcomer.ID)?.Say(words);
            Ties.AddRecord(newcomer.ID, Memories.FirstWords, UserData.SchoolName, words);
        }
        var (host, answer) = Talks.ChooseWelcome(newcomer);
        // Over the newcomer's head his own words stay.
        if (host is not null)
            RecordModel.Say("Talk.Says", host.Name, answer);
        EventDispatcher.Broadcast(Events.MainHall.Welcomed, new Welcome(newcomer, words, host, answer, settled));
    }

    /// <summary>He gets to work at once. Where he sleeps and what he does stands in the log.</summary>
    static string Settle(Character newcomer)
    {
        Schedules.FindWork(newcomer);
        string bed = Houses.GetHouseByChrID(newcomer.ID) is { } house && Buildings.GetBuildingDataByID(house) is { } room
            ? Texts.FormatTextID("Joins.Bed", Map.GetMapInfo(room.MapID)!.Words[room.RegionID]?.GetText("Name")) : Texts.GetText("Joins.NoBed");
        string work = newcomer.Work is { Dispatch: not DispatchType.None and var job } && !Time.IsTimeToSleep
            ? Texts.FormatTextID("Joins.Work", People.GetDispatchNameByType(job))
            : Texts.GetText("Joins.NoWork");
        int people = People.GetPlayerChrIDList().Count, fed = FarmModel.CountFed();
        // On the day after a lost gate nobody counts bowls.
        string settled = Texts.FormatNextLine(Talks.IsSchoolMourning ? "Joins.SettledInMourning" : "Joins.Settled",
            newcomer.Name, people, bed, work);
        // In time to build another one: until its first harvest there is only what lies in store.
        if (fed > 0 && people > fed)
            settled += Texts.FormatTextID("Joins.Fields", Texts.GetChineseAmount(Buildings.GetBuildingCount(BuildingType.Farm)), Texts.GetChineseNumber(fed));
        Records.AddRecord(RecordType.School, settled);
        return settled;
    }
}
