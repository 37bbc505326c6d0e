namespace Songfeng.Panels;

/// <summary>
/// A house of the school in town: who has a post there, what lies on the shelf, and today's books beside yesterday's. Its
/// file puts further buttons into the frame "town-house".
/// </summary>
public abstract class PanelTownHouse : PanelBuilding
{
    /// <param name="Work">What he does there. Each post is for one.</param>
    /// <param name="Pose">How he looks at it; behind the counter one sees only half of him.</param>
    /// <param name="Talent">What counts there, if it isn't what he knows of the work.</param>
    protected readonly record struct Post(string Name, DispatchType Work, string Pose, bool IsBehindCounter = false, CharacterPropertyType? Talent = null);

    /// <summary>What isn't counted by the day has the line to itself.</summary>
    protected readonly record struct Line(string Name, string Today = "", string Yesterday = "");

    ItemList Posts = null!, GoodsItemList = null!, Ledger = null!;
    Guests Guests = null!;
    Image Front = null!;
    readonly List<ItemData> goods = [];
    bool isOld;

    protected ITownHouse Model => (ITownHouse)Buildings.GetModel(Building.InfoID)!;

    protected EstateInfo Region { get; private set; } = null!;

    /// <summary>Whether people come in.</summary>
    protected abstract bool TakesGuests { get; }

    protected abstract IEnumerable<Post> GetPosts();

    protected abstract IEnumerable<Line> GetLedger();

    /// <summary>Something in the house has changed.</summary>
    protected virtual void ShowHouse()
    {
        isOld = false;
        Container["TitleText"].Text = Model.GetName(Building.ID);
        Front.ChangeTo(TownSign.GetFront(Building));
        ShowRoom(); // another trade has other things on its shelves
        Posts.Show(GetPosts(), ShowPost);
        Ledger.Show(GetLedger(), static (cell, line) =>
        {
            cell["Name"].Text = line.Name;
            cell["Today"].Text = line.Today;
            cell["Yesterday"].Text = line.Yesterday;
        });
        goods.Clear();
        goods.AddRange(Model.GetHouse(Building.ID)!.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>());
        GoodsItemList.SetDynamicTotalCount(goods.Count);
        Container["NoGoods"].Active = goods.Count == 0;
    }

    /// <summary>Money that came in or was lost, on the day that is coloured and on the one before.</summary>
    protected static Line Gain(string name, int today, int yesterday) => new(Texts.GetText(name),
        today == 0 ? Written(today) : Written(today).In(today > 0 ? Inks.Malachite : Inks.Cinnabar), Written(yesterday));

    static string Written(int money) => Texts.FormatTextID("Money.Gain", money);

    protected override void Init()
    {
        base.Init();
        Posts.Init();
        Ledger.Init();
        GoodsItemList.Init(() => goods, static (cell, thing) =>
        {
            cell.ShowThing(thing);
            cell.ToolTip.Init(Panel.ItemTooltip, new(thing));
        });
        Container["SetGoodsBtn"].SetButtonOnClick(() => UI.Open(Panel.GoodsSetting, Building.ID));
    }

    protected override void Fill()
    {
        Estates.TryGetRegionOf(Building.ID, out var region);
        Region = region!;
        Workers.Node.Active = false;
        Listen(Events.TownHouse.UpdateHouse, id => isOld |= id == Building.ID);
        Listen(Events.TownHouse.Visit, (id, thing, income) =>
        {
            if (id == Building.ID)
                Guests.Come(thing, income);
        });
        Listen(Events.Character.UpdateDispatch, _ => isOld = true);
        ShowHouse();
        Guests.Open(Region.MapID, TakesGuests);
    }

    /// <summary>However much has happened in a frame, it is shown once.</summary>
    protected override void OnLateUpdate()
    {
        if (isOld)
            ShowHouse();
    }

    /// <summary>Whoever reads about the house sees it from the street.</summary>
    protected override void OnTurned(Node page) => Front.Node.Active = page.Name == "SummaryRoot";

    /// <summary>Who eats or sleeps at home has gone from here, and who has a few hours off looks at the town.</summary>
    protected bool IsHere(Character? holder) => holder is not null
        && Entities.GetEntityByChrID(holder.ID) is { } entity
        && (entity.LocationID, entity.RegionID) == (Building.MapID, Building.RegionID);

    void ShowPost(Part cell, Post post)
    {
        var holder = ITownHouse.GetHolder(Building.ID, post.Work);
        cell["Role"].Text = Texts.GetText(post.Name);
        cell["Name"].Text = holder?.GetGroupOrName() ?? Texts.GetText("Town.Nobody");
        string figure = IsHere(holder) ? PersonPictures.GetFigure(holder!, post.Pose) : "";
        (cell["Figure"].Sprite, cell["Keeper"].Sprite) = post.IsBehindCounter ? ("", figure) : (figure, "");
        cell["DetailBtn"].Active = holder is not null;
        cell["DetailBtn"].SetButtonOnClick(() => UI.Open(Panel.CharacterDetailWithList, new(new List<int> { holder!.ID }, holder.ID)));
        cell["UnscheduleBtn"].Active = holder is not null;
        cell["UnscheduleBtn"].SetButtonOnClick(() => ITownHouse.Appoint(Building.ID, post.Work, null));
        cell["ScheduleBtn"].Caption = Texts.GetText(holder is null ? "Town.Send" : "Town.Change");
        cell["ScheduleBtn"].SetButtonOnClick(() =>
        {
            int house = Building.ID;
            UI.Open(Panel.SelectCharacter, new()
            {
                Title = post.Name,
                Work = post.Talent is null ? post.Work : DispatchType.None,
                ForbidLeader = true,
                ExtraTextFunc = post.Talent is { } talent
                    ? person => Texts.FormatTextID("Pick.Skill", People.GetPropertyName(talent), person.GetCurrentValue(talent), "")
                    : null,
                Rating = post.Talent is { } counted ? person => person.GetCurrentValue(counted) : null,
                Callback = chosen => ITownHouse.Appoint(house, post.Work, chosen[0]),
            });
        });
    }
}
