namespace Songfeng.Game.School;

/// <summary>An attack on the school, from when it is seen coming until it is over.</summary>
public sealed class Invasion
{
    public string AllianceID = "";

    /// <summary>How strong they come: a row of their table.</summary>
    public int IntruderIdx;

    /// <summary>A great school wants to know who is better. That can't be talked away.</summary>
    public bool IsChallenge;

    /// <summary>Why they come, if they have a reason of their own this time.</summary>
    public string? CauseID;

    /// <summary>Those before the gate, their leader first. As long as there are none, they are on their way.</summary>
    public readonly List<int> Intruders = [];

    /// <summary>How it ended and who fought, if the game was saved before anything came of it.</summary>
    public BattleResult? Result;
    public List<int> Defenders = [];

    public AllianceInfo? Alliance => Alliances.GetAllianceInfo(AllianceID);

    /// <summary>What is said about it before, "Reason" and "Gate", and afterwards, "Beaten" or "Taken"; empty if that is what is always said.</summary>
    public string GetWords(string name) => Triggers.GetTrigger(CauseID)?.GetLanguageData().GetText(name) ?? "";

    public string GetName() => Alliance is not { } who ? "" : Texts.FormatTextID(who.IsFamily ? "Invade.People" : "Invade.Gang", who.GetName());
}

/// <summary>
/// Who hates the school comes in force. People see them two hours before, and meanwhile there can be peace. Who is at home
/// fights at the gate, or nobody does.
/// </summary>
public sealed partial class SchoolModel
{
    const int MostLoot = 5, LeastLoot = 100, FoughtOut = 10;

    Invasion? faced;

    void UpdateInvasion(int now)
    {
        int pause = GameRandom.Range(GameData.InvadeIntervalMin, GameData.InvadeIntervalMax);
        if (UserData.Invasion is { } coming)
        {
            UserData.NextInvadeTime = now + pause;
            Arrive(coming);
        }
        else if (!TrySeeIntruders())
            UserData.NextInvadeTime = now + pause / 2;
    }

    /// <summary>Somebody comes in force, if anybody wants to.</summary>
    public bool TrySeeIntruders()
    {
        if (UserData.Invasion is not null || Alliances.TryInvade() is not { } seen)
            return false;
        UserData.Invasion = seen;
        UserData.NextInvadeTime = Time.TotalQuarters + TimeModel.QuartersPerDoubleHour;
        Time.SlowDown();
        Announce("Invade.Seen", seen.GetName(), GetReason(seen, seen.Alliance!));
        return true;
    }

    /// <summary>And what can be done about it: who is so different takes no presents. Gangs may have a reason of their own.</summary>
    string GetReason(Invasion coming, AllianceInfo enemy)
    {
        string own = coming.IsChallenge ? enemy.Words.GetText("Challenge") : coming.GetWords("Reason");
        if (own.Length == 0 && IsOpposedTo(enemy))
            return Texts.FormatNextLine("Invade.Opposed");
        string reason = own.Length > 0 ? own
            : !Alliances.IsEnemy(enemy) && Alliances.FindLoathedFriend(enemy) is { } friend ? Texts.FormatNextLine("Invade.Company", friend.GetName())
            : Texts.FormatNextLine("Invade.Enmity");
        return reason + Texts.FormatNextLine(CanReconcile ? "Invade.Present" : "Invade.Prepare");
    }

    /// <summary>Who is on the way to the gate, and when he is there; null if nobody is, or he will turn back.</summary>
    public string? TellComing() =>
        UserData.Invasion is { Intruders.Count: 0, Alliance: { } who } coming && (coming.IsChallenge || Alliances.WantsToInvade(who))
            ? Texts.FormatTextID("Tip.Invasion", who.GetName(), TimeModel.GetChineseTime(UserData.NextInvadeTime))
            : null;

    /// <summary>What lies in the storehouse is enough of a present to turn them back.</summary>
    public bool CanReconcile => UserData.Invasion is { IsChallenge: false, Intruders.Count: 0, Alliance: { } who } && Alliances.CanAppease(who);

    void Arrive(Invasion coming)
    {
        if (coming.Alliance is { } enemy && (coming.IsChallenge || Alliances.WantsToInvade(enemy)))
            Alliances.Muster(coming);
        else
            Records.Announce(RecordType.School, Texts.FormatNextLine("Invade.TurnsBack", coming.GetName()));
        if (coming.Intruders.Count == 0)
            UserData.Invasion = null;
    }

    /// <summary>Who shall stand in the gate? Those who would do best as they are now are chosen already, but not the leader.</summary>
    public static SelectCharacterArgs AskForDefenders(Action<List<int>> callback) => new()
    {
        ChrIDList = People.GetDispatchableChrList(leaderForbid: false), MaxCount = Battles.GameData.TeamMemberMaxCount,
        Proposed = static member => !member.IsLeader, Title = "Invade.Who", Callback = callback, Stake = "Invade.Falling",
        // By its logarithm, or against a great leader all others would be the same.
        Rating = static member => (int)(1000 * MathF.Log(BattleManager.CalcLead([member.ID], [People.LeaderChrID], isExact: true))),
    };

    /// <summary>Those whom everybody would send.</summary>
    /// <param name="byName">Those of whom one has heard elsewhere, where nobody knows how they are.</param>
    public static List<int> GetBestDefenders(bool byName = false)
    {
        var question = AskForDefenders(static _ => { });
        if (byName)
            question.Rating = null;
        return [.. question.Propose(question.GetCandidates()).Select(static person => person.Person.ID)];
    }

    /// <summary>Somebody has said that he will come, or stands there.</summary>
    public bool IsThreatened => UserData.Invasion is not null;

    /// <summary>Enemies stand before the gate. Whoever travels hears of it where he comes through next.</summary>
    public bool IsBesieged => UserData.Invasion is { Intruders.Count: > 0 };

    /// <summary>The player has been told of them, and it isn't settled yet. Whoever else wants a fight waits for that long.</summary>
    public bool IsDefending => IsBesieged && faced == UserData.Invasion;

    /// <summary>They wait until the player has ears for them; also after a saved game was taken up again.</summary>
    protected override void OnLateUpdate()
    {
        if (faced == UserData.Invasion || !Map.IsAtPeace || Quests.Messages.Count > 0 || !GlobalManager.Panels.CanInterrupt)
            return;
        if (UserData.Invasion is not { Intruders.Count: > 0 } here)
        {
            faced = null;
            return;
        }
        faced = here;
        if (here.Result is { } known)
        {
            EndDefence(here, here.Defenders, known);
            return;
        }
        foreach (int id in here.Intruders.Concat(People.GetPlayerChrIDList()))
            People.GetChrByID(id)?.ForgetFight();
        GlobalManager.Panels.Open(Panel.Invade, here);
    }

    /// <summary>These go out to meet them. Whoever falls there doesn't come back; if it is the leader, nobody does.</summary>
    public void Defend(Invasion here, List<int> defenders) =>
        GlobalManager.Panels.Open(Panel.MapEnemyMessage, new BattleData(BattleType.Invade, "", defenders, here.Intruders)
        {
            HasWayOut = false,
            Stakes = defenders.Contains(People.LeaderChrID) ? "Encounter.Last" : "Encounter.Defenders",
            Remember = result =>
            {
                // A lost game isn't saved.
                if (result != BattleResult.PlayerWin && defenders.Contains(People.LeaderChrID))
                    return false;
                here.Result = result;
                here.Defenders = defenders;
                return true;
            },
            Ended = result => EndDefence(here, defenders, result),
        });

    void EndDefence(Invasion over, List<int> defenders, BattleResult result)
    {
        if (result == BattleResult.PlayerWin)
            DefendSuccess(over, defenders);
        else
            DefendFailed(over, defenders);
    }

    void DefendSuccess(Invasion over, List<int> defenders)
    {
        foreach (int id in defenders)
            Ties.AddRecord(id, Memories.HeldGate, over.GetName());
        Talks.RememberFight(Map.GameData.HomeMapID, defenders, hasWon: true, isSeen: false);
        TellOfGate(over, IDs.GateHeld, Quests.GetLine("Invade.Beaten", over.GetName()), over.GetWords("Beaten") is { Length: > 0 } own
            ? new("", own, Quests.GameData.Seen["Invade.Beaten"]) : Quests.GetLine("Invade.Afterwards"));
        var left = new Goods();
        foreach (int id in over.Intruders)
            if (People.GetChrByID(id) is { } beaten && beaten.GetWeapon() is { } weapon)
            {
                beaten.UnEquipItem(weapon);
                weapon.Batter();
                left.Add(weapon, 1);
                Items.AddInventoryItem(weapon, 1);
            }
        if (!left.IsEmpty)
            RecordModel.Say(RecordType.School, "Invade.Weapons", left);
        ChangePrestige(GetBonus(over), showMsg: true);
        End(over);
    }

    /// <param name="defenders">Who has fought; nobody if the gate stood open.</param>
    public void DefendFailed(Invasion over, List<int> defenders)
    {
        bool hasBattle = defenders.Count > 0, isEnd = defenders.Contains(People.LeaderChrID), isPaidOff = !hasBattle && over.IsChallenge;
        bool haveFallen = hasBattle && !isEnd;
        var left = new Goods();
        var losses = new List<string>();
        if (haveFallen)
        {
            string names = string.Join('、', defenders.Select(static id => People.GetChrByID(id)?.Name));
            Belongings.KeepBroken(defenders.Select(People.GetChrByID).OfType<Character>());
            foreach (int id in defenders)
                Fall(id, left);
            TellOfGate(over, IDs.GateLost, Quests.GetLine("Invade.Falls", names), Quests.GetLine("Invade.Lost"));
        }
        else if (!hasBattle && over.GetWords("Taken") is { Length: > 0 } own)
            Tell(own);
        else
            Announce(hasBattle ? "Invade.Lost" : isPaidOff ? "Invade.PaidOff" : "Invade.NobodyThere", over.GetName());
        int price = hasBattle ? (int)(Items.Money * GameData.InvadeLoseMoneyRatio) : GetPrice(over), money = Math.Min(price, Items.Money);
        Items.AddMoney(-money, showMsg: false);
        string goes = isPaidOff ? "Invade.Pays" : "Invade.Takes";
        if (money > 0)
            losses.Add(Texts.FormatNextLine(goes, Items.GetMoneyText(money)));
        var taken = isPaidOff ? TakeFor(price - money) : Loot();
        if (!taken.IsEmpty)
            losses.Add(Texts.FormatNextLine(goes, taken));
        left.Remove(taken);
        if (!left.IsEmpty)
            losses.Add(Texts.FormatNextLine("Invade.Leaves", left));
        int renown = UserData.Prestige;
        ChangePrestige(-GetBonus(over), showMsg: false);
        if (renown > UserData.Prestige)
            losses.Add(Texts.FormatTextID("Prestige.Falls", renown - UserData.Prestige));
        // The dead are named first. What else is gone is counted afterwards.
        foreach (string loss in losses)
            if (haveFallen)
                Records.AddRecordAfterwards(RecordType.School, loss);
            else
                Records.AddRecord(RecordType.School, loss);
        // What those who came think now isn't said in one breath with the dead.
        if (haveFallen)
            Records.EndLine();
        End(over);
        if (isEnd)
            GlobalManager.Instance.EndGame(showPrompt: true);
    }

    /// <summary>What he had with him lies there for whoever comes first.</summary>
    static void Fall(int defender, Goods left)
    {
        if (People.GetChrByID(defender) is { } hero)
        {
            hero.DiedOf = Memories.FellAtGate;
            left.Add(Belongings.TakeBack(hero));
        }
        if (Entities.GetEntityByChrID(defender) is { } fallen)
            Entities.DestructEntityImmediate(fallen, isDead: true);
        else
            People.RemoveChr(defender, isDead: true);
    }

    /// <summary>
    /// What it costs to let them have their way. Whoever came for a fight and gets none wants a round sum, by what the school earns: an empty
    /// purse makes it no cheaper.
    /// </summary>
    public int GetPrice(Invasion here)
    {
        const int round = 100;
        int share = (int)(Items.Money * GameData.NoDefendMoneyRatio);
        return here.IsChallenge ? Math.Max((int)(Items.EarnedInYear * GameData.ChallengeRatio), share) / round * round : share;
    }

    /// <summary>They know what is dear.</summary>
    static Goods Loot()
    {
        int left = MostLoot;
        return TakeGoods(item =>
        {
            int taken = left == 0 ? 0 : Math.Min(GameRandom.Range(1, left + 1), item.Amount);
            left -= taken;
            return taken;
        });
    }

    /// <summary>What the purse didn't hold. Nobody takes more than he has asked for.</summary>
    static Goods TakeFor(int owed) => TakeGoods(item =>
    {
        int taken = Math.Min(owed / item.GetPracticalValue(), item.Amount);
        owed -= taken * item.GetPracticalValue();
        return taken;
    });

    /// <summary>The dearest first, of each as many as they want.</summary>
    static Goods TakeGoods(Func<ItemData, int> count)
    {
        var lost = new Goods();
        var goods = Items.GetThings(inBackpack: false);
        foreach (var item in goods.Where(static item => item.Info!.CheckAttributes(ItemInfoAttributes.Salable) && item.GetPracticalValue() >= LeastLoot)
            .OrderByDescending(static item => item.GetPracticalValue()).ToList())
            if (count(item) is > 0 and var taken)
            {
                lost.Add(item, taken);
                Items.ConsumeStack(item.ID, taken);
            }
        return lost;
    }

    /// <summary>What the school is known for if it holds its gate, and loses if it doesn't.</summary>
    public static int GetBonus(Invasion over) => over.Alliance?.IntruderList.ElementAtOrDefault(over.IntruderIdx)?.BonusPrestige ?? 0;

    /// <summary>Whoever has had his fight is less angry, and goes home. However long they had to wait for it, the next ones let the school get up.</summary>
    void End(Invasion over)
    {
        UserData.Invasion = null;
        UserData.NextInvadeTime = Math.Max(UserData.NextInvadeTime, Time.TotalQuarters + GameData.InvadeIntervalMin);
        ChangeAllianceRelationValue(over.AllianceID, FoughtOut, ValueAlterMode.Increase, showMsg: over.Alliance is { IsFamily: true });
        foreach (int id in over.Intruders)
            People.RemoveChr(id, isDead: false);
    }

    /// <summary>Who is at home sees how it ends, whoever is away gets word.</summary>
    static void TellOfGate(Invasion over, string story, StoryLine end, StoryLine after)
    {
        MainHallModel.WriteDown(end.Text);
        if (Map.IsTraveling)
        {
            Tell(end.Text);
            Records.AddRecord(RecordType.School, after.Text);
            return;
        }
        var told = new QuestMessageData { ID = TriggerModel.Scoped(story), Title = Texts.FormatTextID("Invade.Story", over.GetName()) };
        told.Texts.Enqueue(end);
        told.Texts.Enqueue(after);
        EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, told);
    }

    static void Announce(string textID, params ReadOnlySpan<object?> args) => Tell(Texts.FormatNextLine(textID, args));

    /// <summary>Somebody has to go to the gate, or to the clinic.</summary>
    static void Tell(string line)
    {
        Records.AddRecord(RecordType.School, line);
        GlobalManager.Panels.Tell(line);
    }
}
