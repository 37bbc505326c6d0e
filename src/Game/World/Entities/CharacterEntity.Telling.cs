namespace Songfeng.Game.World;

/// <summary>What somebody tells of his life when the leader talks to him again on the same day: each thing once.</summary>
partial class CharacterEntity
{
    /// <summary>Days until he tells again where he lives and whom he likes best.</summary>
    const int DaysUntilToldAgain = 2 * TimeModel.DaysPerSeason;
    static readonly Func<Mind, string?>[] subjects = [Lately, Living, Friend, Others, LongAgo];

    /// <summary>
    /// Null if nothing comes to his mind, and the first time. Each day he begins with something else, and who has just lost one of his own has
    /// other things in it.
    /// </summary>
    string? TellOfLife() =>
        TempValues.GetValueOrDefault(EntityTempValue.TalkTimes) is > 0 and var talks && talks <= subjects.Length && Mind is { } life
            && !(life.AIChr.IsJoinedSchool && (Talks.IsSchoolMourning || Talks.IsStill(TargetID)))
            ? subjects[(talks + TargetID + Time.Today) % subjects.Length](life) : null;

    /// <summary>What he has been up to. Of the dead nobody speaks as if he had just sat with them.</summary>
    static string? Lately(Mind life)
    {
        const int fresh = 5;
        var leader = People.GetLeader();
        var memories = life.Social.Records.TakeLast(fresh)
            .Where(memory => !(Memories.IsClosed(memory.Text) && memory.IsWith(leader?.Name))
                && !life.Social.IsOfLost(memory) && !Ties.GetSocialData(People.LeaderChrID).IsOfLost(memory)).ToList();
        while (memories.GetRandomValue() is { } memory)
            if (Talks.TryHear(memory.Words, TimeModel.DaysPerSeason))
                return Line("Lives.Lately", memory.Tell(leader));
            else
                memories.Remove(memory);
        return null;
    }

    /// <summary>Where he lives, and where he worked last. Of all whom the leader meets on a day one tells it.</summary>
    static string? Living(Mind life) =>
        life.AIType == EntityAIType.Entity
        && Map.GetMapInfo(PlaceTasks.HomeOf(life)) is { } home
        && life.Social.Recall(Memories.Worked) is { Args: [var map, var region, ..] }
        && Talks.TryHear("homes", rest: 0)
        && Talks.TryHear($"home of {life.AIChr.ID}", DaysUntilToldAgain)
            ? Line("Lives.Living", home.GetName(), map == home.GetName() ? region : map + region) : null;

    /// <summary>
    /// Whom he likes best, and where one finds him now. Whoever loves the leader has nobody whom he likes better, and nobody tells the leader
    /// that it is his spouse.
    /// </summary>
    static string? Friend(Mind life)
    {
        const int liked = 10_000;
        if (life.Social.Loves(People.LeaderChrID))
            return null;
        int best = 0, most = liked;
        foreach (var (id, relation) in life.Social.RelationMap)
            if (id != People.LeaderChrID && relation.GetActualImpression() > most)
            {
                best = id;
                most = relation.GetActualImpression();
            }
        if (best == Ties.FindSocialData(People.LeaderChrID)?.MateID
            || People.GetChrByID(best) is not { } friend
            || Entities.GetPlaceName(best) is not { Length: > 0 } place
            || !Talks.TryHear($"friend of {life.AIChr.ID}", DaysUntilToldAgain))
            return null;
        return Entities.GetEntityByChrID(best) is { IsBesideParty: true }
            ? Line("Lives.FriendHere", friend.Name)
            : life.AIChr.IsJoinedSchool && friend.IsJoinedSchool ? Line("Lives.FriendAtHome", friend.Name)
            : Line("Lives.Friend", friend.Name, place);
    }

    /// <summary>
    /// What he has lived through with the leader, a year or more ago, in the words that he has for it. He tells nothing of himself as of somebody
    /// else, nor lightly of the dead.
    /// </summary>
    static string? LongAgo(Mind life)
    {
        var past = life.Social.StoryList.FindAll(story => story.Time <= Time.GameDateTime.Date - GameDateTime.YearInDate
            && !story.Names.Contains(life.AIChr.Name) && !life.Social.DeadRelativeList.Exists(dead => story.Names.Contains(dead.Name)));
        return past.GetRandomValue() is { Story: { } title } told && Talks.TryHear(told.Text, TimeModel.DaysPerYear - 1)
            ? Line("Lives.LongAgo", title, told.TellPlainly()) : null;
    }

    static string? Others(Mind life) => Gossip.Tell(life.AIChr.ID, People.LeaderChrID);

    static string Line(string textID, params ReadOnlySpan<object?> args) => Texts.FormatNextLine(textID, args);
}
