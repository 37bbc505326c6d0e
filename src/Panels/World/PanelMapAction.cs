namespace Songfeng.Panels;

/// <summary>Jump, climb, practise: what one can do where one stands.</summary>
public sealed class PanelMapAction : PanelBase
{
    ItemList ActionList = null!;

    protected override void Init()
    {
        ActionList.Init();
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
        ActionList.Show(Map.GameData.MapActionMap, (cell, action) =>
        {
            cell["Name"].Text = Texts.GetText(action.Value.NameID);
            cell["Desc"].Text = Texts.GetText(action.Value.DescID);
            cell.AllowWhile(static () => Map.WhyNoAction);
            cell.SetButtonOnClick(() =>
            {
                Close();
                Map.DoMapAction(action.Key);
            });
        });
    }
}
