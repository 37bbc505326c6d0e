/*
 * Gives scripts the special effects of single martial arts: some work out a chance or a factor for
 * a blow, others change the fighter himself. The numbers look at caster and target, the actions at
 * the fighter in the trigger slot, all fetched from the call's context by Fighter. If somebody is
 * missing, a factor stays 1 and an action does nothing.
 */
namespace Songfeng.Game.Battle;

/// <summary>What single martial arts do that no other does.</summary>
static class MoveEffectFunctions
{
    /// <summary>
    /// The share of life that must be lost for one stack; 50 stacks are reached at 90 percent lost.
    /// </summary>
    const float LifePerStack = .018f;
    const int MostStacks = 50, Ripe = 2;

    static readonly string[] moods = [IDs.Carefree, IDs.Merry, IDs.Selfless];

    /// <summary>What somebody has on his hands, and what it leaves in others.</summary>
    static readonly (string Hands, string Wound)[] venoms =
        [
            (IDs.SnakeOnBlade, IDs.SnakeInBlood), (IDs.ToadOnBlade, IDs.ToadInBlood),
            (IDs.FrostOnBlade, IDs.FrostInBlood), (IDs.CentipedeOnBlade, IDs.CentipedeInBlood),
        ];

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.BattleEntity);
        table.Float("FloatValue CalcChanceByChokePoint(FloatValue chance, FloatValue bonus, Value choke)",
            "The chance, with the bonus if the skill has passed that many bottlenecks, less any number up to 1: above 0 it works.",
            static (in c) =>
                c.Float(0) + (Choke(Fighter(c, ContextArgType.CasterBattleEntity)) > c.Int(2) ? c.Float(1) : 0) - GameRandom.Value);
        table.Float("FloatValue WandushouDamage()", "By how much a blow is stronger because the other has the same venom in him already.", static (in c) =>
        {
            if (Fighter(c, ContextArgType.CasterBattleEntity) is { } self && Fighter(c, ContextArgType.TargetBattleEntity) is { } target)
                foreach (var (hands, wound) in venoms)
                    if (self.Character.HaveModifier(hands))
                        return target.Character.HaveModifier(wound) ? 1.2f : 1;
            return 1;
        });
        // Only a caster with virtue above 0 and above the target's gains by it. A lead of 5 is
        // lifted to the least gain, 1.1; 40 gives 1.4, and from 100 on it stays 2.
        table.Float("FloatValue WeituofumoDamage()", "By how much a blow is stronger because the other is less virtuous.", static (in c) =>
            Fighter(c, ContextArgType.CasterBattleEntity) is { } self
            && Fighter(c, ContextArgType.TargetBattleEntity) is { } target
            && Choke(self) >= Ripe
            && self.Character.GetCurrentValue(CharacterPropertyType.Moral) is > 0 and var virtue
            && virtue - target.Character.GetCurrentValue(CharacterPropertyType.Moral) is > 0 and var lead
                ? 1 + Math.Clamp(lead * .01f, .1f, 1) : 1);
        table.Action("Null TongguijianEffect()", "The worse off the fighter is, the stronger he gets.", static (in c) =>
        {
            if (Fighter(c, ContextArgType.TriggerBattleEntity) is { } who)
                who.KeepModifier(IDs.Nameless, Math.Clamp(
                    (int)((1 - (float)who.Character.GetCurrentValue(CharacterPropertyType.HP) / who.Character.GetEffectiveMaxValue(CharacterPropertyType.HP))
                        / LifePerStack), 0, MostStacks));
        });
        table.Action("Null ZuiquanEffect()", "The fighter takes a mouthful of wine.", static (in c) => Fighter(c, ContextArgType.TriggerBattleEntity)?.Drink());
        table.Action("Null ZuixiaoyaoEffect()", "The fighter gets into one of the moods of drunkenness, if he has come so far with it.", static (in c) =>
        {
            // Whoever hasn't learnt the skill yields null here, and null >= Ripe is false, so he
            // gets no mood.
            if (Fighter(c, ContextArgType.TriggerBattleEntity) is { } who && who.Character.GetMartialSkillDataByID(IDs.DrunkenSteps)?.Chokepoint >= Ripe)
                who.AddModifier(who, moods.GetRandomValue(), 1, 1);
        });
    }

    static BattleEntity? Fighter(in Call call, ContextArgType slot) => call.Context.GetObjectArg<BattleEntity>(slot);

    /// <summary>How many bottlenecks of what he strikes with lie behind him.</summary>
    static int Choke(BattleEntity? who) => who?.CurrentAction.AtkMartialData?.Chokepoint ?? 0;
}
