namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Character
    {
        public static readonly EventKey<int, SocialRecord> AddContactRecord = new("Character.AddContactRecord");
        public static readonly EventKey<int, InjuryData> AddInjury = new("Character.AddInjury");
        public static readonly EventKey<int, Modifier> AddModifier = new("Character.AddModifier");
        public static readonly EventKey<int> AddPlayerChr = new("Character.AddPlayerChr"); // chrID
        public static readonly EventKey<int, Poison> AddPoison = new("Character.AddPoison");
        public static readonly EventKey<int, int> OnChrAcupointChanged = new("Character.OnChrAcupointChanged"); // chrID, acupointID
        public static readonly EventKey<int> OnEquipChanged = new("Character.OnEquipChanged"); // chrID
        public static readonly EventKey<int, string> OnKnowledgeRemoved = new("Character.OnKnowledgeRemoved"); // chrID, knowledgeID
        public static readonly EventKey<int, string> OnKnowledgeChanged = new("Character.OnKnowledgeChanged"); // chrID, knowledgeID
        public static readonly EventKey<int, string> OnMartialAdded = new("Character.OnMartialAdded"); // chrID, martialID
        public static readonly EventKey<int, string> OnMartialChanged = new("Character.OnMartialChanged"); // chrID, martialID
        public static readonly EventKey<int, string> OnMartialRemoved = new("Character.OnMartialRemoved"); // chrID, martialID
        public static readonly EventKey<int> OnNameChanged = new("Character.OnNameChanged"); // chrID
        public static readonly EventKey<int> RelationChanged = new("Character.RelationChanged"); // chrID
        public static readonly EventKey<int, string> RemoveInjury = new("Character.RemoveInjury"); // chrID, injuryID
        public static readonly EventKey<int, int> RemoveModifier = new("Character.RemoveModifier"); // chrID, modifierID
        public static readonly EventKey<int> RemovePlayerChr = new("Character.RemovePlayerChr"); // chrID
        public static readonly EventKey<int, int> RemovePoison = new("Character.RemovePoison"); // chrID, poisonID
        public static readonly EventKey<int> UpdateDispatch = new("Character.UpdateDispatch"); // chrID
        public static readonly EventKey<int> UpdateKnowledgeList = new("Character.UpdateKnowledgeList"); // chrID
        public static readonly EventKey<int, Modifier> UpdateModifierStack = new("Character.UpdateModifierStack");
        public static readonly EventKey UpdatePlayerChrList = new("Character.UpdatePlayerChrList");
        public static readonly EventKey<int, float> UpdateProgress = new("Character.UpdateProgress"); // chrID, progress
    }
}
