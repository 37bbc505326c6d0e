namespace Songfeng.Panels;

/// <summary>What somebody knows besides fighting, and what he is learning now.</summary>
public sealed class KnowledgePage : SheetPage
{
    const float FigureSize = 2.26f;

    ItemList KnowledgeList = null!;
    Label NameText = null!;
    Image Reader = null!;

    protected internal override void Init()
    {
        KnowledgeList.Init();
        Container["KnowledgeBtn"].SetButtonOnClick(Choose);
        Container["RemoveKnowledgeBtn"].SetButtonOnClick(() => Person.SetLearningKnowledgeID(null));
        Container["TeachTips"].ToolTip.Explain(Texts.GetText("Sheet.TeachHint"));
        Container["LearnKnowledgeTips"].ToolTip.Explain(Texts.GetText("Sheet.LearnHint"));
    }

    protected override void Hear(Listening events) => events
        .To(Events.Character.OnKnowledgeChanged, Changed)
        .To(Events.Character.OnKnowledgeRemoved, Changed)
        .To(Events.Character.UpdateKnowledgeList, Changed);

    protected override void Refresh()
    {
        NameText.Text = Person.Name;
        Container["Room"].Sprite = "room_" + HomeSite.AsItIs(HomeSite.Hall) + RegionLook.Outside;
        Reader.ShowFigure(Person, "study", FigureSize);
        Container["Nothing"].Active = Person.KnowledgeSkills.Count == 0;
        KnowledgeList.Show(Person.KnowledgeSkills.Values.Where(known => Knowledge.GetKnowledgeInfoByID(known.ID) is not null), (card, known) =>
        {
            var info = Knowledge.GetKnowledgeInfoByID(known.ID)!;
            card["icon"].Sprite = info.Icon;
            card["Name"].Text = info.GetName();
            card["Rank"].Text = Knowledge.GetKnowledgeRankData(known.Rank).GetName();
            card["Level"].Text = known.Lvl.ToString();
            card.ToolTip.Explain(Knowledge.TellRanks(known.Rank));
            card["Bar"].Bar.Set(known.Exp, known.GetRequireExp());
            card.SetButtonOnClick(() => Open(Panel.KnowledgeInfo, new(info, NotManaged is null ? Person : null)));
        });
        ShowLearning();
    }

    void ShowLearning()
    {
        var info = Knowledge.GetKnowledgeInfoByID(Person.PlayerData?.KnowledgeID);
        var known = Person.GetKnowledgeData(info?.ID);
        var slot = Container["KnowledgeBtn"];
        slot.Allow(NotManaged ?? (Choice.Any() ? null : "Sheet.NothingToLearn"));
        Container["RemoveKnowledgeBtn"].Allow(NotManaged);
        Container["RemoveKnowledgeBtn"].Active = slot["Learning"].Active = info is not null;
        slot["NoneText"].Active = info is null;
        slot["NoneText"].Text = Texts.GetText(NotManaged is null && Choice.Any() ? "Sheet.NotLearning" : "Sheet.LearnsNothing");
        if (info is null)
            return;
        slot["icon"].Sprite = info.Icon;
        slot["Name"].Text = info.GetName();
        slot["Level"].Text = Knowledge.GetLevelText(known?.Lvl ?? 0);
        slot["Bar"].Bar.Set(known?.Exp ?? 0, known?.GetRequireExp() ?? 1);
        slot["Exp"].Text = Texts.FormatTextID("Sheet.Exp", known?.Exp ?? 0, known?.GetRequireExp() ?? 0);
    }

    IEnumerable<string> Choice => Knowledge.CollectedKnowledge.Where(id => Person.CanImproveKnowledgeSkill(id, needBook: false, showLog: false));

    void Choose() => Open(Panel.SelectKnowledge, new(Choice.ToList(), Person, Person.SetLearningKnowledgeID));
}
