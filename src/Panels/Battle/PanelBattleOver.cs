using System.Numerics;

namespace Songfeng.Panels;

/// <summary>How a fight ended: those who fought, on the ground where it was, and what they have learnt.</summary>
public sealed class PanelBattleOver : PanelBase
{
    /// <param name="Title">The key of the word that is written.</param>
    /// <param name="Sound">What plays meanwhile.</param>
    readonly record struct Ending(string Title, string Button, string Sound);

    const float Written = .4f, Counted = .6f, NoteWidth = 230, Standing = 140, Lying = 280, Largest = 2.3f;

    /// <summary>The window is as wide as those who fought need beside the word, within these bounds.</summary>
    const float Narrow = 900, Wide = 1480, BesideWord = 290, Edge = 40;

    static readonly Ending[] endings =
    [
        new("Battle.Victory", "Battle.Won", "battle_won.ogg"), new("Battle.Defeat", "Battle.Lost", "battle_lost.ogg"),
        new("Battle.Surrender", "Battle.GivenUp", "battle_lost.ogg"), new("Battle.Escape", "Battle.Fled", "battle_lost.ogg"),
    ];

    /// <summary>What is left to do after a defeat, by what it costs. Else they help each other up.</summary>
    static readonly Dictionary<string, string> afterDefeat = new()
    {
        ["Encounter.Last"] = "Battle.Ended", ["Encounter.Defenders"] = "Battle.CarryHome", ["Encounter.Prison"] = "Battle.Arrested",
        ["Encounter.Door"] = "Battle.ThrownOut", ["Encounter.SentOut"] = "Battle.SentOut",
    };

    ItemList MsgList = null!;
    Image Scene = null!, Word = null!;
    HouseRow Houses = null!;
    RectNode Fighters = null!;
    Label Why = null!;
    Button CloseBtn = null!;
    List<BattleReward> rewards = [];
    float age;

    protected override void Init()
    {
        MsgList.Init();
        CloseBtn.Click.Set(OnConfirm);
        Container["bg"].SetOnClick((_, _) => age = Written + Counted); // who is in a hurry
    }

    protected override void Show()
    {
        var ending = endings[(int)Fight.Result];
        string word = Texts.GetText(ending.Title);
        Scene.Sprite = BattleField.GroundOf(Fight.BattleData!);
        Houses.Show(Fight.BattleData!);
        Word.Sprite = $"written_{word}";
        // One character is large; two stand below each other.
        Word.Rect.PlaceAt(word.Length == 1 ? 34 : 60, word.Length == 1 ? 150 : 156, word.Length == 1 ? 240 : 140, word.Length == 1 ? 236 : 266);
        bool isDeadly = Fight.IsDeadly, isPaid = isDeadly || Fight.Result == BattleResult.PlayerLose;
        CloseBtn.Caption!.Text = Texts.GetText(isPaid ? afterDefeat.GetValueOrDefault(Fight.BattleData!.Stakes ?? "", ending.Button) : ending.Button);
        // Below the word: why it came so, and what was broken meanwhile.
        bool isLost = isPaid || Fight.Result == BattleResult.PlayerSurrender;
        Why.Text = string.Join('\n', Fight.Losses.Select(static loss => loss.In(Inks.Cinnabar)).Prepend(isLost ? Fight.TellDefeat() : "")).TrimStart();
        rewards = Fight.GiveRewards();
        age = 0;
        float most = NoteWidth + 30, window = Math.Clamp(BesideWord + most * rewards.Count + Edge, Narrow, Wide), room = window - BesideWord - Edge;
        Container["bg"].Rect.Width = window;
        float step = Math.Min(most, room / Math.Max(1, rewards.Count));
        ShowNotes(step, isDeadly);
        // The dead aren't looked at.
        ShowPeople(isDeadly ? [] : rewards, BesideWord - Edge + room / 2, step);
        Sounds.PlayMusic(ending.Sound, loop: false);
        Count();
    }

    /// <summary>What each has learnt, and how he is.</summary>
    void ShowNotes(float step, bool isDeadly)
    {
        MsgList.Node.Get<BoxLayout>()!.Spacing = new(step - NoteWidth);
        MsgList.Show(rewards, (note, reward) =>
        {
            // Many notes are smaller, and none lies on another.
            note.Rect.Scale = new(Math.Min(1, step / NoteWidth));
            note["Name"].Text = reward.Member.Name;
            foreach (string gain in (ReadOnlySpan<string>)["Experience", "Potential"])
            {
                note[gain].Active = reward.Member.IsJoinedSchool && !isDeadly;
                note[gain].ToolTip.Explain(Texts.GetText($"Battle.{gain}.Desc"));
            }
            // Whoever lies there may feel only later what he has done to his foot, and a friend who helped keeps it to himself.
            note["Wounds"].Text = isDeadly ? Texts.GetText("Battle.Dead")
                : reward.Wounds.Count > 0 ? string.Join('、', reward.Wounds)
                : IsDown(reward.Member) ? Texts.GetText("Battle.Down")
                : BattleEntity.IsMissed(reward.Member) ? Texts.GetText("Battle.Unhurt") : "";
            note["Wounds"].Label.Color = isDeadly || reward.Wounds.Count > 0 ? Inks.Cinnabar : Inks.Soft;
            note["Wounds"].Rect.PlaceAt(24, isDeadly ? 96 : 138, 182, 38);
        });
    }

    /// <summary>Side by side over their notes. Whoever lies there does so before the feet of the others.</summary>
    void ShowPeople(List<BattleReward> all, float middle, float step)
    {
        foreach (var child in Fighters.Children.ToArray())
            child.Destroy();
        foreach (int i in Enumerable.Range(0, all.Count).OrderBy(i => IsDown(all[i].Member)))
        {
            var feet = new Vector2(middle + step * (i + .5f - all.Count / 2f), 404);
            bool isLeftDown = IsDown(all.ElementAtOrDefault(i - 1).Member), isRightDown = IsDown(all.ElementAtOrDefault(i + 1).Member);
            if (Fight.Result != BattleResult.PlayerEscape && (isLeftDown || isRightDown) && all[i].Member is { IsHuman: true } up && !IsDown(up))
                Help(up, feet, !isLeftDown, step);
            else
                // Two and two look at each other, and nobody reaches out of the picture.
                Stand(all[i].Member, feet, looksRight: i % 2 == 0 && (i == 0 || i + 1 < all.Count), step);
        }
    }

    protected override void OnUpdate()
    {
        if (age >= Written + Counted)
            return;
        age += Clock.UnscaledDelta;
        Count();
    }

    public override void OnConfirm()
    {
        UI.Close(Panel.CharacterDetailWithList);
        Close();
        UI.Close(Panel.Battle);
        Fight.Exit();
    }

    /// <summary>It is over; there is nothing to take back.</summary>
    public override void OnCancel() { }

    static bool IsDown(Character? member) => member is not null && Fight.GetEntityByChrID(member.ID) is { IsAlive: false };

    /// <summary>Nobody cheers beside somebody who lies there.</summary>
    void Help(Character member, Vector2 place, bool looksRight, float room)
    {
        var figure = new RectNode("Helper", Fighters).PlaceAt(place.X, place.Y, 0, 0);
        figure.Pivot = new(.5f, 0);
        figure.Add(new Image()).ShowFigure(PersonPictures.FigureOf(member, "help-up-grave", looksRight),
            Math.Min(Largest, 2 * room / Standing) * FighterView.Tall / PersonPictures.Tall);
    }

    /// <param name="room">Whoever lies needs more of it than who stands, and may take some of theirs: else he would seem far away.</param>
    void Stand(Character member, Vector2 place, bool looksRight, float room)
    {
        string who = PersonPictures.GetFighter(member);
        bool isDown = IsDown(member);
        // Who lies there has his head to the right of where he stood.
        var feet = new RectNode("Fighter", Fighters).PlaceAt(place.X - (isDown ? 26 : 0), place.Y, 0, 0);
        float size = Math.Min(Largest, 2 * room / Standing);
        feet.Scale = new(isDown ? Math.Clamp(2 * room / Lying, .75f * size, size) : size);
        feet.Add(new FighterView { Who = who, LooksRight = looksRight && !isDown }).Play(
            isDown ? "lie" : Fight.Result switch { BattleResult.PlayerWin => "win", BattleResult.PlayerEscape => "walk", _ => "rest" });
    }

    /// <summary>First the word is written, then the numbers count up.</summary>
    void Count()
    {
        Word.Color = Word.Color.WithAlpha((byte)(255 * Math.Clamp(age / Written, 0, 1)));
        float part = Math.Clamp((age - Written) / Counted, 0, 1);
        for (int i = 0; i < rewards.Count; i++)
        {
            var note = MsgList.Row(i);
            note["ExpValue"].Label.Write($"{rewards[i].Experience * part:0}");
            note["PotentialValue"].Label.Write($"{rewards[i].Potential * part:0}");
        }
    }
}
