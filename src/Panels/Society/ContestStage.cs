using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The tournament from the best seat: who fights on the stage, the eight behind it in the front row, and above them how
/// far everybody has come.
/// </summary>
public sealed class ContestStage : Component, IPanelPart
{
    /// <summary>The row of the field that runs through the stage, and the cells on which two meet.</summary>
    const int Row = -2, Left = -1, Right = 3, Away = 3;
    const float Larger = 1.7f, Pace = .2f, Bow = 1, Seat = 358, SeatStep = 106, SeatGap = 462, SeatFoot = 642, Risen = 14;

    /// <summary>By the light: the ground, and what falls on people.</summary>
    static readonly Dictionary<string, (string Ground, SKColor Tint)> hours = new()
    {
        [""] = ("scene_contest", SKColors.White), ["_dusk"] = ("scene_contest_dusk", new(0xFFF0DCCB)), ["_night"] = ("scene_contest-lamps", new(0xFFD9C4CC)),
    };

    static readonly SKColor ours = Inks.Teal, called = Inks.Cinnabar, others = new(0xFF26221E), beaten = new(0xFF756B5C);

    readonly Dictionary<string, Image> seats = [];
    BattleField Field = null!;
    Label LeftName = null!, RightName = null!;
    Image Tree = null!;
    ItemList Names = null!;
    Node Scroll = null!;
    FightShow show = null!;
    (CompetitorData One, CompetitorData Other)? onStage;
    BattleEntityView? one, other;
    Sparring? bout;
    string speaker = "";
    float bowsIn;

    /// <summary>How the bout on the stage ended was seen already.</summary>
    bool isSeen;

    /// <summary>A bout that was watched is over.</summary>
    public event Action? Decided;

    /// <summary>From round to round it gets later.</summary>
    public static string Light => (RegionLook.Hour, Tournament.OnStage is var (one, other) ? Math.Min(one.Score, other.Score) : 0) switch
    {
        ("_night", _) or (_, > 1) or ("_dusk", 1) => "_night",
        ("_dusk", _) or (_, 1) => "_dusk",
        _ => "",
    };

    /// <summary>Who has been on the stage before the panel opened stands there; what he did was seen elsewhere.</summary>
    public void Begin()
    {
        show ??= new(Field);
        Field.FigureSize = Larger;
        Field.Clear();
        onStage = null;
        bout = null;
        one = null;
        other = null;
        Names.Init();
        TakeSeats();
        Bring(walks: false);
    }

    /// <summary>The next line is told: the stage shows what has come about since the last.</summary>
    public void Follow(string speakerID)
    {
        Lift(speaker, 0);
        Lift(speaker = speakerID, Risen);
        if (bout is { IsOver: false })
            bout.Finish();
        if (Tournament.OnStage != onStage)
            Bring(walks: true);
        else if (IsDecided && !isSeen && one is not null && other is not null)
        {
            isSeen = true;
            bout = new(show, Winner == onStage!.Value.One ? (one, other) : (other, one), Winner.Character);
        }
        else
            ShowTree();
    }

    bool IsDecided => onStage is var (one, other) && one.Score != other.Score;

    CompetitorData Winner => onStage!.Value.One.Score > onStage.Value.Other.Score ? onStage.Value.One : onStage.Value.Other;

    void Bring(bool walks)
    {
        Field.Clear();
        onStage = Tournament.OnStage;
        bout = null;
        isSeen = IsDecided;
        var (ground, light) = hours[Light];
        Field.Background = ground;
        foreach (var seat in seats.Values)
            seat.Color = light;
        one = Enter(onStage?.One, 1, LeftName, Left, -Away, light, walks);
        other = Enter(onStage?.Other, 2, RightName, Right, Away, light, walks);
        ShowTree();
        if (walks)
        {
            bowsIn = Bow;
            Sounds.PlayAudio("gong.ogg");
        }
        else if (IsDecided)
        {
            bool isFirst = Winner == onStage!.Value.One;
            one?.Figure.Play(isFirst ? "win" : "rest");
            other?.Figure.Play(isFirst ? "rest" : "win");
        }
    }

    BattleEntityView? Enter(CompetitorData? who, int id, Label name, int place, int from, SKColor light, bool walks)
    {
        name.Text = who?.GetName() ?? "";
        name.Color = who?.IsOurs == true ? ours : called;
        if (who?.Character is not { } fighter)
            return null;
        var view = Field.Enter(id, CharacterImageItem.GetFighter(fighter), new(walks ? place + from : place, Row), looksRight: from < 0);
        view.Figure.Color = light;
        if (walks)
            view.Walk(Enumerable.Range(1, Away).Select(step => new HexPos(place + from - Math.Sign(from) * step, Row)), Pace);
        return view;
    }

    protected override void OnUpdate()
    {
        if (bowsIn > 0 && (bowsIn -= Clock.Delta) <= 0)
        {
            one?.Figure.Play("win");
            other?.Figure.Play("win");
        }
        // What gathers high over somebody is to be seen.
        Scroll.Active = !Field.GreatMove.IsShowing;
        if (bout is not { IsOver: false })
            return;
        bout.Update();
        if (!bout.IsOver)
            return;
        ShowTree();
        Sounds.PlayAudio("cheer.ogg");
        Decided?.Invoke();
    }

    protected override void OnDisable() => Field.Clear();

    /// <summary>The first who are called stand at the left.</summary>
    void ShowTree()
    {
        var all = Tournament.GetField(0).Reverse().ToList();
        string scores = string.Join('-', all.Select(static one => $"{one.Score}{(one.IsOurs ? "o" : "")}"));
        Tree.ChangeTo(all.Count > 1 ? $"bouts_{scores}_{FindSpared(all.Count)}" : "");
        float width = Tree.Rect.Size.X / Math.Max(1, all.Count);
        int index = 0;
        Names.Show(all, (cell, one) =>
        {
            var name = cell.Label;
            name.Text = string.Join('\n', one.GetName().ToCharArray());
            bool isUp = onStage is var (first, second) && (one == first || one == second);
            name.Bold = isUp || one.IsOurs;
            name.Color = one.IsOut && !isUp ? beaten : one.IsOurs ? ours : isUp ? called : others;
            name.Rect.PlaceAt(index++ * width, 0, width, Names.Rect.Size.Y);
        });
    }

    /// <summary>For each round in which somebody has no opponent, his place from the left.</summary>
    static string FindSpared(int count) => string.Join('-', Bracket.Draw(count)
        .Select(static round => round.FindIndex(static pair => pair.Other < 0))
        .Where(static place => place >= 0)
        .Select(static place => 2 * place));

    /// <summary>Who speaks rises from his chair.</summary>
    void Lift(string id, float height)
    {
        if (seats.TryGetValue(id, out var figure))
            figure.Rect.Move(new(0, height), .2f).Play();
    }

    void TakeSeats()
    {
        foreach (var seat in seats.Values)
            seat.Node.Destroy();
        seats.Clear();
        var front = Tournament.GameData.FrontRow;
        for (int i = 0; i < front.Count; i++)
            Sit(front[i], "sit", Seat + i * SeatStep + (i < front.Count / 2 ? 0 : SeatGap), SeatFoot, looksRight: i < front.Count / 2);
        Sit(Tournament.GameData.HostEntityID, "call", 1668, 780, looksRight: true);
    }

    void Sit(string id, string pose, float x, float foot, bool looksRight)
    {
        if (Entities.GetEntityData(id)?.GetTarget<Character>() is not { } person)
            return;
        var figure = seats[id] = new RectNode("Figure", new RectNode(id, Field.Ground).PlaceAt(x, foot, 0, 0)).Add(new Image());
        figure.Rect.Pivot = new(.5f, 0);
        figure.ShowFigure(CharacterImageItem.FigureOf(person, pose, looksRight), CharacterImageItem.SizeAt(foot));
    }
}
