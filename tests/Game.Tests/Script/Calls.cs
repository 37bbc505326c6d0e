using System.Text.RegularExpressions;

namespace Songfeng.Game.Tests.Script;

/// <summary>Calls written as in tables, in the game that runs.</summary>
static partial class Calls
{
    /// <summary>Each call with what it answers: "3", "true", "[1, 2]", "nothing". Of actions, which answer nothing, the next row shows what they did.</summary>
    public static void Expect(params (string Call, string Answer)[] rows)
    {
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.CurTrigger, new Trigger { ID = "test" });
        foreach (var (text, answer) in rows)
        {
            foreach (Match name in Name().Matches(text))
                Assert.True(FunctionModel.Functions.Find(name.Value) is not null, $"There is no function {name.Value}.");
            var call = ScriptText.ReadCall(text);
            Assert.Equal((text, answer), (text, call.Execute(context).ToString()));
            Assert.False(call.HasFailed, text);
        }
    }

    [GeneratedRegex(@"\w+(?=\()")]
    private static partial Regex Name();
}
