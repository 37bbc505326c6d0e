namespace Songfeng.Game.Characters;

/// <summary>How the members of the school live: minute by minute.</summary>
public sealed partial class CharacterModel
{
    const int LowestMood = 20_000, HighestMood = 95_000, MoodStep = 15_000;
    const int FedForTheNight = 60_000;

    void UpdateMembers()
    {
        ForMembers(member => LiveInSchool(member, member.Work!));
        List<Character>? fedUp = null, onStrike = null;
        ForMembers(member =>
        {
            var work = member.Work!;
            if (!BearWith(member, work))
                (fedUp ??= []).Add(member);
            else if (work.Schedule == DispatchType.Strike && member.PlayerData?.RebelValue == GameData.RebelSpeed)
                (onStrike ??= []).Add(member);
        });
        if (onStrike is not null)
            Records.AddRecord(RecordType.School, CustomColor.Red, Texts.FormatTextID("Member.Strikes",
                string.Join('、', onStrike.Select(static member => member.Name)), onStrike[0].FindWorry()?.GetName(), GetPatience(onStrike[0])));
        if (fedUp is null)
            return;
        Betray(fedUp);
        AddPanickyDebuff();
    }

    /// <summary>All who have work or could have some. One who fails doesn't keep those behind him from theirs.</summary>
    internal void ForMembers(Action<Character> action)
    {
        var members = UserData.PlayerChrIDList;
        for (int i = 0; i < members.Count; i++)
            if (GetChrByID(members[i]) is { Work: not null } member)
                Guard.Call(action, member);
    }

    void LiveInSchool(Character member, WorkData work)
    {
        var activity = GetDispatchInfo(work.Dispatch);
        member.AddPotential(activity.PotentialFactor * GameData.DefaultPotentialGain);
        if (activity.ZhenqiFactor > 0 && Channels.GetChannelRootData(member.ID)?.Zhenqi < GameData.MaxZhenqi)
            Channels.AddZhenqi(member.ID, member.GetCurrentValue(CharacterPropertyType.ZhenqiSpeed) * .01f * activity.ZhenqiFactor
                * GameData.DefaultZhenqiGain * QuietroomModel.GetZazenFactor(work));
        Rest(member, work);
        Tire(member, work, activity);
        Hunger(member, activity);
        TakeTool(member, activity);
        int mood = Math.Clamp(member.GetCurrentValue(CharacterPropertyType.Mood), LowestMood, HighestMood);
        int band = (mood - LowestMood + MoodStep - 1) / MoodStep;
        if (band < GameData.MoodsModifierList.Count && GameData.MoodsModifierList[band] is var feeling && !member.HaveModifier(feeling))
            member.AddModifier(feeling, Modifier.Lasting, 1);
    }

    void Rest(Character member, WorkData work)
    {
        if (work.Dispatch is not (DispatchType.Sleeping or DispatchType.Lying))
            return;
        if (!member.IsRested)
            member.ChangeStatRawValue(CharacterPropertyType.Stamina,
                (int)MathF.Round(member.GetCurrentValue(CharacterPropertyType.StaminaRecover) * Houses.GetStaminaRecoverSpeed(member)));
        else if (work.Dispatch == DispatchType.Sleeping && !Time.IsTimeToSleep)
        {
            RecoverSchedule(member.ID);
            // He was sent to bed, and the player waits for him.
            if (member.IsLeader && work.Schedule == DispatchType.None)
                RecordModel.Say("Sleep.Rested");
            if (member.IsLeader)
                Map.GetUp();
        }
    }

    void Tire(Character member, WorkData work, DispatchInfo activity)
    {
        if (!activity.ConsumeStamina || member.IsLeader && work.Dispatch == DispatchType.None)
            return;
        if (member.GetCurrentValue(CharacterPropertyType.Stamina) > 0)
            member.ChangeStatRawValue(CharacterPropertyType.Stamina, -member.GetCurrentValue(CharacterPropertyType.StaminaReduce));
        // At night everybody goes to bed: a little longer or shorter each day, and the whole school would work at midnight one day.
        if (!activity.AutoSleep
            || member.IsLeader && Map.IsLedAbout
            || !Time.IsTimeToSleep && member.GetCurrentValue(CharacterPropertyType.Stamina) >= GetConstantValue(PlayerConstantProperty.StaminaLackThreshold))
            return;
        if (Stables.GetWorkData(member.ID) is null)
        {
            // Nobody takes his logs to bed, and in the morning he is at home for whatever goes before them.
            Forests.ComeHome(member);
            DispatchChr(member.ID, DispatchType.Sleeping, Houses.GetHouseByChrID(member.ID) ?? WorkData.Nowhere);
        }
        else if (Stables.FindBed(member))
            DispatchChr(member.ID, DispatchType.Sleeping, work.ScheduleBuildingID);
    }

    void Hunger(Character member, DispatchInfo activity)
    {
        if (!activity.ConsumeFood)
            return;
        if (member.GetCurrentValue(CharacterPropertyType.Hunger) > 0)
            member.ChangeStatRawValue(CharacterPropertyType.Hunger, -member.GetCurrentValue(CharacterPropertyType.HungerReduce));
        bool travels = member.IsTraveling;
        // Who went to bed on an empty stomach gets up when there is something in the pots.
        bool starves = member.IsSleeping
            && member.GetCurrentValue(CharacterPropertyType.Hunger) <= GetConstantValue(PlayerConstantProperty.HungerUseUpThreshold);
        if (!travels && !activity.AutoEat && !starves || !HasAppetite(member))
            return;
        if (travels)
            EatOnTheWay(member);
        else if (member.IsLeader)
            member.UseItem(member.ChooseFood(fromBackpack: false), triggerEvent: false, showMsg: false);
        else
            Kitchens.Feed(member);
    }

    /// <summary>
    /// Before anybody touches sweets and presents, or what is meant for others, he buys something, and else goes hungry as long as he can.
    /// </summary>
    void EatOnTheWay(Character member)
    {
        if (Map.EatGiven())
            return;
        if (member.ChooseFood(fromBackpack: true, keepsPromises: true) is { } packed)
            Map.EatPacked(member, packed);
        else if (Map.EatOut() || member.GetCurrentValue(CharacterPropertyType.Hunger) > LastMoment(member))
            return;
        else if (member.ChooseBite() is { } bite)
            Map.EatPacked(member, bite);
        else if (member.ChooseFood(fromBackpack: true) is { } last)
        {
            if (Errands.CountPromised(last.Info!) > 0)
                RecordModel.Say(RecordType.Travel, "Travel.AtePromised", member.Name, last.GetName());
            Map.EatPacked(member, last);
        }
    }

    bool HasAppetite(Character member) => member.GetCurrentValue(CharacterPropertyType.Hunger) <= GetAppetite(member);

    /// <summary>Whoever sits at a table gets up when he has enough for a while, at whatever hour that is.</summary>
    public bool IsStillHungry(Character member) => member.GetCurrentValue(CharacterPropertyType.Hunger) <= Math.Max(GetAppetite(member), FedForTheNight);

    /// <summary>What he eats in so many minutes and a supper at their end, in rations for a day.</summary>
    public float CountAppetite(Character member, int minutes) =>
        (FedForTheNight + minutes * member.GetCurrentValue(CharacterPropertyType.HungerReduce) - member.GetCurrentValue(CharacterPropertyType.Hunger))
            / ItemInfo.FullnessADay;

    /// <summary>
    /// Whoever has no more than this in him sits down to eat. Nobody spoils his supper, and nobody gets up from it before he has enough
    /// for the night. On a journey nobody stops walking or gets up at night for it, unless somebody can't bear it any longer: then all
    /// eat as if it were supper.
    /// </summary>
    int GetAppetite(Character member) => Time.GameDateTime.Hours switch
    {
        _ when member.IsTraveling && (Map.IsMoving || Time.IsTimeToSleep) => Map.IsEating ? FedForTheNight : LastMoment(member),
        _ when Time.IsTimeToSleep => FedForTheNight,
        >= TimeModel.Nightfall => FedForTheNight
            + member.GetCurrentValue(CharacterPropertyType.HungerReduce) * (TimeModel.Bedtime * 60 - Time.TotalMinutes % TimeModel.MinutesPerDay),
        >= TimeModel.Nightfall - 2 => LastMoment(member),
        _ => GetConstantValue(PlayerConstantProperty.HungerLackThreshold),
    };

    /// <summary>With so much in him he feels hungry a minute later.</summary>
    int LastMoment(Character member) =>
        GetConstantValue(PlayerConstantProperty.HungerUseUpThreshold) + member.GetCurrentValue(CharacterPropertyType.HungerReduce);

    /// <summary>
    /// Work that needs a tool is slow without one. There may be one in store, or somebody at home has it who does something else; only the
    /// leader keeps his, for the way.
    /// </summary>
    void TakeTool(Character member, DispatchInfo activity)
    {
        if (string.IsNullOrEmpty(activity.RequiredTool) || member.GetEquipItem(EquipmentPosition.Tool)?.InfoID == activity.RequiredTool)
            return;
        if (Items.GetInventoryItemAmount(activity.RequiredTool) == 0)
            PutBack(activity.RequiredTool);
        if (Items.GetInventoryItemAmount(activity.RequiredTool) > 0)
            foreach (int id in Items.GetInventoryList(ItemType.Equipment))
                if (Items.GetItemDataByID(id) is { } tool && tool.InfoID == activity.RequiredTool)
                {
                    member.EquipItem(tool, equipFromList: true, reserveTakenDownItem: true);
                    member.RemoveModifier(activity.LackToolDebuffID);
                    return;
                }
        member.AddModifier(activity.LackToolDebuffID, GameData.LackToolDebuffDuration, 1);
    }

    void PutBack(string tool)
    {
        foreach (int id in UserData.PlayerChrIDList)
            if (GetChrByID(id) is { IsLeader: false } bearer && bearer.CarriesForNothing(tool) && bearer.IsInSchool)
            {
                var spare = bearer.GetEquipItem(EquipmentPosition.Tool)!;
                bearer.UnEquipItem(spare);
                bearer.PutAway(spare);
                return;
            }
    }

    /// <summary>In how long he leaves, if nothing cheers him up.</summary>
    public string GetPatience(Character striker) => TimeModel.GetTimeLeft(
        (int)MathF.Ceiling((GameData.QuitSchoolRebel - striker.PlayerData!.RebelValue) / GameData.RebelSpeed / TimeModel.MinutesPerQuarter));

    /// <summary>How long somebody bears a strike, and work. False if he has been on strike for too long.</summary>
    bool BearWith(Character member, WorkData work)
    {
        if (member.IsLeader)
        {
            work.OffWork = false;
            return true;
        }
        if (member.PlayerData is { } data
            && work.Dispatch is not (DispatchType.Escort or DispatchType.Travel or DispatchType.CutDown or DispatchType.Hunt or DispatchType.Gather))
        {
            data.RebelValue = MathF.Max(0, data.RebelValue + (work.Schedule == DispatchType.Strike ? 1 : -1) * GameData.RebelSpeed);
            if (work.Schedule == DispatchType.Strike && data.RebelValue >= GameData.QuitSchoolRebel)
                return false;
        }
        var activity = GetDispatchInfo(work.Dispatch);
        // Who is sent away has other things to think of.
        if (!activity.CanDispatch)
        {
            work.OffWork = false;
            return true;
        }
        if (work.IsFree)
            member.ChangeStatRawValue(CharacterPropertyType.Stress, -GetConstantValue(PlayerConstantProperty.StressRecover));
        else if (activity.CanOffWork && !work.OffWork)
            member.ChangeStatRawValue(CharacterPropertyType.Stress, GetConstantValue(PlayerConstantProperty.StressIncrease));
        int stress = member.GetCurrentValue(CharacterPropertyType.Stress);
        if (stress >= GetConstantValue(PlayerConstantProperty.StressHighThreshold))
            work.OffWork = true;
        else if (stress <= 0 && work.OffWork)
        {
            work.OffWork = false;
            // Whoever has a post in town may have walked home meanwhile.
            Buildings.GoToWork(member.ID);
        }
        return true;
    }

    /// <summary>Work hurts now and then, but not on a quiet day, and wears the tools.</summary>
    void OnQuarterChanged()
    {
        const int chances = 10_000, leastHurt = 10_000, mostHurt = 30_000;
        bool isSafe = Triggers.IsQuietDay;
        for (int i = UserData.PlayerChrIDList.Count - 1; i >= 0; i--)
            if (GetChrByID(UserData.PlayerChrIDList[i]) is { Work: not null } member)
                Guard.Call(Toil, member);

        void Toil(Character member)
        {
            var activity = GetDispatchInfo(member.Work!.Dispatch);
            if (!isSafe && !string.IsNullOrEmpty(activity.DispatchInjury) && Knowledge.GetSchoolKnowledgeInfo(activity.RequiredKnowledge) is { } danger
                && GameRandom.Range(0, chances) < danger.InjuredChance[member.GetKnowledgeLevel(activity.RequiredKnowledge) / KnowledgeSkillData.LevelsPerStep])
            {
                member.AddInjury(activity.DispatchInjury, GameRandom.Range(leastHurt, mostHurt));
                RecordModel.Say(RecordType.School, activity.DispatchInjuryText ?? "", member.Name);
            }
            if (member.GetEquipItem(EquipmentPosition.Tool)?.Info is { } tool && tool.ID == activity.RequiredTool && member.WearTool(1))
                RecordModel.Say(RecordType.School, "Work.ToolBroke", member.Name, tool.GetName());
        }
    }

    /// <summary>When one goes, the others wonder.</summary>
    void AddPanickyDebuff()
    {
        foreach (int id in UserData.PlayerChrIDList)
            if (id != LeaderChrID)
                GetChrByID(id)?.AddStaticModifier(IDs.Panicky, TimeModel.MinutesPerDay, 1);
    }
}
