namespace Songfeng.Game.Tests.Data;

public sealed class NaturalOrderTests
{
    [Fact]
    public void NumbersInNamesCountAsNumbers()
    {
        string[] sorted =
        [
            "", "-1", "00", "0", "007", "07", "7", "10", "99999999999999999999999999999", "100000000000000000000000000000",
            "B", "a", "a1", "a_", "aa", "x9", "x10", "x10a", "第2年", "第10年",
        ];
        Assert.Equal(sorted, sorted.Reverse().Order(NaturalOrder.Comparer));
    }
}
