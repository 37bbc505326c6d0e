namespace Songfeng.Game.Society;

/// <summary>Revenge that is paid for.</summary>
partial class TieModel
{
    enum Reply { Fight, Pay }

    const string SentToKill = "sent-to-kill", SentToBeat = "sent-to-beat";
    const int KillerQuarters = 24, PriceToLive = 2500, PriceOfBruises = 2000, PrestigePerRank = 10;

    static int ShameOfPaying => (People.GetLeader()!.Rank + 1) * PrestigePerRank;

    /// <summary>One for each of the party but one. Who pays more goes on unhurt.</summary>
    public void SendKillers(CharacterEntity avenger, Character enemy, bool kills)
    {
        var numbers = Habits.GameData;
        var killers = new List<CharacterEntity>();
        foreach (var target in Map.Party.Take(Math.Max(1, Map.DispatchedChrIDList.Count - 1)))
        {
            var killer = People.GenerateCharacter(numbers.KillerInfoID)!;
            People.InitKiller(killer, target, avenger.Character!.Rank + 2);
            var entity = (CharacterEntity)Entities.CreateEntityDataWithTargetID(numbers.KillerInfoID, killer.ID)!;
            entity.SetTemporaryValue(EntityTempValue.HiredBy, avenger.TargetID);
            entity.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + KillerQuarters);
            Map.MoveEntity(Map.CurMapID, Map.CurRegionID, entity);
            // They ask before they strike.
            Map.ForgetArrival(entity.ID);
            killers.Add(entity);
        }
        AddRecord(avenger.TargetID, Memories.HiredKillers, enemy.Name);
        var note = Items.Make(numbers.KillerPaperID, 0)!;
        note.SetCustomStringValue("ReadContent", Texts.FormatTextID(kills ? "Revenge.ToKill" : "Revenge.ToBeat", enemy.Name, avenger.GetName()));
        killers.MaxBy(static killer => killer.Character!.Rank)!.Character!.AddBackpackItem(note.ID);

        int price = GetPrice(kills);
        string order = kills ? SentToKill : SentToBeat;
        Quests.Ask(new()
        {
            DialogID = $"Revenge_{killers[0].ID}", ChrID = killers[0].TargetID,
            Content = Texts.FormatTextID(kills ? "Revenge.KillersCome" : "Revenge.ThugsCome", Texts.GetChineseAmount(killers.Count), NameOrYou(enemy)),
            ContentMap =
            {
                [(int)Reply.Fight] = new() { Text = Texts.GetText("Revenge.Fight"), End = new(order, avenger.TargetID, (int)Reply.Fight) },
                [(int)Reply.Pay] = new()
                {
                    Text = Texts.FormatTextID("Revenge.Pay", ShameOfPaying, price), WhyNot = Items.Money < price ? "Toll.Short" : null,
                    End = new(order, avenger.TargetID, (int)Reply.Pay),
                },
            },
        });
    }

    static int GetPrice(bool kills) => (People.GetLeader()!.Rank + 1) * (kills ? PriceToLive : PriceOfBruises);

    /// <summary>The money may have been spent while they waited for an answer, and whoever waits too long finds nobody.</summary>
    static void AnswerKillers(int avengerID, Reply answer, bool kills)
    {
        var killers = Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
            .Where(one => one.State == EntityState.Normal && one.TempValues.TryGetValue(EntityTempValue.HiredBy, out int by) && by == avengerID).ToList();
        int price = GetPrice(kills);
        if (killers.Count == 0)
            return;
        if (answer == Reply.Fight || Items.Money < price)
        {
            Map.SetBattle(new() { Players = [.. Map.DispatchedChrIDList], Enemies = [.. killers.Select(static killer => killer.ID)], NoDeath = !kills });
            return;
        }
        RecordModel.Say("Revenge.Paid", price);
        foreach (var killer in killers)
            Entities.AddToDestructionList(killer.ID, isDead: false);
        OwnSchool.ChangePrestige(-ShameOfPaying, showMsg: true);
        Items.AddMoney(-price, showMsg: true);
    }
}
