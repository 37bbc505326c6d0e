namespace Songfeng.Game.World;

/// <summary>What happens when the player chooses one of the general interactions. What has no line here isn't offered.</summary>
partial class MapInteractionModel
{
    static readonly Dictionary<GeneralInteractionType, Action<MapEntityData, Character>> deeds = new()
    {
        [GeneralInteractionType.Talk] = With<CharacterEntity>(Talk),
        [GeneralInteractionType.Give] = With<CharacterEntity>(Give),
        [GeneralInteractionType.Trade] = static (who, _) => GlobalManager.Panels.Open(Panel.Trade, who.ID),
        [GeneralInteractionType.Bet] = With<CharacterEntity>(Bet),
        [GeneralInteractionType.PointShop] = static (who, _) => GlobalManager.Panels.Open(Panel.PointShop, (CharacterEntity)who),
        [GeneralInteractionType.Ask] = With<CharacterEntity>(Ask),
        [GeneralInteractionType.Inquiry] = static (_, _) => EventDispatcher.Broadcast(Events.EntityDetail.ShowInquiryList),
        [GeneralInteractionType.Compete] = With<CharacterEntity>(Compete),
        [GeneralInteractionType.Hit] = With<CharacterEntity>(Hit),
        [GeneralInteractionType.Repair] = static (_, _) => GlobalManager.Panels.Open(Panel.RepairEquip),
        [GeneralInteractionType.Steal] = With<CharacterEntity>(Steal),
        [GeneralInteractionType.Poison] = With<CharacterEntity>(Poison),
        [GeneralInteractionType.MakePoison] = Open(Panel.MakePoison, "Poison.NobodyMixes"),
        [GeneralInteractionType.Empoison] = Open(Panel.Empoison, "Poison.NobodyCoats"),
        [GeneralInteractionType.DissolveHatred] = With<CharacterEntity>(DissolveHatred),
        [GeneralInteractionType.MediateHatred] = With<CharacterEntity>(MediateHatred),
        [GeneralInteractionType.WakeUp] = With<CharacterEntity>(WakeUp),
        [GeneralInteractionType.Invite] = static (who, _) => OwnSchool.EnrollChr(who.ID, byTrigger: false),
        [GeneralInteractionType.ListenToMusic] = With<CharacterEntity>(ListenToMusic),
        [GeneralInteractionType.DrinkToMusic] = With<CharacterEntity>(DrinkToMusic),
        [GeneralInteractionType.PlayChess] = With<CharacterEntity>(PlayChess),
        [GeneralInteractionType.SpendNight] = With<CharacterEntity>(SpendNight),
        [GeneralInteractionType.Chase] = With<CharacterEntity>(Court),
        [GeneralInteractionType.Marry] = With<CharacterEntity>(Propose),
        [GeneralInteractionType.Breakup] = With<CharacterEntity>(BreakUp),
        [GeneralInteractionType.Divorce] = With<CharacterEntity>(Divorce),
        [GeneralInteractionType.InviteMate] = With<CharacterEntity>(InviteCompanion),
        [GeneralInteractionType.RemoveMate] = With<CharacterEntity>(DismissCompanion),
        [GeneralInteractionType.Consult] = With<CharacterEntity>(Consult),
        [GeneralInteractionType.Lodging] = With<CharacterEntity>(Lodge),
        [GeneralInteractionType.Treat] = With<CharacterEntity>(Treat),
        [GeneralInteractionType.PlasticSurgery] = With<CharacterEntity>(ChangeFace),
        [GeneralInteractionType.AllianceShop] = static (who, _) => GlobalManager.Panels.Open(Panel.AllianceShop, (CharacterEntity)who),
        [GeneralInteractionType.Ride] = static (driver, _) => GlobalManager.Panels.Open(Panel.Location, driver),
        [GeneralInteractionType.Ship] = Ship,
        [GeneralInteractionType.Investigate] = Investigate,
        [GeneralInteractionType.PutIn] = PutIn,
        [GeneralInteractionType.TakeOut] = TakeOut,
        [GeneralInteractionType.Decapitate] = With<CorpseEntity>(Decapitate),
        [GeneralInteractionType.Gather] = With<EnvironmentEntity>(Gather),
        [GeneralInteractionType.SwitchOn] = With<EnvironmentEntity>(SwitchOn),
        [GeneralInteractionType.SwitchOff] = With<EnvironmentEntity>(SwitchOff),
        [GeneralInteractionType.Enter] = Enter,
        [GeneralInteractionType.UnLock] = static (chest, leader) => chest.FireEvent(EntityEvent.Unlock, leader.ID),
        [GeneralInteractionType.Pick] = With<ItemEntity>(static (thing, _) => thing.PickedUp(thing.Item?.Amount ?? 0)),
        [GeneralInteractionType.PackUp] = static (_, _) => Map.BreakCamp(),
    };

    /// <summary>The leader does it to whom or what the player is dealing with, unless something speaks against it by now.</summary>
    public void GeneralInteraction(GeneralInteractionType type)
    {
        if (deeds.TryGetValue(type, out var deed) && Map.InteractingEntity is { } entity)
            Act(deed, entity, WhyNot(type, entity));
    }

    public void DoSpecialInteraction(SpecialInteraction interaction, MapEntityData entity) => Act(interaction.Execute, entity, interaction.WhyNot(entity));

    static void Act(Action<MapEntityData, Character> deed, MapEntityData entity, string? refusal)
    {
        if (refusal is not null)
            Records.AddRecord(RecordType.System, refusal);
        else if (People.GetLeader() is { } leader)
            deed(entity, leader);
    }

    static Action<MapEntityData, Character> With<T>(Action<T, Character> deed) where T : MapEntityData => (entity, leader) =>
    {
        if (entity is T one)
            deed(one, leader);
    };

    static void Talk(CharacterEntity who, Character leader)
    {
        if (!who.FireEvent(EntityEvent.Talk, leader.ID))
            who.OnTalk(leader);
    }

    /// <summary>What is new, and who needs somebody. Of that only people can tell.</summary>
    static void Ask(CharacterEntity who, Character leader)
    {
        if (who.Character!.IsHuman && Errands.GetHeard().Any())
            GlobalManager.Panels.Open(Panel.Errand, who);
        else
            who.TellNews();
    }

    static void Give(CharacterEntity who, Character leader) => GlobalManager.Panels.Open(Panel.SelectBackpack, new()
    {
        For = who,
        Callback = (item, amount) => HandOver(who, leader, item, amount),
        MoneyCallback = money => HandOver(who, leader, null, money),
        AlsoFromInventory = !Map.IsTraveling,
        Wanted = Errands.GetAwaited(who.ID).Contains(EntityEvent.Given) ? item => Errands.GetWantedAmount(who.ID, item) : null,
    });

    /// <summary>A story may have waited for just this; then it says what becomes of it.</summary>
    static void HandOver(CharacterEntity who, Character leader, ItemData? item, int amount)
    {
        if (!IsStillHere(who))
        {
            RecordModel.Say("Gift.Gone");
            return;
        }
        // Who waits for so many gets them, however many the player holds out.
        amount = Errands.GetWantedAmount(who.ID, item) ?? amount;
        RecordModel.Say("Gift.Give", NameGoods(item, amount), who.GetName());
        if (item is null)
            GiveNow(null);
        else
            Items.HoldOut(item, amount, GiveNow);

        void GiveNow(ItemData? gift)
        {
            if (!FireGoods(who, EntityEvent.Given, leader, gift, amount))
                who.OnGivenItem(gift, amount);
        }
    }

    /// <summary>Tells the stories what is handed over or put somewhere; without a thing it is money.</summary>
    static bool FireGoods(MapEntityData entity, EntityEvent what, Character leader, ItemData? item, int amount) => item is null
        ? entity.FireEvent(what, leader.ID, (ContextArgType.GivenMoney, amount))
        : entity.FireEvent(what, leader.ID, (ContextArgType.ManipulatedItem, item.ID), (ContextArgType.ManipulatedItemAmount, amount));

    static string NameGoods(ItemData? item, int amount) => item is null ? Items.GetMoneyText(amount) : Items.GetItemNameWithUnitByData(item, amount);

    static void WakeUp(CharacterEntity who, Character leader)
    {
        if (who.FireEvent(EntityEvent.WakenUp, leader.ID))
            return;
        if (who.TempValues.ContainsKey(EntityTempValue.WakeUpTime) && who.TempValues.GetValueOrDefault(EntityTempValue.BeHitCount) < BeatenTwice)
            who.Awake(byTrigger: false);
        else
            TellOf(who, "Deed.WontWake");
    }

    /// <summary>With people that's for the leader to do. A dummy minds nobody.</summary>
    static void Compete(CharacterEntity who, Character leader)
    {
        if (who.Character?.IsDummy == true && Map.DispatchedChrIDList.Count > 1)
            GlobalManager.Panels.Open(Panel.SelectCharacter, new()
            {
                ChrIDList = Map.DispatchedChrIDList,
                Title = "Pick.Practice",
                Callback = chosen => Spar(who, People.GetChrByID(chosen[0])!),
            });
        else
            Spar(who, leader);
    }

    /// <summary>A friendly bout, once a day. Animals neither ask nor answer.</summary>
    static void Spar(CharacterEntity who, Character challenger)
    {
        if (!IsStillHere(who) || who.Character is not { } other || who.FireEvent(EntityEvent.Compete, challenger.ID))
            return;
        if (other.IsHuman)
        {
            string asks = other.IsJoinedSchool ? ChooseManners("Spar.AskOwn", "Spar.Beckon") : ChooseManners("Spar.Ask", "Spar.Bow");
            Records.AddRecord(CustomColor.Normal, ScriptTexts.Fill(Texts.ReplaceParam(asks, "ENTITY", who.GetName()), challenger, other));
        }
        string answer = other.Rank == 0 ? "Spar.CannotFight"
            : who.TempValues.ContainsKey(EntityTempValue.CompeteFlag) ? "Spar.TooSoon"
            : other.PoisonList.Count > 0 ? "Spar.Poisoned"
            : "Spar.Accepts";
        bool accepts = answer == "Spar.Accepts";
        if (other.IsHuman)
            Records.AddRecord(CustomColor.Teal,
                ScriptTexts.Fill(accepts ? ChooseManners(answer, "Spar.BowBack") : Texts.GetText(answer), other, challenger));
        else if (!accepts)
            TellOf(who, other.IsDummy ? "Spar.DummySpins" : "Spar.Animal");
        if (accepts)
            who.CompetePlayer(challenger.ID);
    }

    /// <summary>How a bout begins, in no words twice in a season. When all have been used, people only bow.</summary>
    static string ChooseManners(string textID, string plain) =>
        Texts.GetNext(textID, Texts.GetLines(textID)) is var words && Records.Wear(words, TimeModel.DaysPerSeason) ? words : Texts.GetText(plain);

    /// <summary>
    /// In earnest; so the player is asked first, unless somebody is wanted: from him he can still turn away when they face each other. Who
    /// has fallen already is killed.
    /// </summary>
    static void Hit(CharacterEntity who, Character leader)
    {
        if (who.Character is not { } victim || who.FireEvent(EntityEvent.Hit, leader.ID))
            return;
        var alliance = Alliances.GetAllianceInfo(victim.Alliance);
        string question = Texts.GetText(victim.Alliance == Alliances.GameData.CivilianID ? "Hit.AskCivilian"
            : alliance is { IsFamily: true } && !victim.Betrayed ? "Hit.AskMember"
            : "Hit.Ask");
        if (who.CheckState(EntityState.Comatose))
        {
            GlobalManager.Panels.Confirm(question, () =>
            {
                if (who is { State: EntityState.Comatose, IsBesideParty: true })
                    Kill(who, victim, leader);
            });
            return;
        }
        GlobalManager.Panels.Confirm($"{question}\n{Foretell(who)}", () =>
        {
            if (!IsStillHere(who))
                return;
            Records.AddRecord(CustomColor.Red, Named("Hit.Begin", who));
            if (victim.IsHuman)
                Records.AddRecord(CustomColor.Teal, ScriptTexts.Fill(Texts.GetLines("Hit.Reply").GetRandomValue()!, victim, leader));
            ShowAttack(who, victim, leader);
            who.IncreaseHatredOfLeader(Entities.GameData.HatredForHitting, Memories.WasStruck, leader.Name);
            if (!victim.Betrayed)
                Alliances.OnMemberHitByPlayer(victim.Alliance, victim.Gen);
            if (!Crimes.CrimeInFrontOfPolice(who, [.. Map.DispatchedChrIDList]))
                who.FightPlayer();
        });
    }

    /// <summary>Once he has been struck nobody can take it back, so one hears before how it would go, and what it costs to lose.</summary>
    static string Foretell(CharacterEntity who)
    {
        var side = who.FindSide();
        var battle = who.ForeseeFight(side, isStruck: true);
        Rivals.Practise(side, battle.Players, inEarnest: true);
        return Rehearsal.Tell(new(battle.Type, "", battle.Players, [.. side.Select(static one => one.TargetID)]) { Stakes = Map.FindStakes(battle) })
            + '\n' + Map.TellStakes(battle);
    }

    /// <summary>While the player thought about it, one or the other may have gone.</summary>
    static bool IsStillHere(MapEntityData entity) => entity.IsInSight;

    static void TellOf(CharacterEntity who, string textID) => Records.AddRecord(CustomColor.Normal, Named(textID, who));

    static string Named(string textID, CharacterEntity who) => Texts.ReplaceParam(Texts.GetText(textID), "ENTITY", who.GetName());
}
