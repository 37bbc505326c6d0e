using System.Reflection;
using Xunit.v3;

[assembly: Songfeng.NothingFails]

namespace Songfeng;

/// <summary>What the game gets over is a fault all the same, and the test in which it happens fails.</summary>
sealed class NothingFailsAttribute : BeforeAfterTestAttribute
{
    readonly List<string> faults = [];

    /// <summary>Whoever plays with a few small tables lacks much, and is spared until the end of his test.</summary>
    public static bool IsSpared { get; set; }

    public override void Before(MethodInfo methodUnderTest, IXunitTest test)
    {
        faults.Clear();
        Engine.Log.ErrorLogged += Hear;
    }

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        Engine.Log.ErrorLogged -= Hear;
        bool isSpared = IsSpared || methodUnderTest.IsDefined(typeof(MeantToFailAttribute));
        IsSpared = false;
        if (!isSpared)
            Assert.Empty(faults);
    }

    void Hear(string text, string trace)
    {
        if (trace != "")
            faults.Add($"{text}\n{trace}");
    }
}

/// <summary>Something fails here on purpose.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class MeantToFailAttribute : Attribute;
