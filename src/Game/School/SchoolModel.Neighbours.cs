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
            .Select(static relation => AllianceModel.Instance.GetAllianceInfo(relation.Key)).Where(static info => info is { IsFamily: true }).ToList();
        var loans = Instance.GameData.AllianceDemandCountMap.Where(static loan => Held(loan.Key) >= loan.Value).ToList();
        if (friends.GetRandomValue() is not { } school || loans.Count == 0 || !TriggerModel.Instance.TryAsk())
            return;
        var (id, least) = loans.GetRandomValue();
        int amount = Math.Min(GameRandom.Range(least, Held(id)), MostTimes * least), thanks = (amount * ThanksForLeast + least - 1) / least;
        var texts = LocalizationManager.Instance;
        QuestModel.Instance.Ask(new()
        {
            DialogID = "AllianceDemandEvent",
            Content = texts.FormatTextID("Loan.Ask", school.GetName(), ItemModel.Instance.GetItemNameWithUnitByInfo(ItemModel.Instance.ItemInfoMap[id], amount), Instance.UserData.SchoolName),
            ContentMap =
            {
                [Give] = new() { Text = texts.FormatTextID("Loan.Give", Held(id)), Action = Lend },
                [Refuse] = new() { Text = texts.GetText("Loan.Refuse"), Action = () => RecordModel.Say(RecordType.School, "Loan.Refused", school.GetName()) },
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
            ItemModel.Instance.ConsumeInventoryItemByInfoID(id, amount, exceptPoisoned: true);
            AllianceModel.Instance.Remember(school.ID, thanks);
        }
    }

    /// <summary>Nobody is given what is poisoned.</summary>
    static int Held(string itemID) => ItemModel.Instance.GetInventoryItemAmount(itemID, exceptPoisonedItem: true);
}
