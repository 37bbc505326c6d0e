namespace Songfeng.Game.Society;

/// <summary>Revenge that is paid for.</summary>
partial class SocialContactModel
{
    const int KillerQuarters = 24, PriceToLive = 2500, PriceOfBruises = 2000, PrestigePerRank = 10;

    /// <summary>One for each of the party but one. Who pays more goes on unhurt.</summary>
    void SendKillers(CharacterEntity avenger, Character enemy, bool kills)
    {
        var (map, people, texts) = (MapModel.Instance, CharacterModel.Instance, LocalizationManager.Instance);
        var numbers = MapEntityAIModel.Instance.GameData;
        var killers = new List<CharacterEntity>();
        foreach (var target in map.Party.Take(map.DispatchedChrIDList.Count - 1))
        {
            var killer = people.GenerateCharacter(numbers.KillerInfoID)!;
            people.InitKiller(killer, target, avenger.Character!.rank + 2);
            var entity = (CharacterEntity)MapEntityModel.Instance.CreateEntityDataWithTargetID(numbers.KillerInfoID, killer.ID)!;
            entity.SetTemporaryValue(EntityTempValue.HiredBy, avenger.TargetID);
            entity.SetTemporaryValue(EntityTempValue.DestructTime, TimeModel.Instance.TotalQuarters + KillerQuarters);
            map.MoveEntity(map.CurMapID, map.CurRegionID, entity);
            // They ask before they strike.
            map.ForgetArrival(entity.ID);
            // Who saves the game before he answers meets them all the same.
            entity.ActiveAttack = true;
            killers.Add(entity);
        }
        AddRecord(avenger.TargetID, Memories.HiredKillers, enemy.Name);
        var note = ItemModel.Instance.Make(numbers.KillerPaperID, 0)!;
        note.SetCustomStringValue("ReadContent", texts.FormatTextID(kills ? "Revenge.ToKill" : "Revenge.ToBeat", enemy.Name, avenger.GetName()));
        killers.MaxBy(static killer => killer.Character!.rank)!.Character!.AddBackpackItem(note.ID);

        int rank = people.GetLeader()!.rank, price = (rank + 1) * (kills ? PriceToLive : PriceOfBruises), shame = (rank + 1) * PrestigePerRank;
        var dialog = new DialogData
        {
            DialogID = $"Revenge_{killers[0].ID}", ChrID = killers[0].TargetID,
            Content = texts.FormatTextID(kills ? "Revenge.KillersCome" : "Revenge.ThugsCome", texts.GetChineseAmount(killers.Count), NameOrYou(enemy)),
            ContentMap = { [0] = new() { Text = texts.GetText("Revenge.Fight"), Action = Fight } },
        };
        if (ItemModel.Instance.Money >= price)
            dialog.ContentMap[1] = new() { Text = texts.FormatTextID("Revenge.Pay", shame, price), Action = Pay };
        QuestModel.Instance.Ask(dialog);

        void Fight() => map.SetBattle(new() { Players = [.. map.DispatchedChrIDList], Enemies = [.. killers.Select(static killer => killer.ID)], NoDeath = !kills });

        // The money may have been spent while they waited for an answer.
        void Pay()
        {
            if (ItemModel.Instance.Money < price)
            {
                Fight();
                return;
            }
            RecordModel.Say("Revenge.Paid", price);
            foreach (var killer in killers)
                MapEntityModel.Instance.AddToDestructionList(killer.ID, isDead: false);
            SchoolModel.Instance.ChangePrestige(-shame, showMsg: true);
            ItemModel.Instance.AddMoney(-price, showMsg: true);
        }
    }
}
