using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>Rooms that are open show what changes in them.</summary>
public sealed class RoomTests : IDisposable
{
    readonly WholeGame game = new();
    readonly PanelHost screen = GlobalManager.Panels;

    public RoomTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AFieldGrowsBeforeOnesEyes()
    {
        int farm = WholeGame.Build(BuildingType.Farm);
        var kind = Farms.GameData.CropInfoMap.Values.First(static crop => crop.CanGrowIn(Season.Spring));
        Farms.Sow(farm, 0, kind);
        var crop = Farms.GetFields(farm)[0].Crop!;
        crop.Status = CropState.Growing;
        var plot = UI.Open(Panel.Farm, farm)!.Container["Field0"]["Plot"].Image;
        var seen = new List<string?>();
        foreach (float part in (ReadOnlySpan<float>)[0, .5f, .9f])
        {
            crop.GrownTime = part * kind.GrowTime;
            EventDispatcher.Broadcast(Events.GameUpdate);
            Scene.Frame(.6f);
            Scene.Frame(.6f);
            seen.Add(plot.Sprite);
        }
        Assert.Equal([PanelFarm.GetPicture(kind, 1), PanelFarm.GetPicture(kind, 2), PanelFarm.GetPicture(kind, 3)], seen);
    }

    [Fact]
    public void APatientGetsWellAsOneLooksIn()
    {
        GlobalManager.Panels = screen;
        int clinic = WholeGame.Build(BuildingType.Clinic);
        var patient = People.Members.ElementAt(1);
        patient.AddInjury(IDs.Bruises, 1);
        UI.Open(Panel.Clinic, clinic);
        patient.InjuryMap.Clear();
        for (int frame = 0; frame < 3; frame++)
            Scene.Frame(.1f);
        Assert.Null(UI.Find(Panel.Error));
    }

    [Fact]
    public void TheGoodThatFurnitureDoesIsCountedUpAndDown()
    {
        int house = WholeGame.Build(BuildingType.House);
        foreach (string thing in (ReadOnlySpan<string>)["deco-painting", "deco-lantern"])
            Items.CreateItemInInventory(thing, 1, 0, showLog: false);
        var stored = Items.GetThings(inBackpack: false, ItemType.Decoration);
        var painting = stored.First(static item => item.InfoID == "deco-painting");
        var lantern = stored.First(static item => item.InfoID == "deco-lantern");
        var chips = UI.Open(Panel.House, house)!.Container["BuildingPropertyItemList"];

        Buildings.AddDecorationItem(house, painting.ID);
        Assert.Equal(["0"], Told());
        Wait(.2f);
        Assert.InRange(int.Parse(Assert.Single(Told())), 1, 7);
        // What it gives besides gets a chip before the one that is still counting.
        Buildings.AddDecorationItem(house, lantern.ID);
        Wait(1);
        Assert.Equal(["+2%", "+10"], Told());
        Buildings.RemoveDecorationItem(house, 1);
        Wait(1);
        Assert.Equal(["+8"], Told());

        IEnumerable<string> Told() => chips.Node.Children.ToArray()
            .Where(static chip => chip.Active)
            .Select(static chip => Part.Of(chip)["BuildingPropertyText"].Text);

        static void Wait(float seconds)
        {
            for (float waited = 0; waited < seconds; waited += .1f)
                Scene.Frame(.1f);
        }
    }
}
