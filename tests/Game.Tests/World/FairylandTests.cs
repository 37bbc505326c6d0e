using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.World;

public sealed class FairylandTests
{
    /// <summary>On a summer evening the hidden boat leads to where the lotus is open. By day it says why it doesn't.</summary>
    [Theory]
    [InlineData(12, false)]
    [InlineData(20, true)]
    public void TheHiddenBoatCanBeRowed(int hour, bool leads)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.SetTime((TimeModel.DaysPerSeason * 24 + hour) * 3600);
        ScriptTrial.Run("OpenFairyland('late-lotus')");
        var asked = new SpyPanels();
        GlobalManager.Panels = asked;
        var boat = Entities.GetEntityData("liantang-boat")!;
        var offered = new List<string>();
        boat.GetSpecialInteractions(offered);
        var deed = Interactions.GetSpecialInteraction(Assert.Single(offered))!;
        Assert.Equal(leads, deed.WhyNot(boat) is null);
        Interactions.DoSpecialInteraction(deed, boat);
        Assert.Equal(leads, asked.Opened.Contains(Panel.Dialog));
    }

    /// <summary>Once it is over it closes, and a year later it can be found again; also by whoever has saved and loaded in between.</summary>
    [Fact]
    public void AHiddenRealmComesBack()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var info = Fairylands.GetFairylandInfo("fog-market")!;
        info.CloseDuration = 2;
        info.ResetInterval = 4;
        info.ResetMapFlagDict["under-bridge"] = true;
        Calls.Expect(
            ("FinishFairyland('fog-market')", "nothing"),
            ("CheckFairylandState('fog-market', Finish)", "false"),
            ("OpenFairyland('fog-market')", "nothing"),
            ("FinishFairyland('fog-market')", "nothing"),
            ("CheckFairylandState('fog-market', Finish)", "true"));
        Wait(1);
        Calls.Expect(("CheckFairylandState('fog-market', Finish)", "true")); // there is time to leave
        Wait(1);
        Calls.Expect(("CheckFairylandState('fog-market', Close)", "true"), ("CheckMapFlag('under-bridge', true)", "false"));
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Wait(4);
        Calls.Expect(("CheckFairylandState('fog-market', Open)", "true"), ("CheckMapFlag('under-bridge', true)", "true"));

        static void Wait(int quarters)
        {
            int until = Time.TotalQuarters + quarters;
            TestGame.RunUntil(() => Time.TotalQuarters >= until);
        }
    }

    /// <summary>Nobody comes back from a hidden realm that has closed behind him.</summary>
    [Theory]
    [InlineData("wushi", true)]
    [InlineData("linjiang", false)]
    public void WhoStaysInAHiddenRealmIsLost(string place, bool isLost)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Fairylands.OpenFairyland("fog-market");
        Map.MoveTo(place, Map.GetMapInfo(place)!.StartRegionID);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Fairylands.CloseFairyland("fog-market");
        Assert.Equal(isLost, Archives.CurArchiveData is null);
    }
}
