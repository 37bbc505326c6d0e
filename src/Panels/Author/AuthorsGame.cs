namespace Songfeng.Panels;

/// <summary>The game as its authors begin it: where it was last saved, and right before what they have just written.</summary>
public static class AuthorsGame
{
    /// <summary>So many minutes somebody is in the state that is looked at.</summary>
    const int ADay = 1440;

    /// <param name="id">A place, a region "linjiang/ferry", somebody or something on the land, a thing, a skill, a quest, a state, an errand or a trigger. Without any, all stays as it was.</param>
    public static void Begin(string? id) => GlobalManager.Instance.StartRoutine(TakeUp(id));

    /// <summary>A school on its first morning, without questions.</summary>
    public static void Found()
    {
        UIManager.Instance.CloseAll();
        new Founding().Found("", newbieMode: false);
        Founding.BeginLife();
    }

    static IEnumerator<Wait> TakeUp(string? id)
    {
        while (!GameStart.IsReady)
            yield return Wait.Frame;
        var archives = ArchiveModel.Instance;
        var (archive, last, isAuto) = archives.mArchiveDataMap.Values
            .SelectMany(static archive => archive.ManualSlots.Select(slot => (archive, slot, false)).Concat(archive.AutoSlots.Select(slot => (archive, slot: (ArchiveSlotData?)slot, true))))
            .Where(static saved => saved.slot is { IsDamaged: false }).OrderBy(static saved => saved.slot!.SaveTime, StringComparer.Ordinal).LastOrDefault();
        yield return Wait.Until(last is null ? archives.LoadOnStart() : archives.LoadSlot(archive.ID, last.Index, isAuto));
        if (last is null)
            Found();
        while (MapModel.Instance.IsMoving || MapModel.Instance.IsTeleporting)
            yield return Wait.Frame;
        if (id is not null)
            MapEntityModel.Instance.Renew(id);
        if (id is not null && !Show(id))
            UIManager.Instance.ShowFloating(LocalizationManager.Instance.FormatTextID("Author.Unknown", id));
    }

    /// <summary>False if there is no such thing.</summary>
    public static bool Show(string id)
    {
        var leader = CharacterModel.Instance.GetLeader()!;
        if (RegionKey.Find(id) is not null && id.Split('/') is [var place, var region])
            MapModel.Instance.MoveTo(place, region);
        else if (MapModel.Instance.GetMapInfo(id) is { } map)
            MapModel.Instance.MoveTo(id, map.StartRegionID);
        else if (MapEntityModel.Instance.GetEntityData(id) is { } somebody)
            MapModel.Instance.MoveTo(somebody.LocationID, somebody.RegionID);
        else if (ItemModel.Instance.TryGetItemInfo(id, out _))
            ItemModel.Instance.CreateItemInBackpack(id, 1, 0, showMsg: true);
        else if (MartialSkillModel.Instance.GetSkillInfoByID(id) is not null)
            leader.LearnMartialSkill(id, showLog: true);
        else if (QuestModel.Instance.GetQuestInfo(id) is { QuestStageMap.Keys: var stages })
            QuestModel.Instance.SetQuestStage(id, stages.First());
        else if (ModifierModel.Instance.GetModifierInfoByID(id) is not null)
            leader.AddModifier(id, ADay, 1);
        else if (RandomQuestModel.Instance.GenerateQuestData(id) is { } errand)
            RandomQuestModel.Instance.Trace(errand, on: true);
        else
            return Happen(id, ContextModel.Instance.GetContext());
        return true;
    }

    /// <summary>A trigger does what it does, whether it is its time or not.</summary>
    static bool Happen(string trigger, Context context)
    {
        bool isThere = TriggerModel.Instance.ExecuteIgnoreEvent(trigger, showFailedMsg: false, context, ignoreCondition: true);
        ContextModel.Instance.Recycle(context);
        return isThere;
    }
}
