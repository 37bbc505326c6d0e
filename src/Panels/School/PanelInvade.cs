using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Enemies before the gate: they are fought by those who are at home, or take what they came for.</summary>
public sealed class PanelInvade : PanelBase<Invasion>
{
    const int Behind = 8, InRow = 4;

    /// <summary>The last button is as wide as the others, or as what it says with so much around it.</summary>
    const float ButtonWidth = 284, AroundWords = 44;

    /// <summary>Whoever has somebody before him hasn't drawn yet.</summary>
    const string Undrawn = "fists";

    Image Ground = null!, Gate = null!;
    Node Crowd = null!;
    Label Words = null!, Content = null!, Stakes = null!;
    Invasion here = null!;
    Button EscapeBtn = null!;
    Routine? rehearsing;

    /// <summary>What comes of it if the best go. The leader isn't among them.</summary>
    public Prospect Prospect { get; private set; }

    protected override void Init()
    {
        Container["DetailBtn"].SetButtonOnClick(() =>
            OpenAbove(Panel.CharacterDetailWithList, new(here.Intruders.ToList(), here.Intruders[0], CharacterDetailUIType.BattlePrepare)));
        Container["BattleBtn"].SetButtonOnClick(() => OpenAbove(Panel.SelectCharacter, AskWho()));
        EscapeBtn.Click.Set(GiveIn);
    }

    protected override void Show(Invasion invasion)
    {
        here = invasion;
        var strangers = here.Intruders.Select(People.GetChrByID).OfType<Character>().ToList();
        var data = OwnSchool.GameData;
        Ground.Sprite = $"scene_home{RegionLook.InSeason}{RegionLook.Light}";
        Gate.Sprite = RegionLook.GetGate();
        Content.Text = Texts.FormatTextID("Invade.Ask", here.GetName());
        Container["BattleBtn"].Allow(People.GetDispatchableChrList(leaderForbid: false).Count == 0 ? "Invade.NobodyHome" : null);
        EscapeBtn.Caption!.Text = here.IsChallenge
            ? Texts.FormatTextID("Invade.PayOff", Items.GetMoneyText(OwnSchool.GetPrice(here))) : Texts.GetText("Invade.GiveIn");
        EscapeBtn.Rect.Width = Math.Max(ButtonWidth, EscapeBtn.Caption.PreferredWidth + AroundWords);
        Foretell(Texts.FormatTextID("Invade.Renown", SchoolModel.GetBonus(here)) + "\n"
            + Texts.FormatTextID(here.IsChallenge ? "Invade.StakesOfChallenge" : "Invade.Stakes",
                Tenths(data.InvadeLoseMoneyRatio), Tenths(data.NoDefendMoneyRatio)));
        string words = here.GetWords("Gate");
        // Who comes back in another season says something else, also if the game was left in between.
        if (words.Length == 0 && Entities.GetEntityInfo(strangers[0].InfoID)?.Words["AttackText"]?.Map.Values.ToList() is { Count: > 0 } lines)
            words = lines[Time.Today / TimeModel.DaysPerSeason % lines.Count];
        Words.Text = ScriptTexts.Fill(words, strangers[0], People.GetLeader());
        Container["Says"].Active = Words.Text.Length > 0;
        Stand(strangers);

        static string Tenths(float ratio) => Texts.GetChineseAmount((int)MathF.Round(ratio * 10));
    }

    void Foretell(string stakes)
    {
        var best = SchoolModel.GetBestDefenders();
        Prospect = Prospect.Hopeless;
        Stakes.Text = stakes;
        rehearsing?.Stop();
        if (best.Count == 0)
            return;
        var rehearsal = new Rehearsal(new(BattleType.Invade, "", best, here.Intruders));
        rehearsing = StartRoutine(rehearsal.Run(() =>
        {
            Prospect = rehearsal.Prospect;
            bool staysBehind = People.GetDispatchableChrList(leaderForbid: false).Contains(People.LeaderChrID) && !best.Contains(People.LeaderChrID);
            Stakes.Text = Texts.FormatTextID(staysBehind ? "Invade.OddsWithoutLeader" : "Invade.Odds", rehearsal.Tell()) + "\n" + stakes;
        }));
    }

    SelectCharacterArgs AskWho() => SchoolModel.AskForDefenders(defenders =>
    {
        Close();
        OwnSchool.Defend(here, defenders);
    });

    void Stand(List<Character> strangers)
    {
        foreach (var child in Crowd.Children.ToArray())
            child.Destroy();
        for (int i = Math.Min(strangers.Count - 1, Behind); i > 0; i--) // the first one stands in front
            Stand(strangers[i], Undrawn, 1370 + (i - 1) % InRow * 150 - (i - 1) / InRow * 70,
                742 - (i - 1) / InRow * 62);
        if (here.Alliance is { IsFamily: true } school)
            Place(1790, 470, 210, 210, new(.5f, .5f)).Add(new Image { Sprite = "icon_flag-" + school.GetName()[0] });
        Stand(strangers[0], PersonPictures.GetStance(strangers[0]), 1230, 790);
        WriteName(strangers[0], 1230, Inks.Cinnabar);
        if (People.GetDispatchableChrList(leaderForbid: true) is [var first, ..] && People.GetChrByID(first) is { } keeper)
        {
            Stand(keeper, "sweep", 700, 786, looksRight: true);
            WriteName(keeper, 700, Inks.Teal);
        }
        Place(450, 800, 190, 130, new(.5f, 0)).Add(new Image { Sprite = "animal_dog-lying" });
    }

    void Stand(Character who, string pose, float x, float y, bool looksRight = false)
    {
        var figure = Place(x, y, 0, 0, new(.5f, 0));
        figure.Add(new Image()).ShowFigure(who, pose, PersonPictures.SizeAt(y));
        figure.Scale = new(looksRight ? -1 : 1, 1);
    }

    void WriteName(Character who, float x, SKColor color) =>
        Place(x, 796, 200, 40, new(.5f, 1)).Add(new Label { Text = who.Name, Size = 28, Bold = true, Align = Align.Middle, Halo = 8, Color = color });

    RectNode Place(float x, float y, float width, float height, Vector2 pivot)
    {
        var part = new RectNode("Part", Crowd).PlaceAt(x, y, width, height);
        part.Pivot = pivot;
        return part;
    }

    void GiveIn()
    {
        Close();
        OwnSchool.DefendFailed(here, []);
    }

    /// <summary>They don't go away by themselves.</summary>
    public override void OnCancel() { }
}
