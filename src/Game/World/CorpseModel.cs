/*
 * Keeps a record of each of the dead and finds words for it by stage, gender and whether the head
 * is still there. GenerateCorpse makes the record and sets its first date. Decay neither checks
 * that date nor removes the record: the caller must wait for NextDecayTime and act on what
 * "remains" says. Decapitate makes the head into an item and marks the record, which changes name
 * and description from then on.
 */
namespace Songfeng.Game.World;

/// <summary>Words for remains by how long they lie there, and how long that takes.</summary>
public sealed class CorpseGameData
{
    /// <summary>Quarters for each of the three stages.</summary>
    public int DecayTime;
    /// <summary>
    /// Word picks from each of these by stage, so each needs an entry for 0, 1 and 2.
    /// </summary>
    [Names("Text")]
    public List<string> NameIDList = [], RobotNameIDList = [], DescIDList = [], RobotDescIDList = [], HeadLessNameIDList = [], HeadLessDescIDList = [],
        DecayedDescIDList = [], RobotDecayedDescIDList = [];
    [Names("ItemInfo")]
    public string HeadItemInfoID = "";
}

/// <summary>What is still known of somebody who is no more.</summary>
public sealed class CorpseData
{
    public int ID;
    /// <summary>
    /// Copied from the character at death, so that the texts can do without him later.
    /// </summary>
    public string ChrInfoID = "", ChrDesc = "", ChrName = "";
    public int ChrID;
    public GenderType Gender;
    /// <summary>
    /// Decaying counts the stages passed, from 0 up to Stages. NextDecayTime is a point in time, in
    /// total quarters.
    /// </summary>
    public int Decaying, NextDecayTime;
    public bool Headless;
}

public sealed class CorpseUserData
{
    /// <summary>
    /// It only goes up, so the number of a removed corpse isn't given out again.
    /// </summary>
    public int NextID;
    public readonly OrderedDictionary<int, CorpseData> CorpseDataMap = [];
}

/// <summary>The dead that lie on the map.</summary>
public sealed class CorpseModel : Model<CorpseModel, CorpseGameData, CorpseUserData>
{
    public const int Stages = 3;

    /// <summary>
    /// The first stage lasts one quarter longer than the later ones: with DecayTime 20, a death at
    /// quarter 100 gives 121, and a Decay at 121 gives 141.
    /// </summary>
    public CorpseData GenerateCorpse(Character dead)
    {
        var corpse = new CorpseData
        {
            ID = UserData.NextID++, ChrID = dead.ID, ChrInfoID = dead.InfoID, ChrName = dead.Name, ChrDesc = dead.Info?.GetDesc() ?? "", Gender = dead.Gender,
            NextDecayTime = Time.TotalQuarters + GameData.DecayTime + 1,
        };
        UserData.CorpseDataMap.Add(corpse.ID, corpse);
        return corpse;
    }

    public CorpseData? GetCorpseData(int id) => UserData.CorpseDataMap.GetValueOrDefault(id);

    public void RemoveCorpse(int id) => UserData.CorpseDataMap.Remove(id);

    public string GetName(CorpseData corpse) => corpse.Headless ? Word(GameData.HeadLessNameIDList, corpse)
        : Fill(Word(corpse.Gender == GenderType.Robot ? GameData.RobotNameIDList : GameData.NameIDList, corpse), "ENTITY", corpse.ChrName);

    /// <summary>
    /// Only a fresh corpse with its head is still described as the person it was.
    /// </summary>
    public string GetDesc(CorpseData corpse)
    {
        if (corpse.Headless)
            return Word(GameData.HeadLessDescIDList, corpse);
        string desc = Word(corpse.Gender == GenderType.Robot ? GameData.RobotDescIDList : GameData.DescIDList, corpse);
        return corpse.Decaying > 0 ? desc
            : $"{(corpse.ChrDesc == "" ? "" : corpse.ChrDesc + "\n")}{Fill(desc, "IT", Texts.GetText(People.GetGenderTypeInfo(corpse.Gender)?.PersonID))}";
    }

    /// <summary>The next stage has come. Tells what one sees; nothing remains after the last.</summary>
    public string Decay(CorpseData corpse, out bool remains)
    {
        corpse.NextDecayTime = Time.TotalQuarters + GameData.DecayTime;
        // Put together before the count goes up, so it describes the stage that ends. The third
        // call raises 2 to 3, and nothing remains.
        string line = Fill(Word(corpse.Gender == GenderType.Robot ? GameData.RobotDecayedDescIDList : GameData.DecayedDescIDList, corpse),
            "ENTITY", GetName(corpse));
        remains = ++corpse.Decaying < Stages;
        return line;
    }

    /// <summary>The key of a text; null if there is a head to take.</summary>
    internal static string? WhyNotBehead(CorpseData corpse) => corpse.Headless ? "Corpse.NoHead" : corpse.Decaying >= Stages - 1 ? "Corpse.Bones" : null;

    /// <summary>A proof for whoever has asked for it. False if there is none to be had.</summary>
    public bool Decapitate(CorpseEntity entity)
    {
        if (entity.Corpse is not { } corpse)
            return false;
        // At stages 0 and 1 there is a head to take; from 2 on the answer is "Corpse.Bones".
        if (WhyNotBehead(corpse) is { } refusal)
        {
            RecordModel.Say(refusal);
            return false;
        }
        if (Items.Make(GameData.HeadItemInfoID, 0) is not { } head)
            return false;
        // Only a fresh head records whose it was; a later one bears general words and no ids, so
        // it can't be matched to anybody.
        head.SelfMadeData = corpse.Decaying == 0
            ? new()
            {
                CustomName = Texts.FormatTextID("Corpse.Head", corpse.ChrName),
                PartOfChrID = corpse.ChrID, PartOfChrInfoID = corpse.ChrInfoID, PartOfChrName = corpse.ChrName,
            }
            : new() { CustomName = Texts.GetText("Corpse.RottenHead"), CustomDesc = Texts.GetText("Corpse.RottenHeadDesc") };
        // Marked only once the head exists, so a failure above leaves the corpse whole.
        corpse.Headless = true;
        RecordModel.Say("Corpse.Beheaded", People.GetLeader()?.Name, corpse.ChrName);
        // If the bag doesn't take it, the head falls where the corpse lies and isn't lost.
        if (!Items.TryAddBackpackItem(head, 1, showMsg: true))
            Map.DropItemInMap(head, 1, entity.LocationID, entity.RegionID);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, entity.ID);
        return true;
    }

    /// <summary>
    /// Capped at the last entry: a count of 3 still reads index 2.
    /// </summary>
    static string Word(List<string> words, CorpseData corpse) => Texts.GetText(words[Math.Min(corpse.Decaying, Stages - 1)]);

    static string Fill(string text, string word, string value) => Texts.ReplaceParam(text, word, value);
}
