namespace Songfeng.Panels;

/// <summary>Who fights, and who hears that it is done.</summary>
public sealed record SelectBattleWeaponArgs(BattleEntity Fighter, Action Done);

/// <summary>In the middle of a fight somebody takes another weapon, or lays his down. It costs him his turn.</summary>
public sealed class PanelSelectBattleWeapon : PanelBase<SelectBattleWeaponArgs>
{
    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    BattleEntity fighter = null!;
    Action done = static () => { };

    protected override void Init()
    {
        List.Init(Find, item => Detail.Show(item), looksAtOne: true);
        Container["Kinds"].Active = false; // they are all weapons
        Container["EquipBtn"].SetButtonOnClick(OnConfirm);
        Container["EquipBtn"].WaitForChoice(() => List.IsOwnChoice);
        Container["UnequipBtn"].SetButtonOnClick(LayDown);
    }

    protected override void Show(SelectBattleWeaponArgs choice)
    {
        (fighter, done) = choice;
        Container["UnequipBtn"].Active = fighter.Character.GetWeapon() is not null;
        List.Open();
        List.Choose(fighter.FindBestWeapon(Find()));
    }

    public override void OnConfirm()
    {
        if (List.Chosen is not { } weapon)
            return;
        Close();
        fighter.Equip(weapon, equipFromList: true, reserveTakenDownItem: true);
        done();
    }

    void LayDown()
    {
        if (fighter.Character.GetWeapon() is not { } weapon)
            return;
        Close();
        fighter.Unequip(weapon);
        fighter.Character.PutAway(weapon);
        done();
    }

    /// <summary>What is broken isn't offered.</summary>
    IEnumerable<ItemData> Find() => Items.GetThings(inBackpack: fighter.Character.IsTraveling, ItemType.Equipment)
        .Where(static item => item.Info?.CheckAttributes(ItemInfoAttributes.IsWeapon) == true && item.GetFinalProperty(ItemProperty.Durability) > 0);
}
