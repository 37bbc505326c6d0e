namespace Songfeng.Panels;

/// <summary>
/// How those bear themselves of whom nobody has said what they do: whoever speaks moves his hands, the others take it each in his way. It comes
/// from the tables and from the moment, never from chance: a picture that comes back is the same.
/// </summary>
/// <param name="mood">One of the table, in which those are who hear or see it.</param>
sealed class Bearing(Moment moment, string mood)
{
    /// <summary>What an author says of somebody who speaks, whatever his hands do, and of somebody who has them free.</summary>
    public const string Speaks = "talk", Stands = "stand";

    string neighbour = "";

    /// <summary>Asked from left to right: nobody does the same as his neighbour.</summary>
    /// <param name="isOwn">One of the school; whom a line only tells about doesn't marvel at himself.</param>
    public string Choose(Actor one, bool isOwn)
    {
        bool isToldAbout = !isOwn && !moment.IsSaid;
        var felt = Quests.GameData.Moods[isToldAbout ? QuestModel.Calm : mood];
        var poses = one.Pose == Speaks || moment.IsSaid && one.ID == moment.Speaker ? Quests.GameData.Speaking
            : isToldAbout || one.ID == QuestMessageData.Leader ? felt.Leader : felt.Others;
        int drawn = moment.DrawForLine(poses.Count, one.Who?.ID ?? Chance.Mix(0, one.ID));
        return neighbour = poses[drawn] == neighbour ? poses[(drawn + 1) % poses.Count] : poses[drawn];
    }
}
