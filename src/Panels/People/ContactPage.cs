using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Whom somebody knows, loves, hates and has lost, and what he remembers. Those who matter most stand around him.</summary>
public sealed class ContactPage : SheetPage
{
    const float FigureSize = 1.17f;
    const string Dead = "DeadRelativeToggle";

    /// <summary>So many can be seen at once: of more one can look for somebody.</summary>
    const int AtOnce = 5;

    static readonly SKColor warm = Inks.Malachite, cool = Inks.Soft, hostile = Inks.Cinnabar, violet = new(0xFF77437F);

    /// <summary>Friends stand around him, the dearest next to him; foes keep apart.</summary>
    static readonly Place self = new(644, 266, "stand", 1.14f);
    static readonly Place[]
        friends = [new(764, 262, "bowl", 1.06f), new(524, 262, "drink", 1.06f), new(396, 250, "cat", 1), new(884, 256, "wave", 1),
            new(1000, 246, "salute", .96f), new(238, 232, "carry", .88f), new(100, 226, "read", .88f)],
        foes = [new(1130, 216, "back", .84f), new(1262, 222, "blade", .84f)];

    ItemList RelationItemList = null!, ExperienceItemList = null!, FigureList = null!;
    Image Ground = null!;
    ScrollView ExperienceView = null!;
    PeopleSearch Search = null!;
    string kind = "AllToggle";
    List<Contact> rows = [];
    List<(int Time, string Text)>? life;

    /// <summary>In the painting, from its upper left corner.</summary>
    readonly record struct Place(float X, float Y, string Pose, float Size);

    /// <summary>Somebody he knows, or a name that is left. Whom he has never met he thinks nothing of.</summary>
    readonly record struct Contact(Character? Character, string Name, IReadOnlyList<string> Relations, int Impression = 0, int Hatred = 0,
        bool IsKin = false, SocialRecord? Memory = null);

    protected internal override void Init()
    {
        RelationItemList.Init(() => rows, FillRow);
        ExperienceItemList.Init();
        FigureList.Init();
        Search.Init(() =>
        {
            RelationItemList.ResetContentPosition();
            RefreshNow();
        });
        foreach (var toggle in Container["Kinds"].Node.Children.ToArray())
            Part.Of(toggle).SetOnChosen(() =>
            {
                kind = toggle.Name;
                RelationItemList.ResetContentPosition();
                RefreshNow();
            });
    }

    protected override void Hear(Listening events) => events
        .To(Events.Character.AddContactRecord, Changed)
        .To(Events.Character.RelationChanged, Changed);

    protected override void Begin()
    {
        life = null;
        Search.Forget();
        RelationItemList.ResetContentPosition();
    }

    protected override void Refresh()
    {
        Ground.ChangeTo(PanelMap.Land);
        Container["HowHe"].Text = kind == Dead ? "" : Texts.FormatTextID("Contact.HowHe", Person.Name);
        Container["HowThey"].Text = kind == Dead ? "" : Texts.FormatTextID("Contact.HowThey", Person.Name);
        ShowContacts([.. Find()]);
        ShowFigures();
        ShowMemories();
    }

    void ShowContacts(List<Contact> all)
    {
        // Of the dead there are never many.
        bool areMany = Search.Node.Active = kind != Dead && all.Count > AtOnce;
        if (!areMany)
            Search.Forget();
        rows = areMany ? Search.Find(all, static contact => contact.Character!, static _ => false) : all;
        RelationItemList.SetDynamicTotalCount(rows.Count);
        Container["Nobody"].Active = rows.Count == 0;
        Container["Nobody"].Text = Texts.GetText(areMany ? "Things.NotFound" : "Contact.Nobody");
    }

    IEnumerable<Contact> Find()
    {
        var own = Ties.GetSocialData(Person.ID);
        if (kind == Dead)
            return own.DeadRelativeList.Select(dead => new Contact(null, dead.Name, dead.RelationList, Memory: dead.Memory));
        if (kind == "HatredToggle")
            return Ties.GetHaters(Person.ID).Select(id => Of(id, own.GetRelation(id))).OfType<Contact>();
        return FindKnown().Where(contact => kind switch
        {
            "FellowToggle" => IsFellow(contact.Character!),
            "RelativeToggle" => contact.IsKin,
            "OtherToggle" => !contact.IsKin && !IsFellow(contact.Character!),
            _ => true,
        });
    }

    /// <summary>Who lives under one roof knows each other, also before anything has come of it.</summary>
    IEnumerable<Contact> FindKnown()
    {
        var known = Ties.GetSocialData(Person.ID).RelationMap;
        return known.Select(static each => Of(each.Key, each.Value))
            .Concat(People.Members.Where(member => Person.IsJoinedSchool && member != Person && !known.ContainsKey(member.ID))
                .Select(static member => Of(member.ID, null)))
            .OfType<Contact>();
    }

    static Contact? Of(int id, ChrRelation? relation) => People.GetChrByID(id) is not { } other ? null
        : new Contact(other, other.Name, relation?.RelationList ?? [], relation?.GetActualImpression() ?? 0, relation?.Hatred ?? 0,
            relation?.IsKin == true);

    /// <summary>Of the same school.</summary>
    bool IsFellow(Character other) => Person.IsJoinedSchool ? other.IsJoinedSchool
        : !Person.Betrayed && !other.Betrayed && other.Alliance == Person.Alliance && Alliances.GetAllianceInfo(Person.Alliance)?.IsFamily == true;

    void FillRow(Part row, Contact contact)
    {
        row["Head"].Image.ChangeTo(PersonPictures.GetPicture(contact.Character, head: true));
        row["RelationNameText"].Text = contact.Name;
        string ties = string.Join('、', contact.Relations.Select(Ties.GetRelationName).Concat(Ties.TellWhose(contact.Character, Person)));
        row["RelationIDText"].Text = ties == "" && contact.Character is not null && IsFellow(contact.Character) ? Texts.GetText("Contact.Fellows") : ties;
        var back = contact.Character is null ? null : Ties.GetSocialData(contact.Character.ID).GetRelation(Person.ID);
        Tell(row["ImpressionNameText"].Label, contact.Character, contact.Impression, contact.Hatred);
        Tell(row["TargetImpression"].Label, contact.Character, back?.GetActualImpression() ?? 0, back?.Hatred ?? 0);
        row["Memory"].Text = contact.Memory is { } memory ? Tell(memory.Time, memory.Tell()) : "";
        row.SetButtonOnClick(() => ShowFeelings(contact.Character));
    }

    static string Tell(int time, string text) => $"{Time.ConvertToShortChineseDate(time)}，{text}";

    static void Tell(Label label, Character? character, int impression, int hatred) => (label.Text, label.Color) =
        character is null ? ("", cool)
        : hatred > 0 ? (Ties.GetHatredName(hatred), hostile)
        : (Ties.GetImpressionName(impression), impression >= Ties.GameData.MinRelativeImpression / 2 ? warm : cool);

    void ShowFeelings(Character? other)
    {
        if (other is not null)
            Open(Panel.SocialTooltip, new(Person, other));
    }

    void ShowFigures()
    {
        var all = FindKnown().ToList();
        var hated = all.Where(contact => contact.Hatred > 0).OrderByDescending(contact => contact.Hatred);
        var dear = all.Where(contact => contact.Hatred == 0 && (contact.Impression > 0 || contact.Relations.Count > 0 || IsFellow(contact.Character!)))
            .OrderByDescending(contact => contact.Relations.Count > 0)
            .ThenByDescending(contact => contact.Impression);
        List<(Place Place, Character Who, SKColor Colour)> standing =
        [
            (self, Person, hostile),
            .. friends.Zip(dear, (place, contact) => (place, contact.Character!, Label.Ink)),
            .. foes.Zip(hated, (place, contact) => (place, contact.Character!, violet)),
        ];
        // Who stands further down stands before the others.
        FigureList.Show(standing.OrderBy(each => each.Place.Y), (cell, each) =>
        {
            cell.Rect.Position = new Vector2(each.Place.X, -each.Place.Y);
            cell["Figure"].Image.ShowFigure(each.Who, each.Place.Pose, FigureSize * each.Place.Size);
            cell["Name"].Text = each.Who.Name;
            cell["Name"].Label.Color = each.Colour;
            cell["Figure"].SetOnClick((_, _) => ShowFeelings(each.Who == Person ? null : each.Who));
        });
    }

    void ShowMemories()
    {
        var told = Ties.TellLife(Person).ToList();
        if (life?.SequenceEqual(told) == true)
            return;
        life = told;
        Container["NoMemory"].Active = life.Count == 0;
        ExperienceItemList.Show(life, static (line, each) => line.Text = Tell(each.Time, each.Text));
        foreach (int _ in (ReadOnlySpan<int>)[1, 2]) // widths are known after the first round
            Layout.ArrangeNow(ExperienceView.Content);
        ExperienceView.VerticalPosition = 0;
    }
}
