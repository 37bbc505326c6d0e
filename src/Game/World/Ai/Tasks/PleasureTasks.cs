namespace Songfeng.Game.World;

/// <summary>What people spend their money on, for the fun of it.</summary>
static class PleasureTasks
{
    const int GamblingMinutes = 60;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.AddLasting("Gamble", Gamble, static me => me.SetAbout(AIStatus.Gamble, GamblingMinutes), static me => me.SwitchStatus(AIStatus.Normal));
        tasks.Add("GiveTip", GiveTip);
        tasks.Add("HearMusic", HearMusic);
    }

    /// <summary>An hour at the table, then chance settles it. Nobody loses more than he has.</summary>
    static BehaviourResult Gamble(Mind me)
    {
        const float big = .1f, small = .4f;
        int purse = me.AIEntity.GetMoney();
        if (purse > 0 && Time.TotalMinutes < me.EndTime)
            return BehaviourResult.Running;
        if (purse == 0)
            return BehaviourResult.Success;
        me.RestFromOthers();
        float luck = GameRandom.Value;
        int much = GameRandom.Range(800, 1000), little = GameRandom.Range(300, 500);
        if (luck <= small)
        {
            int won = luck <= big ? much : little;
            me.Tell(luck <= big ? "Lives.DiceBig" : "Lives.DiceSmall", me.AIChr.Name);
            me.AIEntity.AddMoney(won);
            me.RememberHere(Memories.WonAtDice, won.ToString());
        }
        else
        {
            int lost = Math.Min(much, purse);
            me.Tell("Lives.DiceLost", me.AIChr.Name);
            me.AIEntity.CostMoney(lost);
            me.RememberHere(Memories.LostAtDice, lost.ToString());
        }
        return BehaviourResult.Success;
    }

    /// <summary>An evening of songs, for the same price as the leader's.</summary>
    static bool HearMusic(Mind me)
    {
        int price = Interactions.GetGeneralInteraction(GeneralInteractionType.ListenToMusic)!.Cost;
        if (me.AIChr.Age < Character.AdultAge || me.AIEntity.GetMoney() < price)
            return false;
        me.AIEntity.CostMoney(price);
        me.RememberHere(Memories.HeardMusic);
        me.Tell("Lives.Music", me.AIChr.Name);
        me.RestFromOthers();
        return true;
    }

    /// <summary>Who has a school or a clan behind him has a few coins for whoever shows his moves in the street, now and then.</summary>
    static bool GiveTip(Mind me)
    {
        const int spare = 200, least = 10, most = 30;
        int now = Time.TotalMinutes;
        if (now < me.Social.GetTime(SocialTimeEnum.NextGiveTip))
            return true;
        if (me.AIEntity.GetMoney() < spare
            || Alliances.GetAllianceInfo(me.AIChr.Alliance) is not ({ IsFamily: true } or { IsClan: true })
            || FindPerformer(me) is not { } performer)
            return false;
        me.Social.SetTime(SocialTimeEnum.NextGiveTip, now + Habits.GameData.GiveTipTime.GetValue());
        int tip = GameRandom.Range(least, most + 1);
        me.AIEntity.CostMoney(tip);
        performer.AddMoney(tip);
        me.RememberHere(Memories.GaveTip, performer.GetName(), tip.ToString());
        me.Tell("Lives.Tip", me.AIChr.Name, performer.GetName(), tip);
        return true;
    }

    static CharacterEntity? FindPerformer(Mind me) =>
        me.AIEntity.AllHere.OfType<CharacterEntity>().Where(one => one != me.AIEntity && one.Mind?.Status == AIStatus.PerformMartial)
            .ToList().GetRandomValue();
}
