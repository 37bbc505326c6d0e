using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Some words leave no doubt when they are said, by whom and to whom. They are held against what the row says of it in which
/// they stand: a line of talk, a trigger, somebody who comes and goes, a festival.
/// </summary>
static partial class MomentStep
{
    /// <summary>What is still to come has another hour and another season.</summary>
    const string Now = "(?<![等到快要再])";

    /// <summary>What each can't go with, in the words of talk. Whoever tells a story means this hour, who speaks may mean tonight's.</summary>
    static readonly (Regex Words, string[] Never, bool IsOnlyTold)[] wordings = [.. ((IEnumerable<(string Words, string Never, bool IsOnlyTold)>)
    [
        ($"{Now}一大早[，。]|大清早[，。]|^天(?:刚|蒙蒙)?亮了?，", "noon afternoon evening night", false),
        ("^(?:天刚亮|天亮的时候|清早|清晨)", "noon afternoon evening night", true),
        ("^过了晌午", "dawn morning night", true),
        ("^(?:天黑以后|天擦黑|天一黑|入夜|半夜)", "dawn morning noon afternoon", true),
        ("雪(?:又|还)?(?:把|停了|堵|埋|压)|[扫铲踩]雪", "rain summer", false),
        ($"{Now}下雪了[，。]|下着雪|雪(?:下得|还在下)", "sunny wind rain spring summer autumn", false),
        ($"{Now}下雨了[，。]|下着雨|雨(?:下得|还在下)", "sunny wind snow winter", false),
        ("日头真|太阳真[大好毒]", "rain snow", false),
        ($"{Now}[入开]春[头第了]", "summer autumn winter", false),
        ($"{Now}入夏[头第了]|三伏天|知了[叫在]", "spring autumn winter", false),
        ($"{Now}入秋[头第了]", "spring summer winter", false),
        ($"{Now}入冬[头第了]|头一场雪", "spring summer autumn", false),
        ("一场霜|下霜了", "summer", false),
        ("^(?:不送|慢走|走好|后会有期|一路顺风)", "greet welcome back", false),
        ("^(?:来了[？！]|来啦|稀客|回来了？)", "bye part", false),
        ("^又来了|你又来了|上回[给替帮]你|你上回|好久不见", "stranger", false),
        ("^面生。|头一回见面|^贵姓", "liked friend hated beloved", false),
        ("我(?:媳妇|老婆|娘子|内人|丈母娘|老丈人)", "zhoushan zhoushan-leader", false),
    ]).Select(static row => (new Regex(row.Words), row.Never.Split(' '), row.IsOnlyTold))];

    static void CheckWords(Build build)
    {
        for (int i = 0; i < Talks.Lines.Count; i++)
            if (Talks.Lines[i] is { Text: not null } line)
                Compare(build, "Talk", $"Lines[{i}]", line.Text,
                    [.. line.Conditions.Select(static words => words.Select(static word => word.Split('=')[1])), [line.Say]], isTold: false);
        foreach (var (table, path, trigger) in build.Found.AllTriggers)
            foreach (string text in trigger.LanguageData?.Map.Values.SelectMany(static text => text.Split('\n')) ?? [])
                Compare(build, table, path, text, [.. FindMoment(trigger)]);
        foreach (var (table, path, thing) in build.Found.Things)
            if (thing is MapEntityInfo somebody)
            {
                if (somebody.TimeTableList is { Count: > 0 } times)
                {
                    Compare(build, table, path, somebody.GetAppearDesc(), [times.Select(static time => PartOf(time.DateTime.Hours))]);
                    Compare(build, table, path, somebody.GetDisappearDesc(),
                        [times.Select(static time => PartOf(time.DateTime.Hours + time.Duration / TimeModel.QuartersPerHour))]);
                }
                if (People.GetChrInfoByID(somebody.TargetID ?? somebody.ID) is { } person)
                    foreach (string text in somebody.Words.ChildMap?.Values.SelectMany(static said => said.Map.Values) ?? [])
                        Compare(build, table, path, text, [[person.AllianceID]], isTold: false);
            }
            else if (thing is FestivalInfo { StartTime.Months: var season } feast && Texts.ContainsText($"Festival.{feast.Story}.When"))
                Compare(build, table, path, feast.GetText("When"), [SeasonsOf(season, season), PartsOf(feast.FirstHour, feast.LastHour - 1)]);
    }

    static void Compare(Build build, string table, string path, string text, IEnumerable<string>[] conditions, bool isTold = true)
    {
        foreach (var (words, never, isOnlyTold) in wordings)
            if (conditions.Length > 0 && (isTold || !isOnlyTold) && words.Match(text) is { Success: true, Value: var said }
                && Array.Find(conditions, one => one.Any() && one.All(never.Contains)) is { } wrong && !build.IsMeant(table, path, said))
                build.AddProblem(table, path, $"'{said}' doesn't go with '{string.Join('|', wrong.Distinct())}'", canWait: true);
    }

    /// <summary>When it can run, as talk would have it: of each row one word holds.</summary>
    static IEnumerable<IEnumerable<string>> FindMoment(Trigger trigger)
    {
        if (trigger.Events is [{ FuncType: nameof(CustomFunctionType.TimeEvent) } date] && date.GetArg(1) is { IntValue: > 0 and var number })
        {
            var begin = GameDateTime.Unpack(number);
            yield return [PartOf(begin.Hours)];
            yield return SeasonsOf(begin.Months, begin.Months);
        }
        foreach (var condition in trigger.Conditions)
            if (ScriptStep.LimitsOf(condition) is var (what, least, most))
                yield return what == "NowTimeSeason()" ? SeasonsOf(least, most) : what == "NowTimeHours()" ? PartsOf(least, most) : [];
            else if (condition is { FuncType: "CheckWeather", ArgList: [{ BoolValue: true }, { IntValue: var sky }] })
                yield return [TalkModel.Skies[sky]];
    }

    static IEnumerable<string> SeasonsOf(int first, int last) => TalkModel.Seasons.Where((_, i) => i + 1 >= first && i + 1 <= last);

    /// <summary>Of a day, or of a night if it ends before it begins.</summary>
    static IEnumerable<string> PartsOf(int first, int last) => Enumerable.Range(0, 24)
        .Where(hour => first <= last ? hour >= first && hour <= last : hour >= first || hour <= last).Select(PartOf);

    static string PartOf(int hour) => TalkModel.Hours[(int)TimeModel.GetPartOfDay(hour % 24)];
}
