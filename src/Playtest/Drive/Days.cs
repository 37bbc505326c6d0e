namespace Songfeng.Playtest.Drive;

/// <summary>Lets the days pass like a player who takes whatever comes and only wants to go on.</summary>
static class Days
{
    const int Fastest = 5, MostAnswers = 500;

    /// <summary>Panels fade in, and what was asked just now takes no click yet.</summary>
    const double Pause = .5;

    /// <summary>Two crowds that can hardly hurt each other are done by then.</summary>
    const double LongestFight = 3600;

    public static void Live(Player player, int days)
    {
        int end = Time.TotalQuarters + days * TimeModel.QuartersPerDay;
        LiveUntil(player, () => Time.TotalQuarters >= end);
    }

    /// <param name="asked">Hears of everything that waits for an answer.</param>
    public static void LiveUntil(Player player, Func<bool> isOver, Action<PanelBase>? asked = null, int speed = Fastest)
    {
        int before = Time.PlayerTimeScale;
        bool wasAuto = Fight.AutoBattle;
        string lastFight = "";
        while (!isOver())
        {
            int quarter = Time.TotalQuarters, answers = 0;
            Time.PlayerTimeScale = speed;
            Fight.AutoBattle = true;
            player.Until(static () => Fight.StartedBattle && Asking() is null ? "the fight isn't over" : null, LongestFight);
            ReadThanks(player);
            player.Until(() => Time.TotalQuarters > quarter || isOver() || Asking() is not null || Fight.StartedBattle || UI.IsOpen(Panel.Thanks)
                ? null
                : $"time stands still ({Time.TimeStop} hold it)");
            for (; Asking() is { } panel; answers++)
            {
                if (answers == MostAnswers)
                    throw new StepException($"'{panel}' asks for ever: {Finder.Texts(panel.Node)}");
                if (panel is PanelMapEnemyMessage)
                    lastFight = Finder.Texts(panel.Node);
                asked?.Invoke(panel);
                Answer(player, panel);
            }
            if (Finder.Panel("Login") is not null && !isOver())
                throw new StepException($"The game is over. The last fight was {lastFight}");
        }
        Time.PlayerTimeScale = before;
        Fight.AutoBattle = wasAuto;
    }

    public static bool IsAsked => Asking() is not null;

    /// <summary>Whoever waits for an answer or holds the time, or lies above somebody who does.</summary>
    static PanelBase? Asking() => UI.GetTopPopUp() is { } panel && (panel.Settings is { Asks: true } or { StopTime: true } || Time.TimeStop > 0) ? panel : null;

    /// <summary>With Enter, or else with the first button that has words on it and helps. Who doesn't agree tries Escape, then the last.</summary>
    static void Answer(Player player, PanelBase panel)
    {
        player.Wait(Pause);
        // A shop that has opened asks nothing: he goes on without buying. Whoever has asked for a bout goes through with it.
        if (!panel.Settings.Asks)
        {
            player.Hit(Key.Escape);
            player.Wait(Pause);
            if (!panel.IsOpen)
                return;
        }
        if (panel is PanelThanks thanks)
            player.Until(() => thanks.HasThanked ? null : "the last one who is thanked");
        // Whoever falls at the gate doesn't come back. Money does: he fights only when he may count on winning.
        if (!player.Manner.Defends && panel is PanelInvade { Prospect: > Prospect.Likely })
        {
            Click(player, Finder.Find("Invade/EscapeBtn"));
            player.Wait(Pause);
            return;
        }
        string asked = Finder.Texts(panel.Node);
        // No key begins a fight.
        if (player.Manner.Agrees && panel is PanelMapEnemyMessage)
            Click(player, Finder.Find("MapEnemyMessage/PrepareDoneBtn"));
        else
            player.Hit(player.Manner.Agrees ? Key.Enter : Key.Escape);
        player.Wait(Pause);
        if (panel is PanelSelectCharacter { IsOpen: true } && Asking() == panel)
            ChooseSomebody(player, panel.Node);
        foreach (var button in Finder.Buttons(panel.Node, lastFirst: !player.Manner.Agrees || Suitor.Declines(player)))
        {
            // Something else may have come up before it.
            if (!panel.IsOpen || Asking() != panel || Finder.Texts(panel.Node) != asked)
                return;
            Click(player, button);
            player.Wait(Pause);
        }
        if (panel.IsOpen && Finder.Texts(panel.Node) == asked)
            throw new StepException($"Nothing answers '{panel}': {asked}");
    }

    /// <summary>Those who are proposed go; else the first who can, for the best stand in front. Where nobody can, nobody goes.</summary>
    static void ChooseSomebody(Player player, Node window)
    {
        var go = Finder.Find("SelectCharacter/OKBtn");
        if (!IsUsable(go) && Finder.Choices(window) is [var best, ..])
            Click(player, best);
        Click(player, IsUsable(go) ? go : Finder.Find("SelectCharacter/CloseBtn"));
        player.Wait(Pause);

        static bool IsUsable(Node button) => button.Get<Button>() is { IsUsable: true };
    }

    /// <summary>They ask nothing, but wait for a click when the last name has come.</summary>
    static void ReadThanks(Player player)
    {
        while (UI.GetTopPopUp() is PanelThanks)
        {
            player.Wait(Pause);
            Click(player, Finder.Find("Thanks/bg"));
        }
    }

    static void Click(Player player, Node node)
    {
        var point = player.PointAt(node);
        player.Press(point);
        player.Release(point);
    }
}
