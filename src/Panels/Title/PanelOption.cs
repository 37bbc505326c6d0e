namespace Songfeng.Panels;

/// <summary>The menu of the running game: save, load, settings, and the ways out.</summary>
public sealed class PanelOption : PanelBase
{
    Image Still = null!;

    protected override void Init(object?[] args)
    {
        Container["BackBtn"]!.SetButtonOnClick(Close);
        Container["CloseBtn"]!.SetButtonOnClick(Close);
        Container["SaveBtn"]!.SetButtonOnClick(() => Instead(PanelEnum.SaveArchive));
        Container["LoadBtn"]!.SetButtonOnClick(() => Instead(PanelEnum.Archive));
        Container["SettingBtn"]!.SetButtonOnClick(() => Instead(PanelEnum.Setting));
        Container["RestartBtn"]!.SetButtonOnClick(() =>
            UI.Confirm(Texts.GetText("AskToTitle"), () => GlobalManager.Instance.SaveAndLeave(() => GlobalManager.Instance.EndGame(false))));
        Container["QuitBtn"]!.SetButtonOnClick(static () => GlobalManager.Instance.RequestQuitConfirmation(true));
    }

    protected override void Show(object?[] args)
    {
        Still.Sprite = "ink_" + PanelMap.Land;
        Container["SaveBtn"]!.Active = Container["LoadBtn"]!.Active = !OwnSchool.IsLastNight;
    }

    void Instead(PanelEnum panel)
    {
        Close();
        UI.OpenUnique(panel);
    }
}
