namespace Songfeng.Game.School;

/// <summary>A school that thinks no ill of this one borrows something, and doesn't forget it.</summary>
public sealed partial class SchoolModel
{
    /// <summary>Good will for the least that they come for, and how much more of it they take at most.</summary>
    const int ThanksForLeast = 30, MostTimes = 3;

    const int Give = 0, Refuse = 1;

    static void AllianceDemand()
    {
        var friends = Instance.UserData.RelationMap.Where(static relation => relation.Value >= 0)
            .Select(static relation => Factions.GetAllianceInfo(relation.Key)).Where(static info => info is { IsFamily: true }).ToList();
        var loans = Instance.GameData.AllianceDemandCountMap.Where(static loan => Held(loan.Key) >= loan.Value).ToList();
        if (friends.GetRandomValue() is not { } school || loans.Count == 0 || !Triggers.TryAsk())
            return;
        var (id, least) = loans.GetRandomValue();
        int amount = Math.Min(GameRandom.Range(least, Held(id)), MostTimes * least), thanks = (amount * ThanksForLeast + least - 1) / least;
        Quests.Ask(new()
        {
            DialogID = "AllianceDemandEvent",
            Content = Texts.FormatTextID("Loan.Ask", school.GetName(), Items.GetItemNameWithUnitByInfo(Items.ItemInfoMap[id], amount),
                Instance.UserData.SchoolName),
            ContentMap =
            {
                [Give] = new() { Text = Texts.FormatTextID("Loan.Give", Held(id)), Action = Lend },
                [Refuse] = new() { Text = Texts.GetText("Loan.Refuse"), Action = () => RecordModel.Say(RecordType.School, "Loan.Refused", school.GetName()) },
            },
        });

        void Lend()
        {
            // Somebody may have eaten it while they waited.
            if (Held(id) < amount)
            {
                RecordModel.Say(RecordType.School, "Loan.Refused", school.GetName());
                return;
            }
            RecordModel.Say(RecordType.School, "Loan.Given", school.GetName());
            Items.ConsumeInventoryItemByInfoID(id, amount, exceptPoisoned: true);
            Factions.Remember(school.ID, thanks);
        }
    }

    /// <summary>Nobody is given what is poisoned.</summary>
    static int Held(string itemID) => Items.GetInventoryItemAmount(itemID, exceptPoisonedItem: true);
}
