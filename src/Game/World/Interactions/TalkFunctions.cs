/*
 * Registers the functions through which scripts reach talk, gossip and the leader's interactions.
 * Each entry joins a signature and its help text to a lambda that reads the arguments by position,
 * so the order in the signature and the indices must change together.
 */
namespace Songfeng.Game.World;

/// <summary>What scripts give people to talk about, and what they let the leader do to others.</summary>
static class TalkFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Message);
        // The last day is today plus the amount, and it still counts: 0 lasts for today only, 2
        // until the day after tomorrow.
        table.Action("Null PeopleTalkOf(new TalkWord what, Amount days)",
            "For so many days people have something to say about it: lines whose \"after\" is this word.",
            static (in c) => Talks.Remember(c.Text(0) ?? "", c.Int(1)));
        table.Action("Null PersonTalksOf(new TalkWord what, Amount days, MapEntityData who)", "Only he has something to say about it.",
            static (in c) =>
            {
                // Anything but a character is passed over silently. His ID becomes part of the
                // key, as in "gift 7", so only his own situation gets the word.
                if (c.Entity(2) is CharacterEntity who)
                    Talks.Remember(c.Text(0) ?? "", c.Int(1), who.TargetID);
            });
        table.Text("StringValue GetSignOfLove(TalkTopic topic, Character who)",
            "What the leader sees today of somebody's love: a line of this topic of talk; nothing if there is nothing new.",
            static (in c) => c.Person(1) is { } who && People.GetLeader() is { } leader ? Talks.ChooseForTwo(c.Text(0)!, who, leader) : "");
        // In a dungeon the gossip isn't even asked. The roof matters only while travelling;
        // otherwise the line is from "Lives.Rumor".
        table.Text("StringValue GetNewsOfAcquaintance()", "A piece of news about somebody who knows the leader; nothing if there is none.",
            static (in _) => Map.DungeonDoor is null && Gossip.TellLeader() is { } news
                ? Texts.FormatNextLine(!Map.IsTraveling ? "Lives.Rumor"
                    : Map.IsUnderRoof ? "Lives.RumorOutside"
                    : "Lives.RumorOnTheWay", news)
                : "");

        table.In(FunctionCatalog.MapEntity);
        table.Action("Null GeneralInteraction(GeneralInteractionType deed)", "The leader does this with whoever he is just dealing with.",
            static (in c) => Interactions.GeneralInteraction((GeneralInteractionType)c.Int(0)));
    }
}
