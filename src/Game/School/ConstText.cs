namespace Songfeng.Game.Data;

public static partial class ConstText
{
    public const string AllianceDemandMsg = "354";
    public const string AllianceDemandText = "78";
    public const string AllianceInvade = "171";
    public const string AllianceOwnFavorDecrease = "795";
    public const string AllianceOwnFavorIncrease = "794";
    public const string AllianceRelationBetter = "291";
    public const string AllianceRelationChanged = "289";
    public const string AllianceRelationWorsen = "292";
    public const string AllianceShopBuyConfirm = "793";
    public const string AllianceShopLackFavor = "792";
    public const string AllianceSkillCompete = "782";
    public const string AllianceSkillCompeteChampion = "780";
    public const string AllianceSkillCompeteRank = "781";
    public const string BetrayMessage = "290";
    public const string ChrNotInSchoool = "695";
    public const string ConfirmDismissal = "284";
    public const string ConfirmToAllianeGift = "639";
    public const string ConfirmToGiftForMoral = "603";
    public const string ConsultAllianceMartialText = "791";
    public const string DiscipleDead = "163";
    public static readonly string[] DiscoverOreText = ["881", "882", "883"];
    public const string DismissalFailed = "40276";
    public const string DismissalMessage = "285";
    public const string FamilyNoDemandItem = "800";
    public const string FamilyNotAllowToGiveGift = "80";
    public const string GainRandomItem = "313";
    public const string GainSkillExp = "338";
    public const string GameOver = "312";
    public const string IntruderItem = "697";
    public const string InvadeFailed = "161";
    public const string InvadeLose = "183";
    public const string InvadeSuccess = "162";
    public const string JoinDate = "293";
    public const string LeaderBusy = "288";
    public const string NewDisciple = "277";
    public const string NoDefender = "172";
    public const string NoFamilyRelation = "79";
    public const string NotEnoughHouse = "802";
    public const string PrestigeDecrease = "276";
    public const string PrestigeIncrease = "281";
    public const string RegionBuyConfirm = "754";
    public const string TravelShopConfirm = "757";
    public const string TravelShopLeave = "758";
    public const string TravelShopNobody = "759";
}
