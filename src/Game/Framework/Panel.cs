namespace Songfeng.Game.Framework;

/// <summary>The panels that the game asks for, and what each is told. Those that only other panels open stand in their own Panel.</summary>
public abstract class Panel
{
    public static readonly PanelKey<CharacterEntity> AllianceShop = new(); // who keeps the things, one of the school's people on the land
    public static readonly PanelKey Thanks = new();
    public static readonly PanelKey AutoSave = new();
    public static readonly PanelKey Backpack = new();
    public static readonly PanelKey<BookArgs> Book = new();
    public static readonly PanelKey BountyBoard = new();
    public static readonly PanelKey<CharacterImageConfigArgs> CharacterImageConfig = new();
    public static readonly PanelKey<MapEntityData> Container = new();
    public static readonly PanelKey CreateSchool = new();
    public static readonly PanelKey<DialogData?> Dialog = new(); // without a question it goes on with the one that waits
    public static readonly PanelKey<PoisonBench> Empoison = new();
    public static readonly PanelKey EntityDetail = new();
    public static readonly PanelKey<string> Error = new();
    public static readonly PanelKey FloatingMsg = new();
    public static readonly PanelKey<SmithyData> Forge = new(); // perhaps with the iron still hot from when the game was left
    public static readonly PanelKey<CharacterEntity> Gamble = new(); // who keeps the bank
    public static readonly PanelKey<string> Hint = new();
    public static readonly PanelKey<Homecoming> Homecoming = new();
    public static readonly PanelKey<InteractionProgressArgs> InteractionProgress = new();
    public static readonly PanelKey<Invasion> Invade = new();
    public static readonly PanelKey Loading = new();
    public static readonly PanelKey<MapEntityData?> Location = new(); // who drives the party, if it doesn't walk
    public static readonly PanelKey Login = new();
    public static readonly PanelKey Main = new();
    public static readonly PanelKey<PoisonBench> MakePoison = new();
    public static readonly PanelKey<Paint> Map = new();
    public static readonly PanelKey<BattleData> MapEnemyMessage = new();
    public static readonly PanelKey<MartialListArgs?> MartialList = new(); // without any it shows what the school has collected
    public static readonly PanelKey<MessageArgs> Message = new();
    public static readonly PanelKey<CharacterEntity> PointShop = new();
    public static readonly PanelKey<CharacterEntity> Poisoning = new(); // for whom it is
    public static readonly PanelKey<PrologueArgs> Prologue = new();
    public static readonly PanelKey QuestMessage = new();
    public static readonly PanelKey<CharacterEntity?> Errand = new(); // with nobody to ask, the leader remembers what he has heard
    public static readonly PanelKey Record = new();
    public static readonly PanelKey<string> RegionShop = new(); // the town
    public static readonly PanelKey RepairEquip = new();
    public static readonly PanelKey<SelectItemArgs> SelectBackpack = new();
    public static readonly PanelKey<SelectCharacterArgs> SelectCharacter = new();
    public static readonly PanelKey<SelectKnowledgeArgs> SelectKnowledge = new();
    public static readonly PanelKey<SelectStolenItemArgs> SelectStolenItem = new();
    public static readonly PanelKey<string> Trade = new(); // with whom, by his id on the land
    public static readonly PanelKey<Journey> TravelPrepare = new();
}

/// <summary>How the land is painted: when the school is no more, it is left alone, in ink.</summary>
public enum Paint { Colours, Ink }

/// <summary>Where it is to go, and who hears the party when it sets out.</summary>
public sealed record Journey(string MapID, Action<List<int>> SetOut);

/// <summary>A notice, and if need be what follows when it has been read.</summary>
public sealed record MessageArgs(string Title, string Text, Action? Then = null);
