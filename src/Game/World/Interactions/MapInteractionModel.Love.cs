namespace Songfeng.Game.World;

/// <summary>The leader opens his heart, proposes, parts, and takes somebody along.</summary>
partial class MapInteractionModel
{
    const int Sure = 0, Doubtful = -15;

    static SocialContactModel Society => SocialContactModel.Instance;

    /// <summary>One sees how the other looks at one, and is told that one asks only once.</summary>
    static void Court(CharacterEntity who, Character leader)
    {
        if (who.Character is not { } loved || IsMourning(loved))
            return;
        if (!SocialContactModel.CanDevelopNewRelationships(leader, Society.GetSocialData(leader.ID)))
        {
            RecordModel.Say("Love.HeartIsTaken");
            return;
        }
        var texts = LocalizationManager.Instance;
        string look = Society.WeighCourtship(leader, loved) switch { >= Sure => "Love.LooksWarm", >= Doubtful => "Love.LooksFriendly", _ => "Love.LooksPolite" };
        GlobalManager.Panels.Ask(texts.FormatTextID(look, loved.Name) + texts.GetText("Love.AskOnce"), canRefuse: true, yes =>
        {
            if (yes)
                TakeTime(who, ["Love.Invite", "Love.Confess"], () => Hear(leader, loved));
        });
    }

    static void Hear(Character leader, Character loved)
    {
        if (!Society.CanBeWooed(loved, leader))
            return;
        bool returnsIt = Society.Chase(leader.ID, loved.ID);
        RecordModel.Say(returnsIt ? "Love.Returned" : "Love.NotReturned", loved.Name);
    }

    static void Propose(CharacterEntity who, Character leader)
    {
        if (who.Character is { } lover && !IsMourning(lover))
            TakeTime(who, ["Love.Propose", "Love.ReadsProposal"], () =>
            {
                if (Society.CanMarry(lover, leader) && Society.OnMarrySuccess(leader.ID, lover.ID, withoutWitness: true))
                    RecordModel.Say("Love.SaysYes", lover.Name);
            });
    }

    static void BreakUp(CharacterEntity who, Character leader) => Leave(who, leader, "Love.AskBreakUp", "Lives.BreakUp", Society.OnBreakup);

    static void Divorce(CharacterEntity who, Character leader) => Leave(who, leader, "Love.AskDivorce", "Lives.Divorce", Society.OnDivorce);

    static void Leave(CharacterEntity who, Character leader, string question, string told, Action<Character, Character> part) =>
        GlobalManager.Panels.Ask(LocalizationManager.Instance.FormatTextID(question, who.GetName()), canRefuse: true, yes =>
        {
            if (!yes || !IsStillHere(who) || who.Character is not { } other)
                return;
            part(leader, other);
            RecordModel.Say(told, LocalizationManager.Instance.GetText("Word.You"), other.Name);
            RecordModel.Say(SocialContactModel.GetFarewell(other), other.Name, leader.Name);
            if (MapEntityModel.Instance.IsMate(other.ID))
                MapEntityModel.Instance.UnsetMate();
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        });

    /// <summary>Whoever is fond of the leader comes along if the leader is no less than he, or if they belong together.</summary>
    static void InviteCompanion(CharacterEntity who, Character leader)
    {
        if (who.Character is not { } asked)
            return;
        var (data, texts) = (Society.GetSocialData(asked.ID), LocalizationManager.Instance);
        string you = texts.GetRespectAppellation(asked.Addressed, leader.Addressed);
        RecordModel.Say("Companion.Ask", asked.Name);
        if (data.GetImpression(leader.ID) < Society.GameData.ChaseAgreeImpressionMin || data.MateID != leader.ID && !data.LoverList.Contains(leader.ID) && leader.rank < asked.rank)
        {
            RecordModel.Say("Companion.Refuses", asked.Name, you);
            return;
        }
        RecordModel.Say("Companion.Agrees", asked.Name, you, texts.GetSelfPoliteAppellation(asked.Addressed));
        RecordModel.Say("Companion.Comes", asked.Name);
        MapEntityModel.Instance.SetMate(who.ID);
        who.RemoveTemporaryValue(EntityTempValue.PauseAI);
        MapEntityAIManager.Instance.GetMapEntityAI(who.ID)?.Restart();
        EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
    }

    static void DismissCompanion(CharacterEntity who, Character leader) =>
        GlobalManager.Panels.Ask(LocalizationManager.Instance.FormatTextID("Companion.AskToPart", who.GetName()), canRefuse: true, yes =>
        {
            if (!yes || !MapEntityModel.Instance.IsMate(who.TargetID))
                return;
            RecordModel.Say("Companion.Parts", who.GetName());
            MapEntityModel.Instance.UnsetMate();
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        });

    static bool IsMourning(Character who)
    {
        bool mourns = SocialContactModel.IsMourning(Society.GetSocialData(who.ID));
        if (mourns)
            RecordModel.Instance.AddRecord(CustomColor.Teal, ScriptTexts.Fill(LocalizationManager.Instance.GetText(who.Gender == GenderType.Female ? "Love.SheMourns" : "Love.HeMourns"), who, CharacterModel.Instance.GetLeader()));
        return mourns;
    }

    /// <summary>A few lines of it; then it happens, if the other is still there.</summary>
    static void TakeTime(CharacterEntity who, string[] textIDs, Action happen) => GlobalManager.Panels.OpenUnique(PanelEnum.InteractionProgress, new InteractionProgressArgs
    {
        Duration = 3,
        Step = textIDs.Length,
        Texts = [.. textIDs.Select(id => LocalizationManager.Instance.FormatNextLine(id, who.GetName()))],
        FinishCallback = () =>
        {
            if (!IsStillHere(who))
                return;
            happen();
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        },
    });
}
