namespace Songfeng.Game.Society;

/// <summary>Revenge that is paid for.</summary>
partial class SocialContactModel
{
    const int KillerQuarters = 24, PriceToLive = 2500, PriceOfBruises = 2000, PrestigePerRank = 10;

    /// <summary>One for each of the party but one. Who pays more goes on unhurt.</summary>
    void SendKillers(CharacterEntity avenger, Character enemy, bool kills)
    {
        var numbers = Habits.GameData;
        var killers = new List<CharacterEntity>();
        foreach (var target in Map.Party.Take(Map.DispatchedChrIDList.Count - 1))
        {
            var killer = People.GenerateCharacter(numbers.KillerInfoID)!;
            People.InitKiller(killer, target, avenger.Character!.Rank + 2);
            var entity = (CharacterEntity)Entities.CreateEntityDataWithTargetID(numbers.KillerInfoID, killer.ID)!;
            entity.SetTemporaryValue(EntityTempValue.HiredBy, avenger.TargetID);
            entity.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + KillerQuarters);
            Map.MoveEntity(Map.CurMapID, Map.CurRegionID, entity);
            // They ask before they strike.
            Map.ForgetArrival(entity.ID);
            // Who saves the game before he answers meets them all the same.
            entity.ActiveAttack = true;
            killers.Add(entity);
        }
        AddRecord(avenger.TargetID, Memories.HiredKillers, enemy.Name);
        var note = Items.Make(numbers.KillerPaperID, 0)!;
        note.SetCustomStringValue("ReadContent", Texts.FormatTextID(kills ? "Revenge.ToKill" : "Revenge.ToBeat", enemy.Name, avenger.GetName()));
        killers.MaxBy(static killer => killer.Character!.Rank)!.Character!.AddBackpackItem(note.ID);

        int rank = People.GetLeader()!.Rank, price = (rank + 1) * (kills ? PriceToLive : PriceOfBruises), shame = (rank + 1) * PrestigePerRank;
        var dialog = new DialogData
        {
            DialogID = $"Revenge_{killers[0].ID}", ChrID = killers[0].TargetID,
            Content = Texts.FormatTextID(kills ? "Revenge.KillersCome" : "Revenge.ThugsCome", Texts.GetChineseAmount(killers.Count), NameOrYou(enemy)),
            ContentMap = { [0] = new() { Text = Texts.GetText("Revenge.Fight"), Action = Fight } },
        };
        if (Items.Money >= price)
            dialog.ContentMap[1] = new() { Text = Texts.FormatTextID("Revenge.Pay", shame, price), Action = Pay };
        Quests.Ask(dialog);

        void Fight() =>
            Map.SetBattle(new() { Players = [.. Map.DispatchedChrIDList], Enemies = [.. killers.Select(static killer => killer.ID)], NoDeath = !kills });

        // The money may have been spent while they waited for an answer.
        void Pay()
        {
            if (Items.Money < price)
            {
                Fight();
                return;
            }
            RecordModel.Say("Revenge.Paid", price);
            foreach (var killer in killers)
                Entities.AddToDestructionList(killer.ID, isDead: false);
            OwnSchool.ChangePrestige(-shame, showMsg: true);
            Items.AddMoney(-price, showMsg: true);
        }
    }
}
