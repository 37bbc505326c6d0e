namespace Songfeng.Game.World;

/// <summary>How people come by money.</summary>
static class WorkTasks
{
    const int Spell = 120;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.AddLasting("Work", Work, static me =>
        {
            if (me.IsNoticed)
                me.Tell(FindWords(me, "Lives.Work"), me.AIChr.Name);
            return me.SetAbout(AIStatus.Working, Spell);
        }, static me => me.SwitchStatus(AIStatus.Normal));
        tasks.Add("MindPlace", static me =>
        {
            // At a feast elsewhere nobody has beds to let.
            if (me.IsNoticed && me.AIEntity.IsWhereItBelongs)
                me.TellNowAndThen(FindWords(me, "Lives.Mind"), me.AIChr.Name);
            me.RestFromOthers();
            return true;
        });
        tasks.Add("HasFullBag", static me => me.HasFullBag);
        tasks.Add("SellGoods", SellGoods);
        tasks.AddLasting("PerformMartial", PerformMartial, static me =>
        {
            if (Time.IsTimeToSleep)
                return false; // nobody beats a gong then
            me.Tell("Lives.ShowBegins", me.AIChr.Name, Texts.GetSelfPoliteAppellation(me.AIChr.Addressed));
            me.RememberHere(Memories.Performed);
            return me.SetAbout(AIStatus.PerformMartial, Spell);
        }, static me =>
        {
            me.SwitchStatus(AIStatus.Normal);
            me.Tell("Lives.ShowEnds", me.AIChr.Name);
        });
    }

    /// <summary>By what he is, else by where it is: the first word of a region says what kind of place that is.</summary>
    static string FindWords(Mind me, string what) => TalkModel.GetTrades(me.AIChr.InfoID)
        .Skip(1)
        .Append(me.AIEntity.RegionID.Split('-')[0])
        .Select(word => $"{what}.{word}")
        .FirstOrDefault(Texts.ContainsText, what);

    static bool GoesOn(Mind me) => Time.TotalMinutes < me.EndTime && !NeedTasks.IsTired(me);

    /// <summary>Two hours, or until he is tired; paid is what he has worked.</summary>
    static BehaviourResult Work(Mind me)
    {
        const float least = .9f, most = 1.1f;
        if (GoesOn(me))
            return BehaviourResult.Running;
        int minutes = Math.Clamp(Time.TotalMinutes - me.StartTime, 1, Spell);
        int pay = (int)MathF.Ceiling(GameRandom.Range(least, most) * minutes * Habits.GameData.WorkMoney);
        if (pay > 0)
        {
            me.AIEntity.AddMoney(pay);
            me.RememberHere(Memories.Worked, pay.ToString());
        }
        me.RestFromOthers();
        return BehaviourResult.Success;
    }

    /// <summary>One move a day is described: in words the next is much the same, whoever shows it.</summary>
    static void ShowMove(Mind me)
    {
        const string shown = "a move";
        const float slips = .2f;
        if (GameRandom.Value < slips)
            me.Tell("Lives.Show", me.AIChr.Name);
        else if (me.AIChr.GetAtkMartialSkill() is { } skill && (me.IsWatched || Records.HaveRested(shown, days: 1))
            && me.TellLine(MapModel.DescribeMove(me.AIChr, skill, me.AIChr.GetAtkMartialSkillType())))
            Records.Wear(shown, days: 1);
    }

    /// <summary>The last things first, until there is room for what lies by the road. Medicine he keeps.</summary>
    static bool SellGoods(Mind me)
    {
        const float share = .2f;
        const int left = Mind.BagHolds / 2;
        int proceeds = 0;
        var bag = me.AIChr.Backpack;
        for (int i = bag.Count - 1; i >= 0 && bag.Count > left; i--)
            if (Items.GetItemDataByID(bag[i]) is { Info: { SubType: not (ItemKind.HealMedicine or ItemKind.BattleMedicine) } kind } item
                && kind.CheckAttributes(ItemInfoAttributes.Salable))
            {
                proceeds += (int)MathF.Ceiling(item.GetFinalProperty(ItemProperty.Value) * share);
                me.Tell("Lives.Sold", me.AIChr.Name, item.GetFullName());
                me.AIChr.RemoveBackpackItem(item.ID);
            }
        if (proceeds == 0)
            return false;
        me.AIEntity.AddMoney(proceeds);
        me.Remember("Lives.Pawned", proceeds.ToString());
        return true;
    }

    static BehaviourResult PerformMartial(Mind me)
    {
        const int least = 50, most = 100;
        if (GoesOn(me) && !Time.IsTimeToSleep)
        {
            if (me.IsNoticed)
                GameRandom.Aside(() => ShowMove(me));
            return BehaviourResult.Running;
        }
        me.RestFromOthers();
        me.AIEntity.AddMoney(GameRandom.Range(least, most));
        return BehaviourResult.Success;
    }
}
