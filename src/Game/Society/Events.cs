namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Bounty
    {
        public static readonly EventKey UpdateBountyList = new("Bounty.UpdateBountyList");
    }
}
