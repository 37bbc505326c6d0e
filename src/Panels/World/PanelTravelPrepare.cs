namespace Songfeng.Panels;

/// <summary>Who leaves home with the leader. They line up on the road as they are chosen; four parties can be kept.</summary>
public sealed class PanelTravelPrepare : PanelBase<Journey>
{
    const int Most = 5;

    /// <summary>Of what is left at home and sells in town, so many are named: whoever hears of it there has come for nothing.</summary>
    const int MostGoods = 3;

    /// <summary>The first of the party stands farthest from home.</summary>
    const float FirstX = 1410, Apart = 196, Ground = 356, Sway = 16;

    static readonly string[] poses = ["point", "carry", "umbrella", "load", "staff"];

    ItemList ChrList = null!, Party = null!;
    Node GroupToggles = null!;
    Image Land = null!;
    PeopleSearch Search = null!;
    readonly List<int> chosen = [];

    /// <summary>The kept party that was called up stands first, or nobody would see among forty that one of them is hurt.</summary>
    readonly HashSet<int> recalled = [];
    List<Character> shown = [];
    Journey journey = null!;

    static CharacterUserData Kept => People.UserData;

    static int Leader => People.LeaderChrID;

    Provisions Provisions => new(chosen, journey.MapID);

    protected override void Init()
    {
        ChrList.Init(() => shown, ShowMember);
        Search.Init(() => ShowPeople(fromStart: true));
        Party.Init();
        Container["CancelBtn"].SetButtonOnClick(OnCancel);
        Container["OKBtn"].SetButtonOnClick(OnConfirm);
        Container["SaveGroupBtn"].SetButtonOnClick(SaveGroup);
        Container["BackpackBtn"].SetButtonOnClick(() => OpenAbove(Panel.BackpackPrepare, Provisions));
        Container["BackpackBtn"].ToolTip.Explain(static () => MoneyAdvice.TellGoods("Tip.Sells", MostGoods));
        Container["FoodBtn"].SetButtonOnClick(() => Provisions.Pack());
        Container["FoodBtn"].ToolTip.Spared = Container["BackpackBtn"].ToolTip.Spared = Container["OKBtn"].Rect;
        for (int i = 0; i < GroupToggles.Children.Length; i++)
        {
            int group = i;
            Part.Of(GroupToggles.Children[i]).SetOnChosen(() => Turn(group));
        }
    }

    protected override void Refresh(Journey to) => Show(to);

    protected override void Show(Journey to)
    {
        journey = to;
        Land.Sprite = "scene_home" + RegionLook.InSeason;
        Container["Gate"].Sprite = RegionLook.GetGate(light: "");
        Listen(Events.Inventory.OnBackpackChanged, _ => ShowLoad());
        Search.Forget();
        Part.Of(GroupToggles.Children[Kept.LastGroupID]).Toggle.SetQuietly(true);
        Recall(Kept.LastGroupID);
        Guides.TryGuide(GuideType.Travel);
    }

    public override void OnConfirm()
    {
        if (!IsOpen)
            return;
        Close();
        Provisions.PackGifts();
        journey.SetOut([.. chosen]);
    }

    /// <summary>To a place for a party. While nobody is kept there, those who have been chosen stay: they are to be written down.</summary>
    void Turn(int group)
    {
        Kept.LastGroupID = group;
        if (Kept.TravelGroups[group].ChrIDList.Count > 0)
            Recall(group);
    }

    /// <summary>Those of a kept party who are free; the leader always goes. Who lies near death stands in front, and goes only if he is clicked.</summary>
    void Recall(int group)
    {
        Kept.LastGroupID = group;
        var free = People.GetDispatchableChrList(leaderForbid: false);
        chosen.Clear();
        chosen.Add(Leader);
        chosen.AddRange(Kept.TravelGroups[group].ChrIDList.Where(id => id != Leader && free.Contains(id)));
        recalled.Clear();
        recalled.UnionWith(chosen);
        chosen.RemoveAll(static id => id != Leader && InjuryData.LevelOf(People.GetChrByID(id)!.GetUrgency()) > 1);
        ShowAll();
    }

    void SaveGroup()
    {
        Kept.TravelGroups[Kept.LastGroupID].ChrIDList = [.. chosen.Skip(1)];
        ShowAll();
    }

    void Choose(int id, bool on)
    {
        if (!on && id != Leader)
            chosen.Remove(id);
        else if (on && chosen.Count < Most)
            chosen.Add(id);
        ShowAll();
    }

    void ShowAll()
    {
        for (int i = 0; i < GroupToggles.Children.Length; i++)
            Part.Of(GroupToggles.Children[i])["text"].Text = Kept.TravelGroups[i].ChrIDList.Count == 0
                ? Texts.GetText("Travel.NoGroup")
                : string.Join('、', Kept.TravelGroups[i].ChrIDList.Prepend(Leader).Select(id => People.GetChrByID(id)?.GetGroupOrName()).OfType<string>());
        ShowPeople();
        Party.Show(Enumerable.Range(0, Math.Min(Most, Free.Count())), ShowPlace);
        Container["SelectCount"].Text = $"{chosen.Count}/{Most}";
        ShowLoad();
    }

    /// <summary>The leader goes in any case. Of the others those fight best who are well.</summary>
    IEnumerable<Character> Free => People.GetDispatchableChrList(leaderForbid: false).Union([Leader]).Select(People.GetChrByID).OfType<Character>()
        .OrderByDescending(static member => member.IsLeader).ThenByDescending(member => recalled.Contains(member.ID))
        .ThenBy(static member => member.NeedTreat()).ThenByDescending(static member => member.Rank);

    void ShowPeople(bool fromStart = false)
    {
        shown = Search.Find(Free, static member => member, static member => member.NeedTreat());
        ChrList.SetDynamicTotalCount(shown.Count, fromStart);
        Container["None"].Active = shown.Count == 0;
    }

    void ShowMember(Part cell, Character member)
    {
        int id = member.ID;
        bool isOn = chosen.Contains(id);
        cell["ImageItem"].Sprite = PersonPictures.GetPicture(member, head: true);
        cell["Name"].Text = member.GetGroupOrName();
        cell["Name"].Label.Color = isOn ? Inks.Cinnabar : Label.Ink;
        // Whoever keeps a shop would close it, and without a cook the others go hungry beside full rice.
        DispatchType? missed = member.NeedTreat() ? null : member.Work is { } work && ScheduleModel.IsPost(work.Schedule) ? work.Schedule
            : IsOnlyCook(member) ? DispatchType.Cooking : null;
        cell["Leader"].Text = member.NeedTreat() ? Texts.GetText("Travel.Hurt") : id == Leader ? Texts.GetText("Travel.Leader")
            : missed is { } post ? People.GetDispatchNameByType(post) : Skills.GetSkillRankName(member.Rank);
        cell["Leader"].Label.Color = missed is null ? Inks.Soft : Inks.Cinnabar;
        cell["Load"].Text = $"{member.GetCurrentValue(CharacterPropertyType.MaxLoad):N0}";
        cell["DetailBtn"].SetButtonOnClick(() => UI.Open(Panel.DiscipleToolTip, member));
        cell.SetToggleOnValueChanged(null);
        cell.Toggle.SetQuietly(isOn);
        cell.Allow(isOn || chosen.Count < Most ? null : "Travel.Enough");
        cell.SetToggleOnValueChanged(on => Choose(id, on));
    }

    /// <summary>Others stay at home, and none of them cooks.</summary>
    bool IsOnlyCook(Character member)
    {
        var cooks = Schedules.GetFreeHands(DispatchType.Cooking).ToList();
        return !member.IsLeader && cooks.Contains(member) && Buildings.GetFinished(BuildingType.Kitchen).Count > 0
            && People.Members.Where(other => other != member && !chosen.Contains(other.ID)).ToList() is { Count: > 0 } others && !others.Exists(cooks.Contains);
    }

    void ShowPlace(Part cell, int place)
    {
        cell.Rect.Position = new(FirstX - place * Apart, -(Ground + (place % 2 - 1) * Sway));
        bool isFree = place >= chosen.Count;
        cell["Feet"].Active = isFree;
        var figure = cell["Figure"];
        figure.Active = !isFree;
        var name = cell["Name"].Label;
        name.Text = isFree ? place == chosen.Count ? Texts.GetText("Travel.OneMore") : "" : People.GetChrByID(chosen[place])!.GetGroupOrName();
        name.Color = isFree ? Inks.Soft : place == 0 ? Inks.Cinnabar : Inks.Teal;
        if (isFree)
            return;
        figure.Sprite = PersonPictures.GetFigure(People.GetChrByID(chosen[place])!, poses[place]);
        figure.Rect.Scale = new(-1, 1);
    }

    /// <summary>Whoever needs money and goes to town with nothing to sell reads what he has at home, while it can still be packed.</summary>
    string? TellLeftBehind() => journey.MapID == Map.GameData.StartLocationID && TipsModel.IsShortOfMoney
        && !Items.GetThings(inBackpack: true).Any(static thing => Keeping.CountSpare(thing, [], isAtHome: false) > 0 && Shops.FindBuyers(thing).Any())
            ? MoneyAdvice.TellGoods("Travel.LeavesGoods", most: 1) : null;

    /// <summary>Whoever sets out without food pays for it in town and goes hungry on the road, so it is said here, and mended with one click.</summary>
    void ShowLoad()
    {
        int load = Items.CurrentBackpackLoad, most = Provisions.MaxLoad;
        Container["LoadBar"].Bar.Set(Math.Min(1, (float)load / Math.Max(1, most)));
        int meals = KitchenModel.CountPackedMeals();
        var label = Container["Meals"].Label;
        label.Text = meals == 0 ? Texts.GetText("Travel.NoMeals") : Texts.FormatTextID("Travel.Meals", meals);
        label.Color = meals < chosen.Count ? Inks.Cinnabar : Inks.Soft;
        Container["FoodBtn"].Allow(Provisions.WhyNotPack);
        Container["Announced"].Text = string.Join('，', Quests.FindAnnounced().Where(static one => one.IsAtHome).Select(static one => one.Words)
            .Prepend(OwnSchool.TellComing()).OfType<string>().Concat(Provisions.FindGifts().Select(static gift =>
                Texts.FormatTextID("Travel.TakesGift", gift.Name, Items.GetItemNameWithUnitByInfo(gift.Thing, gift.Amount))))
            .Concat(TellLeftBehind() is { } goods ? [goods] : []));
        Container["OKBtn"].Allow(most < load ? "Travel.TooHeavy" : null);
    }
}
