namespace Songfeng.Panels;

/// <summary>What a member can eat, take or read, out of the storehouse or on the way out of the bags; with others, what they carry.</summary>
public sealed class PropPage : SheetPage
{
    const float FigureSize = 1.17f;

    static readonly CharacterPropertyType[] pools = [CharacterPropertyType.HP, CharacterPropertyType.Stamina, CharacterPropertyType.Hunger,
        CharacterPropertyType.Mood];

    ThingListUI List = null!;
    ItemDetailUI Detail = null!;

    /// <summary>What ailed him when it was last looked for what helps.</summary>
    string ailed = "";

    protected internal override void Init()
    {
        List.Init(Find, ShowDetail, looksAtOne: true, usesUp: true);
        Container["UseBtn"].SetButtonOnClick(() =>
        {
            bool wasFarGone = IsFarGone;
            if (List.Chosen is { Info: not null } item)
                Serving.Give(Person, item, isInHurry: Mode == CharacterDetailUIType.BattlePrepare);
            // A quick second click isn't meant for another of the best antidotes.
            if (wasFarGone)
                RefreshNow();
        });
        Container["UseBtn"].WaitForChoice(() => List.IsOwnChoice);
        Container["ReadBtn"].SetButtonOnClick(() =>
        {
            if (List.Chosen is { Info: not null } item)
                Items.Read(item);
        });
    }

    /// <summary>The list hears of things by itself.</summary>
    protected override void Hear(Listening events) { }

    protected internal override void Forget() => List.ForgetSearch();

    /// <summary>Whoever is hurt or poisoned has what helps him before him, and never the best wine instead.</summary>
    protected override void Begin()
    {
        ailed = Ailments;
        List.NameAll(Person.IsJoinedSchool ? "Things.Usable" : "Word.All");
        List.OpenForAnother();
        var remedy = FindRemedy(Find());
        // Nor does anything take its place once it is used up.
        if (remedy is not null || Person.IsJoinedSchool && Person.NeedTreat())
            List.ChooseNothing();
        if (remedy is not null)
            List.Choose(remedy);
    }

    /// <summary>
    /// The plainest: nobody takes the dearest for a scratch. Whom a poison kills needs an antidote first, and the best one while others hardly help.
    /// </summary>
    ItemData? FindRemedy(IEnumerable<ItemData> here)
    {
        bool isDying = IsDying, isFarGone = IsFarGone;
        return !Person.IsJoinedSchool ? null
            : here.Where(item => Heals(item.Info!) && Person.WhyNotUse(item.Info!) is null).MinBy(item => Order(item.Info!));

        static bool Heals(ItemInfo thing) => thing.TreatableInjuries is not null || thing.TreatablePoison is not null;

        (bool, int) Order(ItemInfo thing) => thing.TreatablePoison is null ? (isDying, thing.Grade) : (false, isFarGone ? -thing.Grade : thing.Grade);
    }

    bool IsDying => Person.PoisonList.Exists(static id => Poisons.GetPoison(id)?.QuartersLeft is not null);

    bool IsFarGone => IsDying && Person.PoisonList.Exists(static id => Poisons.GetPoison(id)?.GetLevel() > 1);

    string Ailments => string.Join(' ', Person.InjuryMap.Keys.Concat(Person.PoisonList.Select(static id => id.ToString()))) + (IsFarGone ? "!" : "");

    protected override void Refresh()
    {
        var here = Find().ToList();
        bool hasRemedy = FindRemedy(here) is not null;
        // He has fallen ill, or something else is left to heal. What has made him well stays: the next click isn't meant for the best dish.
        if (ailed != Ailments && !List.IsOwnChoice)
        {
            ailed = Ailments;
            if (hasRemedy || Person.NeedTreat())
                Begin();
        }
        Container["Wounds"].Text = Name(static injury => injury.Info?.GetName());
        Container["NoCure"].Text = !hasRemedy && Name(injury => TellWound(injury, here)) is { Length: > 0 } wounds
            ? Texts.FormatTextID("Things.NoCure", wounds)
            : Container["None"].Active ? "" : Texts.GetText("Word.ChooseFirst");
        foreach (var pool in pools)
            if (Person.GetStat(pool) is { } stat)
            {
                var bar = Container[pool.ToString()];
                bar.Bar.Set(stat.CurrentValueNormalized);
                bar["Numbers"].Text = stat.GetStatText();
            }

        string Name(Func<InjuryData, string?> tell) => string.Join('、', Person.InjuryMap.Values.Select(tell)
            .Concat(Person.PoisonList.Select(static id => Poisons.GetPoison(id)?.Effect?.GetName())).OfType<string>());
    }

    /// <summary>If nothing here helps against it, what would.</summary>
    string? TellWound(InjuryData injury, List<ItemData> here) =>
        Person.IsJoinedSchool && !here.Exists(item => Person.GetTreatable(item.Info!).Contains(injury)) && InjuryModel.FindCure(injury.ID) is { } cure
            ? Texts.FormatTextID("Things.LacksCure", injury.Info?.GetName(), cure.GetName())
            : injury.Info?.GetName();

    IEnumerable<ItemData> Find() =>
        !Person.IsJoinedSchool ? Person.Backpack.Select(Items.GetItemDataByID).OfType<ItemData>().Where(static item => item.Info is not null)
        : !Person.IsInSchool && !Person.IsTraveling ? []
        : Items.GetThings(inBackpack: !Person.IsInSchool)
            .Where(static item => item.Info!.CheckAttributes(ItemInfoAttributes.Useable) || !string.IsNullOrEmpty(item.GetReadableContent()));

    void ShowDetail(ItemData? item)
    {
        Detail.Show(item);
        Container["NoCure"].Active = item is null;
        if (item is null)
            RefreshNow();
        if (item?.Info is not { } info)
            return;
        Container["Figure"].Image.ShowFigure(Person, GetPose(info), FigureSize);
        bool isUsable = info.CheckAttributes(ItemInfoAttributes.Useable) && Person.IsJoinedSchool;
        Container["UseBtn"].Active = isUsable;
        if (isUsable)
            Container["UseBtn"].AllowWhile(() => WhyNotUse(info));
        Container["ReadBtn"].Active = Person.IsLeader && !string.IsNullOrEmpty(item.GetReadableContent());
    }

    string? WhyNotUse(ItemInfo info) => (info.Type == ItemType.CookedFood ? NotPrepared : NotManaged) is { } refusal ? Texts.GetText(refusal)
        : info.CheckAttributes(ItemInfoAttributes.OnlyLeaderUse) && !Person.IsLeader ? Texts.GetText("Item.LeaderOnly")
        : Person.WhyNotUse(info);

    /// <summary>What it is for.</summary>
    string GetPose(ItemInfo info) => info.Type switch
    {
        ItemType.CookedFood => info.SubType is ItemKind.Wine or ItemKind.Tea ? "drink" : "eat",
        ItemType.Medicine when Person.NeedTreat() => "sick",
        ItemType.Book => "read",
        _ => "stand",
    };
}
