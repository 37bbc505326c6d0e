namespace Songfeng.Panels;

/// <summary>The game as its authors begin it: where it was last saved, and right before what they have just written.</summary>
public sealed class AuthorsGame : GameStart
{
    /// <summary>What they want to see, see <see cref="TakeUp"/>.</summary>
    public string? ID { get; init; }

    protected override IEnumerator<Wait> Begin()
    {
        PanelTemplates.Forget();
        PanelConsole.Place();
        for (var steps = base.Begin(); steps.MoveNext();)
            yield return steps.Current;
        for (var steps = TakeUp(ID, Console.Error.WriteLine); steps.MoveNext();)
            yield return steps.Current;
    }

    /// <summary>A school on its first morning, without questions.</summary>
    /// <param name="genders">Of the first of the five, the leader before all; the others are whoever chance makes.</param>
    public static void Found(params GenderType[] genders)
    {
        UI.CloseAll();
        new Founding(genders).Found("", newbieMode: false);
        Founding.BeginLife();
    }

    /// <summary>Goes on with what was saved last, or with a new school.</summary>
    /// <param name="id">A place, a region "linjiang/ferry", somebody or something on the land, a thing, a skill, a movement, a
    /// quest, a state, a line of talk, an errand or a trigger. Without any, all stays as it was.</param>
    /// <param name="tell">Says it in the terminal if there is no such thing.</param>
    public static IEnumerator<Wait> TakeUp(string? id, Action<string> tell)
    {
        var last = Archives.FindLatest();
        yield return Wait.Until(last is var (archive, slot, isAuto) ? Archives.LoadSlot(archive.ID, slot.Index, isAuto) : Archives.LoadOnStart());
        if (last is null)
            Found();
        while (Map.IsMoving || Map.IsTeleporting)
            yield return Wait.Frame;
        if (id is null)
            yield break;
        if (last is not null)
            ForgetOldWords();
        Entities.Renew(id);
        if (Show(id))
            yield break;
        string nearest = Spelling.Nearest(id, Known.Entries.SelectMany(static table => table.Entries).Select(static entry => entry.ID))!;
        tell(nearest == id ? $"there is nothing to see of '{id}'" : Spelling.Correct("entry", id, [nearest]));
        GlobalManager.ShowError(Texts.FormatTextID(nearest == id ? "Author.Unseen" : "Author.Misspelt", id, nearest));
    }

    /// <summary>What was being told and asked when the window was closed may be written otherwise by now.</summary>
    static void ForgetOldWords()
    {
        Quests.Messages.Clear();
        Quests.Dialogs.Clear();
        UI.Close(Panel.QuestMessage);
        UI.Close(Panel.Dialog);
    }

    /// <summary>False if there is no such thing.</summary>
    public static bool Show(string id)
    {
        var leader = People.GetLeader()!;
        if (RegionKey.Find(id) is not null && id.Split('/') is [var place, var region])
            Map.MoveTo(place, region);
        else if (Map.GetMapInfo(id) is { } map)
            Map.MoveTo(id, map.StartRegionID);
        else if (Triggers.GetTrigger(id) is null && Entities.GetEntityData(id) is { } somebody) // a guest may still stand there from the last time
            Map.MoveTo(somebody.LocationID, somebody.RegionID);
        else if (Items.TryGetItemInfo(id, out _))
            Items.CreateItemInBackpack(id, 1, 0, showMsg: true);
        else if (Skills.GetSkillInfoByID(id) is not null)
            leader.LearnMartialSkill(id, showLog: true);
        else if (Quests.GetQuestInfo(id) is { } quest)
            Tell(quest);
        else if (Modifiers.GetModifierInfoByID(id) is not null)
            leader.AddModifier(id, TimeModel.MinutesPerDay, 1);
        else if (Skills.FindMotion(id) is { } motion)
            TryOut(motion);
        else if (Talks.Lines.FirstOrDefault(line => line.ID == id) is { } line && Talks.FindSpeaker(line) is { } speaker)
        {
            Map.MoveTo(speaker.LocationID, speaker.RegionID);
            speaker.Say(line);
        }
        else if (Errands.GetQuestInfo(id) is not null && ComeUp(id) is { } errand)
            Errands.Trace(errand, on: true);
        else
            return Happen(id);
        return true;
    }

    /// <summary>It begins where its festival is, or with whoever asks.</summary>
    static void Tell(QuestInfo quest)
    {
        var (number, stage) = quest.QuestStageMap.First();
        if (Festivals.GameData.FestivalInfoMap.Values.FirstOrDefault(feast => feast.Story == quest.ID) is { } festival)
            Map.MoveTo(festival.MapID, festival.RegionID);
        else if (Entities.GetEntityData(stage.TriggerEntityID) is { } asker)
            Map.MoveTo(asker.LocationID, asker.RegionID);
        Quests.SetQuestStage(quest.ID, number);
    }

    /// <summary>What came up of it the last time keeps its people, and nobody turns up for it where the party is.</summary>
    static ErrandData? ComeUp(string errand)
    {
        foreach (var last in Errands.Running.Where(one => one.InfoID == errand).ToArray())
            Errands.RemoveQuest(last.ID);
        if (Errands.GenerateQuestData(errand) is { } found)
            return found;
        Map.MoveTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        return Errands.GenerateQuestData(errand);
    }

    /// <summary>The leader has a go at the wooden man, and however he strikes, it looks like that.</summary>
    static void TryOut(MotionInfo motion)
    {
        foreach (var move in People.GetLeader()!.GetAtkMartialSkill()!.Info!.MovesInfoMap.Values)
            if (motion.IsEffect)
                move.Flash = motion.ID;
            else
                move.Movement = motion.ID;
        Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().First(static one => one.Character?.IsDummy == true).CompetePlayer(People.LeaderChrID);
    }

    /// <summary>A trigger does what it does, whether it is its time or not.</summary>
    static bool Happen(string trigger)
    {
        // A question is asked by whoever has been drawn for it, and that may be nobody yet, or one who has died since.
        if (People.GetChrByID(Triggers.GetVariableValue("asker").IntValue) is null)
            Triggers.SetVariableValue("asker", People.Members.Last().ID);
        using var context = Contexts.Lend();
        return Triggers.ExecuteIgnoreEvent(trigger, showFailedMsg: false, context, ignoreCondition: true);
    }
}
