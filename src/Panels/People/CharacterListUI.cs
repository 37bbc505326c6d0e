namespace Songfeng.Panels;

/// <summary>The members of the school on the main screen: who they are, what they do and how far they are with it.</summary>
public sealed class CharacterListUI : Component, IPanelPart
{
    /// <summary>So many can be seen at once: of more one can look for somebody.</summary>
    const int AtOnce = 8;

    ItemList ChrItemList = null!;
    PeopleSearch Search = null!;
    Node Nobody = null!;

    /// <summary>Whether people are called by what the player has noted about them.</summary>
    Toggle GroupToggle = null!;
    Listening? heard;

    /// <summary>Those whose names the player looks for.</summary>
    List<int> shown = [];

    static List<int> Members => People.GetPlayerChrIDList();

    public void Init()
    {
        ChrItemList.Init(() => shown, FillMember);
        Search.Init(() => ShowNames(fromStart: true));
        Part.Of(GroupToggle.Node).ToolTip.Explain(Texts.GetText("Main.Notes.Desc"));
        GroupToggle.SetQuietly(GlobalUserSettingManager.Setting.ShowCharacterGroup);
        GroupToggle.ValueChanged.Set(on =>
        {
            GlobalUserSettingManager.Setting.ShowCharacterGroup = on;
            GlobalUserSettingManager.Save();
            EventDispatcher.Broadcast(Events.Character.UpdatePlayerChrList);
        });
    }

    /// <summary>Whoever was looked for in another game isn't any more.</summary>
    public void Forget() => Search.Forget();

    public void UpdateChrList() => ShowNames();

    void ShowNames(bool fromStart = false)
    {
        bool areMany = Search.Node.Active = Members.Count > AtOnce;
        if (!areMany)
            Search.Forget();
        shown = Search.Find(People.Members).ConvertAll(static member => member.ID);
        Nobody.Active = areMany && shown.Count == 0;
        ChrItemList.SetDynamicTotalCount(shown.Count, fromStart);
    }

    /// <summary>Why somebody has nothing to do may change while he waits, the leader walks about, and his party naps, or is locked up.</summary>
    public void KeepUp()
    {
        foreach (int id in shown)
            if (People.GetChrByID(id) is { } member && (member.IsLeader || member.IsTraveling || member.Work?.Dispatch == DispatchType.None)
                && Find(id) is { } cell)
                cell["State"].Text = StateOf(member);
    }

    static string StateOf(Character member)
    {
        string doing = People.GetDispatchingNameByChrID(member.ID);
        return Conduct.IsStrolling(member) ? Texts.FormatTextID("Work.InPassing", doing) : doing;
    }

    protected override void OnEnable() => heard = new Listening()
        .To(Events.Character.UpdatePlayerChrList, UpdateChrList)
        .To(Events.Character.AddPlayerChr, OnMembersChanged)
        .To(Events.Character.RemovePlayerChr, OnMembersChanged)
        .To(Events.Character.UpdateProgress, UpdateProgress)
        .To(Events.Character.UpdateDispatch, Refill)
        .To(Events.Character.OnNameChanged, Refill)
        .To(Events.Character.OnEquipChanged, Refill);

    protected override void OnDisable() => heard?.End();

    void OnMembersChanged(int chrID) => UpdateChrList();

    void FillMember(Part cell, int chrID)
    {
        if (People.GetChrByID(chrID) is not { } member)
            return;
        cell["Head"].Image.ChangeTo(PersonPictures.GetPicture(member, head: true));
        cell["Name"].Text = member.GetGroupOrName();
        cell["State"].Text = StateOf(member);
        cell["Progress"].Bar.Set(member.Work is { Dispatch: not DispatchType.None } work ? UnderWay(work.Progress) : 0);
        cell["Progress"].ToolTip.Init(Panel.ToolTip, Texts.GetText("Main.OfProgress"));
        cell.Toggle.SetQuietly(false);
        cell.SetToggleOnValueChanged(_ =>
        {
            cell.Toggle.SetQuietly(false);
            UI.Open(Panel.CharacterDetailWithList, new(Members, member.ID));
        });
    }

    void Refill(int chrID)
    {
        if (Find(chrID) is { } cell)
            FillMember(cell, chrID);
    }

    void UpdateProgress(int chrID, float progress)
    {
        if (Find(chrID) is { } cell)
            cell["Progress"].Bar.Set(UnderWay(progress));
    }

    /// <summary>Null if his row is out of sight.</summary>
    Part? Find(int chrID) => shown.IndexOf(chrID) is >= 0 and var index && ChrItemList.GetItem(index) is { } cell ? Part.Of(cell) : null;

    /// <summary>At 1 the last piece of work is done, and the next hasn't begun.</summary>
    static float UnderWay(float progress) => progress < 1 ? progress : 0;
}
