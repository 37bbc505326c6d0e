/*
 * Keeps an on/off value, its look and, through a group, other toggles in step. Changes of the
 * value run through Set, whether they come from IsOn, SetQuietly or Flip, which Use calls. Toggles
 * join the group's list on being enabled, or when Group is set while they are live, and leave it
 * on being disabled. When one goes on, the group switches the others off, each through its own
 * Set, before the first reports.
 */
namespace Songfeng.Engine;

/// <summary>On or off. In a <see cref="ToggleGroup"/> at most one is on.</summary>
public class Toggle : Selectable, IPointerClick
{
    bool isOn;
    ToggleGroup? group;

    public Signal<bool> ValueChanged { get; private set; } = new();

    public bool IsOn { get => isOn; set => Set(value, notify: true); }

    /// <summary>Shows only while the toggle is on: a tick, a mark. At first the child "Mark" if there is one.</summary>
    public Node? Mark { get; set; }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (group == value)
                return;
            group?.Leave(this);
            group = value;
            // Until the toggle is live the group is only remembered, and OnEnable joins it. A
            // group of null ends here too.
            if (!IsJoining)
                return;
            // Joining comes before the others go off: each of them asks AnyOn in its Set, and
            // without this one in the list the last would turn itself on again.
            group!.Join(this);
            if (isOn)
                group.SwitchOffOthers(this, notify: true);
        }
    }

    public void SetQuietly(bool value) => Set(value, notify: false);

    public override void Build()
    {
        base.Build();
        Mark ??= Node.Find("Mark");
        Show();
    }

    public virtual void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsUsable)
            BeUsed();
    }

    protected override bool IsChosen => isOn;

    bool IsJoining => group is not null && Node is { IsTemplate: false } && IsLive;

    public void Flip() => Set(!isOn, notify: true);

    protected override void Use() => Flip();

    protected virtual void Set(bool value, bool notify)
    {
        if (isOn == value)
            return;
        // The value is set before the group is asked, since AnyOn reads it. With A on and B
        // switched on, A finds B on and stays off; if A alone is switched off, AnyOn is false and
        // A goes back on.
        isOn = value;
        if (IsJoining && group!.IsLive)
        {
            if (isOn)
                group.SwitchOffOthers(this, notify);
            else if (!group.AllowOff && !group.AnyOn)
                isOn = true;
        } // the last one stays, and says so again
        Show();
        if (notify)
            ValueChanged.Raise(isOn);
    }

    protected internal override void OnEnable()
    {
        group?.Join(this);
        base.OnEnable();
    }

    protected internal override void OnDisable()
    {
        group?.Leave(this);
        base.OnDisable();
    }

    protected internal override void OnCopied(CopyMap map)
    {
        ValueChanged = ValueChanged.Copy(map);
        group = map.Of(group);
        Mark = map.Of(Mark);
    }

    protected override void Show()
    {
        base.Show();
        if (Mark is not null)
            Mark.Active = isOn;
    }
}

/// <summary>Toggles of which one is on. The one that is switched off reports before the one that is switched on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether all may be off.</summary>
    public bool AllowOff { get; set; }

    public bool AnyOn => FirstOn is not null;

    public Toggle? FirstOn
    {
        get
        {
            foreach (var toggle in toggles)
                if (toggle.IsOn)
                    return toggle;
            return null;
        }
    }

    internal void Join(Toggle toggle)
    {
        if (!toggles.Contains(toggle))
            toggles.Add(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOffOthers(Toggle on, bool notify)
    {
        // A copy of the list is walked, since a listener of ValueChanged may make a toggle join or
        // leave meanwhile.
        foreach (var toggle in toggles.ToArray())
            if (toggle != on)
                Switch(toggle, notify);
    }

    protected internal override void OnCopied(CopyMap map) => toggles.Clear();

    static void Switch(Toggle toggle, bool notify)
    {
        if (notify)
            toggle.IsOn = false;
        else
            toggle.SetQuietly(false);
    }
}
