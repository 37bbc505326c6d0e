/*
 * Takes a dice bet against one banker: a kind of prize and a stake. Show presets the banker's own
 * pair and a stake of 1, but the bet button waits until the player has touched a card or the
 * slider. Both lead to ShowStake, which sets the slider's limit and the refusals from the money
 * and the most the chosen bet allows. OnConfirm closes the panel and places the bet.
 */
namespace Songfeng.Panels;

/// <summary>What the player bets on, and how much. A click on a card puts the coins there.</summary>
public sealed class PanelGamble : PanelBase<CharacterEntity>
{
    /// <summary>What one can bet on, with a throw that would win; the banker's own pair is shown as it lies there.</summary>
    static readonly (BetType Type, DicePair? Example)[] prizes = [(BetType.FirstPrize, null), (BetType.EvenDouble, new(4, 4)),
        (BetType.Seven, new(3, 4)), (BetType.OddSum, new(6, 3))];

    Image Banker = null!, First = null!, Second = null!;
    Label Says = null!, ValueText = null!;
    ItemList PrizeList = null!;
    Slider Slider = null!;
    CharacterEntity banker = null!;
    BetType chosen;
    /// <summary>
    /// Needed beside chosen, which holds a valid bet from the start and so cannot tell whether the
    /// player picked it.
    /// </summary>
    bool hasChosen;
    int Stake => (int)Slider.Value;

    protected override void Init()
    {
        PrizeList.Init();
        Slider.ValueChanged.Set(_ =>
        {
            hasChosen = true;
            ShowStake();
        });
        Container["MinusBtn"].SetButtonOnClick(() => Slider.Value--);
        Container["AddBtn"].SetButtonOnClick(() => Slider.Value++);
        Container["BetBtn"].SetButtonOnClick(OnConfirm);
        Container["BetBtn"].WaitForChoice(() => hasChosen);
    }

    /// <summary>With whom, as one of the land.</summary>
    protected override void Show(CharacterEntity person)
    {
        banker = person;
        var pair = Gambles.GetGambleData(banker.ID)!.FirstPrizeNumbers;
        Banker.Sprite = PersonPictures.GetLook(banker.Character!) is { } look ? "figure_call_" + look : "";
        First.Sprite = FaceOf(pair.A);
        Second.Sprite = FaceOf(pair.B);
        Says.Text = Texts.FormatTextID("Dice.FirstIs", banker.GetName(), Texts.GetChineseNumber(pair.A), Texts.GetChineseNumber(pair.B));
        chosen = BetType.FirstPrize;
        Slider.SetQuietly(1);
        // Cleared after the slider is set, so neither the preset nor an earlier visit counts as a
        // choice.
        hasChosen = false;
        ShowStake();
        ShowPrizes(pair);
    }

    static string FaceOf(int number) => $"icon_die_{number}";

    void ShowPrizes(DicePair firstPrize) => PrizeList.Show(prizes, (cell, prize) =>
    {
        var odds = Gambles.GetOdds(prize.Type);
        // The first prize has no fixed example, as its pair differs by banker; the one from his
        // gamble data stands in.
        var example = prize.Example ?? firstPrize;
        cell["Name"].Text = odds.GetName();
        cell["Desc"].Text = odds.GetDesc();
        cell["Odds"].Text = Texts.FormatTextID("Dice.Odds", Texts.GetChineseNumber(odds.Odds));
        cell["A"].Sprite = FaceOf(example.A);
        cell["B"].Sprite = FaceOf(example.B);
        cell["Ring"].Active = cell["Stake"].Active = prize.Type == chosen;
        cell.SetButtonOnClick(() =>
        {
            chosen = prize.Type;
            hasChosen = true;
            ShowPrizes(firstPrize);
            // The most one may stake depends on the chosen bet, so the limit and refusals are
            // worked out again.
            ShowStake();
        });
    });

    void ShowStake()
    {
        int most = Gambles.GetMostStake(chosen);
        // The smaller of money and most, but at least 1: money 50 and most 200 give 50, money 500
        // gives 200, no money gives 1. The inner Max keeps the upper bound from falling below 1,
        // on which Math.Clamp would throw.
        Slider.Max = Math.Clamp(Items.Money, 1, Math.Max(1, most));
        ValueText.Text = Texts.FormatTextID(Stake > Items.Money ? "Dice.TooDear" : "Dice.Stake", Stake);
        Container["MinusBtn"].Allow(Stake > 1 ? null : "Dice.Least");
        // At the slider's end the reason depends on what set it: with money 50 and most 200 a
        // stake of 50 lacks money, with money 500 a stake of 200 is the most allowed.
        Container["AddBtn"].Allow(Stake < Slider.Max ? null : Stake < most ? "Money.NotEnough" : "Dice.Most");
        // With no money the slider still stands at 1, so the stake exceeds the money and is
        // refused here.
        Container["BetBtn"].AllowSaying(most == 0 ? Texts.GetText("Dice.Cleaned")
            : Stake > Items.Money ? Texts.FormatTextID("Dice.TooPoor", Stake) : null);
    }

    public override void OnConfirm()
    {
        Close();
        Gambles.Bet(banker.ID, chosen, Stake);
    }
}
