namespace Songfeng.Playtest.Drive;

/// <summary>Year by year, whether people of the land are still as different, as busy and as young as they were in the beginning.</summary>
sealed class LandDiary
{
    /// <summary>The school that everybody calls wicked.</summary>
    const string Wicked = "sanfen";

    const int Young = 30, Old = 60;

    readonly Dictionary<string, int> told = [];
    readonly List<string> years = [];
    int day, robbed, caught;

    public LandDiary() => EventDispatcher.AddListener(Events.Character.AddContactRecord, (who, memory) =>
    {
        told[memory.Text] = told.GetValueOrDefault(memory.Text) + 1;
        if (People.GetChrByID(who)?.IsJoinedSchool != true)
            return;
        robbed += memory.Text == Memories.WasStolenFrom ? 1 : 0;
        caught += memory.Text == Memories.CaughtThief ? 1 : 0;
    });

    public void EndOfDay()
    {
        if (++day % PlayedYear.Days != 0)
            return;
        List<Mind> land = [.. Entities.GetAllEntityDataMap().Keys.Select(Minds.GetMind).OfType<Mind>()
            .Where(static life => life.AIType == EntityAIType.Entity)];
        years.Add($"{day / PlayedYear.Days,4}  {land.Average(static life => life.AIChr.Potential),9:0}  {Share(static life => Moral(life) == 0),7} %  "
            + $"{land.Where(static life => life.AIChr.Alliance == Wicked).Select(Moral).DefaultIfEmpty().Average(),6:0}  "
            + $"{land.Average(static life => life.AIChr.Backpack.Count),6:0.0}  "
            + $"{Share(static life => life.AIChr.Age < Young),6} %  {Share(static life => life.AIChr.Age > Old),5} %  "
            + $"{Count(Memories.WasPunished),8}  {Count(Memories.FoundByRoad),5}  {Count(Memories.Read) + Count(Memories.LearnedFromBook),4}  "
            + $"{Count(Memories.Stole),6}  {Count(Memories.WasCaughtStealing),6}  {robbed,10}  {caught,6}");
        told.Clear();
        robbed = caught = 0;

        int Share(Func<Mind, bool> which) => 100 * land.Count(which) / land.Count;
    }

    public IEnumerable<string> Tell() =>
        ["year  potential  morals 0  三分堂  in bag  under 30  over 60  punished  found  read  thefts  caught  from party  caught", .. years];

    static int Moral(Mind life) => life.AIChr.GetCurrentValue(CharacterPropertyType.Moral);

    int Count(string memory) => told.GetValueOrDefault(memory);
}
