namespace Songfeng.Panels;

/// <summary>
/// Before a fight both sides look at each other, and everybody may swallow something. Some can be paid, most can be
/// walked around, and some let one turn back.
/// </summary>
public sealed partial class PanelMapEnemyMessage : PanelBase<BattleData>
{
    /// <summary>How it would end stands so high, above one row of buttons or two.</summary>
    const float AboveFight = 112, AboveAll = 184;

    readonly Dictionary<int, int> medicines = [];
    Image Land = null!, House = null!, Barrier = null!;
    FallingWeather Falling = null!;
    EncounterCard Ours = null!, Theirs = null!;
    Label TitleText = null!, Odds = null!, Line = null!;
    RectNode Speech = null!, Forecast = null!;
    Button PayBtn = null!, AroundBtn = null!, BackBtn = null!;
    BattleData fight = null!;
    Routine? rehearsing;

    /// <summary>Where weapons, skills and food can still be changed for this fight.</summary>
    PanelBase? sheet;
    List<Character> ours = [], theirs = [];

    /// <summary>Only here one reads how those would do who go to the gate, and somebody else can still go.</summary>
    bool CanExchange => fight.Type == BattleType.Invade && OwnSchool.IsDefending;

    bool CanSitThrough => fight is { Type: BattleType.Tower, Foreseen: Prospect.Sure };

    protected override void Init()
    {
        Container["PrepareDoneBtn"].SetButtonOnClick(Begin);
        // Whoever is stopped on his way may fight, but he has to say so.
        Container["PrepareDoneBtn"].WaitForChoice(static () => !Map.IsBarred, "Encounter.ByHand");
        PayBtn.Click.Set(Pay);
        AroundBtn.Click.Set(GoAround);
        BackBtn.Click.Set(TurnBack);
        Part.Of(Ours.Node)["MedicineBtn"].SetButtonOnClick(ChooseMedicine);
        foreach (var card in (ReadOnlySpan<EncounterCard>)[Ours, Theirs])
            Part.Of(card.Node)["DetailBtn"].SetButtonOnClick(() => sheet = OpenAbove(Panel.CharacterDetailWithList,
                new(ours.Concat(theirs).Select(static person => person.ID).ToList(), card.Person.ID, CharacterDetailUIType.BattlePrepare)));
    }

    protected override void Show(BattleData battle)
    {
        fight = battle;
        ours = [.. fight.Players.Select(People.GetChrByID).OfType<Character>()];
        theirs = [.. fight.Enemies.Select(People.GetChrByID).OfType<Character>()];
        medicines.Clear();
        if (fight.Type != BattleType.Compete)
            foreach (var stranger in theirs.Concat(ours).Where(static person => !person.IsJoinedSchool && !BelongsToErrand(person)))
                if (stranger.Backpack.Select(Items.GetItemDataByID).FirstOrDefault(IsBattleMedicine) is { } own)
                    medicines[stranger.ID] = own.ID;
        FindGround();
        Barrier.Node.Active = Map.Toll > 0 && Map.CurMapID != Map.GameData.HomeMapID;
        TitleText.Text = Texts.GetText(FindTitle());
        LookAt(theirs[0], Theirs);
        ShowWords();
        Prepare(ours[0]);
    }

    string FindTitle() => fight.Type != BattleType.Kill ? $"Encounter.{fight.Type}"
        : Map.Battle?.PlayerProvoke == true ? "Encounter.Provoked"
        : Map.CurMapID == Map.GameData.HomeMapID && !Map.IsCutOff ? $"Encounter.{BattleType.Invade}"
        // Whoever has been sought out doesn't bar anybody's way.
        : fight.BattleID is { Length: > 0 } ? $"Battle.Type.{fight.Type}"
        : $"Encounter.{fight.Type}";

    /// <summary>He has put the sheet away, and may stand there with another sword.</summary>
    protected override void OnUpdate()
    {
        if (sheet is not { IsOpen: false })
            return;
        sheet = null;
        Prepare(Ours.Person);
    }

    /// <summary>All as they will go into this fight, and how it would end.</summary>
    void Prepare(Character looked)
    {
        LookAt(looked, Ours);
        StandAll();
        BattleField.PaintAhead(fight, ours, theirs);
        Foretell();
    }

    /// <summary>An errand is as hard as it was told: nobody in it swallows anything before the fight.</summary>
    static bool BelongsToErrand(Character person) => Errands.GetQuestDataByEntityID(Entities.GetEntityByChrID(person.ID)?.ID) is not null;

    /// <summary>Nobody slips away with a key from those who bar his way, but what he has asked for himself can be called off.</summary>
    public override void OnCancel()
    {
        if (Map.OwnWish is not null)
            TurnBack();
    }

    /// <summary>How many, how good with what they swallow, and what it costs to lose, or that there is nothing to gain.</summary>
    void Foretell()
    {
        string? key = fight.Stakes ?? (ours.Exists(member => theirs.Exists(other => fight.CanTeach(other, member))) ? null
            : ours.TrueForAll(fight.HasLearntEnough) ? "Encounter.LearntEnough" : "Encounter.NothingToLearn");
        fight = fight with { Foreseen = null };
        Say(TellStakes());
        ShowWays();
        rehearsing?.Stop();
        var rehearsal = new Rehearsal(fight, medicines);
        rehearsing = StartRoutine(rehearsal.Run(() =>
        {
            fight = fight with { Foreseen = rehearsal.Prospect };
            ShowWays();
            Say(rehearsal.Tell("\n"), rehearsal.Prospect >= Prospect.Unlikely ? Remedy.Tell(fight) ?? "" : "", TellStakes());
        }));

        // Whoever is about to lose doesn't hear that the other is beneath him.
        string TellStakes() => (fight.HasWayOut ? "" : Texts.GetText("Encounter.NoWayOut"))
            + (key is null || key == "Encounter.NothingToLearn" && fight.Foreseen is null or >= Prospect.Unlikely ? ""
                : Texts.FormatTextID(key, Items.GetMoneyText(Map.Loss)));

        void Say(params string[] lines)
        {
            Odds.Text = string.Join('\n', lines.Where(static line => line != ""));
            Forecast.Active = Odds.Text != "";
        }
    }

    /// <summary>What they say, and what one can do about it.</summary>
    void ShowWords()
    {
        const float border = 18, side = 28, above = 24, widest = 384;
        string line = Map.Battle?.Line ?? "";
        int opens = line.IndexOf('“'), closes = line.LastIndexOf('”');
        Speech.Active = line.Length > 0;
        bool isSaid = opens >= 0 && closes > opens;
        Container["Tail"].Active = isSaid;
        Line.Text = isSaid ? line[(opens + 1)..closes] : line;
        Line.Rect.PlaceAt(side, border, widest, 0);
        float width = Math.Min(widest, Line.PreferredWidth + 1), height = Line.PreferredHeight;
        Line.Rect.PlaceAt(side, border, width, height);
        // Above the last row.
        var size = SizeOfPeople;
        int rowsBehind = size.Rows == 1 ? 0 : (theirs.Count - 1) / InRow;
        float top = Ground - size.Height * (1 + rowsBehind * RowAbove) - (rowsBehind > 0 ? NameHeight : 0) - above - height - 2 * border;
        Speech.PlaceAt(Middle + 110, top, width + 2 * side, height + 2 * border);
        ShowWays();
    }

    void ShowWays()
    {
        PayBtn.Rect.Active = Map.Toll > 0;
        PayBtn.Caption!.Text = Texts.FormatTextID("Toll.Pay", Items.GetMoneyText(Map.Toll));
        Container["PayBtn"].Allow(Items.Money < Map.Toll ? "Toll.Short" : null);
        AroundBtn.Rect.Active = Map.CanGoAround || CanSitThrough;
        AroundBtn.Caption!.Text = CanSitThrough ? Texts.GetText("Tower.SitThrough")
            : Texts.FormatTextID("Toll.Around", TimeModel.GetDurationChineseDate(MapModel.DetourMinutes));
        BackBtn.Rect.Active = CanExchange || Map.CanTurnBack || Map.CanYield;
        // How it would end stands right above what is pressed then.
        Forecast.Position = new(0, PayBtn.Rect.Active || AroundBtn.Rect.Active ? AboveAll : AboveFight);
        BackBtn.Caption!.Text = Texts.GetText(CanExchange ? "Encounter.Exchange"
            : Map.OwnWish is { } wish ? wish + ".CallOff"
            : Map.CanYield ? "Yield.Say"
            : "Toll.TurnBack");
    }

    void Pay()
    {
        if (Map.PayToll())
            Close();
    }

    void GoAround()
    {
        Close();
        if (CanSitThrough)
            Map.SitThrough();
        else
            Map.GoAround();
    }

    void TurnBack()
    {
        Close();
        // Who goes can be closed without an answer; the question at the gate can't.
        if (CanExchange)
            UI.Open(Panel.Invade, OwnSchool.UserData.Invasion!);
        else if (Map.CanYield)
            Map.Yield();
        else
            Map.TurnBack();
    }

    static bool IsBattleMedicine(ItemData? item) => item?.Info is { Type: ItemType.Medicine, SubType: ItemKind.BattleMedicine };

    string NameOf(Character person) => person.Name + BattleManager.LetterOf(person, theirs.Concat(ours));

    void LookAt(Character person, EncounterCard card) =>
        card.Show(person, NameOf(person), MedicineOf(person), chooses: card == Ours && person.IsJoinedSchool);

    ItemData? MedicineOf(Character person) => medicines.TryGetValue(person.ID, out int id) ? Items.GetItemDataByID(id) : null;

    void ChooseMedicine()
    {
        var person = Ours.Person;
        // When the gate is held the bags may be far away. All are asked whether they travel, for whoever only helps a party is never sent anywhere.
        var there = fight.Type == BattleType.Invade ? [] : Items.GetThings(inBackpack: true, ItemType.Medicine);
        if (!ours.Exists(static member => member.IsTraveling))
            there.AddRange(Items.GetThings(inBackpack: false, ItemType.Medicine));
        var left = there.Where(IsBattleMedicine)
            .Select(item => (item.ID, item.Amount - medicines.Values.Count(id => id == item.ID)))
            .Where(static pair => pair.Item2 > 0).ToList();
        OpenAbove(Panel.SelectMedicine, new(left, id =>
        {
            if (id < 0)
                medicines.Remove(person.ID);
            else
                medicines[person.ID] = id;
            Prepare(person);
        }));
    }

    void Begin()
    {
        rehearsing?.Stop();
        foreach (var person in ours.Concat(theirs))
            if (MedicineOf(person) is { } medicine)
                Swallow(person, medicine);
        Close();
        // Whatever was open would lie over the field.
        UI.CloseAllPopUp(Panel.MapEnemyMessage);
        // Whoever has left a bout to itself hasn't said so of a fight in earnest, nor of any in which people die.
        bool wasLeft = Fight.AutoBattle;
        Fight.AutoBattle &= fight.IsFriendly || !fight.IsDeadly && !Fight.HasSparred;
        Fight.EnterBattle(fight);
        UI.Open(Panel.Battle);
        if (wasLeft && !Fight.AutoBattle)
            UI.ShowFloating(Texts.GetText("Battle.AutoIsOff"));
    }

    static void Swallow(Character person, ItemData medicine)
    {
        person.ApplyItemEffect(medicine, showMsg: false);
        if (!person.IsJoinedSchool)
        {
            if (--medicine.Amount > 0)
                return;
            person.Backpack.Remove(medicine.ID);
            medicine.Release();
        }
        else
            Items.ConsumeStack(medicine.ID, 1);
    }
}
