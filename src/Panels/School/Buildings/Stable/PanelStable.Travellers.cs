/*
 * Draws the page of those who are away, around the one chosen in curChrID. ShowTravellers makes
 * sure that choice is still valid, draws the list of trips and passes on to ShowCurrent, which
 * fills in the details and ends with ShowProgress. ShowProgress can also run alone, so the rider
 * moves on without the page being built again.
 */
namespace Songfeng.Panels;

/// <summary>Those who are away: the chosen one walks between the gate and his goal, and tells what has happened to him.</summary>
public sealed partial class PanelStable
{
    /// <summary>
    /// Stands for no choice. It is also given as the default when looking for the first trip, since
    /// the usual 0 could be taken for an ID.
    /// </summary>
    const int Nobody = -1;

    /// <summary>Where the road begins and ends in the picture.</summary>
    const float RoadStart = 350, RoadEnd = 1050, InTown = 560;

    ItemList WorkerInfoList = null!, FoodItemList = null!, BackpackItemList = null!;
    RectNode Ride = null!;
    int curChrID = Nobody;

    void ShowTravellers()
    {
        // The choice stays as long as that person is away; then it falls to the first trip, or to
        // Nobody if there is none.
        if (!Stables.Trips.ContainsKey(curChrID))
            curChrID = Stables.Trips.Keys.FirstOrDefault(Nobody);
        WorkerInfoList.Show(Stables.Trips, (cell, trip) =>
        {
            var member = People.GetChrByID(trip.Key)!;
            cell["Head"].Sprite = PersonPictures.GetPicture(member, head: true);
            cell["Name"].Text = member.GetGroupOrName();
            cell["extra"].Text = Texts.FormatTextID(trip.Value.Status == StableTravelStatus.Head ? "Stable.To" : "Stable.At",
                Map.GetMapInfo(trip.Value.AreaID)!.GetName());
            cell["DetailBtn"].SetButtonOnClick(() => UI.Open(Panel.CharacterDetailWithList, new(Stables.Trips.Keys.ToList(), trip.Key)));
            cell.Toggle.SetQuietly(trip.Key == curChrID);
            cell.SetToggleOnValueChanged(_ =>
            {
                curChrID = trip.Key;
                // Draws the whole list again, so the toggle of the one chosen before goes off.
                ShowTravellers();
            });
        });
        // Three cases: some horses are free, all that are owned are out, or none are owned.
        Container["FreeText"].Text = Texts.FormatTextID(Stables.FreeHorses > 0 ? "Stable.Free" : Books.ManPower > 0 ? "Stable.NoneFree" : "Stable.NoHorses",
            Texts.GetChineseAmount(Stables.FreeHorses));
        ShowCurrent();
    }

    void ShowTraveller(int chrID)
    {
        // Changes of dispatch lead here for other people too; whoever has no trip is passed over.
        if (Stables.GetWorkData(chrID) is not null)
            ShowTravellers();
    }

    void ShowCurrent()
    {
        var trip = Stables.GetWorkData(curChrID);
        foreach (string part in (ReadOnlySpan<string>)["OnTheWay", "Away", "WorkDataRoot", "UnScheduleBtn"])
            Container[part].Active = trip is not null;
        // Exactly one side is seen: the trip's parts, or the word that nobody is away. Without a
        // trip nothing below may run, as it reads from the trip.
        Container["NobodyAway"].Active = trip is null;
        ShowYard();
        if (trip is null)
            return;
        var member = People.GetChrByID(curChrID)!;
        bool isThere = trip.Status == StableTravelStatus.Travel;
        // Once he is there the place fills half of the picture.
        Container["Gate"].Active = !isThere;
        Container["Goal"].Active = !isThere;
        Container["There"].Active = isThere;
        Container["Goal"].Sprite = Container["There"].Sprite = RegionLook.Outdoors(Stables.GameData.AreaInfoMap[trip.AreaID].GetPicture());
        Container["GoalName"].Text = Map.GetMapInfo(trip.AreaID)!.GetName();
        Container["Rider"].Sprite = PersonPictures.GetFigure(member, Poses.Of(member.Work!.Dispatch));
        Container["Bubble"].Active = trip.Stories.Count > 0;
        Container["Story"].Text = trip.Stories.LastOrDefault("");
        Container["Chr"].Text = member.GetGroupOrName();
        Container["Status"].Text = Stables.GetDispatchName(Building.ID, curChrID);
        Container["Wallet"].Text = Items.GetMoneyText(trip.Wallet);
        ShowThings(FoodItemList, trip.FoodList);
        ShowThings(BackpackItemList, trip.Backpack);
        ShowProgress();
    }

    void ShowProgress()
    {
        if (Stables.GetWorkData(curChrID) is not { } trip)
            return;
        // Held at 1 so that the rider doesn't go past the end of the road.
        float progress = Math.Min(1, Stables.GetProgress(trip));
        Container["Slider"].Bar.Set(progress);
        // On the way out the place follows progress: .5 gives 350 + 700 × .5 = 700. Once he has
        // arrived he stands at 560, whatever the progress.
        Ride.Position = Ride.Position with { X = trip.Status == StableTravelStatus.Head ? float.Lerp(RoadStart, RoadEnd, progress) : InTown };
    }

    /// <summary>
    /// IDs without an item drop out, and things of the same kind share a cell: two of one and one
    /// of another make two cells, with 2 and 1.
    /// </summary>
    static void ShowThings(ItemList list, List<int> things) =>
        list.Show(things.Select(Items.GetItemDataByID).OfType<ItemData>().CountBy(static thing => thing.Info!), ThingCell.ShowCarried);

    /// <summary>
    /// No more can be chosen than there are free horses; the chosen then go on to the panel where
    /// the ride is prepared.
    /// </summary>
    static void ChooseRider() => UI.Open(Panel.SelectCharacter, new()
    {
        Title = "Stable.Who", ForbidLeader = true, MaxCount = Stables.FreeHorses, Callback = static chosen => UI.Open(Panel.StablePrepare, chosen),
    });
}
