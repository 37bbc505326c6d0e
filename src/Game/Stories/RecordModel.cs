using System.Text.RegularExpressions;
using SkiaSharp;

namespace Songfeng.Game.Stories;

public enum RecordType
{
    System,
    School,
    Rumor,
    UseItem,
    Travel,
    Weather,
    Quest,
    Stable,
}

/// <param name="Color">Without any, the usual colour of the log.</param>
/// <param name="Type">None for what happens on the map.</param>
/// <param name="Quarter">When it was; 0 if nobody has written that down, and less before the first day.</param>
public sealed record RecordLine(SKColorF Color, string Text, RecordType? Type = null, int Quarter = 0);

/// <summary>Something that will have come of an answer by the morning of this day.</summary>
/// <param name="About">The members whom it names. Nothing comes of it if one of them has gone.</param>
/// <param name="IsQuiet">It stands in the chronicle alone.</param>
/// <param name="Question">What has been answered so. In older games it stands in the text.</param>
/// <param name="IsOfHome">It happens at home, so whoever is away has no part in it yet.</param>
public sealed record LaterLine(int Day, RecordType Type, string Text, List<int>? About = null, bool IsQuiet = false, string? Question = null,
    bool IsOfHome = false)
{
    /// <summary>What is in the storehouse when it is told, also if nobody is left to tell it of.</summary>
    public List<Delivery> Brings = [];
}

public sealed record Delivery(string Kind, int Amount, int Quality, bool IsTold);

public sealed class RecordGameData
{
    /// <summary>The title of each type of line.</summary>
    [Names("Text")]
    public List<string> RecordTitles = [];
}

public sealed class RecordUserData
{
    public List<RecordLine> MsgList = [];

    public List<LaterLine> LaterList = [];

    /// <summary>The last day on which something was worth telling.</summary>
    public int NewsDay = -1;

    /// <summary>What something ordinary was told with.</summary>
    public RestingWords WornMap = [];

    /// <summary>Whose turn it is among several lines about the same.</summary>
    public Dictionary<string, int> Turns = [];

    /// <summary>The moment of the last line: what comes of something follows on the spot.</summary>
    internal (long Frame, int Minute)? LastMoment;
}

/// <summary>The log of messages: the chronicle that everything in the game writes to. It keeps the last lines.</summary>
public sealed partial class RecordModel : Model<RecordModel, RecordGameData, RecordUserData>
{
    const string EndOfIndent = "</indent>";
    public const int MaxLines = 80;
    const int DaysOfRest = 3 * TimeModel.DaysPerSeason;

    /// <summary>What is told here of members becomes part of their lives.</summary>
    static readonly RecordType[] ofLives = [RecordType.School, RecordType.Travel, RecordType.Stable];

    /// <summary>The kept lines, the oldest first.</summary>
    public IReadOnlyList<RecordLine> Lines => UserData.MsgList;

    /// <summary>It can still be read.</summary>
    public bool Keeps(string told) => UserData.MsgList.Exists(line => line.Text.Contains(told));

    /// <summary>Something has happened today besides weather and counting.</summary>
    public bool HasNews => UserData.NewsDay == Time.Today;

    /// <summary>A line by the key of its text, with what fills it.</summary>
    public static void Say(RecordType type, string textID, params ReadOnlySpan<object?> args) =>
        Instance.AddRecord(type, Texts.FormatNextLine(textID, args));

    /// <summary>The same about how somebody feels today, which is no part of his life.</summary>
    public static void SayOfToday(RecordType type, string textID, params ReadOnlySpan<object?> args) =>
        Instance.Write(type, CustomColor.Normal, Texts.FormatNextLine(textID, args));

    /// <summary>The same about what happens on the map.</summary>
    public static void Say(string textID, params ReadOnlySpan<object?> args) =>
        Instance.AddRecord(CustomColor.Normal, Texts.FormatNextLine(textID, args));

    /// <summary>What something has brought. It ends the line that has just told of it; without one it has its own.</summary>
    public static void Gain(string textID, params ReadOnlySpan<object?> args) => Instance.Extend(Texts.FormatTextID(textID, args));

    /// <summary>
    /// What happens every other day is told as often as there are words for it: when the last have been used, the first have
    /// rested, whoever they were about. In between it goes untold.
    /// </summary>
    /// <returns>Whether it was told.</returns>
    public static bool Mention(RecordType type, string textID, params ReadOnlySpan<object?> args)
    {
        string[] ways = Texts.GetLines(textID);
        var worn = Instance.UserData.WornMap;
        if (worn.GetRest(textID) < DaysOfRest / ways.Length)
            return false;
        string words = Texts.GetNext(textID, ways);
        if (!Instance.Wear(words))
            return false;
        worn.Use(textID);
        Instance.AddRecord(type, Texts.Format(words, args));
        return true;
    }

    /// <summary>What has to be told each time, though it happens every day: in between in few words.</summary>
    public static void Account(RecordType type, string textID, string fewWords, params ReadOnlySpan<object?> args)
    {
        if (!Mention(type, textID, args))
            Say(type, fewWords, args);
    }

    /// <summary>Nothing ordinary has been told with them for three seasons, or for so many days.</summary>
    public bool HaveRested(string words, int days = DaysOfRest) => UserData.WornMap.GetRest(words) >= days;

    /// <summary>They are used today, and rest from now on. False if they haven't rested yet.</summary>
    public bool Wear(string words, int days = DaysOfRest)
    {
        if (!HaveRested(words, days))
            return false;
        UserData.WornMap.Use(words);
        return true;
    }

    public void AddRecord(RecordType recordType, string msg) => AddRecord(recordType, CustomColor.Normal, msg);

    public void AddRecord(RecordType recordType, SKColorF color, string msg)
    {
        KeepInLives(recordType, msg);
        Write(recordType, color, msg);
    }

    static void KeepInLives(RecordType recordType, string msg)
    {
        if (ofLives.Contains(recordType))
            Ties.KeepTold(msg);
    }

    /// <summary>A line with the title of its type. Of the weather only the last word is kept, so that it doesn't push out news.</summary>
    void Write(RecordType recordType, SKColorF color, string msg)
    {
        if (Holds(() => Write(recordType, color, msg)))
            return;
        if (recordType == RecordType.Weather)
            ForgetWeather();
        if (recordType is not (RecordType.Weather or RecordType.System))
            UserData.NewsDay = Time.Today;
        msg = CallLeaderYou(msg);
        string title = GetTitle(recordType);
        Keep(new(color, GetLine(title, msg), recordType));
        EventDispatcher.Broadcast(Events.Record.AddRecord, color, title, msg);
    }

    /// <summary>Nobody reads of rain under a clear sky.</summary>
    public void ForgetWeather()
    {
        if (UserData.MsgList.FindLastIndex(static line => line.Type == RecordType.Weather) is not (>= 0 and var last))
            return;
        UserData.MsgList.RemoveAt(last);
        EventDispatcher.Broadcast(Events.Record.RemoveRecord, last);
    }

    /// <summary>News that wants no answer stops nobody: it goes by on the screen, and stays in the chronicle.</summary>
    /// <param name="heading">Stands before it, and says what it has come of.</param>
    public void Announce(RecordType recordType, string news, string heading = "")
    {
        KeepInLives(recordType, news);
        Write(recordType, CustomColor.Normal, heading + news);
        EventDispatcher.Broadcast(Events.Record.AddFloatText, heading + news);
    }

    /// <summary>What comes of the player's own deed is told where he looks: a window may lie over the chronicle.</summary>
    public static void Announce(string textID, params ReadOnlySpan<object?> args)
    {
        string news = Texts.FormatNextLine(textID, args);
        Instance.AddRecord(CustomColor.Normal, news);
        EventDispatcher.Broadcast(Events.Record.AddFloatText, news);
    }

    /// <summary>What takes so many nights is told when they have passed.</summary>
    public LaterLine AnnounceLater(int days, RecordType recordType, string news, string? question = null)
    {
        var line = new LaterLine(Time.Today + days, recordType, news, FindNamed(news), Question: question, IsOfHome: !Map.IsTraveling);
        UserData.LaterList.Add(line);
        return line;
    }

    /// <summary>What matters less than the story that is about to be told: it follows when that has been read, by day.</summary>
    public void AddRecordAfterwards(RecordType recordType, string msg) => UserData.LaterList.Add(new(Time.Today, recordType, msg, IsQuiet: true));

    /// <summary>Members of whom it is told. Whoever is called 卜冬 isn't meant where 卜冬暖 stands.</summary>
    public static List<int> FindNamed(string news)
    {
        var named = new List<int>();
        foreach (var person in People.UserData.ChrMap.Values.Where(one => one.Name != "" && news.Contains(one.Name, StringComparison.Ordinal))
            .OrderByDescending(static one => one.Name.Length).ToArray())
        {
            if (person.IsJoinedSchool && news.Contains(person.Name, StringComparison.Ordinal))
                named.Add(person.ID);
            news = news.Replace(person.Name, "\n");
        }
        return named;
    }

    public override void InitModel() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, TellWhatHasCome);

    void TellWhatHasCome()
    {
        if (UserData.LaterList.Count == 0 || !Time.AreDoorsOpen)
            return;
        foreach (var line in UserData.LaterList.Where(static line => line.Day <= Time.Today).ToArray())
        {
            if (!line.IsOfHome || line.About?.Exists(IsAway) != true)
            {
                UserData.LaterList.Remove(line);
                if (line.IsQuiet)
                    AddRecord(line.Type, line.Text);
                else if (line.About?.Except(People.GetPlayerChrIDList()).Any() != true)
                    Announce(line.Type, line.Text, line.Question is null ? "" : Texts.FormatNextLine("Answer.CameOf", line.Question));
            }
            // What is paid for comes on its day, whoever is still on his way.
            foreach (var (kind, amount, quality, isTold) in line.Brings)
                Items.CreateItemInInventory(kind, amount, quality, isTold);
            line.Brings.Clear();
        }

        // Whoever goes into the woods every morning is at home for all that.
        static bool IsAway(int member) => OwnSchool.GetWorkData(member) is { } work && !People.GetDispatchInfo(work.Schedule).InSchool;
    }

    /// <summary>
    /// Who plays reads "you" wherever something is told of the leader, also as one of his school. Only people call him by his name: behind a
    /// colon and in quotation marks.
    /// </summary>
    public static string CallLeaderYou(string told)
    {
        if (People.GetLeader()?.Name is not { Length: > 0 } name || !told.Contains(name, StringComparison.Ordinal))
            return told;
        string[] his = [OfSchool(name), name];
        // Whoever is called 卜冬 isn't meant where 卜冬暖 stands.
        var kept = People.UserData.ChrMap.Values.Select(static one => one.Name)
            .Where(other => other.Length > name.Length && other.Contains(name, StringComparison.Ordinal)).Distinct()
            .SelectMany(static other => (string[])[OfSchool(other), other]);
        return Regex.Replace(told, string.Join('|', kept.Concat(his).Select(Regex.Escape).Prepend("“[^”]*|：(?!“).*")),
            match => his.Contains(match.Value) ? Texts.GetText("Word.You") : match.Value, RegexOptions.Singleline | RegexOptions.CultureInvariant);

        static string OfSchool(string name) => Texts.FormatTextID("Place.Of", OwnSchool.UserData.SchoolName, name);
    }

    public string GetTitle(RecordType recordType) => Texts.GetText(GameData.RecordTitles[(int)recordType]);

    /// <summary>A message beside its title.</summary>
    public static string GetLine(string title, string msg) => $"{title}<indent=4em>{msg}{EndOfIndent}";

    /// <summary>A line about what happens on the map, without a title.</summary>
    public void AddRecord(SKColorF color, string msg)
    {
        if (Holds(() => AddRecord(color, msg)))
            return;
        msg = CallLeaderYou(msg);
        Keep(new(color, msg));
        EventDispatcher.Broadcast(Events.Map.AddMessage, color, msg);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        UserData.MsgList.RemoveAll(static line => string.IsNullOrEmpty(line?.Text));
        Texts.Turns = UserData.Turns;
    }

    protected override void Use(RecordGameData table)
    {
        if (table.RecordTitles.Count != Enum.GetValues<RecordType>().Length)
            throw new InvalidDataException("Each type of line needs a title.");
    }

    static (long, int) Now => (Clock.Frame, Time.TotalMinutes);

    /// <summary>Something else begins: what it brings has nothing to do with the last line.</summary>
    internal void EndLine()
    {
        if (!Holds(EndLine))
            UserData.LastMoment = null;
    }

    void Extend(string gain)
    {
        if (Holds(() => Extend(gain)))
            return;
        gain = CallLeaderYou(gain);
        if (UserData.LastMoment != Now || UserData.MsgList is not [.., { Type: not (RecordType.Weather or RecordType.Rumor) } last])
        {
            AddRecord(RecordType.System, gain);
            return;
        }
        string text = last.Text.EndsWith(EndOfIndent, StringComparison.Ordinal) ? last.Text[..^EndOfIndent.Length] + gain + EndOfIndent : last.Text + gain;
        UserData.MsgList[^1] = last with { Text = text };
        EventDispatcher.Broadcast(Events.Record.ExtendRecord, text);
    }

    void Keep(RecordLine line)
    {
        UserData.LastMoment = Now;
        if (UserData.MsgList.Count == MaxLines)
            UserData.MsgList.RemoveAt(0);
        // The night before the first day belongs to the year before.
        UserData.MsgList.Add(line with { Quarter = Time.TotalQuarters - (OwnSchool.IsLastNight ? TimeModel.DaysPerYear * TimeModel.QuartersPerDay : 0) });
    }
}
