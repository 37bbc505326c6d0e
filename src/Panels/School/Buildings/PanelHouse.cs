namespace Songfeng.Panels;

/// <summary>Who lives in a house, and whether he is asleep.</summary>
public sealed class PanelHouse : PanelBuilding
{
    Image Sleeper = null!;
    Label OwnerNameText = null!, StatusText = null!;

    protected override void Init(object?[] args)
    {
        base.Init(args);
        Container["CancelOwnerBtn"]!.SetButtonOnClick(() => HouseModel.Instance.SetHouseOwner(Building.ID, null));
        Container["SetOwnerBtn"]!.SetButtonOnClick(() => UIManager.Instance.OpenUnique(PanelEnum.SelectCharacter, new SelectCharacterArgs
        {
            Title = "House.Give",
            ChrIDList = HouseModel.Instance.GetHomelessChrList(),
            Callback = chosen => HouseModel.Instance.SetHouseOwner(Building.ID, chosen[0]),
        }));
    }

    protected override void Fill()
    {
        Container["Room"]!.Image!.Sprite = "room_bedroom";
        Listen(Events.House.UpdateHouseInfo, _ => ShowOwner());
        Listen(Events.Character.UpdateDispatch, _ => ShowOwner());
        ShowOwner();
    }

    void ShowOwner()
    {
        var owner = HouseModel.Instance.GetOwner(Building.ID) is { } id ? CharacterModel.Instance.GetChrByID(id) : null;
        bool isAsleep = owner?.Work is { Dispatch: DispatchType.Sleeping or DispatchType.Lying } work && work.DispatchBuildingID == Building.ID;
        Sleeper.Sprite = isAsleep ? CharacterImageItem.GetFigure(owner!, "sleep") : "";
        OwnerNameText.Text = owner?.Name ?? LocalizationManager.Instance.GetText("House.Nobody");
        bool isWanted = HouseModel.Instance.GetHomelessChrList().Count > 0;
        StatusText.Text = LocalizationManager.Instance.GetText(isAsleep ? "House.Asleep" : owner is not null || isWanted ? "House.Empty" : "House.ForTheNext");
        Container["SetOwnerBtn"]!.Allow(isWanted ? null : "House.AllHaveBeds");
        (Container["SetOwnerBtn"]!.Active, Container["CancelOwnerBtn"]!.Active) = (owner is null, owner is not null);
    }
}
