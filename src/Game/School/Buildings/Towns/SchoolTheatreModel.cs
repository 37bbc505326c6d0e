namespace Songfeng.Game.School;

/// <summary>The playhouses of the school. One of its members sees to the house, another one is on stage.</summary>
public sealed partial class SchoolTheatreModel() : TownHouseModel<SchoolTheatreModel, SchoolTheatreGameData, SchoolTheatreData>(BuildingType.SchoolTheatre)
{
    /// <summary>A manager and a performer.</summary>
    public override int GetMaxWorkerCount(int buildingID) => 2;

    public override bool Sells(int buildingID, ItemInfo thing) => GameData.GoodsSubTypeList.Contains(thing.SubType);

    /// <summary>Also by the managers who are to come.</summary>
    public override bool IsWanted(int buildingID, ItemData item) => item.Info!.Grade <= GameData.GoodsGradeWeightMaps[^1].Keys.Max();

    /// <summary>Nothing happens if the money isn't there, or no room for so many.</summary>
    public void AddManPower(int buildingID, int amount)
    {
        int cost = amount * GameData.ManPowerPrice;
        if (GetHouse(buildingID) is not { } theatre || theatre.TotalManPower + amount > GameData.MaxManPower)
            return;
        if (Items.Money < cost)
        {
            RecordModel.Say(RecordType.System, "Theatre.TooPoorToHire");
            return;
        }
        Items.AddMoney(-cost, showMsg: true);
        theatre.TotalManPower += amount;
        theatre.ExpendToday += cost;
        EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, buildingID);
    }

    public void RemoveManPower(int buildingID, int amount)
    {
        if (GetHouse(buildingID) is not { } theatre)
            return;
        theatre.TotalManPower = Math.Max(0, theatre.TotalManPower - amount);
        EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, buildingID);
    }

    /// <summary>Wages are due. Whoever is owed his pours the tea more slowly, and people talk of it.</summary>
    protected override void CloseBooks(int buildingID, SchoolTheatreData theatre)
    {
        base.CloseBooks(buildingID, theatre);
        int wage = GameData.ManPowerSalary, paid = wage == 0 ? theatre.TotalManPower : Math.Min(theatre.TotalManPower, Items.Money / wage);
        theatre.VisitorYesterday = theatre.VisitorToday;
        theatre.VisitorToday = 0;
        theatre.ConsumerYesterday = theatre.ConsumerToday;
        theatre.ConsumerToday = 0;
        theatre.ExpendYesterday = theatre.ExpendToday;
        theatre.ExpendToday = paid * wage;
        if (theatre.ExpendToday > 0)
        {
            Items.AddMoney(-theatre.ExpendToday, showMsg: false);
            BuildingModel.Say(buildingID, "Theatre.PaysStaff", paid, theatre.ExpendToday);
        }
        if (paid < theatre.TotalManPower)
        {
            int lost = (int)(GameData.ArrearsReducePopularity * theatre.Popularity);
            theatre.Popularity -= lost;
            BuildingModel.Say(buildingID, "Theatre.Unpaid", lost);
            RecordModel.Say(RecordType.School, "Theatre.Unpaid", lost);
        }
        theatre.Popularity = Math.Min(GameData.MaxPopularity, theatre.Popularity + (int)(theatre.ConsumerYesterday * PerFame));
    }
}
