using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Before a fight both sides look at each other, and everybody may swallow something. Some can be paid, most can be
/// walked around, and some let one turn back.
/// </summary>
public sealed class PanelMapEnemyMessage : PanelBase<BattleData>
{
    const float Ground = 760, Middle = Stage.Middle, Edge = 10, Apart = 310, Breadth = .45f, RowAbove = .66f;
    const int InRow = 5;
    const float AboveFight = 112, AboveAll = 184, NameHeight = 36;

    /// <summary>Up to so many on the larger side: rows, height of a person, from one to the next.</summary>
    static readonly (int Most, int Rows, float Height, float Gap)[] sizes = [(3, 1, 400, 230), (5, 1, 330, 156), (10, 2, 236, 150),
        (int.MaxValue, 4, 170, 150)];

    readonly Dictionary<int, int> medicines = [];
    Image Land = null!, House = null!, Barrier = null!;
    FallingWeather Falling = null!;

    /// <summary>What falls on everybody.</summary>
    SKColor light;
    Node Crowd = null!;
    EncounterCard Ours = null!, Theirs = null!;
    Label TitleText = null!, Odds = null!, Line = null!;
    RectNode Speech = null!, Forecast = null!;
    Button PayBtn = null!, AroundBtn = null!, BackBtn = null!;
    BattleData fight = null!;
    Routine? rehearsing;

    /// <summary>Where weapons, skills and food can still be changed for this fight.</summary>
    PanelBase? sheet;
    List<Character> ours = [], theirs = [];

    bool IsAtHome => fight.Type == BattleType.Invade;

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
        // At home there is water where so many would stand.
        bool isHere = fight.Type is not (BattleType.Tower or BattleType.Tournament or BattleType.Invade) && Map.CurMapID != Map.GameData.HomeMapID;
        Land.Sprite = isHere ? RegionLook.Clear(PanelMap.Land) : BattleField.GroundOf(fight);
        Falling.Weather = isHere ? RegionLook.Sky : default;
        House.Sprite = isHere && Map.GetCurRegionInfo() is { } here ? RegionLook.GetFront(Map.CurMapID, here.ID) : "";
        light = isHere ? Lamplight.Before(House.Sprite, RegionLook.Tint) : SKColors.White;
        bool isOurDoing = fight.Type == BattleType.Kill && Map.Battle?.PlayerProvoke == true;
        Barrier.Node.Active = Map.Toll > 0 && Map.CurMapID != Map.GameData.HomeMapID;
        bool isRaid = fight.Type == BattleType.Kill && Map.CurMapID == Map.GameData.HomeMapID && !Map.IsCutOff;
        // Whoever has been sought out doesn't bar anybody's way.
        bool isSoughtOut = fight is { Type: BattleType.Kill, BattleID.Length: > 0 };
        TitleText.Text = Texts.GetText(isOurDoing ? "Encounter.Provoked"
            : isRaid ? $"Encounter.{BattleType.Invade}"
            : isSoughtOut ? $"Battle.Type.{fight.Type}"
            : $"Encounter.{fight.Type}");
        LookAt(theirs[0], Theirs);
        ShowWords();
        Prepare(ours[0]);
    }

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
        string stakes = (fight.HasWayOut ? "" : Texts.GetText("Encounter.NoWayOut"))
            + (key is null ? "" : Texts.FormatTextID(key, Items.GetMoneyText(Map.Loss)));
        fight = fight with { Foreseen = null };
        Say(stakes);
        ShowWays();
        rehearsing?.Stop();
        var rehearsal = new Rehearsal(fight, medicines);
        rehearsing = StartRoutine(rehearsal.Run(() =>
        {
            fight = fight with { Foreseen = rehearsal.Prospect };
            ShowWays();
            Say(rehearsal.Tell("\n"), rehearsal.Prospect >= Prospect.Unlikely ? Remedy.Tell(fight) ?? "" : "", stakes);
        }));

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
        BackBtn.Rect.Active = Map.CanTurnBack || Map.CanYield;
        // How it would end stands right above what is pressed then.
        Forecast.Position = new(0, PayBtn.Rect.Active || AroundBtn.Rect.Active ? AboveAll : AboveFight);
        BackBtn.Caption!.Text = Texts.GetText(Map.OwnWish is { } wish ? wish + ".CallOff" : Map.CanYield ? "Yield.Say" : "Toll.TurnBack");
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
        if (Map.CanYield)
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
        var left = Items.GetThings(inBackpack: !IsAtHome, ItemType.Medicine).Where(IsBattleMedicine)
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
        // Whoever has left the last fight to itself hasn't said so of one in which people die.
        Fight.AutoBattle &= !fight.IsDeadly;
        Fight.EnterBattle(fight);
        UI.Open(Panel.Battle);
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

    (int Most, int Rows, float Height, float Gap) SizeOfPeople => Array.Find(sizes, size => Math.Max(RoomFor(ours), RoomFor(theirs)) <= size.Most);

    /// <summary>Five beasts are as broad as nine people.</summary>
    static int RoomFor(List<Character> people) => (int)people.Sum(BreadthOf);

    static float BreadthOf(Character person) => person.IsHuman ? 1 : 1.8f;

    void StandAll()
    {
        foreach (var child in Crowd.Children.ToArray())
            child.Destroy();
        var size = SizeOfPeople;
        Stand(ours, Ours, 1, size.Rows, size.Height, size.Gap);
        Stand(theirs, Theirs, -1, size.Rows, size.Height, size.Gap);
    }

    /// <param name="side">1 looks to the right.</param>
    void Stand(List<Character> people, EncounterCard card, int side, int rows, float height, float gap)
    {
        int inRow = rows == 1 ? people.Count : InRow;
        for (int i = people.Count - 1; i >= 0; i--) // the first ones stand in front
        {
            var person = people[i];
            int row = i / inRow, place = i % inRow;
            var inSameRow = people.Skip(row * inRow).Take(inRow);
            float before = inSameRow.Take(place).Sum(BreadthOf) + (BreadthOf(person) - 1) / 2;
            // Many crowd together: the last one, too, is seen whole.
            float room = (Middle - Edge - Apart) / gap - row * .5f - BreadthOf(inSameRow.Last()) / 2;
            before *= Math.Min(1, room / Math.Max(1, inSameRow.Sum(BreadthOf) - (1 + BreadthOf(inSameRow.Last())) / 2));
            float x = Middle - side * (Apart + gap * (before + row * .5f)), y = Ground + place % 2 * 20 - row * height * RowAbove;
            bool isChosen = card.Person == person;
            if (isChosen)
                Place(x, y, height * .6f, height * .18f, new(.5f, .5f)).Add(new Image { Sprite = "ui_feet" });
            var figure = Place(x, y + height * .08f, height * Breadth, height, new(.5f, 0));
            var image = figure.Add(new Image { Sprite = "", Color = PersonPictures.TintOf(person, light) });
            // Who has somebody before him holds his blade or staff upright.
            if (place > 0 && person.IsHuman && PersonPictures.GetStance(person) is var stance and not ("spar" or "fists"))
                image.ShowFigure(PersonPictures.FigureOf(person, stance, looksRight: side > 0), height / PersonPictures.Tall);
            else if (PersonPictures.GetFighter(person) is { Length: > 0 } who)
            {
                // In guard, as they will stand on the field in a moment.
                var feet = new RectNode("Feet", figure).PlaceAt(figure.Width / 2, figure.Height * .93f, 0, 0);
                feet.Scale = new(height / FighterView.Tall);
                feet.Add(new FighterView { Who = who, LooksRight = side > 0, Color = image.Color }).Play(FighterView.Idle);
            }
            else
            {
                image.ShowFigure(person, "stand", height / PersonPictures.Tall);
                figure.Scale = new(-side, 1);
            }
            Part.Of(figure).SetOnClick((_, _) =>
            {
                LookAt(person, card);
                StandAll();
            });
            if (row > 0 && rows > 2) // there is no room for the names of those behind
                continue;
            // Before those in the second row stand others: their names are above them.
            float name = row == 0 ? y + 10 : y - height * .9f - NameHeight;
            var medicine = MedicineOf(person);
            Place(x - (medicine is null ? 0 : 18), name, 160, NameHeight, new(.5f, 1)).Add(new Label
            {
                Text = NameOf(person), Size = 26, Bold = true, Align = Align.Middle, Halo = 8,
                Color = side > 0 ? Inks.Teal : Inks.Cinnabar,
            });
            if (medicine?.Info?.Icon is { } icon)
                Place(x + 13 * NameOf(person).Length + 6, name - 4, 40, 40, new(.5f, 1)).Add(new Image { Sprite = icon });
        }
    }

    RectNode Place(float x, float y, float width, float height, System.Numerics.Vector2 pivot)
    {
        var part = new RectNode("Part", Crowd).PlaceAt(x, y, width, height);
        part.Pivot = pivot;
        return part;
    }
}
