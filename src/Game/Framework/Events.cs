namespace Songfeng.Game.Framework;

/// <summary>
/// Events of the game as a whole; those of a room stand in its folder, in another part of this class. What a listener is
/// told is named behind the key.
/// </summary>
public static partial class Events
{
    public static readonly EventKey GameUpdate = new("GameUpdate"); // every minute of the game
    public static readonly EventKey NewGameStepOne = new("NewGameStepOne");
    public static readonly EventKey NewGameStepTwo = new("NewGameStepTwo");
    public static readonly EventKey UnloadUserData = new("UnloadUserData");

    public static partial class Data
    {
        public static readonly EventKey UpdateState = new("UpdateState");
    }

    public static partial class Main
    {
        public static readonly EventKey<int> OpenBuildingUI = new("Main.OpenBuildingUI"); // buildingID
        public static readonly EventKey<int> SetTime = new("Main.SetTime"); // 0 stands, 1 goes, 2 flies
        public static readonly EventKey<int> UpdateResource = new("Main.UpdateResource"); // resourceType
        public static readonly EventKey UpdateTime = new("Main.UpdateTime");
        public static readonly EventKey UpdateWeather = new("Main.UpdateWeather"); // a story has changed it, at whatever hour
    }

    public static partial class SaveArchive
    {
        public static readonly EventKey ShowArchives = new("SaveArchive.ShowArchives");
    }

    public static partial class Time
    {
        public static readonly EventKey LateGameUpdate = new("Time.LateGameUpdate");
        public static readonly EventKey LateUpdateQuarter = new("Time.LateUpdateQuarter");
        public static readonly EventKey OnDayChanged = new("Time.OnDayChanged");
        public static readonly EventKey OnDoubleHourChanged = new("Time.OnDoubleHourChanged"); // in each quarter of the hours 4, 12 and 20
        public static readonly EventKey OnSeasonChanged = new("Time.OnSeasonChanged");
        public static readonly EventKey UpdateQuarter = new("Time.UpdateQuarter");
    }
}
