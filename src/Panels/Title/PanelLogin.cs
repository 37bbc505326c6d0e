namespace Songfeng.Panels;

/// <summary>The title: a bar and a hint while the game is read, then its menu.</summary>
public sealed class PanelLogin : PanelBase
{
    readonly TipRotation tips = new();
    TabGroup stateTabGroup = null!;
    Label Tips = null!, Version = null!;
    ProgressBar Bar = null!;

    protected override void Init()
    {
        stateTabGroup = Container["StateRoot"].Node.GetOrAdd<TabGroup>();
        Container["StartBtn"].SetButtonOnClick(OnStartBtnClick);
        Container["LoadBtn"].SetButtonOnClick(static () => UI.Open(Panel.Archive));
        Container["SettingBtn"].SetButtonOnClick(static () => UI.Open(Panel.Setting));
        Container["QuitBtn"].SetButtonOnClick(static () => GlobalManager.Instance.RequestQuitConfirmation());
        Container["UpdateLogBtn"].SetButtonOnClick(static () => UI.Open(Panel.Announcement));
        Version.Text = Texts.FormatTextID("Announcement.Version", GetType().Assembly.GetName().Version!.ToString(3));
        Listen(Events.Data.UpdateState, UpdateState);
    }

    protected override void Show()
    {
        Bar.Set(0);
        tips.Begin(Tips);
        if (GlobalManager.Instance.State == GlobalState.DataLoaded)
            Time.StopTime();
        UpdateState();
    }

    protected override void OnUpdate()
    {
        if (GlobalManager.Instance.State != GlobalState.LoadData)
            return;
        Bar.Set(GlobalManager.CurProgress, GlobalManager.MaxProgress);
        tips.Go(Clock.Delta);
    }

    void UpdateState()
    {
        stateTabGroup.Switch(GlobalManager.Instance.State.ToString());
        // Whoever has a school comes back to it; another one is founded on purpose.
        bool hasSchool = Archives.FindLatest() is not null;
        Container["StartBtn"].Button.Style = Styles.Find(hasSchool ? "button" : "main");
        Container["LoadBtn"].Button.Style = Styles.Find(hasSchool ? "main" : "button");
    }

    static void OnStartBtnClick()
    {
        GameTempValue.Reset();
        Archives.LoadOnStart();
    }
}
