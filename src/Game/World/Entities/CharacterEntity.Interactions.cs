namespace Songfeng.Game.World;

/// <summary>What one can do with somebody.</summary>
partial class CharacterEntity
{
    const int LeastRankToTeach = 2;

    public override void GetGeneralInteractions(List<GeneralInteraction> interactions)
    {
        if (Character is not { IsLeader: false })
            return;
        if (IsOneOfUs)
        {
            interactions.AddRange(Interactions.GetOffered(Interactions.GameData.PlayerAndFollowerInteractionList, this).Where(IsPossible));
            return;
        }
        // What one comes to him for stands before what one can do with anybody.
        interactions.AddRange(Interactions.GetOfferedByFunctions(this).Where(IsPossible));
        interactions.AddRange(Interactions.GetOffered(Interactions.GameData.CharacterInteractionList, this).Where(IsPossible).Except(interactions));
    }

    bool IsPossible(GeneralInteraction interaction) => !Shuns(interaction) && interaction.Type switch
    {
        GeneralInteractionType.Trade => Shops.GetShopInfo(InfoID) is not null,
        GeneralInteractionType.PointShop => PointStores.GetStoreInfo(InfoID) is not null,
        GeneralInteractionType.Inquiry => Info?.InquiryList is { Count: > 0 },
        GeneralInteractionType.Ask => Talks.HasNews(this) || Character!.IsHuman && Errands.GetHeard().Any(),
        GeneralInteractionType.Consult => GetTeachable().Any(),
        GeneralInteractionType.Ride => Map.IsAtCoach,
        GeneralInteractionType.Ship => Map.GetFerry(this) is not null || IsAwaited(EntityEvent.Ship),
        GeneralInteractionType.Invite => CanEnroll(),
        GeneralInteractionType.InviteMate => HaveAI || KeepsPlace && IsPossibleInLove(GeneralInteractionType.InviteMate),
        GeneralInteractionType.RemoveMate => Entities.IsMate(TargetID),
        GeneralInteractionType.SpendNight or GeneralInteractionType.Chase or GeneralInteractionType.Marry or GeneralInteractionType.Breakup
            or GeneralInteractionType.Divorce => IsPossibleInLove(interaction.Type),
        GeneralInteractionType.Poison => PoisonBench.OnTheWay.FindPoisons().Any(),
        GeneralInteractionType.DissolveHatred => CanBeAppeased,
        GeneralInteractionType.MediateHatred => GetEnemiesInParty().Any(),
        _ => true,
    };

    /// <summary>Who hates the leader hears him out only about an errand that he waits for.</summary>
    bool Shuns(GeneralInteraction interaction) => interaction.HideFromEnemy && HatesLeader
        && !(interaction.Type is GeneralInteractionType.Talk or GeneralInteractionType.Give && Errands.IsLookedFor(ID));

    bool IsPossibleInLove(GeneralInteractionType what)
    {
        return Character is { } character && People.GetLeader() is { } leader && Ties.GetSocialData(leader.ID) is var data && what switch
        {
            GeneralInteractionType.Chase => (HaveAI || KeepsPlace) && Ties.CanBeWooed(character, leader),
            GeneralInteractionType.Marry => data.MateID == 0 && Ties.IsFreeFor(character, leader),
            GeneralInteractionType.Breakup => data.LoverList.Contains(TargetID),
            GeneralInteractionType.Divorce => data.MateID == TargetID,
            // For love even an innkeeper closes his inn for a while.
            _ => data.Loves(TargetID),
        };
    }

    /// <summary>The same blow means something else to whoever lies there, and nobody is divorced before he is married.</summary>
    public override string GetInteractionName(GeneralInteraction interaction) => interaction.Type switch
    {
        GeneralInteractionType.Hit when CheckState(EntityState.Comatose) => Texts.GetText("Hit.Kill"),
        GeneralInteractionType.Divorce when Ties.IsOnlyPromised => Texts.GetText("Deed.Withdraw"),
        _ => base.GetInteractionName(interaction),
    };

    /// <summary>What he knows well enough to explain, and what can be explained at all.</summary>
    public IEnumerable<KnowledgeSkillInfo> GetTeachable() =>
        from known in Character?.KnowledgeSkills.Values ?? Enumerable.Empty<KnowledgeSkillData>()
        where known.Rank >= LeastRankToTeach
        let knowledge = Knowledge.GetKnowledgeInfoByID(known.ID)
        where knowledge is { MaxTeachLevel: > 0 }
        select knowledge;
}
