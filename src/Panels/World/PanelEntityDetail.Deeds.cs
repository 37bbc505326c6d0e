using System.Numerics;

namespace Songfeng.Panels;

/// <summary>What can be done with him or it, each deed a button.</summary>
partial class PanelEntityDetail
{
    sealed record Deed(string Name, string Hint, Func<string?> WhyNot, bool IsAwaited, Action Act);

    /// <summary>Deeds with long names stand two in a row, others four.</summary>
    const int LongName = 5;

    static readonly Vector2 narrow = new(130, 50), wide = new(268, 50);

    /// <summary>What most people do. Each has a place of its own, where no other of them ever stands.</summary>
    static readonly GeneralInteractionType[] usual =
        [GeneralInteractionType.Talk, GeneralInteractionType.Give, GeneralInteractionType.Compete, GeneralInteractionType.Trade];

    /// <summary>What errands wait for, by the deed that brings it about.</summary>
    static readonly Dictionary<GeneralInteractionType, EntityEvent[]> effects = new()
    {
        [GeneralInteractionType.Talk] = [EntityEvent.Talk],
        [GeneralInteractionType.Give] = [EntityEvent.Given],
        [GeneralInteractionType.Compete] = [EntityEvent.Compete],
        [GeneralInteractionType.Hit] = [EntityEvent.LoseDuel, EntityEvent.KilledByPlayer],
        [GeneralInteractionType.SwitchOn] = [EntityEvent.SwitchOn],
        [GeneralInteractionType.SwitchOff] = [EntityEvent.SwitchOff],
        [GeneralInteractionType.UnLock] = [EntityEvent.Unlock],
    };

    ItemList QuestList = null!, UsualList = null!, InteractionList = null!;
    readonly List<GeneralInteraction> offered = [];
    readonly List<string> special = [];

    /// <summary>
    /// What is usual stands where it always does. Below it what an errand waits for comes first, then what there is only here.
    /// Whatever is waited for is red.
    /// </summary>
    void ShowInteractions()
    {
        Ask(asks: false);
        offered.Clear();
        special.Clear();
        // On the last night the story alone speaks.
        if (Entity is not { } entity || OwnSchool.IsLastNight)
            return;
        ShowQuests(entity);
        entity.GetGeneralInteractions(offered);
        entity.GetSpecialInteractions(special);
        if (offered.Exists(static deed => deed.Type == GeneralInteractionType.Invite))
            Guides.TryGuide(GuideType.Idleman);
        var awaited = FindAwaited(entity);
        List<Deed> others =
        [
            .. special.Select(Interactions.GetSpecialInteraction)
                .OfType<SpecialInteraction>()
                .Select(deed => new Deed(deed.Name, deed.GetHint(), () => deed.WhyNot(entity), IsAwaited: false,
                    () => Interactions.DoSpecialInteraction(deed, entity))),
            .. offered.Where(static deed => !usual.Contains(deed.Type)).Select(Describe),
        ];
        ShowDeeds([.. usual.Select(type => offered.Find(deed => deed.Type == type) is { } deed ? Describe(deed) : null)],
            [.. others.OrderByDescending(static deed => deed.IsAwaited)], isPerson: entity.GetTarget<Character>() is { IsHuman: true });

        Deed Describe(GeneralInteraction deed) => new(entity.GetInteractionName(deed), MapInteractionModel.GetHint(deed, entity),
            () => MapInteractionModel.WhyNot(deed.Type, entity), effects.GetValueOrDefault(deed.Type, []).Any(awaited.Contains),
            () => Interactions.GeneralInteraction(deed.Type));
    }

    static HashSet<EntityEvent> FindAwaited(MapEntityData entity)
    {
        var awaited = Errands.GetAwaited(entity.ID).ToHashSet();
        if (OwnSchool.IsEnrollChr(entity.TargetID) || Bounties.IsOwedBy(entity))
            awaited.Add(EntityEvent.Talk);
        if (Bounties.IsHunted(entity))
            awaited.Add(EntityEvent.KilledByPlayer);
        if (Challenges.IsChallenger(entity.ID))
            awaited.Add(EntityEvent.Compete);
        return awaited;
    }

    /// <param name="first">The usual ones in their places; null where there is none.</param>
    void ShowDeeds(List<Deed?> first, List<Deed> others, bool isPerson)
    {
        // A gap among the few deeds that a thing or an animal is good for would look as if a button were missing.
        if (!isPerson)
            first.RemoveAll(static deed => deed is null);
        UsualList.Node.Active = first.Any(static deed => deed is not null);
        // Few people trade. Where they don't, the row is filled up.
        if (UsualList.Node.Active && first[^1] is null && others.Find(static deed => deed.Name.Length < LongName) is { } next)
        {
            first[^1] = next;
            others.Remove(next);
        }
        UsualList.Show(first, (place, deed) =>
        {
            place["Deed"].Active = deed is not null;
            if (deed is not null)
                Write(place["Deed"], deed);
        });
        var grid = InteractionList.Node.Get<Grid>()!;
        (grid.Cell, grid.Columns) = others.Exists(static deed => deed.Name.Length >= LongName) ? (wide, 2) : (narrow, 4);
        InteractionList.Show(others, Write);
    }

    void Write(Part button, Deed deed)
    {
        button["Text"].Text = deed.Name;
        button.Button.Style = Styles.Find(deed.IsAwaited ? "main" : "button");
        button.AllowWhile(deed.WhyNot);
        button.SetButtonOnClick(deed.Act);
        button.ToolTip.Explain(deed.Hint);
        button.ToolTip.Spared = Container["Card"].Rect;
    }

    /// <summary>The first offer is red.</summary>
    void ShowQuests(MapEntityData entity)
    {
        var offers = Quests.GetEntityQuestList(entity).ToList();
        QuestList.Node.Active = offers.Count > 0;
        QuestList.Show(offers.Index(), (cell, offer) =>
        {
            var (i, (quest, stage)) = offer;
            cell.Caption = ScriptTexts.Fill(quest.GetOffer(stage), People.GetLeader(), entity.GetTarget<Character>());
            cell["Seal"].Active = i > 0;
            cell.Button.Style = Styles.Find(i > 0 ? "button" : "main");
            cell.SetButtonOnClick(() => Quests.TakeUp(entity, quest, stage));
        });
    }
}
