using System.Globalization;

namespace Songfeng.Game.Script;

/// <summary>
/// Reads calls and formulas as authors write them:
/// <code>
/// CompareValue(VariableValue('guests'), >=, 3) else 'TooFewGuests'
/// ConditionalControl([IsOpen(), Not($closed)], [DisplayMessage('', 'welcome')], [])
/// (2 + LoopInt()) * 1.5
/// </code>
/// Texts stand between single quotes, '' is a quote in a text, $ gives the value of a variable, and brackets hold the
/// arguments of a parameter that takes any number of them. Behind "else" is the key of the text that tells why a
/// condition failed.
/// </summary>
public ref partial struct ScriptText
{
    readonly ReadOnlySpan<char> text;
    int at;

    ScriptText(ReadOnlySpan<char> text) => this.text = text;

    /// <exception cref="FormatException">It isn't written as a call.</exception>
    public static CustomFunction ReadCall(string text)
    {
        var reader = new ScriptText(text);
        var call = reader.Call(reader.Word());
        if (!reader.IsAtEnd)
            call.FailedTextID = reader.Word() == "else" ? reader.Quoted() : throw reader.Fault("nothing or 'else' behind the call");
        return reader.IsAtEnd ? call : throw reader.Fault("nothing more");
    }

    /// <exception cref="FormatException">It isn't written as a formula.</exception>
    public static void ReadFormula(string text, Formula into)
    {
        var reader = new ScriptText(text);
        into.FormulaItemMap.Clear();
        into.InfixStack.Clear();
        into.NextID = 0;
        bool afterValue = false;
        while (!reader.IsAtEnd)
        {
            var item = reader.Item(afterValue);
            item.ID = into.NextID++;
            into.FormulaItemMap.Add(item.ID, item);
            into.InfixStack.Add(item.ID);
            afterValue = item.Type != FormulaItemType.Symbol || item.Symbol == FormulaSymbolType.RightParenthesis;
        }
        into.UpdatePostExpression();
    }

    bool IsAtEnd => Next == '\0';

    /// <summary>The next character that isn't blank; none at the end.</summary>
    char Next
    {
        get
        {
            while (at < text.Length && char.IsWhiteSpace(text[at]))
                at++;
            return at < text.Length ? text[at] : '\0';
        }
    }

    FormulaItem Item(bool afterValue)
    {
        if (!afterValue && Next == '-' || char.IsAsciiDigit(Next))
            return new() { Value = float.Parse(Number(), CultureInfo.InvariantCulture) };
        if ("+-*/()".IndexOf(Next) is >= 0 and var symbol)
        {
            at++;
            return new() { Type = FormulaItemType.Symbol, Symbol = (FormulaSymbolType)symbol };
        }
        var call = Call(Word());
        bool isFloat = ArgumentType.KindOf(call.Function?.ReturnType ?? "") == ValueKind.Float;
        return new() { Type = isFloat ? FormulaItemType.Function : FormulaItemType.IntFunction, Function = call };
    }

    CustomFunction Call(string name)
    {
        if (name == "" || !Take('('))
            throw Fault("a call");
        var function = FunctionModel.Functions.Find(name);
        var call = new CustomFunction { FuncType = function?.Name ?? name };
        for (int i = 0; !Take(')'); i++)
        {
            if (i > 0 && !Take(','))
                throw Fault("',' or ')'");
            string type = function is null ? "" : i < function.Parameters.Length ? function.Parameters[i].ArgType : ArgumentType.Any;
            if (!Take('['))
                call.ArgList.Add(Argument(i, type));
            else
                for (bool first = true; !Take(']'); first = false)
                    if (first || Take(','))
                        call.ArgList.Add(Argument(i, type));
                    else
                        throw Fault("',' or ']'");
        }
        return call;
    }

    FunctionArg Argument(int parameter, string type)
    {
        var arg = new FunctionArg { ParamIndex = parameter };
        if (Next == '\'')
        {
            arg.ValueType = FunctionValueType.String;
            arg.StringValue = Quoted();
        }
        else if (Take('$'))
        {
            arg.StringValue = Word();
            arg.ValueType = FunctionValueType.Variable;
        }
        else if (char.IsAsciiDigit(Next) || Next == '-' && at + 1 < text.Length && char.IsAsciiDigit(text[at + 1]))
            ReadNumber(arg, type);
        else if (char.IsLetter(Next))
        {
            string word = Word();
            if (Next == '(')
                arg.FunctionValue = Call(word);
            else if (word is "true" or "false")
            {
                arg.ValueType = FunctionValueType.Bool;
                arg.BoolValue = word == "true";
            }
            else
                SetWord(arg, type, word);
        }
        else
            SetWord(arg, type, Sign());
        return arg;
    }

    /// <summary>A whole number serves where a broken one is wanted.</summary>
    void ReadNumber(FunctionArg arg, string type)
    {
        var digits = Number();
        if (ArgumentType.KindOf(type) != ValueKind.Float && int.TryParse(digits, CultureInfo.InvariantCulture, out arg.IntValue))
            arg.ValueType = FunctionValueType.Int;
        else
        {
            arg.ValueType = FunctionValueType.Float;
            arg.FloatValue = float.Parse(digits, CultureInfo.InvariantCulture);
        }
    }

    /// <summary>What words mean to a function that isn't there is no question: the function is what is wrong.</summary>
    void SetWord(FunctionArg arg, string type, string word)
    {
        arg.ValueType = FunctionValueType.Int;
        arg.IntValue = type == "" ? 0 : ArgumentType.NumberOf(type, word) ?? throw Fault($"another word than '{word}' for {type}");
    }

    string Word() => Run(char.IsLetter(Next), static c => char.IsLetterOrDigit(c) || c is '_' or '-').ToString();

    string Sign() => Run("<>=!+-*/".Contains(Next), static c => "<>=!+-*/".Contains(c)).ToString();

    ReadOnlySpan<char> Number()
    {
        int start = at;
        at++;
        while (at < text.Length && (char.IsAsciiDigit(text[at]) || text[at] == '.'))
            at++;
        return double.TryParse(text[start..at], CultureInfo.InvariantCulture, out _) ? text[start..at] : throw Fault("a number");
    }

    ReadOnlySpan<char> Run(bool begins, Predicate<char> goesOn)
    {
        int start = at;
        while (begins && at < text.Length && goesOn(text[at]))
            at++;
        return text[start..at];
    }

    string Quoted()
    {
        if (!Take('\''))
            throw Fault("a text between single quotes");
        int start = at;
        while (at < text.Length && (text[at] != '\'' || at + 1 < text.Length && text[at + 1] == '\''))
            at += text[at] == '\'' ? 2 : 1;
        if (at >= text.Length)
            throw Fault("the end of a text");
        return text[start..at++].ToString().Replace("''", "'");
    }

    bool Take(char wanted)
    {
        bool there = Next == wanted;
        if (there)
            at++;
        return there;
    }

    readonly FormatException Fault(string wanted) =>
        new($"'{text}' wants {wanted} at {(at < text.Length ? $"'{text[at..]}'" : "its end")}");
}
