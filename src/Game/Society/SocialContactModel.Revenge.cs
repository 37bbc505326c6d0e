namespace Songfeng.Game.Society;

/// <summary>Who hates one of the party enough comes for him. There are days between two of them.</summary>
partial class SocialContactModel
{
    const int LeastPeace = 2880, MostPeace = 4320, OwnPause = 14_400;

    /// <summary>He bars the party's way and wants to fight. False if it isn't the time for that.</summary>
    public bool RevengePlayer(CharacterEntity avenger, int enemyID)
    {
        int now = TimeModel.Instance.TotalMinutes;
        var own = GetSocialData(avenger.TargetID);
        if (CharacterModel.Instance.GetChrByID(enemyID) is not { } enemy || now < mUserData.PublicRevengeTime || now < own.GetTime(SocialTimeEnum.NextRevengePlayer))
            return false;
        mUserData.PublicRevengeTime = now + GameRandom.Range(LeastPeace, MostPeace + 1);
        own.SetTime(SocialTimeEnum.NextRevengePlayer, now + OwnPause);
        var (map, texts) = (MapModel.Instance, LocalizationManager.Instance);
        avenger.MoveTo(-1, map.CurMapID, map.CurRegionID, executeMeetPlayer: false);
        string[] here = [map.GetMapInfo(map.CurMapID)?.GetName() ?? "", map.GetMapInfo(map.CurMapID)?.GetRegionName(map.CurRegionID) ?? ""];
        own.AddRecord(Memories.TookRevenge, [.. here, enemy.Name]);
        AddRecord(enemyID, Memories.SufferedRevenge, [.. here, avenger.GetName()]);
        bool kills = own.GetHatred(enemyID) >= MapEntityModel.Instance.GameData.KillHatred;
        QuestModel.Instance.Ask(new()
        {
            DialogID = $"Revenge_{avenger.TargetID}", ChrID = avenger.TargetID,
            Content = texts.FormatTextID("Revenge.Comes", avenger.GetName(), enemy.IsLeader ? texts.GetText("Word.You") : enemy.Name),
            ContentMap = { [0] = new() { Text = texts.GetText("Revenge.Fight"), Action = () => map.SetBattle(new() { Players = [.. map.DispatchedChrIDList], Enemies = [avenger.ID], NoDeath = !kills }) } },
        });
        return true;
    }

    /// <summary>Who has beaten his enemies has had his revenge.</summary>
    public void Forgive(CharacterEntity winner, List<int> losers)
    {
        foreach (int id in losers)
            if (FindSocialData(winner.TargetID)?.GetRelation(id) is { } relation && relation.Hatred >= MapEntityModel.Instance.GameData.RevengeHatred)
            {
                (relation.Impression, relation.Hatred) = (0, 0);
                RecordModel.Say("Revenge.Enough", winner.GetName(), CharacterModel.Instance.GetChrByID(id)?.Name);
            }
    }
}
