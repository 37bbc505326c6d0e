/*
 * Trains skills, gathers qi and learns from pages and books in the bag. Train and Zazen last:
 * SetAbout starts them, each step credits the minutes gone by through TakeMinutes, GoOn decides
 * whether to continue, and End returns to the normal status and leaves a memory. ChooseSkill has
 * to come before Train, since it sets the TargetMartialID that both the training and its memory
 * use.
 */
namespace Songfeng.Game.World;

/// <summary>How people become better at fighting.</summary>
static class PracticeTasks
{
    static HabitGameData Numbers => Habits.GameData;

    static CharacterGameData Bounds => People.GameData;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("ChooseSkill", ChooseSkill);
        tasks.AddLasting("Train", Train, static me => me.SetAbout(AIStatus.Training, Numbers.TrainTime.GetValue()), static me =>
            End(me, Memories.Trained, Skills.GetSkillInfoByID(me.TargetMartialID)?.GetColorName() ?? ""));
        // Somebody without channel data lacks nothing: the comparison with null is false.
        tasks.Add("LacksQi", static me => Channels.GetChannelRootData(me.AIChr.ID)?.Zhenqi < Bounds.MaxZhenqi);
        tasks.AddLasting("Zazen", Zazen, static me => me.SetAbout(AIStatus.Zazen, Numbers.ZazenTime.GetValue()), static me => End(me, Memories.Meditated));
        tasks.Add("UseMartialPaper", UseMartialPaper);
        tasks.Add("LearnMartialFromBook", LearnMartialFromBook);
        tasks.Add("ArmOneself", static me =>
        {
            me.AIEntity.CheckMartialAndEquip();
            return true;
        });
    }

    /// <summary>Any in which he can still get better.</summary>
    static bool ChooseSkill(Mind me)
    {
        var known = me.AIChr.MartialSkills;
        // A random start, wrapping around: of 4 skills from 3 on it tries 3, 0, 1, 2. With none
        // known the loop is skipped and the task fails.
        int start = GameRandom.Range(0, known.Count);
        for (int i = 0; i < known.Count; i++)
            if (known.GetAt((start + i) % known.Count).Key is var skill && me.AIChr.CanImproveMartialSkill(skill))
            {
                me.TargetMartialID = skill;
                return true;
            }
        return false;
    }

    static void End(Mind me, string textID, params string[] args)
    {
        me.SwitchStatus(AIStatus.Normal);
        me.RememberHere(textID, args);
        me.RestFromOthers();
    }

    /// <summary>The minutes that he hasn't been credited yet.</summary>
    static int TakeMinutes(Mind me)
    {
        // StartTime moves along as the last credited minute: begun at 600, a step at 610 yields 10
        // and one at 615 yields 5. Call this once per step, as a second call would yield 0.
        int now = Time.TotalMinutes, passed = now - me.StartTime;
        me.StartTime = now;
        return passed;
    }

    static BehaviourResult GoOn(Mind me) => Time.TotalMinutes < me.EndTime && !NeedTasks.IsTired(me) ? BehaviourResult.Running : BehaviourResult.Success;

    /// <summary>
    /// The minutes are credited before GoOn looks at the clock, so the last step counts too.
    /// </summary>
    static BehaviourResult Train(Mind me) => me.AIChr.PractiseFor(me.TargetMartialID, TakeMinutes(me)) ? GoOn(me) : BehaviourResult.Success;

    static BehaviourResult Zazen(Mind me)
    {
        int minutes = TakeMinutes(me);
        // Negated rather than turned into >=, so that missing channel data also ends the sitting.
        if (!(Channels.GetChannelRootData(me.AIChr.ID)?.Zhenqi < Bounds.MaxZhenqi))
            return BehaviourResult.Success;
        // A speed of 150 counts as 1.5, so 10 minutes bring as much as 15 at speed 100.
        Channels.AddZhenqi(me.AIChr.ID, me.AIChr.GetCurrentValue(CharacterPropertyType.ZhenqiSpeed) * .01f
            * People.GetDispatchInfo(DispatchType.Zazen).ZhenqiFactor * Bounds.DefaultZhenqiGain * minutes);
        return GoOn(me);
    }

    /// <summary>A loose page that still teaches him something.</summary>
    static bool UseMartialPaper(Mind me)
    {
        // NPCUseItem stands last in the condition because it does the using; the kind of item must
        // be settled before it.
        for (int i = me.AIChr.Backpack.Count - 1; i >= 0; i--)
            if (Items.GetItemDataByID(me.AIChr.Backpack[i]) is { Info: { SubType: ItemKind.Page } kind } page
                && kind.CheckAttributes(ItemInfoAttributes.Useable)
                && me.AIChr.NPCUseItem(page))
            {
                me.Remember(Memories.Read, me.AIChr.Name, page.GetName());
                me.Tell("Lives.ReadsPage", me.AIChr.Name, page.GetName());
                me.AIEntity.ConsumeItem(page);
                return true;
            }
        return false;
    }

    static bool LearnMartialFromBook(Mind me)
    {
        // Nothing here takes the book away; once the skill is known, ContainsKey makes him pass
        // over it.
        foreach (int id in me.AIChr.Backpack)
            if (Items.GetItemDataByID(id) is { Info.ContainMartial: { Length: > 0 } skill } book
                && !me.AIChr.MartialSkills.ContainsKey(skill)
                && me.AIChr.CanLearnMartial(skill))
            {
                var learned = me.AIChr.LearnMartialSkill(skill, showLog: false);
                me.Remember(Memories.LearnedFromBook, me.AIChr.Name, book.GetName(), learned.Info?.GetColorName() ?? "");
                me.Tell("Lives.ReadsBook", me.AIChr.Name, book.GetName());
                return true;
            }
        return false;
    }
}
