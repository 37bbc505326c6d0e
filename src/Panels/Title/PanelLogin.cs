namespace Songfeng.Panels;

/// <summary>The title: a bar and a hint while the game is read, then its menu.</summary>
public sealed class PanelLogin : PanelBase
{
    readonly TipRotation tips = new();
    TabGroup mStateTabGroup = null!;
    Label Tips = null!, Version = null!;
    ProgressBar Bar = null!;

    protected override void Init(object?[] args)
    {
        mStateTabGroup = Container["StateRoot"]!.Node.GetOrAdd<TabGroup>();
        Container["StartBtn"]!.SetButtonOnClick(OnStartBtnClick);
        Container["LoadBtn"]!.SetButtonOnClick(static () => UI.OpenUnique(PanelEnum.Archive));
        Container["SettingBtn"]!.SetButtonOnClick(static () => UI.OpenUnique(PanelEnum.Setting));
        Container["QuitBtn"]!.SetButtonOnClick(static () => GlobalManager.Instance.RequestQuitConfirmation(false));
        Container["UpdateLogBtn"]!.SetButtonOnClick(static () => UI.OpenUnique(PanelEnum.Announcement));
        Version.Text = Texts.FormatTextID("Announcement.Version", GetType().Assembly.GetName().Version!.ToString(2));
        Listen(Events.Data.UpdateState, UpdateState);
    }

    protected override void Show(object?[] args)
    {
        Bar.Set(0);
        tips.Begin(Tips);
        if (GlobalManager.Instance.mGlobalState == GlobalState.DataLoaded)
            Time.StopTime();
        UpdateState();
    }

    protected override void OnUpdate()
    {
        if (GlobalManager.Instance.mGlobalState != GlobalState.LoadData)
            return;
        Bar.Set(GlobalManager.CurProgress, GlobalManager.MaxProgress);
        tips.Go(Clock.Delta);
    }

    void UpdateState() => mStateTabGroup.Switch(GlobalManager.Instance.mGlobalState.ToString());

    static void OnStartBtnClick()
    {
        GameTempValue.Reset();
        Archives.LoadOnStart();
    }
}
