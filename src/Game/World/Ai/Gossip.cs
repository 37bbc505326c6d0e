namespace Songfeng.Game.World;

/// <summary>What people hear of those whom they know, and pass on.</summary>
public static class Gossip
{
    /// <summary>Everybody does these every day, so nobody talks about them.</summary>
    static readonly string[] everyday = [ConstText.EntityTalk, ConstText.EntityWork, ConstText.EntityTrain, ConstText.EntityZazen];

    /// <summary>Something that one of his acquaintances has done, in a sentence with the name; null if there is nothing to tell. Neither of the two was in it.</summary>
    public static string? Tell(int teller, int listener)
    {
        if (SocialContactModel.Instance.FindSocialData(teller)?.RelationMap is not { Count: > 0 } known)
            return null;
        var (tells, hears) = (CharacterModel.Instance.GetChrByID(teller)!.Name, CharacterModel.Instance.GetChrByID(listener)!.Name);
        int start = GameRandom.Range(0, known.Count);
        for (int i = 0; i < known.Count; i++)
        {
            int id = known.GetAt((start + i) % known.Count).Key;
            if (id != listener && CharacterModel.Instance.GetChrByID(id) is { IsLeader: false } person && Choose(id, tells, hears) is { } news)
                return LocalizationManager.Instance.FormatLine("Lives.Gossip", GameRandom.Range(0, int.MaxValue), person.Name, news.Tell());
        }
        return null;
    }

    /// <summary>What stands in the chronicle is no news.</summary>
    static SocialRecord? Choose(int id, string teller, string listener)
    {
        if (SocialContactModel.Instance.FindSocialData(id)?.Records is not { Count: > 0 } memories)
            return null;
        for (int i = GameRandom.Range(0, memories.Count); i >= 0; i--)
            if (memories[i] is var memory && !everyday.Contains(memory.Text) && memory.Args?.Contains(teller) != true && memory.Args?.Contains(listener) != true
                && memory.Tell() is var told && !RecordModel.Instance.Lines.Any(line => line.Text.Contains(told)))
                return memory;
        return null;
    }
}
