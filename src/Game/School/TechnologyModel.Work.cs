/*
 * Takes a research from its price to its end, with the people who work on it. A caller asks
 * CanResearch, pays with StartResearch and picks with SetCurResearch; none of the three calls
 * another. Research then adds the speed of whoever is at work to the progress of the current one,
 * and ends it through Complete. Schedule says who is assigned and Dispatch who is at it now:
 * assigning and releasing go by the first, progress by the second.
 */
namespace Songfeng.Game.School;

/// <summary>Research is paid for, worked on, and one day understood. Several can be paid for; one of them goes on.</summary>
public sealed partial class TechnologyModel
{
    public string? CurResearchID => mUserData.CurResearchID;

    /// <summary>Who has research as his work, whatever he is doing just now.</summary>
    public List<int> GetResearchChrList() => CharacterModel.Instance.GetChrListBySchedule(DispatchType.Technology);

    /// <summary>Says what is missing.</summary>
    public bool CanResearch(TechResearchInfo research)
    {
        // Only the first thing missing is told, and having exactly the cost is enough: 100 money
        // pays for 100.
        string? missing =
            ItemModel.Instance.Money < research.Cost ? ConstText.ResearchLackMoney
            : SchoolModel.Instance.GetPrestige() < research.RequiredPrestige ? ConstText.ResearchLackPrestige
            : SchoolModel.Instance.GetSchoolLevel() < research.RequireSchoolLevel ? ConstText.ResearchLackSchoolLevel
            : null;
        if (missing is not null)
        {
            RecordModel.Say(RecordType.System, missing);
            return false;
        }
        foreach (var (itemID, amount) in research.CostMap)
            if (ItemModel.Instance.GetInventoryItemAmount(itemID, true) < amount)
            {
                RecordModel.Say(RecordType.System, ConstText.ResearchLackMaterial, ItemModel.Instance.ItemInfoMap.GetValueOrDefault(itemID)?.GetName());
                return false;
            }
        return true;
    }

    /// <summary>Pays for it; whether the school can is for <see cref="CanResearch"/> to say.</summary>
    public void StartResearch(TechResearchInfo research)
    {
        // Nothing but Unlocked passes, so a second call neither charges again nor sets the
        // progress back to 0.
        if (GetResearchData(research.ID) is not { Status: ResearchStatus.Unlocked } state)
            return;
        ItemModel.Instance.AddMoney(-research.Cost, false);
        foreach (var (itemID, amount) in research.CostMap)
            ItemModel.Instance.ConsumeInventoryItemByInfoID(itemID, amount, true);
        (state.Progress, state.Status) = (0, ResearchStatus.OnDeveloping);
    }

    public void SetCurResearch(TechResearchInfo research)
    {
        // The one that was current keeps its progress in its own data, so it can be taken up again
        // where it stopped.
        mUserData.CurResearchID = research.ID;
        RecordModel.Say(RecordType.School, ConstText.BeginResearch, research.GetName());
    }

    public void ScheduleChr(int buildingID, int chrID)
    {
        if (CharacterModel.Instance.GetChrByID(chrID) is not { Work: { } work } member || work.Schedule == DispatchType.Technology)
            return;
        if (!member.CanWork(DispatchType.Technology))
        {
            RecordModel.Say(RecordType.System, ConstText.NoMatchedSkill, member.Name);
            return;
        }
        CharacterModel.Instance.ScheduleChr(chrID, DispatchType.Technology, buildingID);
        EventDispatcher.Broadcast(Events.MainHall.UpdateResearchChrList);
    }

    public void UnScheduleChr(int chrID)
    {
        if (SchoolModel.Instance.GetWorkData(chrID)?.Schedule != DispatchType.Technology)
            return;
        CharacterModel.Instance.UnScheduleChr(chrID);
        EventDispatcher.Broadcast(Events.MainHall.UpdateResearchChrList);
    }

    void Research()
    {
        if (GetResearchData(CurResearchID) is not { Status: ResearchStatus.OnDeveloping } state || !ResearchInfos.TryGetValue(CurResearchID!, out var research))
            return;
        var members = CharacterModel.Instance.GetPlayerChrIDList();
        foreach (int id in members)
            if (CharacterModel.Instance.GetChrByID(id) is { Work.Dispatch: DispatchType.Technology } member)
            {
                state.Progress += member.GetWorkSpeed(DispatchType.Technology);
                member.UpdateSchoolKnowledgeExpByWork(DispatchType.Technology, 1, 1, 0);
            }
        // A loop of its own, so that all are shown the sum of everybody's work. If 195 of 200
        // grows by 10 from each of two, both get 215 / 200, which WorkData cuts to 1. Math.Max
        // keeps a total of 0 from being the divisor.
        foreach (int id in members)
            if (SchoolModel.Instance.GetWorkData(id) is { Dispatch: DispatchType.Technology } work)
                work.Progress = state.Progress / Math.Max(1, research.TotalProgress);
        if (state.Progress >= research.TotalProgress)
            Complete(research, state);
        // Complete may have cleared CurResearchID by now, hence the ID from research.
        EventDispatcher.Broadcast(Events.MainHall.UpdateResearchItem, research.ID);
    }

    void Complete(TechResearchInfo research, TechResearchData state)
    {
        const string secondBell = "research_upgrade1";
        // Cleared and marked before anything is refreshed or broadcast, so that whoever reacts
        // finds the research finished.
        mUserData.CurResearchID = null;
        state.Status = ResearchStatus.Completed;
        Refresh();
        OpenOnMap(research);
        Unlock();
        EventDispatcher.Broadcast(Events.Tech.OnResearchFinish, research.ID);
        if (research.ID == secondBell)
            GuideModel.Instance.TryGuide(GuideType.FamilyInvade);
        RecordModel.Say(RecordType.School, ConstText.FinishResearch, research.GetName());
        // Takes all who are assigned, also those who are elsewhere just now. Going to
        // CharacterModel directly, not through UnScheduleChr above, leaves one broadcast for the
        // whole list.
        foreach (int id in GetResearchChrList())
            CharacterModel.Instance.UnScheduleChr(id);
        EventDispatcher.Broadcast(Events.MainHall.UpdateResearchChrList);
    }
}
