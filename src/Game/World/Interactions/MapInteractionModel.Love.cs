/*
 * Carries the leader's love affairs and his travelling companion from the asking to the outcome.
 * Court, Propose and the partings first ask or check, then act in a callback, and most callbacks
 * check again because the world may have changed meanwhile. TakeTime is the shared way to let a
 * scene play before its result, and other parts of the class use it too. WhyNotAlong and
 * GetCompanionNeeds rest on the same threshold and on WantsStronger, so what the player reads
 * agrees with what he is answered.
 */
namespace Songfeng.Game.World;

/// <summary>The leader opens his heart, proposes, parts, and takes somebody along.</summary>
partial class MapInteractionModel
{
    /// <summary>
    /// Bounds for the chance from WeighCourtship: from 0 up the other looks warm, from -15 to -1
    /// friendly, below that polite.
    /// </summary>
    const int Sure = 0, Doubtful = -15;

    /// <summary>One sees how the other looks at one, and is told that one asks only once.</summary>
    static void Court(CharacterEntity who, Character leader)
    {
        // Nothing more is said here if PutsOff holds. The leader's own ties are looked at next,
        // and only then whether an earlier question is still open.
        if (who.Character is not { } loved || Ties.PutsOff(loved))
            return;
        if (!TieModel.CanDevelopNewRelationships(leader, Ties.GetSocialData(leader.ID)))
        {
            RecordModel.Say("Love.HeartIsTaken");
            return;
        }
        if (Ties.IsThinking(loved))
        {
            RecordModel.Say("Love.StillThinks", loved.Name);
            return;
        }
        int chance = Ties.WeighCourtship(leader, loved);
        string how = chance switch { >= Sure => "Love.LooksWarm", >= Doubtful => "Love.LooksFriendly", _ => "Love.LooksPolite" };
        // A chance of -20 looks polite and adds what is missing. int.MinValue looks polite as well
        // but adds nothing, so there is no hint at something that could be mended.
        string look = Texts.FormatTextID(how, loved.Name) + (chance is < Sure and > int.MinValue ? Texts.GetText(Ties.WhatIsMissing(leader, loved)) : "");
        // One who isn't sure yet would say a no that is for good, and a few weeks later a yes.
        if (chance is < Sure and >= Doubtful)
        {
            GlobalManager.Panels.Tell(look + Texts.GetText("Love.NotYet"));
            return;
        }
        // The warning of pain and of asking only once stands before the choice. After a yes the
        // scene plays, and Hear runs only if the other is still there.
        GlobalManager.Panels.Confirm(look + Ties.ForetellPain(loved.ID) + Texts.GetText("Love.AskOnce"),
            () => TakeTime(who, ["Love.Invite"], () => Hear(leader, loved)));
    }

    static void Hear(Character leader, Character loved)
    {
        // Asked again after the scene, since the answer may have changed while it played.
        if (!Ties.CanBeWooed(loved, leader))
            return;
        GlobalManager.Panels.Close(Panel.EntityDetail);
        Ties.Confess(leader, loved);
        Quests.GoOn();
    }

    static void Propose(CharacterEntity who, Character leader)
    {
        // Leaves quietly if there is no Character or PutsOff holds; otherwise the proposal itself
        // waits for the end of the scene.
        if (who.Character is { } lover && !Ties.PutsOff(lover))
            TakeTime(who, ["Love.Propose"], () =>
            {
                GlobalManager.Panels.Close(Panel.EntityDetail);
                Ties.Propose(leader, lover);
                Quests.GoOn();
            });
    }

    static void BreakUp(CharacterEntity who, Character leader) => Leave(who, leader, "Love.AskBreakUp", "Lives.BreakUp", Ties.OnBreakup);

    /// <summary>
    /// Whether they are only promised is read before the question is put, so question and story
    /// always match. OnDivorce ends it in both cases.
    /// </summary>
    static void Divorce(CharacterEntity who, Character leader) => Leave(who, leader, Ties.IsOnlyPromised ? "Love.AskToWithdraw" : "Love.AskDivorce",
        Ties.IsOnlyPromised ? "Lives.Withdraws" : "Lives.Divorce", Ties.OnDivorce);

    /// <summary>
    /// The common road of BreakUp and Divorce, which differ in their texts and in the part action
    /// handed over.
    /// </summary>
    static void Leave(CharacterEntity who, Character leader, string question, string told, Action<Character, Character> part) =>
        GlobalManager.Panels.Confirm(Texts.FormatTextID(question, who.GetName()), () =>
        {
            if (!IsStillHere(who) || who.Character is not { } other)
                return;
            GlobalManager.Panels.Close(Panel.EntityDetail);
            // The parting is told before part is called, so the story comes ahead of the change in
            // their ties.
            TieModel.TellParting(leader, other, told);
            part(leader, other);
            Quests.GoOn();
            // Whoever parts from the leader no longer travels with him either. Without this he
            // would stay the companion after the tie is gone.
            if (Entities.IsMate(other.ID))
                Entities.UnsetMate();
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        });

    /// <summary>Whoever is fond of the leader comes along if the leader is no less than he, or if they belong together.</summary>
    static void InviteCompanion(CharacterEntity who, Character leader)
    {
        if (who.Character is not { } asked)
            return;
        string you = ScriptTexts.GetRespect(asked, leader);
        RecordModel.Say("Companion.Ask", asked.Name);
        // A reason doubles as the key of the spoken refusal; null means he agrees.
        if (WhyNotAlong(who, asked, leader) is { } why)
        {
            RecordModel.Say(why, asked.Name, you);
            return;
        }
        RecordModel.Say("Companion.Agrees", asked.Name, you, Texts.GetSelfPoliteAppellation(asked.Addressed));
        RecordModel.Say("Companion.Comes", asked.Name);
        // SetMate gets the entity's ID, while IsMate is asked with the character's. His mind
        // restarts last, when he is already a companion and no longer paused.
        Entities.SetMate(who.ID);
        who.RemoveTemporaryValue(EntityTempValue.PauseAI);
        Minds.GetMind(who.ID)?.Restart();
        EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
    }

    /// <summary>
    /// Liking is weighed first, so a stranger hears of that and not of rank. Reaching the minimum
    /// exactly is enough, and so is an equal rank; a leader of rank 3 is refused by somebody of
    /// rank 4 who doesn't love him.
    /// </summary>
    static string? WhyNotAlong(CharacterEntity who, Character asked, Character leader) =>
        who.LikingForLeader < Ties.GameData.ChaseAgreeImpressionMin ? "Companion.Stranger"
        : WantsStronger(asked, leader) ? "Companion.IsStronger"
        : null;

    /// <summary>Whoever loves the leader comes along with him as he is.</summary>
    static bool WantsStronger(Character asked, Character leader) =>
        leader.Rank < asked.Rank && Ties.FindSocialData(asked.ID)?.Loves(leader.ID) != true;

    /// <summary>What somebody wants before he comes along, and what there is of it.</summary>
    static string GetCompanionNeeds(CharacterEntity who)
    {
        // Both must exist here, so call it only for an entity with a Character and while there is
        // a leader.
        Character asked = who.Character!, leader = People.GetLeader()!;
        string needs = Texts.FormatTextID("Companion.Needs", Ties.GameData.ChaseAgreeImpressionMin / ChrRelation.Percent,
            who.LikingForLeader / ChrRelation.Percent);
        // Rank is mentioned only where it stands in the way.
        return WantsStronger(asked, leader)
            ? needs + Texts.FormatTextID("Companion.NeedsRank", Skills.GetSkillRankName(asked.Rank), Skills.GetSkillRankName(leader.Rank))
            : needs;
    }

    static void DismissCompanion(CharacterEntity who, Character leader) =>
        GlobalManager.Panels.Confirm(Texts.FormatTextID("Companion.AskToPart", who.GetName()), () =>
        {
            // He may have stopped being the companion while the question stood open; then there is
            // nobody to dismiss.
            if (!Entities.IsMate(who.TargetID))
                return;
            RecordModel.Say("Companion.Parts", who.GetName());
            Entities.UnsetMate();
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        });

    /// <summary>A few lines of it; then it happens, if the other is still there.</summary>
    static void TakeTime(CharacterEntity who, string[] textIDs, Action happen) => GlobalManager.Panels.Open(Panel.InteractionProgress, new()
    {
        Duration = 3,
        Step = textIDs.Length,
        Texts = [.. textIDs.Select(id => Texts.FormatNextLine(id, who.GetName()))],
        FinishCallback = () =>
        {
            // If he has gone, happen never runs. Whatever a caller puts into it, such as a
            // payment, is skipped with it.
            if (!IsStillHere(who))
                return;
            happen();
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        },
    });
}
