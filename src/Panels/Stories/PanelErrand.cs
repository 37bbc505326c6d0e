/*
 * Lists the errands heard so far beside the person who is asked about them, and lets the player
 * trace the chosen one. Show settles who is asked, has him tell his news if there is any and picks
 * the first errand; ShowQuests then fills the list and passes the chosen errand to ShowDetail.
 * Both errand and person are kept in fields, because the toggle and the cells need them after Show
 * has returned.
 */
namespace Songfeng.Panels;

/// <summary>Somebody is asked what people need, and the player writes down what he means to see to.</summary>
public sealed class PanelErrand : PanelBase<CharacterEntity?>
{
    ItemList QuestList = null!, PositionList = null!;
    Image Ground = null!, House = null!, Informant = null!;
    Label EntityName = null!, Words = null!, TitleText = null!, TimeText = null!, DescText = null!;
    Node News = null!, WhereRoot = null!, OperationRoot = null!;
    Toggle TraceToggle = null!;
    CharacterEntity WellInformedEntity = null!;
    ErrandData? curQuestData;

    protected override void Init()
    {
        QuestList.Init();
        PositionList.Init();
        TraceToggle.ValueChanged.Set(on =>
        {
            Errands.Trace(curQuestData!, on);
            ShowQuests();
        });
    }

    protected override void Show(CharacterEntity? informant)
    {
        // Without an informant the leader is asked, so nothing below has to deal with null.
        WellInformedEntity = informant ?? (CharacterEntity)Entities.GetEntityByChrID(People.LeaderChrID)!;
        string map = WellInformedEntity.LocationID;
        string region = WellInformedEntity.RegionID;
        Ground.Sprite = RegionLook.GetGround(map, Map.GetRegionInfo(map, region)!);
        House.Sprite = RegionLook.GetFacade(map, region);
        Informant.Sprite = PersonPictures.FigureOf(WellInformedEntity.Character!, "talk");
        EntityName.Text = WellInformedEntity.GetName();
        News.Active = false;
        // Listens before TellNews is called, or words spoken during the telling would be missed.
        // News stays hidden until something is said.
        Listen(Events.Map.EntitySays, (_, said) =>
        {
            News.Active = true;
            Words.Text = said;
        });
        if (Talks.HasNews(WellInformedEntity))
            WellInformedEntity.TellNews();
        // Read after the telling, so that an errand it adds is already counted. Null if none has
        // been heard.
        curQuestData = Errands.GetHeard().FirstOrDefault();
        ShowQuests();
    }

    protected override void Refresh(CharacterEntity? informant)
    {
        // Show listens again, so without this each refresh would add another handler. The choice
        // goes back to the first errand.
        StopListening();
        Show(informant);
    }

    void ShowQuests()
    {
        QuestList.Show(Errands.GetHeard(), (cell, quest) =>
        {
            cell["Name"].Text = ErrandModel.GetTraceTitle(quest);
            cell["Traced"].Active = quest.Tracing;
            cell.Toggle.SetQuietly(quest == curQuestData);
            cell.SetOnChosen(() =>
            {
                curQuestData = quest;
                ShowDetail(quest);
            });
        });
        Container["ContentRoot"].Active = curQuestData is not null;
        Container["NoneText"].Active = curQuestData is null;
        if (curQuestData is not null)
            ShowDetail(curQuestData);
    }

    void ShowDetail(ErrandData quest)
    {
        // From stage 0 on OperationRoot is hidden, but the errand can still be read.
        OperationRoot.Active = quest.TraceStage < 0;
        TraceToggle.SetQuietly(quest.Tracing);
        TitleText.Text = ErrandModel.GetTraceTitle(quest);
        TimeText.Text = ErrandModel.GetTimeText(quest);
        DescText.Text = quest.Fill(quest.Info!.Words.GetText("AskDesc"), WellInformedEntity)
            + (ErrandModel.IsPaid(quest) ? '\n' + Texts.GetText("Errand.Paid") : "");
        PositionList.Show(Errands.TellWhere(quest, WellInformedEntity), (cell, where) => cell.Text = $"{WellInformedEntity.GetName()}：{where}");
        WhereRoot.Active = PositionList.Count > 0;
    }
}
