namespace Songfeng.Playtest.Bench;

/// <summary>
/// Something that is measured, and what it may come to. To add one, write a class like the others here and name it in
/// <see cref="All"/>.
/// </summary>
abstract class Figure(string name, string unit, double limit)
{
    public static readonly Func<Figure>[] All =
    [
        () => new WindowStart(),
        () => new TitleStart(),
        () => new CompiledStart(),
        () => new BusyFrame(),
        () => new FullFrame(),
        () => new IdleFrame(),
        () => new IdleMemory(),
        () => new ScrolledList(),
        () => new ScrolledListMemory(),
        () => new OpenedPanel(),
        () => new BroadcastEvent(),
        () => new BroadcastMemory(),
        () => new PassedYear(),
        () => new PassedYearMemory(),
        () => new PaintedPortrait(),
        () => new ShownPortrait(),
        () => new AppearingPortraits(),
        () => new AppearingPortraitsFrame(),
        () => new PaintedMainScreen(),
        () => new BattleFrame(),
        () => new LongestBattleFrame(),
        () => new OpenedBattle(),
        () => new LandedBlow(),
        () => new ScriptCall(),
        () => new ScriptMemory(),
        () => new ScriptFormula(),
        () => new IdleTrigger(),
        () => new QuarterOfTriggers(),
        () => new DecodedMinute(),
        () => new LoadedItems(),
        () => new CountedItems(),
        () => new FirstStorehouse(),
        () => new OpenedStorehouse(),
        () => new GrowingStorehouse(),
        () => new OfferedAll(),
        () => new MainFrame(),
        () => new LongestMainFrame(),
        () => new FallingSnow(),
        () => new NewGame(),
        () => new SchoolDay(),
        () => new LongestSchoolFrame(),
        () => new OpenedSheet(),
        () => new FirstOpenedSheet(),
        () => new LiveSheet(),
        () => new MadePeople(),
        () => new CountedStats(),
        () => new SavedPeople(),
        () => new LoadedPeople(),
        () => new ReadPeople(),
        () => new LivedDay(),
        () => new LivedDayMemory(),
        () => new LandQuarter(),
        () => new SavedLand(),
        () => new LoadedLand(),
        () => new LandFrame(),
        () => new LongestLandFrame(),
        () => new LivesTick(),
        () => new LivesFrame(),
        () => new LongestLivesFrame(),
        () => new LongestFrameOfDays(),
        () => new ArrivedParty(),
        () => new LongestStepFrame(),
        () => new CrowdedRegion(),
        () => new ClimbedFloor(),
        () => new LongestClimbFrame(),
        () => new OpenedWorld(),
        () => new ForgingFrame(),
        () => new ForecastFight(),
        () => new RehearsedRaid(),
        () => new PractisedRivals(),
        () => new ChosenMove(),
        () => new LoadedYear(),
        () => new YearFrame(),
        () => new LongestYearFrame(),
        () => new GrownDay(),
        () => new GrownDayMemory(),
        () => new YearArrival(),
        () => new YearPanels(),
        () => new YearEstate(),
        () => new SavedYear(),
        () => new StillYear(),
    ];

    public string Name => name;

    public string Unit => unit;

    public double Limit => limit;

    /// <summary>Bytes that the measured work has allocated on this thread; null if nobody has counted.</summary>
    public long? Allocated { get; protected set; }

    public abstract double Measure();

    /// <summary>How long the work takes; <see cref="Allocated"/> then tells what it cost besides.</summary>
    protected double Milliseconds(Action work)
    {
        double start = OwnTime.Now;
        long before = GC.GetAllocatedBytesForCurrentThread();
        work();
        double passed = OwnTime.Now - start;
        Allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        return passed;
    }

    /// <summary>The same, in the middle of so many times.</summary>
    protected double MedianTime(int times, Action work) => Median(Enumerable.Range(0, times).Select(_ => Milliseconds(work)));

    protected static double Median(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }
}
