namespace Songfeng.Panels;

/// <summary>The menu of the running game: save, load, settings, and the ways out.</summary>
public sealed class PanelOption : PanelBase
{
    Image Still = null!;

    protected override void Init()
    {
        Container["BackBtn"].SetButtonOnClick(Close);
        Container["SaveBtn"].SetButtonOnClick(() => Instead(Panel.SaveArchive));
        Container["LoadBtn"].SetButtonOnClick(() => Instead(Panel.Archive));
        Container["SettingBtn"].SetButtonOnClick(() => Instead(Panel.Setting));
        Container["RestartBtn"].SetButtonOnClick(() =>
            UI.Confirm(Texts.GetText("AskToTitle"), () => GlobalManager.Instance.SaveAndLeave(() => GlobalManager.Instance.EndGame(showPrompt: false))));
        Container["QuitBtn"].SetButtonOnClick(static () => GlobalManager.Instance.RequestQuitConfirmation());
    }

    protected override void Show()
    {
        Still.Sprite = "ink_" + PanelMap.Land;
        Container["SaveBtn"].Active = Container["LoadBtn"].Active = !OwnSchool.IsLastNight;
    }

    void Instead(PanelKey panel)
    {
        Close();
        UI.Open(panel);
    }
}
