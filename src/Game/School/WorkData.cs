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

    /// <summary>The post in town that he was called away from, and goes back to; none once it has been given to somebody.</summary>
    public DispatchType Post { get; set; }
    public int PostBuildingID { get; set; } = Nowhere;

    /// <summary>He has had enough of work, and does as he likes until he is rested, whatever his timetable says.</summary>
    public bool OffWork { get; set; }

    /// <summary>He is up to enjoy it. A night's sleep is nobody's free time, nor is it when he is called to somebody who dies.</summary>
    public bool IsFree => OffWork && Dispatch is not (DispatchType.Sleeping or DispatchType.Lying or DispatchType.MedicalCare);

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

    /// <summary>Whoever goes into the woods is away only while he is there.</summary>
    public bool WorkingInSchool => People.GetDispatchInfo(Schedule).InSchool && !Forests.IsOut(ChrID);

    static int Percent(float value) => (int)(value * 100);
}
