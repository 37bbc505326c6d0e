namespace Songfeng.Game.School;

/// <summary>A school that thinks no ill of this one borrows something, and doesn't forget it.</summary>
public sealed partial class SchoolModel
{
    /// <summary>Good will for the least that they come for, and how much more of it they take at most.</summary>
    const int ThanksForLeast = 30, MostTimes = 3;

    const string AskID = "Loan.Ask";
    const int Give = 0, Refuse = 1;
    const int PatienceToBorrow = 2 * TimeModel.QuartersPerDay;

    /// <summary>He waits for his hour, and turns round if there is nothing to borrow, or nobody who likes the school.</summary>
    void LetBorrowerAsk()
    {
        if (UserData.BorrowerComesAlone is not { } alone || UserData.Loan is not null)
            return;
        var friends = Alliances.GetSchools().Where(static school => Instance.GetAllianceRelation(school.ID) >= 0).ToList();
        var loans = GameData.AllianceDemandCountMap.Where(static loan => Held(loan.Key) >= loan.Value).ToList();
        bool canBorrow = friends.Count > 0 && loans.Count > 0;
        if (canBorrow && !Triggers.TryVisit(alone))
            return;
        UserData.BorrowerComesAlone = null;
        if (!canBorrow)
            return;
        // Who has just said no to one for his wine isn't asked for it by the next.
        var others = loans.FindAll(loan => loan.Key != UserData.LastAskedFor);
        var (id, least) = (others.Count > 0 ? others : loans).GetRandomValue();
        UserData.LastAskedFor = id;
        int amount = Math.Min(GameRandom.Range(least, Held(id)), MostTimes * least), thanks = (amount * ThanksForLeast + least - 1) / least;
        Quests.Ask(AskFor(UserData.Loan = new(friends.GetRandomValue()!.ID, id, amount, thanks, Texts.TakeTurn(AskID))));
    }

    /// <summary>Who came before the game was saved still waits for an answer.</summary>
    void AskForLoanAgain()
    {
        if (UserData.Loan is { } loan && Alliances.GetAllianceInfo(loan.SchoolID) is not null && Items.ItemInfoMap.ContainsKey(loan.ItemID))
            Quests.Dialogs.Enqueue(AskFor(loan));
    }

    static DialogData AskFor(Loan loan)
    {
        var (schoolID, id, amount, thanks, turn) = loan;
        string school = Alliances.GetAllianceInfo(schoolID)!.GetName();
        return new()
        {
            DialogID = "AllianceDemandEvent",
            Content = Texts.FormatLine(AskID, turn, school, Items.GetItemNameWithUnitByInfo(Items.ItemInfoMap[id], amount), Instance.UserData.SchoolName),
            ContentMap =
            {
                // Somebody may have eaten it while they waited.
                [Give] = new() { Text = Texts.FormatTextID("Loan.Give", Held(id)), Action = () => Answer(isGiven: Held(id) >= amount) },
                [Refuse] = new() { Text = Texts.GetText("Loan.Refuse"), Action = () => Answer(isGiven: false) },
            },
        };

        void Answer(bool isGiven)
        {
            Instance.UserData.Loan = null;
            RecordModel.Say(RecordType.School, isGiven ? "Loan.Given" : "Loan.Refused", school);
            if (!isGiven)
                return;
            Items.ConsumeInventoryItemByInfoID(id, amount, exceptPoisoned: true);
            Alliances.Remember(schoolID, thanks);
        }
    }

    /// <summary>Nobody is given what is poisoned.</summary>
    static int Held(string itemID) => Items.GetInventoryItemAmount(itemID, exceptPoisonedItem: true);
}
