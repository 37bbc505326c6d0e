namespace Songfeng.Game.World;

/// <summary>What somebody on the land thinks of the school's leader.</summary>
partial class CharacterEntity
{
    const int HighestRank = 8, MuchFavor = 50_000, BoutAction = 1;
    const float Slower = .6f, ColdFactor = .5f, EbullientFactor = 1.5f, Fond = .5f, LeastFun = 90, MostFun = 110;

    /// <summary>
    /// Whether he is one of those who might be invited into the school: whoever belongs to nobody, unless he is written as somebody
    /// who stays so. Whoever has turned his back on his own may look for another.
    /// </summary>
    public bool CanEnroll() => Character is { IsJoinedSchool: false } character && !OwnSchool.IsEnrollChr(character.ID)
        && (character.Betrayed
            || character.Info is { } written
            && (written.CanEnroll || character.Alliance == Alliances.GameData.IdleManAllianceID && written.AllianceID != character.Alliance));

    public int LikingForLeader => Ties.FindSocialData(TargetID)?.GetImpression(People.LeaderChrID) ?? 0;

    /// <summary>He holds a grudge against the leader, and no errand goes about him that might end it.</summary>
    bool CanBeAppeased => Character is { IsHuman: true } && Ties.FindSocialData(TargetID)?.GetHatred(People.LeaderChrID) > 0
        && (!HatesLeader || Errands.GetQuestDataByEntityID(ID) is null);

    /// <summary>Whom of those behind the leader he hates.</summary>
    public IEnumerable<int> GetEnemiesInParty() => Character is { IsHuman: true }
        ? Entities.GetCompany().Where(id => id != People.LeaderChrID && Ties.FindSocialData(TargetID)?.GetHatred(id) > 0) : [];

    public bool HatesLeader => Ties.FindSocialData(TargetID)?.GetHatred(People.LeaderChrID) >= Entities.GameData.RevengeHatred;

    /// <summary>He thinks better or worse of the leader, and the player hears of it. High ranks are won slowly, and from half way on everybody.</summary>
    /// <param name="ignoreFactor">Exactly so much, whoever he is.</param>
    public void ChangeImpressionOfLeader(int change, bool ignoreFactor)
    {
        if (change == 0 || Character is not { } character)
            return;
        var opinion = Ties.GetSocialData(character.ID).GetOrAddRelation(People.LeaderChrID);
        int before = opinion.Impression;
        change = Weigh(character, before, change, ignoreFactor);
        opinion.Impression += change;
        if (opinion.Impression == before)
            return;
        if (opinion.Impression / ChrRelation.Percent != before / ChrRelation.Percent)
        {
            string told = Texts.ReplaceParam(Texts.GetText(change > 0 ? "Favour.Rises" : "Favour.Falls"), "ENTITY", GetName());
            Records.AddRecord(CustomColor.Normal, Texts.ReplaceParam(told, "VALUE", $"{opinion.Impression / ChrRelation.Percent}%"));
        }
        if (change > 0 && IsBesideParty)
            Ties.SettleFriendship(character);
        EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
    }

    /// <summary>What a favour is to him, who has thought so well of the leader before.</summary>
    static int Weigh(Character character, int before, int change, bool ignoreFactor)
    {
        if (change > 0 && !ignoreFactor)
        {
            float factor = People.GameData.GiftFavorFactorMap.GetValueOrDefault(character.Gen is >= 0 and <= HighestRank ? character.Gen : 0, 1);
            change = (int)MathF.Ceiling(change * factor);
            if (character.ContainCharacteristicFlag(CharacteristicFlags.Cold))
                change = (int)MathF.Ceiling(change * ColdFactor);
            else if (character.ContainCharacteristicFlag(CharacteristicFlags.Ebullient))
                change = (int)MathF.Ceiling(change * EbullientFactor);
        }
        if (change > 0 && before + change > MuchFavor)
        {
            int easy = Math.Max(0, MuchFavor - before);
            change = easy + (int)MathF.Ceiling((change - easy) * Slower);
        }
        return change;
    }

    /// <summary>Sparring brings people together, most of all who is fond of it. The ambitious like to win.</summary>
    void LikeBout(Character? player, Character character, bool hasWon)
    {
        if (Info?.HaveProperty(EntityProperty.NoContact) == true || character.Begrudges(hasWon))
            return;
        var sparring = OwnSchool.GameData.EnrollActionList[BoutAction];
        float fun = !character.ContainCharacteristicFlag(CharacteristicFlags.Emulative) ? 1 : hasWon ? 1 + Fond : 1 - Fond;
        fun += character.ContainCharacteristicFlag(CharacteristicFlags.LikeCompete) ? Fond
            : character.ContainCharacteristicFlag(CharacteristicFlags.HateCompete) ? -Fond
            : 0;
        float contact = 1 + ContactFactor * (player?.GetKnowledgeLevel(IDs.Contact) ?? 0);
        ChangeImpressionOfLeader(sparring.BaseFavor + (int)MathF.Ceiling(contact * fun * sparring.Factor * GameRandom.Range(LeastFun, MostFun)),
            ignoreFactor: false);
    }

    /// <summary>He doesn't forget what was done to him here, and holds it against the leader.</summary>
    public void IncreaseHatredOfLeader(int value, string memory, params string[] args)
    {
        RememberHere(memory, args);
        Ties.ChangeHatred(TargetID, People.LeaderChrID, value);
        EventDispatcher.Broadcast(Events.EntityDetail.UpdateHatred);
    }

    /// <summary>What has happened to him, and where.</summary>
    public void RememberHere(string memory, params ReadOnlySpan<string> args)
    {
        var map = Map.GetMapInfo(LocationID);
        Ties.AddRecord(TargetID, memory, [map?.GetName() ?? "", map?.GetRegionName(RegionID) ?? "", .. args]);
    }
}
