/*
 * Shows two sides, List and the packed bags in BackpackList, with one choice between them for the
 * buttons to act on. chosenInBags holds an item ID while the choice lies in the bags, and 0 while
 * it lies in List. Init wires the parts, then Show brings the provisions, without which nothing
 * can be drawn. Clicks in either list and KeepUp end in ShowBags, which regroups the bags, settles
 * the choice and redraws load, food, detail and party. On the way List itself shows the bags, and
 * BackpackList stays empty.
 */
namespace Songfeng.Panels;

/// <summary>
/// The storehouse, and beside it the bags of those who travel. What is chosen on either side lies at the foot, with all that can be
/// done with it; a double click puts it onto the other side. On the way the storehouse is out of reach: there lie the bags, and
/// beside them stand those who carry them.
/// </summary>
public sealed class Stores : Component, IPanelPart
{
    /// <summary>
    /// The names serve as names of parts in the party's rows too, so a new pool needs a part called
    /// the same.
    /// </summary>
    static readonly CharacterPropertyType[] pools = [CharacterPropertyType.HP, CharacterPropertyType.Hunger, CharacterPropertyType.Stamina];

    /// <summary>
    /// The bags in groups of like things, filled by GroupAlike. The first of a group is read
    /// without a check, so no group may be empty.
    /// </summary>
    readonly List<List<ItemData>> packed = [];
    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    ItemList BackpackList = null!, Party = null!;
    LoadBar Load = null!;
    Image Land = null!, Carrier = null!;
    Label FoodText = null!;
    Node NothingPacked = null!, NothingChosen = null!, AtHome = null!;
    PanelBase panel = null!;
    Provisions provisions = null!;
    /// <summary>
    /// The ID of what is chosen in the bags, 0 for nothing, and the ID that the player clicked
    /// there himself. They differ once the choice has moved on without him.
    /// </summary>
    int chosenInBags, ownChoice;

    Part Parts => Part.Of(Node);

    static bool IsAway => Map.IsTraveling;

    /// <summary>
    /// Not to be read before Show has set the provisions.
    /// </summary>
    IReadOnlyCollection<int> Travellers => provisions.Party;

    /// <summary>What is chosen, and all that is like it and lies there, too.</summary>
    List<ItemData> Chosen => packed.Find(alike => alike.Exists(item => item.ID == chosenInBags)) ?? List.ChosenAlike;

    /// <summary>
    /// Tells on which side the chosen thing lies, and so which way it moves. On the way it holds
    /// even with chosenInBags at 0, because List then shows the bags.
    /// </summary>
    bool IsPacked => IsAway || chosenInBags != 0;

    public void Init(PanelBase panel)
    {
        this.panel = panel;
        // IsAway is read inside the lambda, so each call finds the side that List has to show just
        // then.
        List.Init(() => Items.GetThings(inBackpack: IsAway), _ => ChooseLeft(), usesUp: true, doubleClicked: MoveAll);
        BackpackList.Init(() => packed, FillPacked);
        Party.Init();
        OnChosen("MoveAllBtn", _ => MoveAll());
        OnChosen("MoveBtn", AskForAmount);
        OnChosen("UseBtn", Use);
        OnChosen("OpenAllBtn", UnwrapAll);
        OnChosen("ReadBtn", static item => Items.Read(item));
        OnChosen("ComposeBtn", Compose);
        OnChosen("CollectBtn", Items.Shelve);
        OnChosen("WearBtn", Wear);
        OnChosen("DestroyBtn", AskToDestroy);
        Parts["AllCollectBtn"].SetButtonOnClick(Items.ShelveAll);
        Parts["BackpackBtn"].SetButtonOnClick(AskToUnpack);
        // The provisions aren't set yet at this point, so they have to be read at the click.
        Parts["FoodBtn"].SetButtonOnClick(() => provisions.Pack());
        // Holds only for a choice of the player's own: List knows that for its side, and in the
        // bags both IDs have to agree. If the choice slid on to thing 7 by itself, ownChoice is 0
        // and the button waits.
        Parts["MoveAllBtn"].WaitForChoice(() => chosenInBags == 0 ? List.IsOwnChoice : ownChoice == chosenInBags);
    }

    /// <summary>What somebody waits for isn't put away with the rest.</summary>
    static void AskToUnpack()
    {
        // Distinct kinds, so that one lying there in several stacks is named once.
        string promised = string.Join('、', Items.GetThings(inBackpack: true).Select(static item => item.Info!).Distinct()
            .Where(static kind => Errands.CountPromised(kind) > 0).Select(static kind => kind.GetName()));
        UI.Confirm(promised == "" ? Texts.GetText("Things.AskToUnpack") : Texts.FormatTextID("Things.AskToUnpackGifts", promised),
            static () => Items.MoveAllBackpackItemToInventory(moveTaskItem: true));
    }

    /// <summary>Who travels: it is their load that counts.</summary>
    public void Show(Provisions taken)
    {
        // The party is copied, so the travellers stay those of this showing even if the list
        // handed in changes later.
        provisions = taken with { Party = [.. taken.Party] };
        chosenInBags = 0;
        AtHome.Active = !IsAway;
        Part.Of(NothingChosen).Text = Texts.GetText(IsAway ? "Things.HowToUse" : "Things.HowToPack");
        Party.Node.Active = IsAway;
        Land.Sprite = "scene_home" + RegionLook.InSeason;
        // Comes last, because ChooseLeft, the list's callback, goes on to ShowBags, which needs
        // the provisions and chosenInBags as set above.
        List.Open();
    }

    /// <summary>They grow hungry, and books come into the storehouse.</summary>
    public void KeepUp() => ShowBags();

    /// <summary>A click on a button does something with the chosen thing, if it is still there.</summary>
    void OnChosen(string button, Action<ItemData> action) => Parts[button].SetButtonOnClick(() =>
    {
        // Of several like things the action gets the first; with nothing chosen the click does
        // nothing.
        if (Chosen is [{ Info: not null } item, ..])
            action(item);
    });

    /// <summary>The list has something else chosen, or other things in it.</summary>
    void ChooseLeft()
    {
        // An empty choice here must leave the bags alone: FillPacked sets chosenInBags and then
        // clears List, which would otherwise undo the click.
        if (List.Chosen is not null)
            chosenInBags = 0;
        ShowBags();
    }

    void ShowBags()
    {
        // Place and first thing of the chosen group are noted before GroupAlike refills packed,
        // for afterwards they can't be found. With nothing chosen the place is -1, and
        // ElementAtOrDefault gives null for it.
        int at = packed.FindIndex(alike => alike.Exists(item => item.ID == chosenInBags));
        var last = packed.ElementAtOrDefault(at)?[0];
        ItemModel.GroupAlike(IsAway ? [] : Items.GetThings(inBackpack: true), packed);
        // If the chosen thing has left the bags, a neighbour takes over. FindNext gets what was
        // chosen, what lies at its place now, and the first of each group; if the group at 2 went,
        // that is mostly the one that was at 3. Resetting ownChoice marks this as no click of the
        // player's.
        if (!packed.Exists(alike => alike.Exists(item => item.ID == chosenInBags)))
        {
            var next = ThingListUI.FindNext(last, packed.ElementAtOrDefault(at)?[0], packed.Select(static alike => alike[0]));
            (chosenInBags, ownChoice) = (next?.ID ?? 0, 0);
        }
        BackpackList.SetDynamicTotalCount(packed.Count);
        NothingPacked.Active = packed.Count == 0 && !IsAway;
        int load = Items.CurrentBackpackLoad, most = provisions.MaxLoad;
        Load.Show(load, most);
        // The last of the travellers is drawn as the carrier. An empty party gives ID 0; where no
        // character or look is found, the picture stays as it was.
        if (People.GetChrByID(Travellers.LastOrDefault()) is { } carrier && PersonPictures.GetLook(carrier) is { } look)
            Carrier.Sprite = $"figure_{(load > most ? "think" : "carry")}_{look}";
        int meals = KitchenModel.CountPackedMeals(), days = Items.CountDaysPacked(Travellers.Count);
        // The order counts: too heavy a load hides the news about food, and having no meals comes
        // before counting days. Where the days come to 0, AreEnough can still call it enough for
        // the trip, but only at home.
        FoodText.Text = load > most ? Texts.GetText("Things.TooHeavy")
            : Texts.FormatTextID(meals == 0 ? "Things.NoFood" : days > 0 ? "Things.FoodFor"
                : !IsAway && provisions.AreEnough ? "Things.FoodForTrip" : "Things.FoodForLess",
                Texts.GetChineseAmount(Travellers.Count), Texts.GetChineseAmount(days));
        // Red also with fewer meals than travellers: 2 meals for 3 people warn, even where the
        // text says it is enough for the trip.
        FoodText.Color = load > most || meals < Travellers.Count ? Inks.Cinnabar : Inks.Soft;
        Parts["FoodBtn"].Allow(provisions.WhyNotPack);
        Parts["BackpackBtn"].Allow(Items.IsNothingPacked ? "Things.NothingPacked" : null);
        Parts["AllCollectBtn"].Active = !IsAway && Items.GetBooksToShelve().Count > 0;
        ShowChosen();
        ShowParty();
    }

    void FillPacked(Part cell, List<ItemData> alike)
    {
        cell.ShowThings(alike);
        // Set quietly, or drawing would set off the handler below, which draws the bags again.
        cell.Toggle.SetQuietly(alike.Exists(item => item.ID == chosenInBags));
        cell.SetToggleOnValueChanged(on =>
        {
            bool isMeant = EventSystem.IsDoubleClick;
            // The second click of a double click switches the toggle off again, so isMeant has to
            // keep the choice, or MoveAll would miss this group.
            chosenInBags = ownChoice = on || isMeant ? alike[0].ID : 0;
            // Clearing List comes back through ChooseLeft, which draws the bags. If nothing is
            // chosen there, they have to be drawn directly.
            if (on && List.Chosen is not null)
                List.Choose(null);
            else
                ShowBags();
            if (isMeant)
                MoveAll();
        });
    }

    void ShowChosen()
    {
        var item = Chosen.FirstOrDefault();
        NothingChosen.Active = item is null;
        Detail.Show(item);
        if (item?.Info is not { } info)
            return;
        // Like things can lie in several stacks: 3 and 2 make 5, and two single pieces are enough
        // for MoveBtn.
        int amount = Chosen.Sum(static one => one.Amount);
        ShowButton("MoveAllBtn", !IsAway);
        ShowButton("MoveBtn", !IsAway && amount > 1);
        Parts["MoveAllBtn"].Caption = Texts.GetText(IsPacked ? "Things.TakeAll" : "Things.PackAll");
        Parts["MoveBtn"].Caption = Texts.GetText(IsPacked ? "Things.TakeSome" : "Things.PackSome");
        ShowButton("UseBtn", info.CheckAttributes(ItemInfoAttributes.Useable));
        Parts["UseBtn"].Caption = Texts.GetText(item.IsPresent ? "Things.Open"
            : IsAway || info.CheckAttributes(ItemInfoAttributes.OnlyLeaderUse) ? "Things.Use" : "Things.UseMyself");
        // Counts entries in the list, not the amounts in them.
        ShowButton("OpenAllBtn", item.IsPresent && FindPresents(item).Count > 1);
        Parts["OpenAllBtn"].AllowWhile(() => People.GetLeader()?.WhyNotUse(info));
        // Only the leader can be refused here; for others the window where somebody is picked
        // gives the refusal.
        Parts["UseBtn"].AllowWhile(() => IsForLeader(info) ? People.GetLeader()?.WhyNotUse(info) : null);
        ShowButton("ReadBtn", !string.IsNullOrEmpty(item.GetReadableContent()));
        ShowButton("ComposeBtn", info.CheckAttributes(ItemInfoAttributes.Composable));
        Parts["ComposeBtn"].AllowSaying(Items.GetComposeLack(info, inInventory: !IsPacked));
        ShowButton("CollectBtn", item.CheckCollectable() && !item.CheckCollected());
        Parts["CollectBtn"].Allow(IsAway ? "Things.ShelfAtHome" : null);
        var gainer = FindGainer(item);
        ShowButton("WearBtn", gainer is not null);
        Parts["WearBtn"].Caption = Texts.FormatTextID("Things.Wear", gainer?.Name);
    }

    void ShowButton(string button, bool isThere) => Parts[button].Active = isThere;

    /// <summary>How those are who travel. A click gives one of them what is chosen.</summary>
    void ShowParty()
    {
        var item = Chosen.FirstOrDefault();
        // False for an empty choice too, so wherever it holds, the item is there.
        bool isUseful = item?.Info?.CheckAttributes(ItemInfoAttributes.Useable) == true;
        Party.Show(IsAway ? Travellers.Select(People.GetChrByID).OfType<Character>() : [], (row, member) =>
        {
            row["Head"].Sprite = PersonPictures.GetPicture(member, head: true);
            row["Name"].Text = member.GetGroupOrName();
            row["Give"].Text = isUseful ? Texts.FormatTextID("Things.GiveTo", member.GetPersonalPronoun(), item!.GetColorlessName()) : "";
            foreach (var pool in pools)
            {
                row[pool.ToString()].Bar.Set(member.GetStat(pool)?.CurrentValueNormalized ?? 0);
                row[pool.ToString()]["Numbers"].Text = member.GetStatText(pool);
            }
            row.AllowWhile(() => !isUseful ? Texts.GetText("Things.ChooseUseful")
                : item!.Info!.CheckAttributes(ItemInfoAttributes.OnlyLeaderUse) && !member.IsLeader ? Texts.GetText("Item.LeaderOnly")
                : member.WhyNotUse(item.Info));
            // Looked up again at the click, since the thing may be used up by then; in that case
            // nobody gets anything.
            row.SetButtonOnClick(() =>
            {
                if (Items.GetItemDataByID(item!.ID) is { } there)
                    Serving.Give(member, there);
            });
        });
    }

    void MoveAll() => Move(int.MaxValue);

    void Move(int amount)
    {
        if (IsAway)
            return;
        // Taken before the choice is cleared below, for afterwards Chosen and IsPacked would
        // answer for something else, and the things could go the wrong way.
        var (alike, back) = (Chosen, IsPacked);
        // Another click on the button isn't meant for whatever lies there next.
        if (amount >= alike.Sum(static item => item.Amount))
        {
            chosenInBags = 0;
            List.Choose(null);
        }
        Items.Spread(alike, amount, back ? Items.MoveItemToInventory : Items.MoveItemToBackpack);
    }

    /// <summary>So many can be carried: that is proposed to whoever wants some.</summary>
    void AskForAmount(ItemData item)
    {
        int most = Chosen.Sum(static one => one.Amount);
        // Free load divided by weight, which counts as at least 1 so that nothing is divided by
        // zero. With 10 free and a weight of 3, 3 fit, and of 8 pieces 3 are proposed. If all fit,
        // or they are taken back, the proposal is 1, as it is with no load free; up to all of them
        // can be chosen even so.
        int fitting = IsPacked ? most : (provisions.MaxLoad - Items.CurrentBackpackLoad) / Math.Max(1, item.GetPracticalWeight());
        UI.Open(Panel.EditAmount, new(fitting < most ? Math.Max(1, fitting) : 1, 1, most, 1, item.GetColorlessName(), Move));
    }

    /// <summary>
    /// With fewer than two dispatched there is nobody to choose between, so the leader is taken
    /// without asking.
    /// </summary>
    static bool IsForLeader(ItemInfo info) => info.CheckAttributes(ItemInfoAttributes.OnlyLeaderUse) || Map.DispatchedChrIDList.Count < 2;

    /// <summary>All of a kind that lie on this side, whoever they are from.</summary>
    List<ItemData> FindPresents(ItemData like) =>
        Items.GetThings(inBackpack: IsPacked).FindAll(item => item.InfoID == like.InfoID && item.IsPresent);

    /// <summary>What was in each of them goes by too fast, so it is added up.</summary>
    void UnwrapAll(ItemData like)
    {
        // Noted beforehand, so the difference is what the presents brought: from 100 to 160 tells
        // 60.
        int money = Items.Money, opened = 0;
        // FindPresents gives a list of its own, so using presents up doesn't disturb the count. A
        // refused use, or a missing leader, doesn't count as opened.
        Items.AddUp(() => opened = FindPresents(like).Count(static one => People.GetLeader()?.UseItem(one, triggerEvent: true, showMsg: false) == true));
        if (opened > 0)
            UI.ShowFloating(Texts.FormatTextID("Things.Opened", opened, Items.Money - money));
    }

    /// <summary>
    /// The leader uses it at once, or else a window above this one asks who. For things that treat
    /// injuries, that window also gets the wounds in words and a rating, the sum of their progress:
    /// wounds at 30 and 20 rate 50.
    /// </summary>
    void Use(ItemData item)
    {
        if (IsForLeader(item.Info!))
            UsedBy(People.GetLeader());
        else
            panel.OpenAbove(Panel.SelectCharacter, new()
            {
                ChrIDList = Map.DispatchedChrIDList,
                Refusal = person => person.WhyNotUse(item.Info!) is null ? null
                    : Texts.GetText(item.Info!.TreatableInjuries is null ? "Pick.NotForHim" : "Pick.NothingToTreat"),
                ExtraTextFunc = item.Info!.TreatableInjuries is null ? null : DescribeWounds,
                Rating = item.Info.TreatableInjuries is null ? null : person => person.GetTreatable(item.Info).Sum(static wound => wound.Progress),
                Callback = chosen => UsedBy(People.GetChrByID(chosen[0])),
            });

        string DescribeWounds(Character person) =>
            string.Join('、', person.GetTreatable(item.Info!).Select(static wound => wound.GetBrief()));

        // Without a leader, or if the picked ID finds nobody, nothing is used. Serving.Give still
        // asks about poison.
        void UsedBy(Character? person)
        {
            if (person is not null)
                Serving.Give(person, item);
        }
    }

    /// <summary>Of those who can get at it now, who would be best off with it.</summary>
    Character? FindGainer(ItemData item) => ItemDetail.FindGainers(item).Select(static each => each.Who)
        .FirstOrDefault(who => IsAway ? who.IsTraveling && IsPacked : who.IsInSchool);

    void Wear(ItemData item)
    {
        // Sought again at the click rather than kept from the drawing; if nobody gains by it any
        // more, nothing happens.
        if (FindGainer(item) is not { } gainer)
            return;
        // At home everybody dresses out of the storehouse.
        if (IsPacked && gainer.IsInSchool)
            Items.MoveItemToInventory(item, 1);
        gainer.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
        UI.ShowFloating(Texts.FormatTextID("Things.Worn", gainer.Name, item.GetName()));
    }

    /// <summary>What has come of it is said here, for the chronicle lies behind the window.</summary>
    void Compose(ItemData item)
    {
        // Noted before composing, which may use the item up; the name is looked up only after
        // success.
        string made = Items.GameData.ComposeInfoMap.GetValueOrDefault(item.InfoID)?.ProductID ?? "";
        if (Items.ComposeItem(item.ID, inInventory: !IsPacked))
            UI.ShowFloating(Texts.FormatTextID("Compose.Made", Items.ItemInfoMap[made].GetName()));
    }

    /// <summary>Of several one says how many; the last is asked for once more.</summary>
    void AskToDestroy(ItemData item)
    {
        // Held before the question, so the answer hits the things it was asked about, even if the
        // choice has moved on since.
        var alike = Chosen;
        if (alike.Sum(static one => one.Amount) is > 1 and var most)
            UI.Open(Panel.EditAmount, new(1, 1, most, 1, Texts.FormatTextID("Things.HowManyGo", item.GetColorlessName()), Destroy));
        else
            UI.Confirm(Texts.GetText(item.Info!.Type == ItemType.Task ? "Things.DestroyToken" : "Things.AskDestroy"), () => Destroy(1));

        void Destroy(int amount) => Items.Spread(alike, amount, (one, part) => Items.ConsumeStack(one.ID, part, showMsg: IsPacked));
    }
}
