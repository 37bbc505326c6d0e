using System.Formats.Tar;
using System.IO.Compression;
using System.Text.RegularExpressions;

namespace Songfeng.Game.Tests.Framework;

/// <summary>
/// A school in its second spring, as a player once saved it. The file is never written anew: what fails here would fail for
/// everybody who has played before. One in its tenth year lies beside it, which tests/play also lives in. When saved games have
/// grown by much, another comes.
/// </summary>
public sealed partial class OldGameTests : IDisposable
{
    readonly WholeGame game = new();

    /// <summary>Members that no longer mean anything, as file and name.</summary>
    static readonly string[] dropped = [];

    public void Dispose() => game.Dispose();

    /// <summary>The answer is what its files hold.</summary>
    static SaveFiles Load(string name = "second-spring")
    {
        var panels = new SpyPanels();
        GlobalManager.Panels = panels;
        string file = Path.Combine(AppContext.BaseDirectory, "Framework", $"{name}.tar.br");
        using var packed = new BrotliStream(File.OpenRead(file), CompressionMode.Decompress);
        Directory.CreateDirectory(UserFolder.At("User"));
        TarFile.ExtractToDirectory(packed, UserFolder.At("User"), overwriteFiles: false);
        Archives.FindArchives();
        var (archive, slot, isAuto) = Archives.FindLatest()!.Value;
        TestGame.Run(Archives.LoadSlot(archive.ID, slot.Index, isAuto));
        Assert.Empty(panels.Messages);
        return SaveFiles.Load(UserFolder.At("User", archive.ID, isAuto ? "Auto" : "Manual", $"{slot.Index}"), slot.Files);
    }

    [Fact]
    public void EverythingIsAsItWasLeft()
    {
        Load();
        Assert.Equal((new GameDateTime(2, 1, 13, 11, 0), Season.Spring, Weather.Sunny), (Time.GameDateTime, Time.Season, Time.Weather));
        Assert.Equal(("青岚", "李慧", 168, 180_932), (OwnSchool.UserData.SchoolName, People.GetLeader()!.Name, OwnSchool.GetPrestige(), Items.Money));
        Assert.Equal(
            [
                (BuildingType.MainHall, 1), (BuildingType.TrainingRoom, 1), (BuildingType.Kitchen, 1), (BuildingType.Gate, 1),
                (BuildingType.Storage, 1), (BuildingType.House, 12), (BuildingType.Farm, 3), (BuildingType.Forest, 1), (BuildingType.Mine, 1),
                (BuildingType.Clinic, 1), (BuildingType.ClassRoom, 1), (BuildingType.Workshop, 1), (BuildingType.EscortAgency, 1),
                (BuildingType.WineWorkshop, 1), (BuildingType.SchoolShop, 1), (BuildingType.Smithy, 1), (BuildingType.Stable, 1),
            ],
            Buildings.GetAllBuildingData().CountBy(static building => building.InfoID).Select(static count => (count.Key, count.Value)));
        Assert.Equal(
            [
                ("李慧", DispatchType.Train), ("师兴业", DispatchType.MedicalCare), ("胡湘君", DispatchType.None), ("褚得水", DispatchType.CutDown),
                ("迟丹若", DispatchType.Hunt), ("辛胜之", DispatchType.Escort), ("卢恒", DispatchType.Cooking), ("虞静宜", DispatchType.Cooking),
                ("寇少川", DispatchType.Gather), ("萧秀兰", DispatchType.Dining), ("庄厚生", DispatchType.StableTravel),
                ("瞿巧燕", DispatchType.MedicalCare),
            ],
            People.Members.Select(static member => (member.Name, member.Work!.Dispatch)));
    }

    [Fact]
    public void PeopleAreWhoTheyWere()
    {
        Load();
        Character leader = Find("李慧"), bride = Find("胡湘君"), patient = Find("萧秀兰");
        Assert.Equal((24, GenderType.Female), (leader.Age, leader.Gender));
        Assert.Equal((500, 595), (leader.GetMartialSkillDataByID("basic-force")!.Lvl, leader.GetCurrentValue(CharacterPropertyType.Experience)));
        Assert.Equal(60, bride.GetKnowledgeLevel("literacy"));
        Assert.Equal("师兴业", People.GetChrByID(Ties.GetSocialData(bride.ID).MateID)!.Name);
        Assert.NotNull(bride.FirstModifier("newlywed"));
        Assert.Equal(["doze", "blur"], patient.PoisonList.Select(static id => Poisons.GetPoison(id)!.EffectID));
        Assert.Equal(3, Channels.GetChannelRootData(bride.ID)!.AcupointDataMap.Values.Count(static point => point.IsOn));
        var sword = Items.GetItemDataByID(leader.EquipMap[0])!;
        Assert.Equal(("tiejian", 48), (sword.InfoID, sword.GetBaseProperty(ItemProperty.Durability)));

        static Character Find(string name) => People.Members.First(member => member.Name == name);
    }

    [Fact]
    public void WhatWasUnderWayGoesOn()
    {
        Load();
        Assert.Equal(["sparring-letter", "put-him-to-bed", "blown-away"], Errands.Running.Select(static errand => errand.InfoID));
        Assert.Equal(("ledger", 5), Quests.Accepted.Select(static quest => (quest.ID, quest.Stage)).Last());
        Assert.Equal(ResearchStatus.Completed, Research.GetResearchData("furnace")!.Status);
        Assert.Equal(WineStatus.InTheFermentation, WineWorkshops.GetFields(Of(BuildingType.WineWorkshop))[0].Wine!.Status);
        Assert.Equal("doorgods", Agencies.GetEscortAgencyData(Of(BuildingType.EscortAgency)).StartedOrderMap.Values.Single().CargoID);
        Assert.Equal(SchoolShopType.Decoration, SchoolShops.GetHouse(Of(BuildingType.SchoolShop))!.Type);
        Assert.Equal(("linjiang", 200), Stables.Trips.Values.Select(static trip => (trip.AreaID, trip.Wallet)).Single());

        static int Of(BuildingType type) => Buildings.GetFinished(type).First().ID;
    }

    /// <summary>People of the land had learnt from each other without end, and the wicked had repented; whoever is of the school keeps what he has.</summary>
    [Fact]
    public void TheLandIsItselfAgain()
    {
        Load();
        var everybody = People.UserData.ChrMap.Values;
        Assert.Equal(0, everybody.Where(static who => !who.IsJoinedSchool).Sum(static who => who.Potential));
        Assert.True(People.Members.Sum(static member => member.Potential) > 0);
        Assert.InRange(everybody.Where(static who => who is { Alliance: "sanfen", Info.Preset: not null })
            .Average(static who => who.GetCurrentValue(CharacterPropertyType.Moral)), -100, -30);
    }

    /// <summary>What a new version has taken out keeps no door shut, and no journey from going on.</summary>
    [Fact]
    public void WhatIsGoneFromTheLandStopsNobody()
    {
        Load();
        int shop = Buildings.GetFinished(BuildingType.SchoolShop).Single().ID, shed = Buildings.GetFinished(BuildingType.Forest).Single().ID;
        var woodcutter = People.Members.First(static member => Forests.IsOut(member.ID));
        SchoolShops.GetHouse(shop)!.SoldToday["gone"] = Forests.GetWorkData(woodcutter.ID)!.Backpack["gone"] = 1;
        Map.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !Map.IsMoving);
        TestGame.Run(Archives.SaveData(0));
        Map.GetMapInfo("linjiang")!.RegionDataDict.Remove("market");
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal((true, "linjiang", "carriage"), (People.GetLeader()!.IsTraveling, Map.CurMapID, Map.CurRegionID));
        foreach (var (panel, building) in (ReadOnlySpan<(PanelKey<int>, int)>)[(Panel.SchoolShop, shop), (Panel.Forest, shed)])
            Assert.True(UI.Open(panel, building)!.IsOpen);
    }

    /// <summary>A member of a state or a model that was renamed would be read as if nobody had ever saved it.</summary>
    [Theory]
    [InlineData("second-spring")]
    [InlineData("tenth-year")]
    public void NothingOfItIsForgotten(string name)
    {
        var then = Load(name);
        then.Change(Archives.Renames);
        var now = new SaveFiles();
        foreach (var model in GlobalManager.ModelList)
            model.SaveGame(now);
        Assert.Empty(Members(then, "then").Except(Members(now, "now")).Except(dropped));
    }

    /// <summary>Names of code begin with a capital, those of content don't.</summary>
    static IEnumerable<string> Members(SaveFiles files, string folder)
    {
        folder = Directory.CreateDirectory(UserFolder.At(folder)).FullName;
        files.Save(folder);
        return from file in Directory.GetFiles(folder).Order()
               from Match member in Member().Matches(File.ReadAllText(file))
               select $"{Path.GetFileNameWithoutExtension(file)} {member.Groups[1].Value}";
    }

    [GeneratedRegex("""[{,]"([A-Z]\w*)":""")]
    private static partial Regex Member();
}
