namespace Songfeng.Game.Society;

/// <summary>Who hates one of the party enough comes for him, or pays others to. There are days between two of them.</summary>
partial class TieModel
{
    const int LeastPeace = 2 * TimeModel.MinutesPerDay, MostPeace = 3 * TimeModel.MinutesPerDay, OwnPause = 10 * TimeModel.MinutesPerDay;
    const float InPerson = .5f;

    /// <summary>For these people hold a grudge against the school.</summary>
    static readonly string[] wrongs =
        [Memories.WasStruck, Memories.TastedPoison, Memories.CaughtThief, Memories.WasRobbed, Memories.SawOwnBeaten, Memories.SawOwnKilled];

    static int DeadlyHatred => Entities.GameData.RevengeHatred;

    /// <summary>He bars the party's way, or others do it for him. False if it isn't the time for that.</summary>
    public bool RevengePlayer(CharacterEntity avenger, int enemyID)
    {
        int now = Time.TotalMinutes;
        var own = GetSocialData(avenger.TargetID);
        if (People.GetChrByID(enemyID) is not { } enemy || now < UserData.PublicRevengeTime || now < own.GetTime(SocialTimeEnum.NextRevengePlayer))
            return false;
        UserData.PublicRevengeTime = now + GameRandom.Range(LeastPeace, MostPeace + 1);
        own.SetTime(SocialTimeEnum.NextRevengePlayer, now + OwnPause);
        bool kills = own.GetHatred(enemyID) >= Entities.GameData.KillHatred;
        if (RecallWrong(own) is { } wrong)
            RecordModel.Say(RecordType.Travel, "Revenge.Reason", avenger.GetName(), wrong);
        if (Map.DispatchedChrIDList.Count > 1 && GameRandom.Value >= InPerson)
            SendKillers(avenger, enemy, kills);
        else
            Come(avenger, enemy, kills);
        return true;
    }

    /// <summary>What the school has done to him, as he remembers it.</summary>
    static string? RecallWrong(ChrSocialData own) => own.Recall(wrongs)?.Tell();

    static void Come(CharacterEntity avenger, Character enemy, bool kills)
    {
        avenger.MoveTo(-1, Map.CurMapID, Map.CurRegionID, executeMeetPlayer: false);
        avenger.RememberHere(Memories.TookRevenge, enemy.Name);
        Entities.GetEntityByChrID(enemy.ID)?.RememberHere(Memories.SufferedRevenge, avenger.GetName());
        Map.SetBattle(new()
        {
            Players = [.. Map.DispatchedChrIDList],
            Enemies = [avenger.ID], NoDeath = !kills, Line = Texts.FormatTextID("Revenge.Comes", avenger.GetName(), NameOrYou(enemy)),
        });
    }

    static string NameOrYou(Character enemy) => enemy.IsLeader ? Texts.GetText("Word.You") : enemy.Name;

    /// <summary>Who has beaten his enemies, or had them beaten, has had his revenge.</summary>
    public void Forgive(CharacterEntity winner, List<int> losers)
    {
        bool isHired = winner.TempValues.TryGetValue(EntityTempValue.HiredBy, out int avenger);
        foreach (int id in losers)
            if (FindSocialData(isHired ? avenger : winner.TargetID)?.GetRelation(id) is { } relation && relation.Hatred >= DeadlyHatred)
            {
                relation.Impression = 0;
                relation.Hatred = 0;
                RecordModel.Say(isHired ? "Revenge.JobDone" : "Revenge.Enough", winner.GetName(), People.GetChrByID(id)?.Name);
            }
    }

    /// <summary>Now and then somebody sharpens a knife for an enemy who lives elsewhere, and whoever hears of it can talk to him.</summary>
    void BroodOverGrudges()
    {
        var numbers = Habits.GameData;
        foreach (var data in UserData.ChrSocialMap.Values.ToArray())
            if (GameRandom.Value < numbers.KillErrandRate && data.RelationMap.Count > 0 && IsFree(data.ChrID) is { } hater
                && data.RelationMap.Where(static known => known.Value.Hatred >= DeadlyHatred).OrderByDescending(static known => known.Value.Hatred)
                    .Select(known => IsFree(known.Key)).FirstOrDefault(enemy => enemy is not null && enemy.LocationID != hater.LocationID) is { } enemy)
                Errands.GenerateQuestData(numbers.KillErrandID, hater.ID, enemy.ID);

        CharacterEntity? IsFree(int chrID) =>
            Entities.GetEntityByChrID(chrID) is { State: EntityState.Normal, Character: { IsHuman: true, IsJoinedSchool: false } } entity
            && Minds.GetMind(entity.ID)?.AIType == EntityAIType.Entity
            && !Entities.IsFollower(entity.ID)
            && Errands.GetQuestDataByEntityID(entity.ID) is null
                ? entity
                : null;
    }
}
