/*
 * Handles what the party comes upon in the tower besides bouts. Each find works once: chests and
 * monks are switched on when used and refuse a second touch, while a trap is struck from
 * TrapRegionMap. Amounts grow with Band. Two of the monks' gifts are stacks on the leader that are
 * used up elsewhere, Generous by OpenBox and Sneezing by Meet, both through SpendStack.
 */
namespace Songfeng.Game.Martial;

/// <summary>What waits beside the cushions: chests, traps, and stone monks who grant something once.</summary>
partial class TowerModel
{
    const int FewestPoints = 5, MostPoints = 10, PointsPerBand = 8, MonkPoints = 100, MonkPointsPerBand = 200, MonkPotential = 40, MonkStacks = 3;
    const int Injury = 20_000, PoisonLevel = 200, PoisonLevelPerBand = 150, PoisonKinds = 2;

    public void OpenBox(EnvironmentEntity box)
    {
        if (!IsStageOn || box.IsOn)
            return;
        RecordModel.Say("Tower.Open", box.GetName());
        // Every chest uses up a stack while the leader has one, whatever is inside.
        int times = SpendStack(IDs.Generous) ? 2 : 1;
        if (Triggers.GetEntityCustomValue(box.ID, GameData.EmptyFlagID) == 1)
        {
            RecordModel.Say("Tower.OnlyPoints", box.GetName());
            // A roll of 7 in Band 1 makes 15, or 30 with a stack spent.
            GainPoints((GameRandom.Range(FewestPoints, MostPoints + 1) + PointsPerBand * Band) * times);
        }
        else
        {
            // The list is borrowed from a pool and goes back at the end of this block, so it
            // mustn't be kept.
            using var found = ListPool<int>.Lend();
            foreach (var pool in GameData.BoxItemPools)
                pool.GenerateItem(found);
            foreach (int id in found)
                if (Items.GetItemDataByID(id) is { } item)
                {
                    item.Amount *= times;
                    Items.AddBackpackItem(item, item.Amount, showMsg: true);
                }
        }
        // From now on the check at the top turns away whoever tries to open it again.
        box.Switch(true);
    }

    /// <summary>Once; then everybody knows the stone.</summary>
    public void TriggerTrap(string regionID)
    {
        // Removing the region is also the test: it fails where there is no trap or where it has
        // already gone off.
        if (!UserData.TrapRegionMap.Remove(regionID))
            return;
        // Half the time it is an injury, if the drawn entry has exactly its two texts. In all
        // other cases the smoke follows.
        if (GameRandom.Value < .5f && GameData.TrapInjuryTextList.GetRandomValue() is [var injury, var textID])
        {
            // Everybody in the party is hurt alike: 20,000 in Band 0, 60,000 in Band 2.
            foreach (var member in Map.Party)
                member.AddInjury(injury, Injury * (Band + 1));
            Warn(textID);
            return;
        }
        // Shuffling and taking the first two gives two different effects. The level below is 200
        // in Band 0 and 500 in Band 2.
        string[] effects = [.. Poisons.Effects.Select(static effect => effect.ID)];
        effects.RandomSort();
        var smoke = new MixedPoison
        {
            SkillLevel = PoisonLevel + PoisonLevelPerBand * Band,
            RemainTimes = -1, Effects = [.. effects.Take(PoisonKinds).Select(static id => new PoisonEffectData(id, 1))],
        };
        foreach (var member in Map.Party)
            member.AddPoison(-1, smoke, 2);
        Warn("Tower.Smoke");
    }

    static void Warn(string textID)
    {
        string text = Texts.GetText(textID);
        // The text addresses one person, so the word is changed when several are on the way.
        if (Map.DispatchedChrIDList.Count > 1)
            text = text.Replace(Texts.GetText("Word.You"), Texts.GetText("Word.YouAll"));
        Records.AddRecord(CustomColor.Red, text);
        GlobalManager.Panels.Tell(text);
    }

    public void TouchTotem(EnvironmentEntity monk)
    {
        if (!IsStageOn || monk.IsOn)
            return;
        monk.Switch(true);
        // The place in TotemIDList decides the gift, so reordering that list would change what
        // each monk grants. One that isn't listed gives -1 and grants nothing, though he is used
        // up.
        switch (GameData.TotemIDList.IndexOf(monk.InfoID))
        {
            case 0:
                // This gift reaches the assistants too; the others go to the party or the leader
                // alone.
                foreach (var friend in Map.Party.Concat(Entities.GetAssistants().Select(static friend => friend.Character).OfType<Character>()))
                    friend.Recover(clearInjuryAndPoison: true, refreshEquipment: false);
                RecordModel.Say(RecordType.Travel, "Tower.Healed");
                break;
            case 1:
                // A roll of 150 in Band 1 makes 350 points, before GainPoints deals with them.
                GainPoints(GameRandom.Range(MonkPoints, 2 * MonkPoints + 1) + MonkPointsPerBand * Band);
                break;
            case 2:
                AddToParty(IDs.Blessed);
                RecordModel.Say(RecordType.Travel, "Tower.Blessed");
                break;
            case 3:
                // Three stacks last for three cushions, as Meet spends one for each wave it
                // weakens and none when that wave is met again.
                People.GetLeader()?.AddModifier(IDs.Sneezing, Modifier.Lasting, MonkStacks);
                RecordModel.Say(RecordType.Travel, "Tower.Sneezes");
                break;
            case 4:
                People.GetLeader()?.AddModifier(IDs.Generous, Modifier.Lasting, MonkStacks);
                RecordModel.Say(RecordType.Travel, "Tower.Generous");
                break;
            case 5:
                // Rolled once, so all members learn the same: a roll of 60 in Band 1 gives each of
                // them 100.
                int learned = GameRandom.Range(MonkPotential, 2 * MonkPotential + 1) + MonkPotential * Band;
                foreach (var member in Map.Party)
                    member.AddPotential(learned);
                RecordModel.Say(RecordType.Travel, "Tower.Learned", learned);
                break;
        }
    }

    static void AddToParty(string modifierID)
    {
        foreach (var member in Map.Party)
            member.AddModifier(modifierID, Modifier.Lasting, 1);
    }
}
