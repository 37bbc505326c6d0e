namespace Songfeng.Game.World;

/// <summary>What scripts give people to talk about, and what they let the leader do to others.</summary>
static class TalkFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Message);
        table.Action("Null PeopleTalkOf(StringValue what, Value days)", static (in c) => TalkModel.Instance.Remember(c.Text(0) ?? "", c.Int(1)));
        table.Text("StringValue GetNewsOfAcquaintance()", static (in _) => Gossip.Tell(CharacterModel.Instance.LeaderChrID, CharacterModel.Instance.LeaderChrID) is { } news
            ? LocalizationManager.Instance.FormatNextLine("Lives.Rumor", news) : "");

        table.In(FunctionCatalog.MapEntity);
        table.Action("Null GeneralInteraction(GeneralInteractionType deed)", static (in c) => MapInteractionModel.Instance.GeneralInteraction((GeneralInteractionType)c.Int(0)));
    }
}
