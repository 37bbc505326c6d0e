using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.World;

public sealed class FairylandTests
{
    /// <summary>Once it is over it closes, and a year later it can be found again; also by whoever has saved and loaded in between.</summary>
    [Fact]
    public void AHiddenRealmComesBack()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var info = HiddenRealms.GetFairylandInfo("fog-market")!;
        info.CloseDuration = 2;
        info.ResetInternal = 4;
        info.ResetMapFlagDict["under-bridge"] = true;
        Calls.Expect(
            ("FinishFairyland('fog-market')", "nothing"),
            ("CheckFairylandState('fog-market', Finish)", "false"),
            ("OpenFairyland('fog-market')", "nothing"),
            ("FinishFairyland('fog-market')", "nothing"),
            ("CheckFairylandState('fog-market', Finish)", "true"));
        Wait(2);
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
}
