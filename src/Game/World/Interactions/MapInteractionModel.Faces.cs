namespace Songfeng.Game.World;

/// <summary>A barber who gives people another face.</summary>
partial class MapInteractionModel
{
    static void ChangeFace(CharacterEntity barber, Character leader) =>
        AskPrice(GeneralInteractionType.PlasticSurgery, barber, price =>
        {
            var party = Map.DispatchedChrIDList;
            if (party.Count == 1)
                SitDown(barber, leader.ID, price);
            else
                GlobalManager.Panels.Open(Panel.SelectCharacter,
                    new() { Title = "Barber.Who", ChrIDList = party, Callback = chosen => SitDown(barber, chosen[0], price) });
        });

    /// <summary>Whoever gets up again as he was pays nothing.</summary>
    static void SitDown(CharacterEntity barber, int chrID, int price)
    {
        if (!IsStillHere(barber) || People.GetChrByID(chrID) is not { } who)
            return;
        RecordModel.Say("Barber.Begins", barber.GetName(), who.Name);
        // Of a painted portrait no part can be changed.
        var old = People.GetChrImage(chrID) is { CustomSP: null, IsShadow: false } own ? own : CharacterImageSet.GetRandom(who.Gender, who.Age);
        GlobalManager.Panels.Open(Panel.CharacterImageConfig, new(old, who.Age, face =>
        {
            if (!IsStillHere(barber) || Items.Money < price)
                return;
            Items.AddMoney(-price, showMsg: true);
            People.SetChrImage(chrID, face);
            var (least, most) = CharacterModel.GetAppearanceRangeFromImageSet(face);
            who.SetStatRawValue(CharacterPropertyType.Appearance, Math.Clamp(who.GetStat(CharacterPropertyType.Appearance)!.Value, least, most));
            RecordModel.Say("Barber.Done", barber.GetName(), who.Name);
            // He is drawn again, like somebody in new clothes, and so is everybody who stands here.
            EventDispatcher.Broadcast(Events.Character.OnEquipChanged, chrID);
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, barber.ID);
            Guides.TryGuide(GuideType.PlasticSurgery);
        }, Texts.FormatTextID("Barber.Sure", Items.GetMoneyText(price))));
    }
}
