using System.Reflection;
using Xunit.v3;

[assembly: Songfeng.NothingFails]

namespace Songfeng;

/// <summary>What the game gets over is a fault all the same, and the test in which it happens fails.</summary>
sealed class NothingFailsAttribute : BeforeAfterTestAttribute
{
    readonly List<string> faults = [];

    /// <summary>Small tables have none of most texts. Until the end of the test nobody minds.</summary>
    public static bool HasFewTexts { get; set; }

    public override void Before(MethodInfo methodUnderTest, IXunitTest test)
    {
        faults.Clear();
        Engine.Log.ErrorLogged += Hear;
    }

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        Engine.Log.ErrorLogged -= Hear;
        HasFewTexts = false;
        if (!methodUnderTest.IsDefined(typeof(MeantToFailAttribute)))
            Assert.Empty(faults);
    }

    void Hear(string text, string trace)
    {
        if (trace != "" && !(HasFewTexts && text.StartsWith("There is no text")))
            faults.Add($"{text}\n{trace}");
    }
}

/// <summary>Something fails here on purpose.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class MeantToFailAttribute : Attribute;
