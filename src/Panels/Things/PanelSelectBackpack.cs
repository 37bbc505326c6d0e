/*
 * Lets the player pick one thing, or a sum of money, for a receiver, and hands it to one of two
 * callbacks in SelectItemArgs. Show puts the question into asked, which the other methods read, so
 * that comes first. asked.Wanted sets the course: called with an item, or with null for money, it
 * gives the amount waited for, or null where there is no such wish. What is wanted goes out in
 * just that amount; otherwise a larger stack, or money, first leads to the amount window. Answer
 * and Pay check once more, close the window and then call back.
 */
namespace Songfeng.Panels;

/// <summary>Something out of the party's bags, at home also out of the storehouse, for somebody or to leave it somewhere.</summary>
public sealed class PanelSelectBackpack : PanelBase<SelectItemArgs>
{
    /// <summary>Money goes by strings of a hundred, and at most a thousand of them.</summary>
    const int Coins = 100, MostStrings = 1000;

    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    Label TitleText = null!, MoneyText = null!, ReceiverName = null!, WishesText = null!, MissingText = null!;
    Image ReceiverFace = null!;
    SelectItemArgs asked = null!;

    /// <summary>
    /// Null both when there is no Wanted at all and when it has no use for money; asked anew at
    /// each reading.
    /// </summary>
    int? WantedMoney => asked.Wanted?.Invoke(null);

    protected override void Init()
    {
        List.Init(Find, ShowDetail, TellFavor, looksAtOne: true);
        Container["SelectBtn"].SetButtonOnClick(Give);
        // What he waits for is what the player has come with.
        Container["SelectBtn"].WaitForChoice(() => List.IsOwnChoice || List.Chosen is { } item && asked.Wanted?.Invoke(item) is not null);
        Container["SelectMoneyBtn"].SetButtonOnClick(AskForMoney);
        Container["SelectMoneyBtn"].WaitForChoice(() => WantedMoney is not null);
    }

    /// <summary>
    /// Goes through the whole of Show, so the choice is made afresh too.
    /// </summary>
    protected override void Refresh(SelectItemArgs question) => Show(question);

    protected override void Show(SelectItemArgs question)
    {
        asked = question;
        TitleText.Text = Texts.GetText(asked.AlsoFromInventory ? "Things.AllOurs" : "Things.Backpack");
        ShowMoney();
        ShowReceiver(asked.For, null);
        // With no wish there is only a hint, and none over an empty list. A wish that isn't for
        // money names where the things are to be had, and a wish for money says so.
        MissingText.Text = asked.Wanted is null ? Find().Count > 0 ? Texts.GetText("Things.PickOne") : ""
            : WantedMoney is null ? Texts.FormatTextID("Things.NotAtHand", string.Concat(TellMissing(asked.For)))
            : Texts.GetText("Things.WaitsForMoney");
        List.NameUsualOrder(asked.For is CharacterEntity ? "Things.ByTaste" : "Things.ByKind");
        List.Open();
        // What is wanted lies ready; nothing else is given away by mistake.
        if (Find().Find(item => asked.Wanted?.Invoke(item) is not null) is { } wanted)
            List.Choose(wanted);
        else
            List.ChooseNothing();
    }

    /// <summary>
    /// Three ways out: a wish fixes the amount, a single piece needs no question, and a stack of
    /// two or more opens the amount window. Of a stack of 5 with 3 wanted, Answer gets 3 without
    /// asking.
    /// </summary>
    void Give()
    {
        if (List.Chosen is not { } item)
            return;
        if (asked.Wanted?.Invoke(item) is { } wanted)
            Answer(item.ID, wanted);
        else if (item.Amount < 2)
            Answer(item.ID, 1);
        else
            AskForAmount(item.Amount, 1, "Things.HowMany", amount => Answer(item.ID, amount), item);
    }

    /// <summary>
    /// Gathers, drops what can't be given, sorts, and only then moves the first wanted thing up,
    /// since the sort would bury it again. Liking counts first in the sort and favour decides
    /// between equals. The list from GetThings is altered here, so it has to be one that the caller
    /// may change.
    /// </summary>
    List<ItemData> Find()
    {
        var found = Items.GetThings(inBackpack: true);
        if (asked.AlsoFromInventory)
            found.AddRange(Items.GetThings(inBackpack: false));
        // Nobody gives away the token of the school in passing.
        found.RemoveAll(item => item.Info!.CheckAttributes(ItemInfoAttributes.UnableToGive) && asked.Wanted?.Invoke(item) is null);
        // First what he is fond of, and of that what he would like best.
        if (asked.For is CharacterEntity { Character: { } person } who)
            found = [.. found.OrderByDescending(item => (person.GetItemPreferenceFlag(item.Info!.SubType), who.CountFavor(item)))];
        // Above 0 leaves out -1, where nothing is wanted, and 0, where it is at the head already.
        // A wanted thing at 3 goes to 0, and those at 0 to 2 move down by one.
        if (asked.Wanted is { } wanted && found.FindIndex(item => wanted(item) is not null) is > 0 and var at)
        {
            var first = found[at];
            found.RemoveAt(at);
            found.Insert(0, first);
        }
        return found;
    }

    void ShowMoney()
    {
        var button = Container["SelectMoneyBtn"];
        MoneyText.Text = Texts.FormatTextID("Things.Purse", Items.GetMoneyText(Items.Money));
        button["Text"].Text = WantedMoney is { } wanted
            ? Texts.FormatTextID("Things.ThisMany", Items.GetMoneyText(wanted))
            : Texts.GetText("Things.GiveMoney");
        button.Button.Style = Styles.Find(WantedMoney is null ? "button" : "main");
        Container["SelectBtn"].Button.Style = Styles.Find(WantedMoney is null ? "main" : "button");
        // A reason is given only for free gifts: with 99 coins there isn't one string to offer. A
        // wanted sum is held against the purse in Pay.
        button.AllowSaying(WantedMoney is null && Items.Money < Coins ? Texts.FormatTextID("Things.TooPoor", Coins) : null);
        // Foretold is the most that can be given: 250 coins make 2 strings, so 200, and 150000 are
        // held to 1000 strings, so 100000.
        if (WantedMoney is null && Items.Money >= Coins)
            button.ToolTip.Explain(Foretell(null, Math.Min(Items.Money / Coins, MostStrings) * Coins));
    }

    /// <summary>Who it is for, what he likes, and what he would make of this.</summary>
    void ShowReceiver(MapEntityData receiver, ItemData? gift)
    {
        // Null for a receiver who is no Character; picture, name and text then come from the
        // receiver itself.
        var person = receiver.GetTarget<Character>();
        ReceiverFace.Sprite = person is null ? PlaceNote.IconOf(receiver) : PersonPictures.GetPicture(person, head: true);
        ReceiverName.Text = person?.GetGroupOrName() ?? receiver.GetFullName();
        // The fallback stands in for missing wishes before the forecast is appended, so both can
        // appear together. The forecast is for the whole stack, and is left out for a gift that is
        // waited for.
        WishesText.Text = person is null ? receiver.GetDesc()
            : string.Join('\n', TellWishes(receiver, person).DefaultIfEmpty(Texts.GetText(person.IsHuman ? "Gift.NoTastes" : "Gift.AnimalTastes"))
                .Append(gift is null || asked.Wanted?.Invoke(gift) is not null ? "" : Foretell(gift, gift.Amount).In(Inks.Ochre)));
    }

    /// <summary>
    /// Favour below a tenth isn't told.
    /// </summary>
    string TellFavor(ItemData gift) => asked.For is CharacterEntity who && who.CountFavor(gift) is >= .1f and var favor
        ? Texts.FormatTextID("Gift.Wins", favor) : "";

    string Foretell(ItemData? gift, int amount) => asked.For is CharacterEntity who ? who.ForetellGift(gift, amount) : "";

    /// <summary>What he waits for, and what people like him like and hate.</summary>
    static IEnumerable<string> TellWishes(MapEntityData receiver, Character person)
    {
        if (PanelEntityDetail.TellNeed(receiver) is { } need)
            yield return need;
        // Characteristics that aren't found drop out here, as kinds without a name do below; a
        // taste with nothing left gets no line.
        var traits = person.Characteristics.Select(People.GetCharacteristic).OfType<Characteristic>().ToList();
        foreach (var (taste, kinds) in new[]
            { ("Gift.Likes", traits.Select(static trait => trait.FavorItemType)), ("Gift.Hates", traits.Select(static trait => trait.HateItemType)) })
            if (string.Join('、', kinds.Select(static kind => Items.GetSubItemTypeInfo(kind)?.GetName()).OfType<string>()) is { Length: > 0 } all)
                yield return Texts.FormatTextID(taste, all);
    }

    /// <summary>Where what he waits for has been left, or is to be had, each in a line of its own.</summary>
    static IEnumerable<string> TellMissing(MapEntityData receiver) => Errands.GetQuestDataByEntityID(receiver.ID) is not { } errand ? [] :
        from wanted in Errands.FindWanted(errand)
        let owned = Items.GetInventoryItemAmount(wanted.Thing.ID) + Items.GetBackpackItemAmount(wanted.Thing.ID)
        let told = Map.IsTraveling && owned >= wanted.Amount
            ? Texts.FormatTextID("Things.LeftAtHome", wanted.Thing.GetName())
            : ItemDetail.TellSource(wanted.Thing)
        where told != ""
        select '\n' + told;

    /// <summary>
    /// With nothing chosen the detail and the receiver are still set, so the old forecast goes, but
    /// the button keeps its last caption.
    /// </summary>
    void ShowDetail(ItemData? item)
    {
        Detail.Show(item);
        ShowReceiver(asked.For, item);
        if (item?.Info is null)
            return;
        Container["SelectBtn"].Caption = asked.Wanted?.Invoke(item) is { } wanted
            ? Texts.FormatTextID("Things.ThisMany", Items.GetItemNameWithUnitByData(item, wanted))
            : Texts.GetText(asked.ConfirmText ?? "Things.ThisOne");
    }

    /// <summary>While the player thought about the amount, some of it may have gone.</summary>
    void Answer(int itemID, int amount)
    {
        // If the thing is gone, nothing is answered and the window stays open.
        if (!IsOpen || Items.GetItemDataByID(itemID) is not { } item)
            return;
        // The question is still read after closing, so Close must leave asked alone.
        Close();
        asked.Callback(item, Math.Min(amount, item.Amount));
    }

    void AskForMoney()
    {
        if (WantedMoney is { } wanted)
            Pay(wanted);
        else
            AskForAmount(Math.Min(Items.Money / Coins, MostStrings), Coins, "Things.HowMuch", Pay);
    }

    void Pay(int amount)
    {
        // A sum isn't cut down as a stack is: if the purse holds less than the amount, nothing is
        // paid and the window stays.
        if (!IsOpen || Items.Money < amount)
            return;
        Close();
        asked.MoneyCallback(amount);
    }

    /// <param name="gift">Null for money.</param>
    void AskForAmount(int most, int multiple, string title, Action<int> answer, ItemData? gift = null) =>
        UI.Open(Panel.EditAmount, new(1, 1, most, multiple, Texts.GetText(title), answer, amount => Foretell(gift, amount)));
}
