using System.Text;

namespace Songfeng.Panels;

/// <summary>Every new error of this run, to copy or to send to those who can mend it.</summary>
public sealed class PanelError : PanelBase
{
    ItemList ItemList = null!;
    TransformContainer send = null!;

    protected override void Init(object?[] args)
    {
        ItemList.Init();
        send = Container["Button"];
        send.SetButtonOnClick(OnSendBtn);
        Container["CopyBtn"].SetButtonOnClick(() => Host.Current.Clipboard = Body());
        Container["CloseBtn"].SetButtonOnClick(Close);
    }

    protected override void Show(object?[] args)
    {
        send.Active = ErrorReport.CanSend;
        AddText(args[0] as string ?? "");
    }

    protected override void Refresh(object?[] args) => AddText(args[0] as string ?? "");

    void AddText(string text) => ItemList.InstantiateItem().Get<Label>()!.Text = text;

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
            body.Append(ItemList.GetItemInList(i)!.Get<Label>()!.Text).Append('\n');
        return body.Append(Texts.GetText("Report.Version")).ToString();
    }
}
