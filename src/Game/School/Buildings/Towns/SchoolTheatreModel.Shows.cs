namespace Songfeng.Game.School;

/// <summary>Who comes to see a play, what that brings, and what is told of it.</summary>
public sealed partial class SchoolTheatreModel
{
    /// <summary>One in ten who were served tells others, and ten who have heard of the house draw like one who passes by.</summary>
    const float PerFame = .1f;

    /// <summary>All pay for their seats; whom the staff can serve may buy something as well.</summary>
    public override void Consume(EstateInfo region, int buildingID)
    {
        const float leastLuck = .5f, mostLuck = 1.2f, perLevel = .002f, perCharm = .01f;
        if (GetHouse(buildingID) is not { } theatre)
            return;
        if (ITownHouse.GetHolder(buildingID, DispatchType.KeepShop) is not { } manager)
        {
            if (IsFirstNight && IsNews("Theatre.Closed", buildingID))
                Tell("Theatre.Closed", region);
            return;
        }
        var performer = ITownHouse.GetHolder(buildingID, DispatchType.Show);
        int skill = manager.GetKnowledgeLevel(People.GetDispatchInfo(DispatchType.KeepShop).RequiredKnowledge);
        float attraction = 1 + (performer?.GetCurrentValue(CharacterPropertyType.Appearance) ?? 0) * perCharm;
        float drawn = skill * perLevel * (theatre.Popularity * PerFame + region.PedestrianVolume);
        int visitors = (int)MathF.Ceiling(GameRandom.Range(leastLuck, mostLuck) * (attraction * drawn));
        int served = Math.Min(visitors, theatre.TotalManPower + (performer is null ? 0 : 1));
        theatre.VisitorToday += visitors;
        theatre.ConsumerToday += served;
        manager.LearnFromWork(DispatchType.KeepShop, Math.Max(1, visitors + served)); // empty benches teach, too

        string sold = Serve(theatre, served, skill, out int spent);
        int income = (int)MathF.Ceiling(attraction * GameData.TicketPrice * visitors) + spent;
        Earn(theatre, income);
        if (sold == "")
            BuildingModel.Say(buildingID, "Theatre.Takings", visitors, income);
        else
            BuildingModel.Say(buildingID, "Theatre.Earned", visitors, sold, income);
        if (sold != "" && theatre.GoodsList.Count == 0 && IsNews("Theatre.SoldOut", buildingID))
            Tell("Theatre.SoldOut", region);
        if (IsEvening)
            TellEvening(region, buildingID, visitors, performer, manager);
        EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, buildingID);
    }

    /// <summary>Every second guest takes the best that he cares to pay for. The answer lists what is gone.</summary>
    string Serve(SchoolTheatreData theatre, int guests, int skill, out int spent)
    {
        spent = 0;
        var sold = new OrderedDictionary<string, int>();
        var grades = GameData.GoodsGradeWeightMaps[skill switch { < 300 => 0, < 400 => 1, < 500 => 2, _ => 3 }];
        while (guests-- > 0)
        {
            if (GameRandom.Value >= .5f)
                continue;
            int grade = Chance.GetRandomByWeight(grades);
            if (Items.GetItemDataByID(theatre.GoodsList.FindLast(id => Items.GetItemDataByID(id)?.Info?.Grade <= grade)) is not { } item)
                continue;
            spent += item.GetFinalProperty(ItemProperty.Value);
            sold[item.InfoID] = sold.GetValueOrDefault(item.InfoID) + 1;
            Sell(theatre, item);
        }
        return string.Concat(sold.Select(static pair => $"{Items.ItemInfoMap[pair.Key].GetName()}×{pair.Value}，"));
    }

    /// <summary>What is played these days.</summary>
    public TheatreShow GetShow(int buildingID) => GameData.ShowList[(Time.Today / GameData.DaysPerShow + buildingID) % GameData.ShowList.Count];

    static bool IsEvening => Time.PartOfDay == PartOfDay.Evening;

    bool IsFirstNight => IsEvening && Time.Today % GameData.DaysPerShow == 0;

    /// <summary>The house remembers every evening, the school hears of first nights, and the town talks of them.</summary>
    void TellEvening(EstateInfo region, int buildingID, int visitors, Character? performer, Character manager)
    {
        const int crowd = 12;
        var show = GetShow(buildingID);
        string who = (performer ?? manager).Name;
        var lines = GameData.EveningMap[performer is null ? TheatreAudience.NoPerformer
            : visitors == 0 ? TheatreAudience.Nobody
            : visitors < crowd ? TheatreAudience.Some : TheatreAudience.Crowd];
        string evening = Texts.Format(lines[Time.Today % lines.Count], who);
        Buildings.AddRecord(buildingID, performer is null ? evening : Texts.FormatTextID("Theatre.Evening", show.Name, evening));
        if (!IsFirstNight)
            return;
        if (performer is null)
        {
            Tell("Theatre.NoShow", region, evening);
            return;
        }
        Tell("Theatre.NewShow", region, show.Name, Texts.Format(show.News, who));
        Talks.Remember("play", GameData.DaysPerShow - 1);
    }

    /// <param name="about">{0} is the town.</param>
    static void Tell(string textID, EstateInfo region, params ReadOnlySpan<string> about) =>
        RecordModel.Say(RecordType.School, textID, [Map.GetMapInfo(region.MapID)?.GetName(), .. about]);
}
