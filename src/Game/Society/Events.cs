namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Bounty
    {
        public static readonly EventKey UpdateBountyList = new("Bounty.UpdateBountyList");
    }

    public static partial class Merits
    {
        public static readonly EventKey UpdateMerits = new("Merits.UpdateMerits");
    }
}
