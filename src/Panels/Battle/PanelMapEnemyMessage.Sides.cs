using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>How both sides stand before each other.</summary>
partial class PanelMapEnemyMessage
{
    const float Ground = 760, Middle = Stage.Middle, Edge = 10, Apart = 310, Breadth = .45f, Head = .24f, RowAbove = .66f, NameHeight = 36;
    const int InRow = 5;

    /// <summary>Up to so many on the larger side: rows, height of a person, from one to the next.</summary>
    static readonly (int Most, int Rows, float Height, float Gap)[] sizes = [(3, 1, 400, 230), (5, 1, 330, 156), (10, 2, 236, 150),
        (int.MaxValue, 4, 170, 150)];

    /// <summary>What falls on everybody.</summary>
    SKColor light;
    Node Crowd = null!;

    /// <summary>All that lies and stands behind them, and where their heads are before it.</summary>
    string land = "", house = "";
    readonly List<SKRect> heads = [];

    (int Most, int Rows, float Height, float Gap) SizeOfPeople => Array.Find(sizes, size => Math.Max(RoomFor(ours), RoomFor(theirs)) <= size.Most);

    /// <summary>Five beasts are as broad as nine people.</summary>
    static int RoomFor(List<Character> people) => (int)people.Sum(BreadthOf);

    static float BreadthOf(Character person) => person.IsHuman ? 1 : 1.8f;

    /// <summary>The place where they meet. At home there is water where so many would stand.</summary>
    void FindGround()
    {
        bool isHere = fight.Type is not (BattleType.Tower or BattleType.Tournament or BattleType.Invade) && Map.CurMapID != Map.GameData.HomeMapID;
        land = isHere ? RegionLook.Clear(PanelMap.Land) : BattleField.GroundOf(fight);
        Falling.Weather = isHere ? RegionLook.Sky : default;
        house = isHere && Map.GetCurRegionInfo() is { } here ? RegionLook.GetFront(Map.CurMapID, here.ID) : "";
        light = isHere ? Lamplight.Before(house, RegionLook.Tint) : SKColors.White;
    }

    void StandAll()
    {
        foreach (var child in Crowd.Children.ToArray())
            child.Destroy();
        heads.Clear();
        Stand(ours, Ours, 1);
        Stand(theirs, Theirs, -1);
        Land.Sprite = Clear(land, SKRect.Create((Stage.Reference.X - Land.Rect.Width) / 2, (Stage.Reference.Y - Land.Rect.Height) / 2,
            Land.Rect.Width, Land.Rect.Height));
        House.Sprite = Clear(house, SKRect.Create(House.Rect.Position.X, -House.Rect.Position.Y, House.Rect.Width, House.Rect.Height));
    }

    /// <summary>Without the tree that somebody would seem to have on his head.</summary>
    string Clear(string picture, SKRect place) => picture == "" || Pictures.Find(picture) is not { } size ? picture
        : Pictures.Without(picture, Loose.Find(picture, (thing, _) => heads.Exists(Loose.Place(thing, place, size.Width).IntersectsWith)));

    /// <param name="side">1 looks to the right.</param>
    void Stand(List<Character> people, EncounterCard card, int side)
    {
        var (_, rows, height, gap) = SizeOfPeople;
        int inRow = rows == 1 ? people.Count : InRow;
        for (int i = people.Count - 1; i >= 0; i--) // the first ones stand in front
        {
            var person = people[i];
            int row = i / inRow, place = i % inRow;
            float before = FindRoomBefore([.. people.Skip(row * inRow).Take(inRow)], place, (Middle - Edge - Apart) / gap - row * .5f);
            float x = Middle - side * (Apart + gap * (before + row * .5f)), y = Ground + place % 2 * 20 - row * height * RowAbove;
            if (card.Person == person)
                Place(x, y, height * .6f, height * .18f, new(.5f, .5f)).Add(new Image { Sprite = "ui_feet" });
            var figure = Place(x, y + height * .08f, height * Breadth, height, new(.5f, 0));
            heads.Add(SKRect.Create(x - height * Head / 2, y - height, height * Head, height * Head));
            ShowFigure(figure, person, side, isBehind: place > 0);
            Part.Of(figure).SetOnClick((_, _) =>
            {
                LookAt(person, card);
                StandAll();
            });
            // Before those in the second row stand others: their names are above them. Where there are more rows, there is no room for that.
            if (row == 0 || rows <= 2)
                ShowName(person, x, row == 0 ? y + 10 : y - height * .9f - NameHeight, side);
        }
    }

    /// <summary>How much of a row stands before one of it. Many crowd together: the last one, too, is seen whole.</summary>
    static float FindRoomBefore(Character[] row, int place, float room)
    {
        float last = BreadthOf(row[^1]), before = row.Take(place).Sum(BreadthOf) + (BreadthOf(row[place]) - 1) / 2;
        return before * Math.Min(1, (room - last / 2) / Math.Max(1, row.Sum(BreadthOf) - (1 + last) / 2));
    }

    void ShowFigure(RectNode figure, Character person, int side, bool isBehind)
    {
        float height = figure.Height;
        var image = figure.Add(new Image { Sprite = "", Color = PersonPictures.TintOf(person, light) });
        // Who has somebody before him holds his blade or staff upright.
        if (isBehind && person.IsHuman && PersonPictures.GetStance(person) is var stance and not ("spar" or "fists"))
            image.ShowFigure(PersonPictures.FigureOf(person, stance, looksRight: side > 0), height / PersonPictures.Tall);
        else if (PersonPictures.GetFighter(person) is { Length: > 0 } who)
        {
            // In guard, as they will stand on the field in a moment.
            var feet = new RectNode("Feet", figure).PlaceAt(figure.Width / 2, height * .93f, 0, 0);
            feet.Scale = new(height / FighterView.Tall);
            feet.Add(new FighterView { Who = who, LooksRight = side > 0, Color = image.Color }).Play(FighterView.Idle);
        }
        else
        {
            image.ShowFigure(person, "stand", height / PersonPictures.Tall);
            figure.Scale = new(-side, 1);
        }
    }

    /// <summary>With what he will swallow beside it.</summary>
    void ShowName(Character person, float x, float y, int side)
    {
        string name = NameOf(person);
        var medicine = MedicineOf(person);
        Place(x - (medicine is null ? 0 : 18), y, 160, NameHeight, new(.5f, 1)).Add(new Label
        {
            Text = name, Size = 26, Bold = true, Align = Align.Middle, Halo = 8, Color = side > 0 ? Inks.Teal : Inks.Cinnabar,
        });
        if (medicine?.Info?.Icon is { } icon)
            Place(x + 13 * name.Length + 6, y - 4, 40, 40, new(.5f, 1)).Add(new Image { Sprite = icon });
    }

    RectNode Place(float x, float y, float width, float height, Vector2 pivot)
    {
        var part = new RectNode("Part", Crowd).PlaceAt(x, y, width, height);
        part.Pivot = pivot;
        return part;
    }
}
