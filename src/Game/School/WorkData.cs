using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

/// <summary>What a member of the school is to do, and what he is doing.</summary>
public sealed class WorkData
{
    public const int Nowhere = -1;

    [JsonInclude, JsonPropertyName(nameof(Progress))]
    float progress;

    public int ChrID { get; init; }

    /// <summary>At this moment, and as the timetable has it.</summary>
    public DispatchType Dispatch { get; set; }
    public DispatchType Schedule { get; set; }
    public int ScheduleBuildingID { get; set; } = Nowhere;
    public int DispatchBuildingID { get; set; } = Nowhere;

    /// <summary>Has had enough and rests.</summary>
    public bool OffWork { get; set; }

    /// <summary>How far the present piece of work is, 0 to 1.</summary>
    [JsonIgnore]
    public float Progress
    {
        get => progress;
        set
        {
            int shown = Percent(progress);
            progress = Math.Clamp(value, 0, 1);
            if (Percent(progress) != shown)
                EventDispatcher.Broadcast(Events.Character.UpdateProgress, ChrID, progress);
        }
    }

    public bool Dispatchable => People.GetDispatchInfo(Schedule).CanDispatch;

    public bool WorkingInSchool => People.GetDispatchInfo(Schedule).InSchool;

    static int Percent(float value) => (int)(value * 100);
}
