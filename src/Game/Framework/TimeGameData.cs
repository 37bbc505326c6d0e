using System.Text.Json.Serialization;

namespace Songfeng.Game.Framework;

public enum Season
{
    All = -1,
    Spring,
    Summer,
    Autumn,
    Winter,
}

public enum Weather
{
    Sunny,
    Rainy,
    Windy,
    Snow,
}

public sealed class TimeGameData
{
    /// <summary>Seconds of the game in one second at normal speed.</summary>
    public int TimeScale;
    public List<SeasonInfo> SeasonInfos = [];
    public List<WeatherInfo> WeatherInfos = [];

    /// <exception cref="InvalidDataException">The clock would stumble over the table one day.</exception>
    public void Check()
    {
        if (TimeScale <= 0 || SeasonInfos.Count != 4)
            throw new InvalidDataException("The clock needs a time scale and four seasons.");
        foreach (var season in SeasonInfos)
            if (season.ContainWeathers.Exists(w => (int)w >= WeatherInfos.Count))
                throw new InvalidDataException("A season has a weather that is not in the table.");
        if (WeatherInfos.Exists(w => w.DescIDs.Values.Any(lines => lines.Count == 0 || lines.Count % 8 != 0)))
            throw new InvalidDataException("A weather needs eight lines a day for each season, one for every three hours.");
    }
}

public sealed class SeasonInfo
{
    public string NameID = "";

    /// <summary>The line of the log when the season begins.</summary>
    public string DescID = "";

    /// <summary>What is told on a rainy day, in turn. Without it nothing is.</summary>
    public string RainID = "";

    /// <summary>Each day has one of these. What stands here twice comes twice as often.</summary>
    public List<Weather> ContainWeathers = [];
}

public sealed class WeatherInfo
{
    public string NameID = "";

    /// <summary>For each season a line of the log for every three hours, once or several times: from its beginning to its end.</summary>
    [Names("Text")]
    public Dictionary<Season, List<string>> DescIDs = [];
}

public sealed class TimeUserData
{
    /// <summary>The clock: seconds since the first day of the first year began.</summary>
    [JsonPropertyName("mGameNow")]
    public double GameNow;
    public int TotalQuarters;
    public int TotalMinutes;

    /// <summary>Minutes that are gone at once, as soon as the clock runs.</summary>
    public int Ahead;
    public Season Season;
    public Weather Weather;
    public GameDateTime GameDateTime;

    /// <summary>The player had stopped it when the game was saved.</summary>
    public bool IsStopped;

    /// <summary>What chance had in store when the game was saved, so that nobody loads it for another draw. Older games have none.</summary>
    public ulong? Chance;

    /// <summary>What has been said of the weather this season.</summary>
    public HashSet<string> ToldWeather = [];
}
