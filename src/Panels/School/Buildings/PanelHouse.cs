namespace Songfeng.Panels;

/// <summary>Who lives in a house, alone or with his spouse, and whether they are asleep.</summary>
public sealed class PanelHouse : PanelBuilding
{
    Image Sleeper = null!, Beside = null!;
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
        var people = Houses.GetPeople(Building.ID).ToArray();
        var asleep = Array.FindAll(people, one => one.Work is { Dispatch: DispatchType.Sleeping or DispatchType.Lying } work
            && work.DispatchBuildingID == Building.ID);
        Sleeper.Sprite = GetSleeper(0);
        Beside.Sprite = GetSleeper(1);
        Container["TitleText"].Text = Building.GetName();
        OwnerNameText.Text = people is [] ? Texts.GetText("House.Nobody") : string.Join('、', people.Select(static one => one.Name));
        bool isWanted = Houses.GetHomelessChrList().Count > 0;
        StatusText.Text = Texts.GetText(asleep is not [] ? "House.Asleep" : people is not [] || isWanted ? "House.Empty" : "House.ForTheNext");
        Container["SetOwnerBtn"].Allow(isWanted ? null : "House.AllHaveBeds");
        Container["SetOwnerBtn"].Active = people is [];
        Container["CancelOwnerBtn"].Active = people is not [];

        string GetSleeper(int place) => place < asleep.Length ? PersonPictures.GetFigure(asleep[place], "sleep") : "";
    }
}
