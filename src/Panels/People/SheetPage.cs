namespace Songfeng.Panels;

/// <summary>A page of the sheet. It is made when it is first looked at, and follows what happens to whoever it shows.</summary>
public abstract class SheetPage : Component, IPanelPart
{
    const float Pause = 1;

    readonly Listening heard = new();
    PanelBase? opened;
    float sinceLast;
    bool isOutdated;

    protected Character Person { get; private set; } = null!;

    protected CharacterDetailUIType Mode { get; private set; }

    protected Part Container => Part.Of(Node);

    /// <summary>Why the player can't tell this person what to do: the key of a text, or null if he can.</summary>
    protected string? NotManaged => !Person.IsJoinedSchool ? "Sheet.NotOurs" : Mode != CharacterDetailUIType.Normal ? "Sheet.OnlyLook" : null;

    /// <summary>The same for what also helps in the fight that comes.</summary>
    protected string? NotPrepared => Mode == CharacterDetailUIType.BattlePrepare && Person.IsJoinedSchool ? null : NotManaged;

    protected static string? Say(string? key) => key is null ? null : Texts.GetText(key);

    /// <summary>A member who is out on business, far from the storehouse and from the party's bags.</summary>
    protected bool IsAway => Person is { IsJoinedSchool: true, IsInSchool: false, IsTraveling: false };

    /// <summary>Once, when the page is made.</summary>
    protected internal abstract void Init();

    /// <summary>Writes everything anew: for somebody else, after a change, and each second.</summary>
    protected abstract void Refresh();

    /// <summary>The page opens, or shows somebody else from now on.</summary>
    protected virtual void Begin() { }

    /// <summary>The sheet has been opened anew: what was looked for the last time is forgotten.</summary>
    protected internal virtual void Forget() { }

    /// <summary>What the page must not wait a second for.</summary>
    protected abstract void Hear(Listening events);

    public void Show(Character person, CharacterDetailUIType mode)
    {
        Person = person;
        Mode = mode;
        Begin();
        RefreshNow();
    }

    protected void RefreshNow()
    {
        sinceLast = 0;
        isOutdated = false;
        Refresh();
    }

    /// <summary>Opens a panel over the sheet, which goes with the page.</summary>
    protected void Open<T>(PanelKey<T> panel, T what) => opened = Node.GetAbove<PanelBase>()!.OpenAbove(panel, what);

    // However much happens in a frame, the page is written once.

    protected void Changed(int chrID) => isOutdated |= chrID == Person.ID;

    protected void Changed<T>(int chrID, T what) => Changed(chrID);

    protected void ThingsChanged(int type) => isOutdated = true;

    protected override void OnEnable() => Hear(heard);

    protected override void OnDisable()
    {
        heard.End();
        opened?.Close();
    }

    protected override void OnUpdate()
    {
        sinceLast += Clock.UnscaledDelta;
        if (isOutdated || sinceLast >= Pause)
            RefreshNow();
    }
}
