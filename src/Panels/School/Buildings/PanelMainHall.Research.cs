/*
 * Draws the research tree and the details of the one research looked at. That one is
 * curResearchID, which may differ from Research.CurResearchID, the one being worked on.
 * ShowResearch places the tags and then calls Choose and ShowResearchers; Choose moves the
 * selection, and UpdateTag redraws a single tag when progress comes in. Begin starts or resumes
 * the chosen research and draws everything again. Tags are found by their index in
 * Research.ResearchInfos, so ShowResearch must have filled them in that order before one is
 * revealed.
 */
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// What the school can learn grows on a plum tree: it blossoms where something is known, and has buds where something can
/// be begun.
/// </summary>
partial class PanelMainHall
{
    const int TrunkX = 18, FirstX = 99, FirstY = 66, GridX = 121, GridY = 104, TagWidth = 106, TagHeight = 54;

    /// <summary>The ring around what the chosen one needs.</summary>
    const float Pale = .45f;

    const float BlossomSeconds = 1;

    static readonly SKColor known = new(0xFFE9CE8E), locked = Inks.Soft;

    ItemList Tags = null!, Costs = null!, Members = null!;
    ScrollView Tree = null!;
    /// <summary>
    /// ownResearch holds the last tag clicked and is emptied when the panel is filled, so StartBtn
    /// can tell a click from a research that ChooseFirst picked.
    /// </summary>
    string curResearchID = "", ownResearch = "";

    /// <summary>What there was to want when the player chose something himself. A quest asks for the same for weeks, so that counts for a day.</summary>
    (ResearchInfo? Asked, int Day, Aim? Aim) passedOver;

    void InitResearch()
    {
        foreach (var list in (ReadOnlySpan<ItemList>)[Tags, Costs, Members])
            list.Init();
        Container["StartBtn"].SetButtonOnClick(Begin);
        Container["StartBtn"].WaitForChoice(() => ownResearch == curResearchID);
        Container["NobodyThinks"].SetButtonOnClick(static () => UI.Open(Panel.Schedule, DispatchType.Technology));
        curResearchID = Research.GameData.DefaultSelectedTech;
    }

    /// <summary>What is thought about, else what could be: who comes because a notice says what is missing for something finds just that chosen.</summary>
    public void ChooseWhatWaits()
    {
        // Takes the first there is: the research under way, one that is ready, then the first of
        // those waiting. With none of them the choice stays as it is.
        if ((Research.CurResearchID ?? (Research.FindReady() ?? Research.GetWaiting().FirstOrDefault().Research)?.ID) is not { } next)
            return;
        ChooseInSight(next);
    }

    /// <summary>
    /// What a quest waits for, or else what this morning names, if nothing is thought about. Whoever has looked at something else instead finds
    /// that again, unless it has long been known and has nothing to say any more.
    /// </summary>
    void ChooseFirst()
    {
        bool isKnown = Research.GetResearchData(curResearchID)!.Status == ResearchStatus.Completed;
        // A quest's aim counts only while it is unreached and names a research; the key check
        // keeps Choose from an ID it would fail on.
        var wanted = AimModel.Instance is { Kind.Name: "Research", IsReached: false, Aim: { } aim }
            && Research.ResearchInfos.ContainsKey(aim.What) ? aim : null;
        var asked = Research.FindAsked();
        // With no research asked for, the quest's aim alone is compared. With one, a click made
        // today while it was asked for passes it over, but tomorrow it is chosen again.
        bool isPassedOver = asked is null ? wanted == passedOver.Aim : (asked, Time.Today) == (passedOver.Asked, passedOver.Day);
        // While something is being researched, neither is brought up; the choice then moves only
        // if it is already known, and ChooseWhatWaits goes to the research under way.
        if (Research.CurResearchID is null && (asked?.ID ?? wanted?.What) is { } next && (isKnown || !isPassedOver))
            ChooseInSight(next);
        else if (isKnown)
            ChooseWhatWaits();
    }

    void ChooseInSight(string researchID)
    {
        Choose(researchID);
        Tree.Reveal(Tags.Row(Research.ResearchInfos.IndexOf(researchID)).Rect);
    }

    void ShowResearch()
    {
        var all = Research.ResearchInfos.Values;
        Tags.Show(all, (cell, research) =>
        {
            var (x, y) = Place(research);
            cell.Rect.PlaceAt(x - TagWidth / 2, y - TagHeight / 2, TagWidth, TagHeight);
            cell["ResearchNameText"].Text = research.GetName();
            cell.SetButtonOnClick(() =>
            {
                // Keeps what was on offer at the click, for ChooseFirst to compare when the panel
                // is next filled.
                passedOver = (Research.FindAsked(), Time.Today, AimModel.Instance.Aim);
                Choose(ownResearch = research.ID);
            });
            Fill(cell, research);
        });
        var tree = Tree.Content;
        tree.Size = new(all.Max(static research => Place(research).X) + TagWidth / 2, all.Max(static research => Place(research).Y) + TagHeight);
        // On a hidden page the fade would run unseen; OnTurned calls Blossom when the page is
        // opened.
        if (Container[ResearchPage].Active)
            Blossom();
        Choose(curResearchID);
        ShowResearchers();
    }

    /// <summary>What has been found out since somebody last looked at the tree.</summary>
    void Blossom() => Container["Boughs"].Image.FadeTo("boughs_" + string.Join('_', Research.ResearchInfos.Values.SelectMany(Boughs)), BlossomSeconds);

    /// <summary>From each thing that has to be known before; the first ones grow out of the trunk.</summary>
    static IEnumerable<string> Boughs(ResearchInfo research)
    {
        var (x, y) = Place(research);
        int bloom = Research.GetResearchData(research.ID)!.Status switch
        {
            ResearchStatus.Completed => 3,
            ResearchStatus.OnDeveloping => 2,
            ResearchStatus.Unlocked => 1,
            _ => 0,
        };
        // A bough is written as start, end and state: a completed research without preconditions
        // at grid 0, 1 lies at 99, 170 and gives 18-216-99-170-3.
        if (research.PreconditionList.Count == 0)
            yield return $"{TrunkX}-{y + 46}-{x}-{y}-{bloom}";
        foreach (string before in research.PreconditionList)
        {
            var (fromX, fromY) = Place(Research.ResearchInfos[before]);
            yield return $"{fromX}-{fromY}-{x}-{y}-{bloom}";
        }
    }

    void Fill(Part cell, ResearchInfo research)
    {
        var state = Research.GetResearchData(research.ID)!;
        cell["Tag"].Sprite = state.Status switch { ResearchStatus.Completed => "ui_tag_known", ResearchStatus.Locked => "ui_tag_locked", _ => "ui_tag" };
        cell["ResearchNameText"].Label.Color = state.Status switch { ResearchStatus.Completed => known, ResearchStatus.Locked => locked, _ => Label.Ink };
        cell["ProgressImage"].Active = state.Status == ResearchStatus.OnDeveloping;
        // The divisor is at least 1, so a TotalProgress of zero causes no division by zero.
        cell["ProgressImage"].Image.Fill = state.Progress / Math.Max(1, research.TotalProgress);
        cell["DevelopingBG"].Active = research.ID == Research.CurResearchID;
        bool isChosen = research.ID == curResearchID, isNeeded = NeededFor(curResearchID).Contains(research.ID);
        cell["Ring"].Active = isChosen || isNeeded;
        cell["Ring"].CanvasGroup.Alpha = isChosen ? 1 : Pale;
    }

    /// <summary>Its progress has changed: only this tag and the bar below are drawn anew.</summary>
    void UpdateTag(string researchID)
    {
        // An unknown ID or a tag without a cell is passed over; the bar is refreshed either way.
        if (Research.ResearchInfos.TryGetValue(researchID, out var research) && Tags.GetItemInList(Research.ResearchInfos.IndexOf(researchID)) is { } cell)
            Fill(Part.Of(cell), research);
        ShowProgress();
    }

    /// <summary>What has to be found out before it.</summary>
    static List<string> NeededFor(string researchID) => Research.ResearchInfos.GetValueOrDefault(researchID)?.PreconditionList ?? [];

    void Choose(string researchID)
    {
        string before = curResearchID;
        curResearchID = researchID;
        // curResearchID must be set by now, since Fill reads it for the rings. The former choice
        // and its needs are drawn again to lose theirs, the new ones to get them.
        foreach (string tag in (IEnumerable<string>)[before, .. NeededFor(before), researchID, .. NeededFor(researchID)])
            UpdateTag(tag);
        var research = Research.ResearchInfos[researchID];
        var status = Research.GetResearchData(researchID)!.Status;
        Container["CurResearchNameText"].Text = research.GetName();
        Container["CurResearchDescText"].Text = research.GetDesc(status == ResearchStatus.Completed);
        Container["AddDescText"].Text = research.GetDetailInfo();
        bool isPaid = status is ResearchStatus.OnDeveloping or ResearchStatus.Completed;
        Container["Needed"].Active = !isPaid;
        Container["Needed/Days"].Text = TellDays(research);
        Container["Bloom"].Active = status == ResearchStatus.Completed;
        Costs.Show(isPaid ? [] : CostsOf(research), static (cell, cost) =>
        {
            cell["Name"].Text = cost.Name;
            cell["Value"].Text = cost.Value;
            cell["Value"].Label.Color = cost.IsThere ? Label.Ink : Inks.Cinnabar;
            cell.ToolTip.Explain(cost.Thing);
        });
        // Also offered for a research begun but set aside, so that it can be taken up again; the
        // one under way and the completed ones have no button.
        Container["StartBtn"].Active = status == ResearchStatus.Unlocked || status == ResearchStatus.OnDeveloping && researchID != Research.CurResearchID;
        // Where the first thing comes from stays the same while one looks at it.
        string source = ResearchModel.FindMissing(research).FirstOrDefault().Thing is { } thing ? '\n' + ItemDetail.TellSource(thing) : "";
        // Given as a function, so that status and stock can be asked about again later. Only an
        // unlocked research can lack something here; resuming one is not held up by its costs.
        Container["StartBtn"].AllowWhile(() => Research.GetResearchData(researchID)!.Status == ResearchStatus.Unlocked
            && Research.GetLack(research) is { } lack ? lack + source : null);
        Container["StartBtn"]["Text"].Text = Texts.GetText(isPaid ? "Research.GoOn" : "Research.Begin");
    }

    static List<(string Name, string Value, bool IsThere, ItemInfo? Thing)> CostsOf(ResearchInfo research)
    {
        var costs = new List<(string, string, bool, ItemInfo?)>();
        if (research.Cost > 0)
            costs.Add((Items.GetMoneyName(), Items.GetMoneyText(research.Cost), Items.Money >= research.Cost, null));
        if (research.RequiredPrestige > 0)
            costs.Add((Texts.GetText("Research.Prestige"), $"≥{research.RequiredPrestige}", OwnSchool.GetPrestige() >= research.RequiredPrestige, null));
        if (research.RequireSchoolLevel > 0)
            costs.Add((Texts.GetText("Research.SchoolLevel"), $"≥{research.RequireSchoolLevel}",
                OwnSchool.GetSchoolLevel() >= research.RequireSchoolLevel, null));
        foreach (var (item, amount) in research.CostMap)
        {
            // Poisoned goods are left out, so they cannot make a cost look covered.
            int stored = Items.GetInventoryItemAmount(item, exceptPoisonedItem: true);
            costs.Add((Items.ItemInfoMap[item].GetName(), $"{(stored >= 1000 ? "*" : stored)}/{amount}", stored >= amount, Items.ItemInfoMap[item]));
        }
        // A research that asks for nothing gets one line saying so, marked as there to keep it in
        // the ordinary colour.
        if (costs.Count == 0)
            costs.Add((Texts.GetText("Research.Nothing"), "", true, null));
        return costs;
    }

    void Begin()
    {
        var research = Research.ResearchInfos[curResearchID];
        // StartResearch runs only for a first beginning; a research set aside goes straight to
        // SetCurResearch. The whole tree is drawn afterwards because both the state and the
        // current research may have changed.
        if (Research.GetResearchData(research.ID)!.Status == ResearchStatus.Unlocked)
            Research.StartResearch(research);
        Research.SetCurResearch(research);
        ShowResearch();
    }

    void ShowResearchers()
    {
        var workers = new List<int>();
        Buildings.GetWorkers(Building.ID, workers);
        Members.Show(workers, (cell, chrID) =>
        {
            cell.SetButtonOnClick(() => UI.Open(Panel.CharacterDetailWithList, new(workers, chrID)));
            var member = People.GetChrByID(chrID)!;
            cell["Head"].Sprite = PersonPictures.GetPicture(member, head: true);
            cell["Name"].Text = member.GetGroupOrName();
            cell["Doing"].Text = People.GetDispatchingNameByChrID(chrID);
        });
        // An empty room is shown in two ways: a research with nobody at it offers the way to the
        // schedule, and no research at all shows Idle.
        Container["NobodyThinks"].Active = workers.Count == 0 && Research.CurResearchID is not null;
        // The first reason found is told; without one, the text says that somebody will think
        // soon.
        Container["NobodyThinks/Text"].Text = Schedules.WhyNobody(DispatchType.Technology)
            ?? Schedules.WhyNobodyCame(DispatchType.Technology) ?? Texts.GetText("Research.SoonThinks");
        Container["Idle"].Active = workers.Count == 0 && Research.CurResearchID is null;
        if (People.GetLeader() is { } leader)
            Container["Idle"].Image.ShowFigure(leader, "back", .85f);
        ShowProgress();
    }

    void ShowProgress()
    {
        var current = Research.ResearchInfos.GetValueOrDefault(Research.CurResearchID ?? "");
        var state = Research.GetResearchData(Research.CurResearchID);
        // TrimEnd takes off the wide space when TellDays has no number of days to give.
        Container["NowText"].Text = current is null ? Texts.GetText("Research.Nothing") : $"{current.GetName()}　{TellDays(current)}".TrimEnd();
        Container["NowProgress"].Bar.Set(current is null ? 0 : state!.Progress / Math.Max(1, current.TotalProgress));
    }

    static string TellDays(ResearchInfo research) =>
        Research.GetDays(research) is { } days ? Texts.FormatTextID("Research.Days", Texts.GetChineseAmount(days)) : "";

    /// <summary>
    /// Gives the middle of a tag, not its corner: grid 1, 2 becomes 99 + 121 = 220 and 66 + 208 =
    /// 274.
    /// </summary>
    static (int X, int Y) Place(ResearchInfo research) => (FirstX + research.X * GridX, FirstY + research.Y * GridY);
}
