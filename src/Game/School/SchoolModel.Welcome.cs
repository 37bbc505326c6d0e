namespace Songfeng.Game.School;

/// <summary>What there was when somebody came to stay: his first words, who made room for him, and what became of him that day.</summary>
public sealed record Welcome(Character Newcomer, string Words, Character? Host, string Answer, string Settled);

public sealed partial class SchoolModel
{
    /// <summary>The log and his own memory keep it.</summary>
    void Greet(Character newcomer)
    {
        string settled = Settle(newcomer);
        string words = newcomer.characterSettings.Select(static past => $"Joins.{past.index}").FirstOrDefault(LocalizationManager.Instance.ContainsText) is { } own ? LocalizationManager.Instance.GetText(own) : "";
        if (words.Length > 0)
        {
            MapEntityModel.Instance.GetEntityByChrID(newcomer.ID)?.Say(words);
            SocialContactModel.Instance.AddRecord(newcomer.ID, "Joins.Memory", UserData.SchoolName, words);
        }
        var (host, answer) = TalkModel.Instance.ChooseWelcome(newcomer);
        // Over the newcomer's head his own words stay.
        if (host is not null)
            RecordModel.Say("Talk.Says", host.Name, answer);
        EventDispatcher.Broadcast(Events.MainHall.Welcomed, new Welcome(newcomer, words, host, answer, settled));
    }

    /// <summary>He gets to work at once. Where he sleeps and what he does stands in the log.</summary>
    static string Settle(Character newcomer)
    {
        var texts = LocalizationManager.Instance;
        ScheduleModel.Instance.FindWork(newcomer);
        string bed = HouseModel.Instance.GetHouseByChrID(newcomer.ID) is { } house && BuildingModel.Instance.GetBuildingDataByID(house) is { } room
            ? texts.FormatTextID("Joins.Bed", MapModel.Instance.GetMapInfo(room.MapID)!.Texts[room.RegionID]?.GetText("Name")) : texts.GetText("Joins.NoBed");
        string work = newcomer.Work is { Dispatch: not DispatchType.None and var job } ? texts.FormatTextID("Joins.Work", CharacterModel.Instance.GetDispatchNameByType(job)) : texts.GetText("Joins.NoWork");
        string settled = texts.FormatTextID("Joins.Settled", newcomer.Name, texts.GetChineseNumber(CharacterModel.Instance.GetPlayerChrIDList().Count), bed, work);
        RecordModel.Instance.AddRecord(RecordType.School, settled);
        return settled;
    }
}
