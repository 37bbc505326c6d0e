namespace Songfeng.Game.Martial;

/// <summary>From the key in the door to the way home: whoever has won enough climbs on, and leaves when he likes.</summary>
partial class TowerModel
{
    const int TopStage = 14, BoutsToClimb = 5, TopGain = 5;
    const int DaysOfTalk = 30;
    const string Entry = "wudao_start", TopReached = "TowerTop";

    public bool HasKey => Items.GetBackpackItemAmount(GameData.KeyID) > 0;

    /// <summary>The text that tells why the door stays shut; null if the party has a key.</summary>
    public string? WhyNot => HasKey ? null : Items.GetInventoryItemAmount(GameData.KeyID) > 0 ? "Tower.KeyAtHome" : "Tower.NoKey";

    /// <summary>Nobody of the school has been at the top.</summary>
    public bool HasMore => UserData.MaxFinishedStage < TopStage;

    /// <summary>The lowest floor that nobody has got beyond, counted as people do.</summary>
    public int NextFloor => UserData.MaxFinishedStage + 2;

    /// <summary>The player says where he begins.</summary>
    public void EnterTower()
    {
        var question = new DialogData { DialogID = Entry, Title = Map.GetMapInfo(GameData.EntranceMapID)?.GetName(), Content = Texts.GetText("Tower.Where") };
        for (int stage = 0; stage == 0 || stage <= Math.Min(UserData.MaxFinishedStage + 1, TopStage); stage += FloorsPerBand)
        {
            int chosen = stage;
            question.ContentMap.Add(question.ContentMap.Count,
                new() { Text = Texts.FormatTextID("Tower.To", Texts.GetChineseNumber(stage + 1)), Action = () => Begin(chosen) });
        }
        question.ContentMap.Add(question.ContentMap.Count, DialogAnswer.Later("Tower.NotToday"));
        Quests.Ask(question);
    }

    void Begin(int stage)
    {
        if (!HasKey || !GoTo(stage))
            return;
        UserData.Points = 0;
        RecordModel.Say("Tower.Enter");
        Items.ConsumeBackpackItemByInfoID(GameData.KeyID, 1, exceptPoisoned: false, showMsg: true);
    }

    bool GoTo(int stage)
    {
        if (!GenerateStage(stage))
            return false;
        UserData.CurrentStage = stage;
        Map.MoveTo(GameData.MapID, Map.GetMapInfo(GameData.MapID)!.StartRegionID);
        return true;
    }

    /// <summary>The player hears what he leaves behind, and what waits.</summary>
    public void AskToClimb()
    {
        if (CanClimb)
            GlobalManager.Panels.Confirm(Texts.GetText("Tower.AskToClimb") + TellRest() + TellNext(), NextStage);
    }

    /// <param name="goOn">Where he was going when he was asked.</param>
    public void AskToLeave(Action? goOn = null) =>
        GlobalManager.Panels.Confirm(Texts.FormatTextID("Tower.AskToLeave", UserData.Points), () =>
        {
            if (!IsStageOn)
                return;
            RecordModel.Say("Tower.Outside");
            LeaveTower();
            goOn?.Invoke();
        });

    /// <summary>Chests and cushions of this floor that nobody has touched.</summary>
    string TellRest()
    {
        int boxes = UserData.CreatedEntityIDList.Select(Entities.GetEntityData)
            .OfType<EnvironmentEntity>()
            .Count(box => box.InfoID == GameData.BoxID && !box.IsOn);
        int cushions = UserData.CushionMap.Count;
        return boxes + cushions == 0 ? ""
            : '\n' + Texts.FormatLine("Tower.Rest", boxes == 0 ? 1 : cushions == 0 ? 2 : 0, Texts.GetChineseAmount(cushions), Texts.GetChineseAmount(boxes));
    }

    /// <summary>What another floor is worth, and whether somebody keeps it.</summary>
    string TellNext()
    {
        if (CurrentStage == TopStage)
            return "";
        var next = GetStageInfo(CurrentStage + 1);
        return Texts.FormatTextID("Tower.Next", next.BonusFactor + 1) + Texts.FormatTextID("Tower.Ahead", Foretell(CurrentStage + 1))
            + (next.Guardian is { } keeper ? Texts.FormatTextID("Tower.Keeper", People.GetChrInfoByID(GetEnemyInfo(keeper).EntityInfoID)?.GetName()) : "");
    }

    /// <summary>How a bout on some cushion of this floor would go.</summary>
    string Foretell(int stage) => TryOut(stage, static shades => Rehearsal.Tell(new(BattleType.Tower, "", Party, shades)));

    /// <summary>How much better these are than whoever sits on the next floor, as <see cref="BattleManager.CalcLead"/> counts.</summary>
    public float CalcLead(int[] party) => TryOut(NextFloor - 1, shades => BattleManager.CalcLead(party, [.. shades]));

    /// <summary>The last visit ended on the next floor.</summary>
    public bool IsBeatenAhead => UserData.BeatenOn == NextFloor - 1;

    /// <summary>By the rule that holds on this floor. Whoever sits there for it is gone again.</summary>
    T TryOut<T>(int stage, Func<List<int>, T> bout)
    {
        var rule = Triggers.AddVariable("floor");
        string? here = rule.StringValue;
        T result = default!;
        GameRandom.Aside(() =>
        {
            var shades = DrawShades(GetStageInfo(stage));
            rule.StringValue = NameFloor(stage);
            result = bout(shades);
            rule.StringValue = here;
            foreach (int shade in shades)
                People.RemoveChr(shade, isDead: false);
        });
        return result;
    }

    public bool CanClimb => IsStageOn && UserData.FinishedCountInCurrentStage >= BoutsToClimb;

    public void NextStage()
    {
        if (!CanClimb)
            return;
        bool isFirst = CurrentStage > UserData.MaxFinishedStage;
        UserData.MaxFinishedStage = Math.Max(UserData.MaxFinishedStage, CurrentStage);
        if (CurrentStage < TopStage)
        {
            DeleteEntities();
            GoTo(CurrentStage + 1);
            if (isFirst && CurrentStage % FloorsPerBand == 0)
                RecordModel.Say("Tower.NewStart", Texts.GetChineseNumber(CurrentStage + 1));
        }
        else if (UserData.AllStageFinished)
        {
            RecordModel.Say("Tower.Outside");
            LeaveTower();
        }
        else
        {
            var story = new QuestMessageData { Title = Texts.GetText("Tower.Story"), End = new(TopReached) };
            foreach (string line in (ReadOnlySpan<string>)["Tower.Top", "Tower.Sill", "Tower.Hearth", "Tower.Outside"])
                story.Texts.Enqueue(("", Texts.FormatNextLine(line)));
            EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, story);
        }
    }

    /// <summary>Whoever has seen the land from up there is somebody else afterwards.</summary>
    void FinishTower()
    {
        if (!IsStageOn || UserData.AllStageFinished)
            return;
        UserData.AllStageFinished = true;
        Talks.Remember("tower", DaysOfTalk);
        foreach (var talent in talents)
            People.GetLeader()?.ChangeAttribute(talent, TopGain, ValueAlterMode.Increase);
        LeaveTower();
    }

    /// <summary>What lay in its chests stays, and so does everything that one felt there.</summary>
    void LeaveTower()
    {
        UserData.CurrentStage = -1;
        if (Map.CurMapID == GameData.MapID)
            Map.MoveTo(GameData.EntranceMapID, GameData.EntranceRegionID);
        DeleteEntities();
        DeleteItems();
        DeleteModifiers();
    }

    /// <summary>The party has come into a region. By whatever way it leaves the tower, the visit is over.</summary>
    internal void OnPartyMoved(string lastMapID)
    {
        if (!IsStageOn || lastMapID != GameData.MapID)
            return;
        if (Map.CurMapID == GameData.MapID)
            TriggerTrap(Map.CurRegionID);
        else
            LeaveTower();
    }

    void DeleteEntities()
    {
        foreach (string id in UserData.CreatedEntityIDList)
            Entities.AddToDestructionList(id, isDead: false);
        foreach (var thing in Entities.GetMapEntities(GameData.MapID).Where(static thing => thing is not CharacterEntity).ToList())
            Entities.AddToDestructionList(thing.ID, isDead: false);
    }

    /// <summary>Also what the party has brought home already.</summary>
    void DeleteItems()
    {
        foreach (string id in GameData.BoxItemPools.SelectMany(static pool => pool.ItemList).Select(static entry => entry.InfoID))
        {
            Items.ConsumeBackpackItemByInfoID(id, Items.GetBackpackItemAmount(id), exceptPoisoned: false, showMsg: false);
            Items.ConsumeInventoryItemByInfoID(id, Items.GetInventoryItemAmount(id, exceptPoisonedItem: false), exceptPoisoned: false);
        }
    }

    void DeleteModifiers()
    {
        foreach (var member in People.Members)
            foreach (string modifier in GameData.RelateModifierIDList)
                member.RemoveModifier(modifier);
    }
}
