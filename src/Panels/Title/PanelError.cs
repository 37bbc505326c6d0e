using System.Text;

namespace Songfeng.Panels;

/// <summary>Every new error of this run, to copy or to send to those who can mend it.</summary>
public sealed class PanelError : PanelBase<string>
{
    ItemList ItemList = null!;
    Part send = null!;

    protected override void Init()
    {
        ItemList.Init();
        send = Container["Button"];
        send.SetButtonOnClick(OnSendBtn);
        Container["CopyBtn"].SetButtonOnClick(() => Host.Current.Clipboard = Body());
    }

    protected override void Show(string error)
    {
        send.Active = ErrorReport.CanSend;
        // Settings may come from somebody else, with his own address in them.
        Container["Intro"].Text = ErrorReport.CanSend
            ? Texts.FormatTextID("Report.IntroToSend", string.Join('、', GlobalUserSettingManager.Setting.MailReceivers!))
            : Texts.GetText("Report.Intro");
        AddText(error);
    }

    protected override void Refresh(string error) => AddText(error);

    void AddText(string text) => ItemList.AddRow().Text = text;

    void OnSendBtn()
    {
        send.Active = false;
        ErrorReport.SendMail(Texts.GetText("Report.Subject"), Body(), taken =>
        {
            if (taken)
            {
                ItemList.Clear();
                Close();
                return;
            }
            send.Active = true;
            UI.ShowFloating(Texts.GetText("Report.NotSent"));
        });
    }

    string Body()
    {
        var body = new StringBuilder();
        for (int i = 0; i < ItemList.Count; i++)
            body.Append(ItemList.Row(i).Text).Append('\n');
        return body.Append(Texts.GetText("Report.Version")).Append($"，{GlobalConfigManager.VersionConfig}").ToString();
    }
}
