namespace Songfeng.Game.World;

/// <summary>Why somebody waits by the road who wants nothing but to beat a school that has a name.</summary>
/// <param name="Renown">What the school is known for at least if it wins; half of it is lost with the fight.</param>
/// <param name="Way">He and his fight like people of this kind; else each like some great school.</param>
/// <param name="Gifts">One of these he leaves to whoever has beaten him.</param>
public sealed record Contest(int Renown, [property: Names("CharacterInfoID")] string? Way, [property: Names("ItemInfo")] List<string> Gifts);

/// <summary>How fights end that are about a name.</summary>
partial class MapModel
{
    /// <summary>What it is about for those who have come for it; null if it is another fight.</summary>
    static Contest? GetContest(MapBattle battle) =>
        battle is { Type: BattleType.Kill, PlayerProvoke: false, BattleID: "" } ? Enemies(battle).FirstOrDefault()?.Info?.Contest : null;

    /// <summary>Two kinds who want the same don't fight side by side for it, nor beside robbers.</summary>
    public bool IsAttackedByOthers(MapEntityInfo kind) =>
        Now.Attackers.Exists(id => Entities.GetEntityData(id)?.Info is { } other && other != kind && (other.Contest ?? kind.Contest) is not null);

    /// <summary>An eighth of a percent of a great name is more than they have come for.</summary>
    static void EndContest(MapBattle battle, Contest about, bool hasWon)
    {
        const int parts = 800;
        var first = Enemies(battle).First();
        int renown = Math.Max(about.Renown, OwnSchool.GetPrestige() / parts);
        if (hasWon)
        {
            var gift = Items.ItemInfoMap[about.Gifts.GetRandomValue()!];
            RecordModel.Say("Rival.Won", first.GetName(), Items.GetItemNameWithUnitByInfo(gift, 1));
            Items.CreateItemInBackpack(gift.ID, 1, 0, showMsg: false);
            Items.AddMoney(Math.Max(first.Info!.Toll, DaysWorth), showMsg: true);
        }
        else
            LosePurse(GetLoss(battle), "Rival.Fined", "Toll.Spared");
        OwnSchool.ChangePrestige(hasWon ? renown : -renown / 2, showMsg: true);
    }
}
