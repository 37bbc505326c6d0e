/*
 * Draws one house from what Houses and People say at that moment, and lets the player give it to
 * somebody or take it back. The buttons only change the owner or open the choice of people; the
 * redraw comes from the two events Fill listens to, both of which call ShowOwner.
 */
namespace Songfeng.Panels;

/// <summary>Who lives in a house, and whether he is asleep.</summary>
public sealed class PanelHouse : PanelBuilding
{
    Image Sleeper = null!;
    Label OwnerNameText = null!, StatusText = null!;

    protected override void Init()
    {
        base.Init();
        Container["CancelOwnerBtn"].SetButtonOnClick(() => Houses.SetHouseOwner(Building.ID, null));
        Container["SetOwnerBtn"].SetButtonOnClick(() => UI.Open(Panel.SelectCharacter, new()
        {
            Title = "House.Give",
            ChrIDList = Houses.GetHomelessChrList(),
            Callback = chosen => Houses.SetHouseOwner(Building.ID, chosen[0]),
        }));
    }

    protected override void Fill()
    {
        Container["Room"].Sprite = "room_bedroom" + RegionLook.Outside;
        Listen(Events.House.UpdateHouseInfo, _ => ShowOwner());
        Listen(Events.Character.UpdateDispatch, _ => ShowOwner());
        ShowOwner();
    }

    void ShowOwner()
    {
        var owner = Houses.GetOwner(Building.ID) is { } id ? People.GetChrByID(id) : null;
        // Sleep in another building does not count, so the figure appears only in the house he
        // lies in.
        bool isAsleep = owner?.Work is { Dispatch: DispatchType.Sleeping or DispatchType.Lying } work && work.DispatchBuildingID == Building.ID;
        Sleeper.Sprite = isAsleep ? PersonPictures.GetFigure(owner!, "sleep") : "";
        Container["TitleText"].Text = Building.GetName();
        OwnerNameText.Text = owner?.Name ?? Texts.GetText("House.Nobody");
        bool isWanted = Houses.GetHomelessChrList().Count > 0;
        // An owner who is up gives the same text as an ownerless house that somebody homeless
        // could take; the third text needs neither owner nor homeless.
        StatusText.Text = Texts.GetText(isAsleep ? "House.Asleep" : owner is not null || isWanted ? "House.Empty" : "House.ForTheNext");
        Container["SetOwnerBtn"].Allow(isWanted ? null : "House.AllHaveBeds");
        Container["SetOwnerBtn"].Active = owner is null;
        Container["CancelOwnerBtn"].Active = owner is not null;
    }
}
