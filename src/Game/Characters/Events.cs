namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Character
    {
        public static readonly EventKey<int, SocialRecord> AddContactRecord = new("Character.AddContactRecord");
        public static readonly EventKey<int, InjuryData> AddInjury = new("Character.AddInjury");
        public static readonly EventKey<int, Modifier> AddModifier = new("Character.AddModifier");
        public static readonly EventKey<int, Poison> AddPoison = new("Character.AddPoison");
        public static readonly EventKey<int, Modifier> UpdateModifierStack = new("Character.UpdateModifierStack");
    }
}
