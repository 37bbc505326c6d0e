using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The card of whom or what the player has clicked on the land: what one sees, what he thinks, and what can be done now.</summary>
public sealed partial class PanelEntityDetail : PanelBase
{
    /// <summary>
    /// Of people there is a line more to tell, and of a thing that is only looked at no more than a line. What one clicks stands at
    /// the lower edge, so that it keeps its place.
    /// </summary>
    const int HeightOfThings = 312, HeightOfPeople = 364, HeightOfSights = 252;

    /// <summary>Of a mere sight nothing else is told beside its picture.</summary>
    const int HeightOfWords = 66, HeightOfAllWords = 166;

    /// <summary>Between a name and who that is, and the least size in which that is written.</summary>
    const float AfterName = 16, Smallest = 22;

    Label TitleText = null!, WhoText = null!, AboutText = null!, LooksText = null!, FavorDegreeText = null!, HatredText = null!;
    ProgressBar FavorBar = null!, HatredBar = null!;
    ItemList QuestionList = null!;
    ScrollView DeedView = null!;
    string talkedTo = "", shown = "";

    /// <summary>What touching the thing has brought to light, and the description in whose place it stands until there is another one.</summary>
    (string Line, string Desc) found;

    /// <summary>Who is tried against the leader, or has been, and what came of it if his rank doesn't tell.</summary>
    int tried;
    string surprise = "";
    Routine? trying;

    static MapEntityData? Entity => Map.InteractingEntity;

    protected override void Init()
    {
        QuestList.Init();
        UsualList.Init();
        InteractionList.Init();
        QuestionList.Init();
        foreach (string feeling in (ReadOnlySpan<string>)["Favor", "Hatred"])
            foreach (string part in (ReadOnlySpan<string>)["Name", "Bar"])
            {
                Container[feeling + part].ToolTip.Explain(Texts.GetText($"Card.{feeling}.Desc"));
                Container[feeling + part].ToolTip.Spared = Container["Card"].Rect;
            }
        Container["BackBtn"].SetButtonOnClick(ShowInteractions);
        Container["ChrDetailBtn"].SetButtonOnClick(() => FindMore()?.Invoke());
        Container["PastBtn"].SetButtonOnClick(() => ShowSheet(Entity?.GetTarget<Character>(), PanelCharacterDetailWithList.Past));
    }

    protected override void Show()
    {
        Listen(Events.EntityDetail.UpdateFavor, () => Refresh());
        Listen(Events.EntityDetail.UpdateHatred, () => Refresh());
        Listen(Events.EntityDetail.ShowInquiryList, ShowQuestions);
        Listen(Events.Map.EntitySays, (id, _) => talkedTo = id);
        Listen(Events.Map.ThingTells, (id, line) =>
        {
            if (Entity is not { } thing || thing.ID != id)
                return;
            found = (line, thing.GetDesc());
            ShowInfo();
        });
        Listen(Events.EntityDetail.HeardGoodbye, () => talkedTo = "");
        Listen(Events.Character.OnEquipChanged, id =>
        {
            if (id != Entity?.TargetID)
                return;
            tried = 0;
            ShowInfo();
        });
        Listen(Events.Map.RefreshEntityItem, id => Update(id, isHere: true));
        Listen(Events.Map.ShowEntity, Update);
        Listen(Events.Map.UpdateMapOnMove, Close);
        Listen(Events.TraceLog.UpdateAllTrace, KeepUp);
        Refresh();
    }

    protected override void Refresh()
    {
        ShowInfo();
        ShowInteractions();
        Fit();
    }

    /// <summary>Whoever reads the questions that he could ask goes on doing so.</summary>
    protected internal override void KeepUp()
    {
        ShowInfo();
        if (!Container["Questions"].Active)
            ShowInteractions();
        Fit();
    }

    protected override void Hide()
    {
        if (Entity is CharacterEntity { State: EntityState.Normal } who && who.ID == talkedTo && who.IsBesideParty)
            who.SayGoodbye();
        talkedTo = shown = "";
        tried = 0;
        trying?.Stop();
        Map.InteractingEntity = null;
    }

    void Update(string id, bool isHere)
    {
        if (id != Entity?.ID)
            return;
        if (isHere)
            Refresh();
        else
            Close();
    }

    void ShowInfo()
    {
        if (Entity is not { } entity)
            return;
        // Else the next button to be met would be another one than before.
        if (shown != entity.ID)
        {
            DeedView.VerticalPosition = 1;
            found = default;
        }
        shown = entity.ID;
        var person = entity.GetTarget<Character>();
        TryOut(person);
        TitleText.Text = PlaceNote.NameOf(entity);
        AboutText.Text = (FindHouse(entity) is { IsFinished: false } site ? $"{entity.GetDesc()}\n{Buildings.GetState(site)}"
            : TellNeed(entity) ?? (entity.GetDesc() == found.Desc ? found.Line : entity.GetDesc()) + Challenges.TellWish(entity.ID)) + surprise;
        ShowWho(person is null ? [] : [.. TellWho(person).Where(static word => word != "")]);
        Part.Of(WhoText.Node).ToolTip.Explain(person is { IsHuman: true } ? Skills.TellRanks(person.Rank) : null);
        LooksText.Text = person is null ? "" : TellLooks(person, AboutText.Text);
        Container["Face"].Image.ChangeTo(PersonPictures.GetPicture(person));
        Container["Face"].Image.Color = person is null ? SKColors.White : PersonPictures.TintOf(person, SKColors.White);
        string painting = (entity as EnvironmentEntity)?.Kind?.Picture is { } place ? "place_" + place
            : FillsSite(entity) ? RegionLook.GetPicture("place", entity.LocationID, entity.RegionID) : "";
        Container["Painting"].Sprite = painting;
        Container["Icon"].Sprite = person is not null || painting != ""
            ? ""
            : GetGoods(entity)?.Icon ?? entity switch
            {
                EnvironmentEntity thing => RegionThings.FigureOf(thing),
                CorpseEntity { Corpse: { } corpse } => PersonPictures.GetFallen(corpse),
                _ => null,
            } ?? PlaceNote.IconOf(entity);
        Container["ChrDetailBtn"].Active = FindMore() is not null;
        Container["PastBtn"].Active = person is { IsHuman: true };
        Container["Feelings"].Active = person is { IsLeader: false, IsHuman: true };
        if (person is null)
            return;
        int leader = People.LeaderChrID;
        var social = Ties.FindSocialData(person.ID);
        int favor = social?.GetImpression(leader) ?? 0, hatred = social?.GetHatred(leader) ?? 0;
        FavorBar.Set((float)favor / ChrRelation.MostImpression);
        HatredBar.Set((float)hatred / ChrRelation.MostHatred);
        FavorDegreeText.Text = $"{favor / ChrRelation.Percent}%";
        HatredText.Text = $"{hatred}%";
    }

    /// <summary>
    /// His rank tells how far he has come, not how he would do against the leader. Where one would expect the opposite of what is told before a
    /// fight, it is said here.
    /// </summary>
    void TryOut(Character? person)
    {
        if (person?.ID == tried)
            return;
        tried = person?.ID ?? 0;
        surprise = "";
        trying?.Stop();
        if (person is not { IsHuman: true, IsJoinedSchool: false } || Entity is not { State: EntityState.Normal } || People.GetLeader() is not { } leader)
            return;
        var rehearsal = new Rehearsal(new(BattleType.Compete, "", [leader.ID], [person.ID]));
        trying = StartRoutine(rehearsal.Run(() =>
        {
            surprise = person.Rank <= leader.Rank && rehearsal.Prospect >= Prospect.Unlikely ? Texts.GetLine("Card.Stronger", person.ID)
                : person.Rank > leader.Rank && rehearsal.Prospect <= Prospect.Likely ? Texts.GetLine("Card.Weaker", person.ID)
                : "";
            ShowInfo();
        }));
    }

    /// <summary>
    /// What an errand wants of him, and for how long, comes before what he is like: what is red below would else have no reason.
    /// </summary>
    internal static string? TellNeed(MapEntityData entity) =>
        !Errands.IsLookedFor(entity.ID) || Errands.GetQuestDataByEntityID(entity.ID) is not { } errand
            || ErrandModel.GetTraceDesc(errand) is not { Length: > 0 } need ? null
        : ErrandModel.GetTimeText(errand) is { Length: > 0 } left ? $"{need}{left}。"
        : need;

    /// <summary>Beside a long name there is room for two short lines.</summary>
    void ShowWho(string[] words)
    {
        WhoText.Text = string.Join('　', words);
        if (words.Length > 1
            && WhoText.PreferredWidth * Smallest / WhoText.Size > Container["Heading"].Rect.Width - AfterName - TitleText.PreferredWidth)
            WhoText.Text = $"<size={Smallest}><line-height=110%>{string.Join('　', words[..^1])}\n{words[^1]}";
    }

    static IEnumerable<string> TellWho(Character person) => person.IsHuman
        ? [PlaceNote.RoleOf(person), Texts.GetAgeDesc(person.Age), Texts.FormatTextID("Card.Rank", Skills.GetSkillRankName(person.Rank))]
        : [PlaceNote.RoleOf(person)];

    /// <summary>How he feels, unless that has just been said, and what he wears.</summary>
    static string TellLooks(Character person, string said)
    {
        string health = person.IsHuman ? person.GetHealthDesc() : "";
        return (health == "" || said.Contains(health) ? "" : Texts.FormatTextID("Card.Health", health)) + person.GetOutfit();
    }

    /// <summary>What lies there, or what one picks there.</summary>
    static ItemInfo? GetGoods(MapEntityData entity) => entity.GetTarget<ItemData>()?.Info
        ?? (entity.Info?.HaveFunctionValue(EntityFunctionType.Resource) == true && entity.Info.ItemPools is [{ ItemList: [var first, ..] }, ..]
            ? Items.ItemInfoMap.GetValueOrDefault(first.InfoID)
            : null);

    /// <summary>Opens what tells more: somebody's sheet, a building from the inside, what lies in the way of one.</summary>
    static Action? FindMore() => Entity switch
    {
        CharacterEntity { Character: { } person } => () => ShowSheet(person),
        { } house when FindHouse(house) is { } building => () => Buildings.OpenBuildingUI(building.ID),
        { Info: { } info } site when info.HaveProperty(EntityProperty.Obstacle) => () => UI.Open(Panel.Obstacle, site.ID),
        _ => null,
    };

    /// <summary>It is what one sees of its place from afar.</summary>
    static bool FillsSite(MapEntityData entity) =>
        entity.Info is { } info && (info.HaveProperty(EntityProperty.SchoolBuilding) || info.HaveProperty(EntityProperty.Obstacle));

    /// <summary>The building of the school that it is, if it is one.</summary>
    static BuildingData? FindHouse(MapEntityData entity) =>
        entity.Info?.HaveProperty(EntityProperty.SchoolBuilding) == true ? Buildings.GetBuildingByRegionID(entity.LocationID, entity.RegionID) : null;

    static void ShowSheet(Character? person, string? page = null)
    {
        if (person is not null)
            // Of the school, the others are a click away.
            UI.Open(Panel.CharacterDetailWithList, new(person.IsJoinedSchool ? People.GetPlayerChrIDList().ToList() : [person.ID], person.ID,
                OwnSchool.IsLastNight ? CharacterDetailUIType.ReadOnly : CharacterDetailUIType.Normal, page));
    }

    void ShowQuestions()
    {
        Ask(asks: true);
        QuestionList.Show(Entity?.Info?.InquiryList ?? [], static (cell, question) =>
        {
            cell["Text"].Text = (Entity as CharacterEntity)?.Ask(question) ?? "";
            cell.SetButtonOnClick(() => (Entity as CharacterEntity)?.Answer(question));
        });
    }

    void Ask(bool asks)
    {
        Container["Questions"].Active = asks;
        Container["DeedView"].Active = !asks;
    }

    /// <summary>The card is as high as what there is to tell and to do.</summary>
    void Fit()
    {
        bool isPerson = Entity?.GetTarget<Character>() is not null;
        bool isSight = !isPerson && FindMore() is null && !UsualList.Node.Active && !QuestList.Node.Active && InteractionList.Count == 0;
        Container["Card"].Image.Rect.Height = isPerson ? HeightOfPeople : isSight ? HeightOfSights : HeightOfThings;
        AboutText.Rect.Height = isSight ? HeightOfAllWords : HeightOfWords;
    }
}
