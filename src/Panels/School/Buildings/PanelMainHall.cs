namespace Songfeng.Panels;

/// <summary>The main hall: who asks to be taken in, the other schools, and the tree of what this one can learn.</summary>
public sealed partial class PanelMainHall : PanelBuilding
{
    protected override void Init()
    {
        base.Init();
        InitEnrolment();
        InitSchools();
        InitResearch();
    }

    protected override void Fill()
    {
        welcomed = null;
        ownResearch = "";
        ownAsker = -1;
        selectedChrID = OwnSchool.GetEnrollList().FirstOrDefault(-1);
        ShowCandidates();
        ShowSchools();
        ShowResearch();
        ChooseFirst();
        Listen(Events.MainHall.UpdateEnrollList, ShowCandidates);
        Listen(Events.MainHall.Welcomed, moment =>
        {
            welcomed = moment;
            ShowCandidates();
        });
        Listen(Events.MainHall.UpdateResearchItem, UpdateTag);
        Listen(Events.Tech.OnResearchFinish, _ => ShowResearch());
        Listen(Events.Character.UpdateDispatch, _ => ShowResearchers());
        Guides.TryGuide(GuideType.MainHallTips);
    }

    protected internal override void KeepUp()
    {
        base.KeepUp();
        ShowSchools();
        if (People.GetChrByID(selectedChrID) is { } asking)
            Introduce(asking);
        Choose(curResearchID);
        ShowResearchers();
    }

    protected override string FirstPage => OwnSchool.GetEnrollList().Count > 0 ? EnrolmentPage : ResearchPage;

    /// <summary>Those who ask stand where else the researchers do, the schools need room for all of them, and the tree the whole sheet.</summary>
    protected override void OnTurned(Node page)
    {
        Container["RoomRoot"].Active = page.Name != ResearchPage;
        Container["People"].Active = page.Name is not (EnrolmentPage or SchoolsPage);
        if (page.Name == ResearchPage)
            Blossom();
        if (page.Name == EnrolmentPage && OwnSchool.GetEnrollList().Count > 0)
            Guides.Knows(GuideType.HaveEnrollChr);
    }
}
