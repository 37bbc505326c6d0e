namespace Songfeng.Game.World;

/// <summary>People bring each other presents, and members of the school whom they like.</summary>
static class GiftTasks
{
    const int Liking = 10_000, WellOff = 500;

    static HabitGameData Numbers => Habits.GameData;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("Gift", GiveToFriend);
        tasks.Add("GiftPlayer", GiveToMember);
    }

    static bool GiveToFriend(Mind me)
    {
        if (!CanGive(me, SocialTimeEnum.NextGift)
            || FindDear(me, static (me, friend, liking) =>
                liking > 0 && !friend.AIChr.IsJoinedSchool && friend.AIEntity.LocationID == me.AIEntity.LocationID) is not { } friend
            || Take(me) is not { } present)
            return false;
        me.AIEntity.MoveTo(-1, friend.AIEntity.LocationID, friend.AIEntity.RegionID, executeMeetPlayer: true);
        me.Tell("Lives.Gives", me.AIChr.Name, friend.AIChr.Name, present.GetFullName());
        Remember(me, friend, present);
        Items.MoveItem(present, 1, null, friend.AIChr.Backpack);
        Rest(me, SocialTimeEnum.NextGift, Numbers.GiftTime);
        return true;
    }

    /// <summary>To whoever of the school he likes a lot: into the storehouse, or into the bags of a party that has time for him.</summary>
    static bool GiveToMember(Mind me)
    {
        const int fond = 50_000;
        if (!CanGive(me, SocialTimeEnum.NextGiftPlayer)
            || FindDear(me, static (_, member, liking) =>
                liking >= fond && (member.AIChr.IsInSchool || IsOut(member) && MindModel.CanChasePlayer)) is not { } member
            || IsOut(member) && !Triggers.TryAsk() || Take(me) is not { } present)
            return false;
        if (IsOut(member))
            me.AIEntity.MoveTo(-1, member.AIEntity.LocationID, member.AIEntity.RegionID, executeMeetPlayer: false);
        string told = Texts.FormatNextLine(IsOut(member) ? "Lives.BringsAfter" : "Lives.Brings", me.AIChr.Name,
            member.AIChr.IsLeader ? Texts.GetText("Word.You") : member.AIChr.Name, present.GetFullName());
        Remember(me, member, present);
        if (IsOut(member))
        {
            // They have it already, whatever becomes of the game before the player has read it.
            Items.AddBackpackItem(present, 1, showMsg: false);
            Quests.Ask(new() { DialogID = "gift-" + me.AIChr.ID, Content = told, ChrID = me.AIChr.ID });
        }
        else
        {
            Items.AddInventoryItem(present, 1);
            Records.AddRecord(RecordType.School, told);
        }
        Rest(me, SocialTimeEnum.NextGiftPlayer, Numbers.GiftPlayerTime);
        return true;

        static bool IsOut(Mind member) => member.AIChr.IsTraveling;
    }

    static bool CanGive(Mind me, SocialTimeEnum pause) => me.AIEntity.GetMoney(WellOff) >= WellOff && Time.TotalMinutes >= me.Social.GetTime(pause);

    static void Rest(Mind me, SocialTimeEnum pause, RandomValueInt time)
    {
        me.RestFromOthers();
        me.Social.SetTime(pause, Time.TotalMinutes + time.GetValue());
    }

    /// <summary>Somebody who can be visited, whom he knows and whom nothing stands between.</summary>
    static Mind? FindDear(Mind me, Func<Mind, Mind, int, bool> suits)
    {
        using var dear = ListPool<Mind>.Lend();
        foreach (var (id, relation) in me.Social.RelationMap)
            if (relation.Hatred == 0
                && Entities.GetEntityByChrID(id) is { State: EntityState.Normal } there
                && there.Mind is { } other
                && PlaceTasks.CanBeVisited(there)
                && suits(me, other, relation.Impression))
                dear.Add(other);
        return dear.GetRandomValue();
    }

    /// <summary>One of what he has in his bag, else bought for it.</summary>
    static ItemData? Take(Mind me)
    {
        if (Habits.ChoosePresent(me.AIChr.Rank, me.AIEntity.GetMoney()) is not { } kind)
            return null;
        if (me.AIChr.Backpack.Select(Items.GetItemDataByID).FirstOrDefault(item => item?.InfoID == kind) is not { } own)
        {
            me.AIEntity.CostMoney(Items.ItemInfoMap[kind].GetProperty(ItemProperty.Value));
            return Items.Make(kind, 0);
        }
        var present = Items.CloneItemData(own);
        present.Amount = 1;
        me.AIEntity.ConsumeItem(own);
        return present;
    }

    /// <summary>Both do, and who got it thinks the better of the other. The player makes up his own mind.</summary>
    static void Remember(Mind me, Mind other, ItemData present)
    {
        me.RememberHere(Memories.GaveGift, other.AIChr.Name, present.GetFullName());
        other.RememberHere(Memories.GotGift, me.AIChr.Name, present.GetFullName());
        if (!other.AIChr.IsLeader)
            other.Social.ChangeImpression(me.AIChr.ID, Liking);
    }
}
