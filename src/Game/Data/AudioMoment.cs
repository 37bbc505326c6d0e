namespace Songfeng.Game.Data;

/// <summary>A part of the world that sounds its own way.</summary>
public enum AudioPlace
{
    Home, Town, Road, Feast,
}

/// <summary>Where and when something is heard. What isn't told doesn't matter.</summary>
public abstract class AudioMoment
{
    public AudioPlace? Place;
    public Season? Season;
    public Weather? Weather;
    public bool? IsNight;

    /// <summary>In the tower, so high up at least.</summary>
    public int Floor;

    /// <summary>Whether anybody of the school is at this work just now.</summary>
    public DispatchType? Work;

    /// <summary>Where the party is.</summary>
    public static AudioPlace CurPlace => Festivals.GetFestivalAt(Map.CurMapID, Map.CurRegionID) is { IsItsHour: true } || Tournament.IsHere ? AudioPlace.Feast
        : !Map.IsTraveling ? AudioPlace.Home
        : Map.GetCurLocation()?.MapType == MapInfoType.City ? AudioPlace.Town
        : AudioPlace.Road;

    public bool IsNow()
    {
        return (Place is null || Place == CurPlace)
            && (Season is null || Season == Time.Season)
            && (Weather is null || Weather == Time.Weather)
            && (IsNight is null || IsNight == Time.IsNight)
            && (Floor == 0 || Tower.CurrentStage + 1 >= Floor)
            && (Work is not { } work || IsDone(work));
    }

    static bool IsDone(DispatchType work)
    {
        foreach (int id in People.GetPlayerChrIDList())
            if (OwnSchool.GetWorkData(id)?.Dispatch == work)
                return true;
        return false;
    }
}

/// <summary>Pieces that take turns for as long as the moment lasts.</summary>
public sealed class BackgroundMusic : AudioMoment
{
    public List<string> Pieces = [];

    /// <summary>The piece last handed out. Each moment keeps its own, so that a night between doesn't begin the day's pieces anew.</summary>
    internal int Last;

    internal string? Next => Pieces.Count == 0 ? null : Pieces[(Last + 1) % Pieces.Count];
}

/// <summary>Something that the world does while one listens.</summary>
public sealed class Ambience : AudioMoment
{
    public string Sound = "";

    /// <summary>Beside other sounds.</summary>
    public float Volume = 1;

    /// <summary>It goes on and on; otherwise it is heard about once in so many seconds, or only when the moment begins.</summary>
    public bool Loop;
    public float Seconds;
}
