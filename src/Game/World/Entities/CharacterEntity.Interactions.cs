namespace Songfeng.Game.World;

/// <summary>What one can do with somebody.</summary>
partial class CharacterEntity
{
    const int LeastRankToTeach = 2;

    public override void GetGeneralInteractions(List<GeneralInteraction> interactions)
    {
        if (Character is not { IsLeader: false } character)
            return;
        var all = MapInteractionModel.Instance;
        if (character.IsJoinedSchool || MapEntityModel.Instance.IsFollower(ID))
        {
            interactions.AddRange(all.GetOffered(all.GameData.PlayerAndFollowerInteractionList, this).Where(IsPossible));
            return;
        }
        // What one comes to him for stands before what one can do with anybody.
        interactions.AddRange(all.GetOfferedByFunctions(this).Where(IsPossible));
        interactions.AddRange(all.GetOffered(all.GameData.CharacterInteractionList, this).Where(IsPossible).Except(interactions));
    }

    bool IsPossible(GeneralInteraction interaction) => !Shuns(interaction) && interaction.Type switch
    {
        GeneralInteractionType.Trade => ShopModel.Instance.GetShopInfo(InfoID) is not null,
        GeneralInteractionType.PointShop => PointStoreModel.Instance.GetStoreInfo(InfoID) is not null,
        GeneralInteractionType.Inquiry => Info?.InquiryList is { Count: > 0 },
        GeneralInteractionType.Ask => TalkModel.Instance.HasNews(this, TalkModel.News) || Character!.IsHuman && RandomQuestModel.Instance.GetHeard().Any(),
        GeneralInteractionType.Consult => GetTeachable().Any(),
        GeneralInteractionType.Ride => MapModel.Instance.IsAtCoach,
        GeneralInteractionType.Ship => MapModel.Instance.GetFerry(this) is not null || IsAwaited(EntityEvent.Ship),
        GeneralInteractionType.Invite => CanEnroll(),
        GeneralInteractionType.InviteMate => (HaveAI || KeepsPlace && IsPossibleInLove(GeneralInteractionType.InviteMate)) && !MapEntityModel.Instance.HasMate,
        GeneralInteractionType.RemoveMate => MapEntityModel.Instance.IsMate(TargetID),
        GeneralInteractionType.SexWithMate or GeneralInteractionType.Chase or GeneralInteractionType.Marry or GeneralInteractionType.Breakup or GeneralInteractionType.Divorce => IsPossibleInLove(interaction.Type),
        GeneralInteractionType.Poison => MapInteractionModel.GetPoisons().Any(),
        GeneralInteractionType.DissolveHatred => CanBeAppeased,
        GeneralInteractionType.MediateHatred => GetEnemiesInParty().Any(),
        _ => true,
    };

    /// <summary>Who hates the leader hears him out only about an errand that he waits for.</summary>
    bool Shuns(GeneralInteraction interaction) => interaction.HideFromEnemy && HatesLeader
        && !(interaction.Type is GeneralInteractionType.Talk or GeneralInteractionType.Give && RandomQuestModel.Instance.IsLookedFor(ID));

    bool IsPossibleInLove(GeneralInteractionType what)
    {
        var society = SocialContactModel.Instance;
        return Character is { } character && CharacterModel.Instance.GetLeader() is { } leader && society.GetSocialData(leader.ID) is var data && what switch
        {
            GeneralInteractionType.Chase => (HaveAI || KeepsPlace) && society.CanBeWooed(character, leader),
            GeneralInteractionType.Marry => data.MateID == 0 && society.CanMarry(character, leader),
            GeneralInteractionType.Breakup => data.LoverList.Contains(TargetID),
            GeneralInteractionType.Divorce => data.MateID == TargetID,
            // For love even an innkeeper closes his inn for a while.
            _ => data.MateID == TargetID || data.LoverList.Contains(TargetID),
        };
    }

    /// <summary>The same blow means something else to whoever lies there.</summary>
    public override string GetInteractionName(GeneralInteraction interaction) =>
        interaction.Type == GeneralInteractionType.Hit && CheckState(EntityState.Comatose) ? LocalizationManager.Instance.GetText("Hit.Kill") : base.GetInteractionName(interaction);

    /// <summary>What he knows well enough to explain, and what can be explained at all.</summary>
    public IEnumerable<KnowledgeSkillInfo> GetTeachable() =>
        from known in Character?.KnowledgeSkills.Values ?? Enumerable.Empty<KnowledgeSkillData>()
        where known.Rank >= LeastRankToTeach
        let knowledge = KnowledgeModel.Instance.GetKnowledgeInfoByID(known.ID)
        where knowledge is { MaxTeachLevel: > 0 }
        select knowledge;
}
