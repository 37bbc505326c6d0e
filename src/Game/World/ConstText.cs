/*
 * Names the keys of fixed texts, kept as strings of digits, so that callers needn't write the
 * digits themselves.
 */
namespace Songfeng.Game.Data;

public static partial class ConstText
{
    /// <summary>
    /// Sorted by name, not by value: PreachedIdly is "60073" and stands before PreachedWell with
    /// "60071". A const is copied into the code that uses it when that is compiled, so after a
    /// change every assembly that uses it must be built again.
    /// </summary>
    public const string AddInventoryItem = "779";
    public const string AddItemToBackpack = "616";
    public const string BackpackLackLoad = "617";
    public const string BackpackOverload = "73";
    public const string CannotMoveWhenTimeStop = "519";
    public const string EnterRestRoom = "939";
    public const string FailedPickingForOverload = "82";
    public const string FreeForShip = "138";
    public const string HasRead = "624";
    public const string HeardSermon = "60072";
    public const string IgnoredSermon = "60074";
    public const string InvestigateResultDesc = "622";
    public const string ItemDestructMsg = "636";
    public const string JumpToDeath = "863";
    public const string LearnedFrom = "642";
    public const string LeaveRestRoom = "940";
    public const string LocationDesc = "96";
    public const string NotAllowPick = "131";
    public const string NotAllowUseInRestroom = "130";
    /// <summary>
    /// An array of strings can't be const, so this one is static readonly. That protects only the
    /// reference: its entries can still be overwritten for everybody, so treat them as read-only.
    /// </summary>
    public static readonly string[] NPCPickItemDesc = ["355", "256"];
    public const string OnlyUseInMap = "129";
    public const string PackItemBroken = "136";
    public const string PackItemText = "132";
    public const string PayForRide = "121";
    public const string PayForShip = "125";
    public const string PerformedInStreet = "60075";
    public const string PickItemMsg = "336";
    public const string PreachedIdly = "60073";
    public const string PreachedWell = "60071";
    public const string PutInItemDesc = "618";
    public const string PutInTargetMissed = "635";
    public const string RainyTip = "518";
    public const string RemoveItemFromBackpack = "615";
    public const string RideArrived = "123";
    public const string SailText = "127";
    public const string ShipArrived = "126";
    public const string TakeOutItemDesc = "619";
    public const string TravelText = "772";
    public const string VisitedFriend = "60064";
}
