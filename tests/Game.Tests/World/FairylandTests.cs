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
        var info = FairylandModel.Instance.GetFairylandInfo("fog-market")!;
        (info.CloseDuration, info.ResetInternal, info.ResetMapFlagDict["under-bridge"]) = (2, 4, true);
        Calls.Expect(
            ("FinishFairyland('fog-market')", "nothing"),
            ("CheckFairylandState('fog-market', Finish)", "false"),
            ("OpenFairyland('fog-market')", "nothing"),
            ("FinishFairyland('fog-market')", "nothing"),
            ("CheckFairylandState('fog-market', Finish)", "true"));
        Wait(2);
        Calls.Expect(("CheckFairylandState('fog-market', Close)", "true"), ("CheckMapFlag('under-bridge', true)", "false"));
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Wait(4);
        Calls.Expect(("CheckFairylandState('fog-market', Open)", "true"), ("CheckMapFlag('under-bridge', true)", "true"));

        static void Wait(int quarters)
        {
            int until = TimeModel.Instance.TotalQuarters + quarters;
            TestGame.RunUntil(() => TimeModel.Instance.TotalQuarters >= until);
        }
    }
}
