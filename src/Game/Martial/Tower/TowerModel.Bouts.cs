namespace Songfeng.Game.Martial;

/// <summary>Whoever sits down on a cushion has company.</summary>
partial class TowerModel
{
    const float SitSeconds = 1.5f;

    /// <summary>How much of their strength the stone monk's sneeze costs all on a cushion.</summary>
    const int Sneeze = 5;

    public void StartBattle(MapEntityData cushion)
    {
        int wave = Triggers.GetEntityCustomValue(cushion.ID, GameData.IndexFlagID);
        if (IsStageOn && UserData.EnemyIDMap.ContainsKey(wave))
            GlobalManager.Panels.Open(Panel.InteractionProgress, new()
            {
                Duration = SitSeconds, Texts = [Texts.GetText("Tower.Sit")], FinishCallback = () => Meet(wave),
            });
    }

    void Meet(int wave)
    {
        if (!IsStageOn || !UserData.EnemyIDMap.TryGetValue(wave, out var shades)
            || !Map.SetBattle(new()
            {
                Type = BattleType.Tower, Players = [.. Map.DispatchedChrIDList], Enemies = [.. shades], PlayerProvoke = true, NoDeath = true,
            }))
            return;
        UserData.CurrentBattleIndex = wave;
        // Whoever has got up again before the bout meets the same ones as sleepy as before.
        if (UserData.SleepyWaves.Contains(wave) || !SpendStack(IDs.Sneezing))
            return;
        UserData.SleepyWaves.Add(wave);
        foreach (var shade in Shades(wave))
            shade.RemoveModifier(shade.FirstModifier(GameData.DifficultyModifierID), Sneeze);
    }

    internal void OnBattleEnd(BattleResult result)
    {
        if (result != BattleResult.PlayerWin)
        {
            RecordModel.Say("Tower.Outside");
            UserData.BeatenOn = CurrentStage;
            LeaveTower();
            return;
        }
        bool isBack = CurrentStage == UserData.BeatenOn;
        RecordModel.Say(isBack ? "Tower.WonAtLast" : "Tower.Won");
        if (isBack)
            UserData.BeatenOn = -1;
        Win(UserData.CurrentBattleIndex);
    }

    /// <summary>
    /// What is sure needn't be fought: the party sits down on all cushions of this floor on which it can't lose. Nobody learns anything from that.
    /// </summary>
    internal void SitThrough()
    {
        var party = Party;
        int[] sure = [.. UserData.EnemyIDMap.Keys.Where(wave => wave == UserData.CurrentBattleIndex
            || Rehearsal.Foresee(new(BattleType.Tower, "", party, [.. Shades(wave).Select(static shade => shade.ID)])) == Prospect.Sure)];
        RecordModel.Say("Tower.SatThrough", sure.Length);
        foreach (int wave in sure)
            Win(wave);
    }

    /// <summary>All who sit down together.</summary>
    static List<int> Party => [.. Map.DispatchedChrIDList.Union(Entities.GetAssistants().Select(static friend => friend.TargetID))];

    void Win(int wave)
    {
        UserData.FinishedCountInCurrentStage++;
        int bonus = 0;
        if (UserData.CushionMap.Remove(wave, out string? cushion))
            Entities.AddToDestructionList(cushion, isDead: false);
        UserData.EnemyIDMap.Remove(wave, out var shades);
        foreach (string id in shades ?? [])
        {
            string? kind = Entities.GetEntityData(id)?.InfoID;
            bonus += GameData.TowerEnemyInfos.Find(info => info.EntityInfoID == kind)?.Bonus ?? 0;
            Entities.AddToDestructionList(id, isDead: false);
        }
        if (bonus > 0)
            GainPoints((int)MathF.Ceiling((GetStageInfo(CurrentStage).BonusFactor + 1) * bonus * (UserData.BonusFactor + 1)));
        if (UserData.FinishedCountInCurrentStage == BoutsToClimb)
            RecordModel.Say("Tower.StairsOpen");
    }

    /// <summary>Whoever still sits on the cushion.</summary>
    IEnumerable<Character> Shades(int wave) =>
        UserData.EnemyIDMap[wave].Select(Entities.GetEntityData).OfType<CharacterEntity>().Select(static shade => shade.Character).OfType<Character>();

    /// <summary>False if the leader has nothing left of it.</summary>
    static bool SpendStack(string modifierID)
    {
        if (People.GetLeader() is not { } leader || leader.FirstModifier(modifierID) is not { } held)
            return false;
        leader.RemoveModifier(held, 1);
        return true;
    }
}
