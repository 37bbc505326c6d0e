namespace Songfeng.Panels;

/// <summary>What shall stand on a free site at home. What can't be paid for is pale, and says what is missing.</summary>
public sealed class PanelSelectBuilding : PanelBase<string>
{
    const float Pale = .45f;

    ItemList BuildingList = null!, MaterialList = null!;
    Image Ground = null!, House = null!, Leader = null!, Builder = null!;
    Label LackText = null!;
    ScrollView Kinds = null!;
    string region = "";
    BuildingInfo selected = null!;
    BuildingInfo? ownChoice;

    protected override void Init()
    {
        BuildingList.Init();
        MaterialList.Init();
        Container["ConfirmBtn"].SetButtonOnClick(OnConfirm);
        Container["ConfirmBtn"].WaitForChoice(() => ownChoice == selected);
    }

    protected override void Refresh(string place) => Show(place);

    protected override void Show(string place)
    {
        region = place;
        ownChoice = null;
        var kinds = Buildings.GetBuildable().ToList();
        Ground.Sprite = RegionLook.HomeLand;
        var people = People.Members.OrderByDescending(one => one.IsLeader).Take(2).ToArray();
        Leader.Sprite = people.Length > 0 ? PersonPictures.GetFigure(people[0], "point") : "";
        Builder.Sprite = people.Length > 1 ? PersonPictures.GetFigure(people[1], "load") : "";
        // One that can be paid, so that one click builds: what a quest asks for, what is wanted today, what a notice tells to build, something
        // new, a second of its kind.
        selected = kinds.Where(static kind => Buildings.GetLack(kind) is null).OrderByDescending(static kind => Quests.AsksFor(kind.ID))
            .ThenByDescending(static kind => AimModel.Instance.AsksFor(kind.ID)).ThenByDescending(static kind => Tips.AsksFor(kind.ID))
            .ThenBy(static kind => Buildings.GetBuildingCount(kind.ID) > 0)
            .FirstOrDefault(kinds[0]);
        BuildingList.Show(kinds, (cell, kind) =>
        {
            string? lack = Buildings.FindLacks(kind).FirstOrDefault();
            cell["Name"].Text = kind.GetName();
            int most = Buildings.GetBuildingMaxCount(kind.ID);
            bool isFull = Buildings.HasEnough(kind);
            string count = most > 1 ? $"{Buildings.GetBuildingCount(kind.ID)}/{most}" : isFull ? Texts.GetText("Build.Stands") : "";
            cell["Lacks"].Text = isFull ? count : lack ?? count;
            cell["Lacks"].Label.Color = lack is null || isFull ? Inks.Soft : Inks.Cinnabar;
            cell["Picture"].Sprite = HomeSite.PlanOf(kind, "place");
            cell["Picture"].CanvasGroup.Alpha = lack is null ? 1 : Pale;
            cell.Toggle.SetQuietly(kind == selected);
            cell.SetOnChosen(() =>
            {
                selected = ownChoice = kind;
                ShowBuildingDetail();
            });
        });
        Kinds.VerticalPosition = 1;
        ShowBuildingDetail();
    }

    /// <summary>What it costs may have been spent since it was chosen.</summary>
    public override void OnConfirm()
    {
        if (Buildings.GetLack(selected) is { } lack)
        {
            UI.ShowFloating(lack);
            return;
        }
        Close();
        Buildings.AddBuilding(selected.ID, Map.GameData.HomeMapID, region);
    }

    void ShowBuildingDetail()
    {
        var about = Container["BuildingDetail"];
        House.Sprite = HomeSite.PlanOf(selected, "front");
        about["Name"].Text = selected.GetName();
        about["DescText"].Text = Texts.GetText(selected.DescID);
        about["SummaryText"].Text = Texts.GetText(selected.SummaryID);
        string? lack = Buildings.GetLack(selected);
        Container["ConfirmBtn"].AllowSaying(lack);

        var costs = new List<(string? Icon, string Name, string Value, bool Lacks, ItemInfo? Thing)>();
        if (selected.Cost > 0)
            costs.Add(("icon_coins", Items.GetMoneyName(), Items.GetMoneyText(selected.Cost), Items.Money < selected.Cost, null));
        foreach (var (id, amount) in selected.MaterialMap)
        {
            if (!Items.TryGetItemInfo(id, out var info))
                continue;
            int have = Items.GetInventoryItemAmount(id, exceptPoisonedItem: true);
            costs.Add((info.Icon, info.GetColorlessName(), $"{have:N0}/{amount}", have < amount, info));
        }
        // Whoever waits for wood reads where there is some, and who else is after it.
        string source = costs.Find(static cost => cost.Lacks && cost.Thing is not null).Thing is { } missing
            ? $"\n{ItemDetail.TellSource(missing)}{PanelRecipeDetail.TellRivals(missing.ID)}" : "";
        int? days = Buildings.GetDaysToBuild(selected);
        LackText.Text = lack is not null ? lack + source
            : Schedules.WhyNobody(DispatchType.Build) ?? (days > 1 ? Schedules.TellMoreHands(DispatchType.Build) : "");
        costs.Add(("icon_hammer", Texts.GetText("Build.Work"),
            days is { } some ? Texts.FormatTextID("Build.Days", Texts.GetChineseAmount(some)) : Texts.GetText("Build.Nobody"), days is null, null));
        MaterialList.Show(costs, (cell, cost) =>
        {
            cell["Icon"].Sprite = cost.Icon;
            cell["Name"].Text = cost.Name;
            cell["Value"].Text = cost.Value;
            cell["Value"].Label.Color = cost.Lacks ? Inks.Cinnabar : Label.Ink;
            cell.ToolTip.Explain(cost.Thing);
        });
    }
}
