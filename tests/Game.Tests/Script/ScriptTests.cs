/*
 * Checks how script calls are worked out, parsed from text and carried through JSON. Arg and Call
 * build call trees in memory, so tests of Execute don't lean on the parser, while the tests of
 * ScriptText start from written text. Results are read from the field of the expected type, and
 * what one call leaves for another lives in a Context.
 */
namespace Songfeng.Game.Tests.Script;

public sealed class ScriptTests
{
    /// <summary>
    /// Null matches none of the typed arms and ends in the last one, as a String argument whose
    /// value is null.
    /// </summary>
    static FunctionArg Arg(object? value, int parameter = 0) => value switch
    {
        int n => new() { ValueType = FunctionValueType.Int, IntValue = n, ParamIndex = parameter },
        float x => new() { ValueType = FunctionValueType.Float, FloatValue = x, ParamIndex = parameter },
        bool b => new() { ValueType = FunctionValueType.Bool, BoolValue = b, ParamIndex = parameter },
        CustomFunction f => new() { FunctionValue = f, ParamIndex = parameter },
        _ => new() { ValueType = FunctionValueType.String, StringValue = (string?)value, ParamIndex = parameter },
    };

    static CustomFunction Call(string name, params object?[] args) => new() { FuncType = name, ArgList = [.. args.Select((a, i) => Arg(a, i))] };

    /// <summary>
    /// The second value of a row is the expected result, the rest are arguments. 7, 3, 2 gives 3,
    /// which is 3.5 cut toward zero, just as -3.5 becomes -3; a zero divisor gives 0. FloatToInt
    /// goes up instead, from 2.1 to 3. A null list, an unknown name or a missing argument yields 0
    /// and no exception.
    /// </summary>
    [Theory]
    [InlineData("CalculateInt", 3, 7, 3, 2)]
    [InlineData("CalculateInt", -3, -7, 3, 2)]
    [InlineData("CalculateInt", 0, 7, 3, 0)]
    [InlineData("CalculateInt", 0, 1, 9, 1)]
    [InlineData("RoundValue", -4, -3.5f)]
    [InlineData("FloatToInt", 3, 2.1f)]
    [InlineData("ClampInt", 5, 9, 1, 5)]
    [InlineData("GetValueFromListByIndex", 0, null, 3)]
    [InlineData("NoSuchFunction", 0)]
    [InlineData("SumInt", 0, 1)] // an argument is missing
    public void NumbersComeOutAsTold(string function, int expected, params object?[] args) =>
        Assert.Equal(expected, Call(function, args).Execute(null).IntValue);

    [Fact]
    public void OnlyTheChosenBranchIsWorkedOut()
    {
        var context = new Context();
        // The third argument would write to cache 1 if it were worked out. The result is the
        // fourth, 4, so the cache must still read 0.
        var touched = Call("ConditionInt", 5, 5, Call("ConditionalInt", Call("CacheObjCondition", 1, 7), 1, 2), 4);
        Assert.Equal(4, touched.Execute(context).IntValue);
        Assert.Equal(0, context.GetObjCache(1).IntValue);
    }

    [Fact]
    public void LoopsCountBothWaysAndLeaveTheOuterCounterAlone()
    {
        var context = new Context();
        var seen = context.GetIntList();
        context.CacheObj(0, FunctionReturnData.Of(seen));
        context.SetIntArg(ContextArgType.LoopInt, 7);
        var note = Call("AddIntValue", Call("LoopInt"), Call("GetCacheObj", 0));
        var loop = Call("ForeachDoAction", 3, 1, note, note);
        // Call numbered the arguments 0 to 3. With index 2 on the last as well, both notes belong
        // to one parameter, and each round from 3 down to 1 adds its counter twice.
        loop.ArgList[3].ParamIndex = 2;
        loop.Execute(context);
        Assert.Equal([3, 3, 2, 2, 1, 1], seen);
        Assert.Equal(7, context.GetIntArg(ContextArgType.LoopInt, 0));
    }

    /// <summary>
    /// 8-3-2 is 3 only when worked from the left; from the right it would be 7. In the fourth row
    /// the product binds first: 2 - (-3 * 2) is 8.
    /// </summary>
    [Theory]
    [InlineData("2 + 3 * 4", 14)]
    [InlineData("(2 + 3) * 4", 20)]
    [InlineData("8-3-2", 3)]
    [InlineData("2 - -3 * SumInt(1, 1)", 8)]
    [InlineData("1 / 0", 0)]
    [InlineData("6 / 4", 1.5f)]
    public void FormulasKeepTheOrderOfOperations(string text, float expected)
    {
        var formula = new Formula();
        ScriptText.ReadFormula(text, formula);
        Assert.Equal(expected, formula.Calculate(null));
    }

    /// <summary>
    /// Inside quotes a doubled quote stands for one, so '''s' is an apostrophe and an s.
    /// </summary>
    [Theory]
    [InlineData("CompareFloat(1, <, 1.5)")]
    [InlineData("CompareValue(-3, =, CalculateInt(1, -, 4))")]
    [InlineData("MultipleAndCondition([Not(false), BooleanComparison(true, =, true)])")]
    [InlineData("CompareStringValue('it''s', Concat('it', '''s'))")]
    public void WrittenConditionsMeanWhatTheySay(string text) => Assert.True(ScriptText.ReadCall(text).Execute(new()).BoolValue);

    [Theory]
    [InlineData("SumInt(1, 2")]
    [InlineData("SumInt(1 2)")]
    [InlineData("SumInt(1, 2) 3")]
    [InlineData("SumInt(1, two)")]
    [InlineData("Concat('a, b)")]
    [InlineData("CompareValue(1, <>, 2)")]
    public void WhatIsWrittenWrongIsRefused(string text) => Assert.Throws<FormatException>(() => ScriptText.ReadCall(text));

    [Theory]
    [InlineData("(1 + 2")]
    [InlineData("1 + 2)")]
    public void UnmatchedBracketsAreRefused(string text) => Assert.Throws<FormatException>(() => ScriptText.ReadFormula(text, new()));

    [Fact]
    public void WhatCallsItselfEnds()
    {
        var endless = Call("SumInt", 1, 1);
        // Both arguments hold the call itself, so the tree has no bottom and Execute has to stop
        // on its own.
        endless.ArgList = [Arg(endless), Arg(endless)];
        var formula = new Formula { FormulaItemMap = { [0] = new() { Type = FormulaItemType.IntFunction, Function = endless } }, PostStack = { 0 } };
        Assert.Equal(0, formula.Calculate(new Context()));
    }

    [Fact]
    public void CallsAreWrittenShortAndReadInBothForms()
    {
        // The first argument is wrapped in "fields" and "value", the second is flat. LoopInt is 0
        // in a new context, so the sum after the round trip is 5.
        var call = Json.Read<CustomFunction>("""
            { "FuncType": "SumInt", "ArgList": [{ "fields": [0, 0, 0], "value": { "FuncType": "LoopInt" } }, { "ValueType": 1, "ParamIndex": 1, "Value": 5 }] }
            """u8);
        var text = new System.Buffers.ArrayBufferWriter<byte>();
        Json.Write(text, call);
        var again = Json.Read<CustomFunction>(text.WrittenSpan);
        Assert.Equal(5, again.Execute(new Context()).IntValue);
        Assert.Equal(1, again.ArgList[1].ParamIndex);
    }
}
