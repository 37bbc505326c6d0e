using System.Text.Json.Serialization;

namespace Songfeng.Game.Society;

/// <summary>Until when somebody leaves something be.</summary>
public enum SocialTimeEnum
{
    NextTravel, NextRevengePlayer, NextGift, NextGiftPlayer, NextInteraction, NextEncounter, NextPunish, NextCheckJoinFamily, NextBackFamily,
    NextBuyRareMedicine, NextWooLeader, NextGiveTip, NextChangeRelationValue, Mourning, NextVisit,
    AnswersLeader,
}

/// <summary>A line of somebody's memories: a text by key, and what fills it.</summary>
/// <param name="Time">The date as one number.</param>
/// <param name="Turn">In which of several ways it is told, if he has told the like before.</param>
public sealed record SocialRecord(int Time, string Text, string[]? Args = null, int? Turn = null)
{
    [JsonIgnore]
    public int Way => Turn is { } turn && !Memories.IsDeath(Text) ? turn : Chance.Mix(Time, string.Concat(Args ?? []));

    /// <summary>His way to tell it, before anybody's name is in it.</summary>
    [JsonIgnore]
    public string Words => Texts.GetLine(Text, Way);

    /// <summary>Somebody of this name was in it.</summary>
    public bool IsWith(string? name) => Args?.Contains(name) == true;

    /// <summary>As he tells it. There may be several ways, but he keeps to his. What stands behind [Later=3] he adds when three nights have passed.</summary>
    /// <param name="listener">Who was in it himself, and hears it from him.</param>
    /// <param name="leader">Whom the teller calls what he is.</param>
    public string Tell(Character? listener = null, Character? leader = null) => Texts.Format(WordsByNow,
        [.. (Args ?? []).Select(arg => arg == listener?.Name ? Texts.GetText("Word.You") : arg == leader?.Name ? Texts.GetText("Title.LeaderAlone") : arg)]);

    string WordsByNow => ScriptTexts.SplitByNights(Words) is var (atOnce, nights, later)
        && Models.Time.Today - GameDateTime.DayOf(Time) >= nights ? atOnce + later : atOnce;
}

/// <summary>Somebody who has died and was dear, or one of the school.</summary>
/// <param name="Memory">When he died, of what, and where he lies. Older games didn't keep it.</param>
/// <param name="MemberID">Who he was, if he was in the school. Older games kept that only of those who fell in its gate.</param>
/// <param name="WasClose">They were close friends.</param>
public sealed record DeadRelative(string Name, List<string> RelationList, SocialRecord? Memory = null, int MemberID = 0, bool WasClose = false)
{
    [JsonIgnore]
    public bool IsOfSchool => MemberID > 0 || Memory?.Text == Memories.FellAtGate;

    [JsonIgnore]
    public bool WasSpouse => RelationList.Exists(TieModel.IsMarriage);

    [JsonIgnore]
    public bool WasLoved => WasSpouse || RelationList.Exists(TieModel.IsLove);
}

/// <summary>Whom somebody knows, loves, has lost and remembers.</summary>
public sealed class ChrSocialData
{
    /// <summary>So far apart neighbours begin with their ways to tell something. No text has a multiple of so many.</summary>
    const int Apart = 31;

    static readonly SocialTimeEnum[] slots = Enum.GetValues<SocialTimeEnum>();

    /// <summary>Asked for all day long, so no map.</summary>
    readonly int[] times = new int[slots.Length];

    [JsonPropertyName("id")]
    public int ChrID { get; init; }

    [JsonPropertyName("map")]
    public readonly OrderedDictionary<int, ChrRelation> RelationMap = [];

    [JsonPropertyName("rec")]
    public readonly List<SocialRecord> Records = [];

    [JsonPropertyName("told")]
    public readonly List<ToldLine> ToldList = [];

    /// <summary>The stories in which he was there himself.</summary>
    [JsonPropertyName("lived")]
    public readonly List<ToldLine> StoryList = [];

    [JsonInclude, JsonPropertyName("t")]
    Dictionary<SocialTimeEnum, int> SavedTimes
    {
        get => slots.Where(slot => GetTime(slot) != 0).ToDictionary(static slot => slot, GetTime);
        init
        {
            foreach (var slot in slots)
                SetTime(slot, value.GetValueOrDefault(slot));
        }
    }

    [JsonPropertyName("l")]
    public readonly List<int> LoverList = [];

    /// <summary>Between them and him somebody has said no.</summary>
    [JsonPropertyName("no")]
    public readonly HashSet<int> DeclinedSet = [];

    /// <summary>From them he wants no more compliments.</summary>
    [JsonPropertyName("nc")]
    public readonly HashSet<int> RebuffedSet = [];

    /// <summary>0 without a spouse.</summary>
    [JsonPropertyName("mid")]
    public int MateID { get; set; }

    /// <summary>They married before witnesses.</summary>
    [JsonPropertyName("mf")]
    public bool MateFlag { get; set; }

    [JsonPropertyName("d")]
    public readonly List<DeadRelative> DeadRelativeList = [];

    /// <summary>Lines of descent: who shares one is too near to marry.</summary>
    [JsonPropertyName("bl")]
    public readonly HashSet<int> BloodSet = [];

    /// <summary>His spouse, or without a marriage whom he is in love with.</summary>
    [JsonIgnore]
    public IReadOnlyList<int> Partners => MateID > 0 ? [MateID] : LoverList;

    /// <summary>He belongs to nobody.</summary>
    [JsonIgnore]
    public bool IsFree => MateID == 0 && LoverList.Count == 0;

    /// <summary>His spouse, and whom he is in love with.</summary>
    [JsonIgnore]
    public IEnumerable<int> Beloved => MateID > 0 ? LoverList.Prepend(MateID) : LoverList;

    public bool Loves(int chrID) => chrID == MateID || LoverList.Contains(chrID);

    public ChrRelation? GetRelation(int chrID) => RelationMap.GetValueOrDefault(chrID);

    public ChrRelation GetOrAddRelation(int chrID)
    {
        if (!RelationMap.TryGetValue(chrID, out var relation))
            RelationMap.Add(chrID, relation = new());
        return relation;
    }

    public int ChangeImpression(int targetChrID, int value) => GetOrAddRelation(targetChrID).Impression += value;

    public void SetImpression(int targetChrID, int value) => GetOrAddRelation(targetChrID).Impression = value;

    /// <summary>What he really thinks of somebody, hatred and all.</summary>
    public int GetImpression(int targetChrID) => GetRelation(targetChrID)?.GetActualImpression() ?? 0;

    public int GetHatred(int targetChrID) => GetRelation(targetChrID)?.Hatred ?? 0;

    public bool IsRelative(int targetID) => GetRelation(targetID)?.IsRelative == true;

    public bool IsFriend(int targetID) => GetRelation(targetID)?.IsFriend == true;

    /// <summary>The last of these memories; null if he has none of them.</summary>
    public SocialRecord? Recall(params ReadOnlySpan<string> memories)
    {
        for (int i = Records.Count - 1; i >= 0; i--)
            if (memories.Contains(Records[i].Text))
                return Records[i];
        return null;
    }

    /// <summary>The last of these memories that he has of somebody.</summary>
    public SocialRecord? RecallWith(string name, params ReadOnlySpan<string> memories)
    {
        for (int i = Records.Count - 1; i >= 0; i--)
            if (memories.Contains(Records[i].Text) && Records[i].IsWith(name))
                return Records[i];
        return null;
    }

    /// <summary>Somebody is in it whom he has lost.</summary>
    public bool IsOfLost(SocialRecord memory) => DeadRelativeList.Exists(dead => memory.IsWith(dead.Name));

    public int GetTime(SocialTimeEnum slot) => times[(int)slot];

    public void SetTime(SocialTimeEnum slot, int value) => times[(int)slot] = value;

    /// <summary>What happens twice on a day is remembered once.</summary>
    public SocialRecord AddRecord(string textID, params ReadOnlySpan<string> args)
    {
        int today = Time.GameDateTime.Date;
        for (int i = Records.Count - 1; i >= 0 && Records[i].Time == today; i--)
            if (Records[i].Text == textID && args.SequenceEqual(Records[i].Args))
                return Records[i];
        var record = new SocialRecord(today, textID, args.Length > 0 ? args.ToArray() : null, Memories.IsDeath(textID) ? null : ChooseWay(textID));
        Records.Add(record);
        // Older games have kept more of them.
        if (Memories.IsRepeated(textID) && Records.FindAll(old => old.Text == textID) is [_, .. var between, _])
            Records.RemoveAll(between.Contains);
        while (Records.Count > Ties.GameData.MaxRecordCount)
            Records.RemoveAt(Math.Max(0, Records.FindIndex(static old => !Memories.IsLasting(old.Text))));
        EventDispatcher.Broadcast(Events.Character.AddContactRecord, ChrID, record);
        return record;
    }

    /// <summary>He was there himself: he remembers the same of that day.</summary>
    public bool Shares(SocialRecord memory) => Records.Exists(own => own.Text == memory.Text && own.Time == memory.Time
        && (own.Args ?? []).SequenceEqual(memory.Args ?? []));

    /// <summary>
    /// Who has lived through the same tells it otherwise: what makes up a life has its next words for each of the school, and of their small
    /// talk all other words come before the same are used again. The first time stays in mind as long as the last, so it keeps its words.
    /// </summary>
    int ChooseWay(string textID)
    {
        if (!Memories.IsLasting(textID) && People.GetChrByID(ChrID)?.IsJoinedSchool == true)
            return Texts.TakeTurn(textID);
        int way = Recall(textID)?.Way + 1 ?? (Memories.IsLasting(textID) ? FindRarestWay(textID) : ChrID * Apart);
        return Memories.IsRepeated(textID) && Records.Find(old => old.Text == textID)?.Words == Texts.GetLine(textID, way) ? way + 1 : way;
    }

    /// <summary>The next that the fewest of the school have: where all beds are taken, whoever comes follows somebody who has gone.</summary>
    static int FindRarestWay(string textID)
    {
        string[] told = [.. People.Members.Select(member => Ties.FindSocialData(member.ID)?.Recall(textID)?.Words).OfType<string>()];
        return Enumerable.Range(told.Length, Texts.GetLines(textID).Length).MinBy(way => told.Count(Texts.GetLine(textID, way).Equals));
    }
}
