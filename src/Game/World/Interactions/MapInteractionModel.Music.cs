/*
 * Runs paid evenings with a host: ListenToMusic, DrinkToMusic and PlayChess differ only in texts,
 * liking and length, and all go through SpendEvening. It works out a spouse's displeasure first,
 * passes it as a warning to AskPrice, and lets the evening play in TakeTime. Money, stamina and
 * feelings change only when that scene has finished with the host still there.
 */
namespace Songfeng.Game.World;

/// <summary>An evening at the house of music: songs, wine and good company.</summary>
partial class MapInteractionModel
{
    /// <summary>What a spouse who sits beside the leader makes of an evening, and of a whole night.</summary>
    const int EveningMinded = 10_000, NightMinded = 50_000;

    static void ListenToMusic(CharacterEntity host, Character leader) =>
        SpendEvening(GeneralInteractionType.ListenToMusic, host, leader, ["Music.Begins", "Music.Song"], "Music.Ends");

    static void DrinkToMusic(CharacterEntity host, Character leader) =>
        SpendEvening(GeneralInteractionType.DrinkToMusic, host, leader, ["Music.Wine", "Music.Tale", "Music.Tea"], "Music.WineEnds", liking: 10_000);

    /// <summary>A whole night over the board, with somebody whom one knows well.</summary>
    static void PlayChess(CharacterEntity host, Character leader)
    {
        if (host.Character is not { } other)
            return;
        // The same bound as for a night together: 50,000 is enough, 49,999 is not.
        if (host.LikingForLeader < Intimate)
        {
            RecordModel.Say("Music.NotYet", other.Name, ScriptTexts.GetRespect(other, leader));
            return;
        }
        SpendEvening(GeneralInteractionType.PlayChess, host, leader, ["Music.Chess"], "Music.Dawn", untilDawn: true);
    }

    static void SpendEvening(GeneralInteractionType what, CharacterEntity host, Character leader, string[] told, string end, int liking = 0,
        bool untilDawn = false)
    {
        // Both must be adults, or nothing happens and no price is asked.
        if (leader.Age < Character.AdultAge || host.Character is not { Age: >= Character.AdultAge })
            return;
        int minded = untilDawn ? NightMinded : EveningMinded;
        // The spouse counts only beside the party and when not the host. The warning names the
        // smaller of liking and displeasure: a liking of 4000 against 10,000 gives 4000. If
        // dividing by Percent leaves 0, there is no warning.
        string warning = FindWhoMinds(host) is { } beside && Math.Min(beside.LikingForLeader, minded) / ChrRelation.Percent is > 0 and var lost
            ? Texts.FormatTextID("Music.WouldMind", beside.GetName(), lost) : "";
        AskPrice(what, host, price => TakeTime(host, told, () =>
        {
            Items.AddMoney(-price, showMsg: true);
            // A whole night is remembered by both and tells its end through PassUntil; a shorter
            // evening tells it at once and moves no clock here.
            if (untilDawn)
            {
                host.RememberHere(Memories.PlayedAllNight, leader.Name);
                Entities.GetEntityByChrID(leader.ID)?.RememberHere(Memories.PlayedAllNight, host.GetName());
                Time.PassUntil(TimeModel.Dawn, TellEnd);
            }
            else
                TellEnd();
            leader.AddStaticModifier(IDs.EveningOut, TimeModel.MinutesPerDay);
            leader.ChangeStatRawValue(CharacterPropertyType.Stamina, -Instance.GetGeneralInteraction(what)!.StaminaCost);
            host.ChangeImpressionOfLeader(liking, ignoreFactor: true);
            // Looked up anew, for the spouse may have come or gone since the warning. The full
            // displeasure is taken off, not the smaller number shown.
            if (FindWhoMinds(host) is { } spouse)
            {
                RecordModel.Say("Music.SpouseMinds", spouse.GetName());
                spouse.ChangeImpressionOfLeader(-minded, ignoreFactor: true);
            }
        }), warning);

        void TellEnd() => RecordModel.Say(end, host.GetName());
    }

    /// <summary>The leader's spouse, who sits there while others play for him.</summary>
    static CharacterEntity? FindWhoMinds(CharacterEntity host) =>
        Entities.GetEntityByChrID(Ties.GetSocialData(People.LeaderChrID).MateID) is { IsBesideParty: true } spouse && spouse != host ? spouse : null;
}
