namespace Songfeng.Playtest.Bench;

/// <summary>The longest frame while a sword is forged, from the first blow on: bellows, sparks, steam, and pictures for every heat and shape.</summary>
sealed class ForgingFrame() : Figure("forge.frame.longest", "ms", 16)
{
    const int Coal = 9, FramesPerDeed = 66, Rounds = 2;

    static readonly SmithyOperationType[] deeds =
    [
        SmithyOperationType.Blast, SmithyOperationType.ForgeTop, SmithyOperationType.ForgeMiddle, SmithyOperationType.Cooldown,
        SmithyOperationType.ForgeBottom, SmithyOperationType.RandomForge,
    ];

    public override double Measure()
    {
        using var game = new StartedGame();
        game.Begin();
        UI.CloseAll();
        StartedGame.Found();
        var home = Map.GameData.HomeMapID;
        Buildings.FinishBuilding(Buildings.AddBuilding(BuildingType.Smithy, home, Buildings.FreeSite!)!);
        var smithy = Smithies.GetSmithyData(Buildings.GetAvailableBuilding(BuildingType.Smithy)!.Value);
        var panel = (PanelForge)UI.Open(Panel.Forge, smithy)!;
        double longest = 0;
        for (int round = 0; round < Rounds; round++)
        {
            Light(smithy);
            panel.OnConfirm();
            game.Paint();
            longest = deeds.Max(deed => Play(panel, deed));
            smithy.Reset();
        }
        return longest;
    }

    static void Light(SmithyData smithy)
    {
        const string sword = "xuexian";
        foreach (var (material, amount) in Recipes.GetRecipeInfo(sword)!.Materials.Append(new("coal", Coal)))
            Items.CreateItemInInventory(material, amount, 0, showLog: false);
        Smithies.ScheduleChr(smithy, People.LeaderChrID);
        for (int i = 0; i < Coal; i++)
            Smithies.PerformOperation(SmithyOperationType.AddCoal, smithy);
        smithy.RecipeID = sword;
    }

    static double Play(PanelForge panel, SmithyOperationType deed)
    {
        panel.Perform(deed);
        return StartedGame.Watch(FramesPerDeed * (deed == SmithyOperationType.RandomForge ? 2 : 1)).Max();
    }
}
