/*
 * Works out arithmetic from a list of items. The items lie in FormulaItemMap, and the two lists
 * hold only their IDs. UpdatePostExpression turns InfixStack, where brackets and priorities count,
 * into PostStack, where the order alone is enough; Calculate then runs through PostStack with a
 * small stack of floats. Calculate keeps the items it has looked up in steps, so after a change to
 * the items or their order UpdatePostExpression must run before the next Calculate.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Script;

public enum FormulaItemType
{
    Constant = 0,
    Function = 1,
    Symbol = 2,
    IntFunction = 3,
    IntVariable = 4,
    FloatVariable = 5,
}

public enum FormulaSymbolType
{
    Add = 0,
    Subtract = 1,
    Multiple = 2,
    Divide = 3,
    LeftParenthesis = 4,
    RightParenthesis = 5,
}

public sealed class FormulaItem
{
    /// <summary>
    /// Must equal the item's key in FormulaItemMap: operators enter PostStack by this ID, and
    /// Calculate looks them up by it.
    /// </summary>
    public int ID;
    /// <summary>
    /// Decides which other field Calculate reads: Symbol for an operator, Function for the two
    /// calls, VariableID for the two variables, and Value for the rest.
    /// </summary>
    public FormulaItemType Type;
    public FormulaSymbolType Symbol;
    public float Value;
    public CustomFunction? Function;
    public string? VariableID;
}

/// <summary>Arithmetic over numbers, script calls and variables. It is worked out in the order of <see cref="PostStack"/>.</summary>
public sealed class Formula : IJsonOnDeserialized
{
    /// <summary>
    /// Counts values that wait at the same time, not items: 1 + 2 + 3 needs two slots, 1 + (2 + (3
    /// + 4)) needs four. Beyond the limit Calculate throws.
    /// </summary>
    const int DeepestStack = 64;

    public string ID = "";
    public Dictionary<int, FormulaItem> FormulaItemMap = [];

    /// <summary>The items as they are written, and as they are worked out: operators behind what they join.</summary>
    public List<int> InfixStack = [], PostStack = [];
    public int NextID;

    /// <summary>The formula as its author wrote it, <see cref="ScriptText"/>; the items come from it.</summary>
    public string? Expression;

    FormulaItem[]? steps;

    void IJsonOnDeserialized.OnDeserialized()
    {
        // Without an Expression the items and lists stay as they were read.
        if (Expression is null)
            return;
        try
        {
            ScriptText.ReadFormula(Expression, this);
        }
        catch (FormatException e)
        {
            // The reader of the JSON meets a bad formula as a JsonException, like other errors in
            // the data.
            throw new JsonException(e.Message);
        }
    }

    /// <exception cref="FormatException">The brackets don't match.</exception>
    public void UpdatePostExpression()
    {
        PostStack.Clear();
        steps = null;
        var waiting = new Stack<FormulaItem>();
        foreach (int id in InfixStack)
        {
            var item = FormulaItemMap[id];
            if (item.Type != FormulaItemType.Symbol)
                PostStack.Add(id);
            else if (item.Symbol == FormulaSymbolType.LeftParenthesis)
                waiting.Push(item);
            else if (item.Symbol == FormulaSymbolType.RightParenthesis)
            {
                // Moves out the operators back to the opening bracket, which is itself popped and
                // dropped, so no bracket reaches PostStack. A stack that runs empty first means
                // there was no opening one.
                while (waiting.TryPop(out var top) ? top.Symbol != FormulaSymbolType.LeftParenthesis : throw new FormatException("a bracket is not opened"))
                    PostStack.Add(top.ID);
            }
            else
            {
                // The >= makes equal priorities group from the left: 8 - 3 - 2 becomes 8 3 - 2 -
                // and gives 3, where > would give 8 - (3 - 2) = 7.
                while (waiting.TryPeek(out var top) && GetSymbolPriority(top.Symbol) >= GetSymbolPriority(item.Symbol))
                    PostStack.Add(waiting.Pop().ID);
                waiting.Push(item);
            }
        }
        while (waiting.TryPop(out var left))
            PostStack.Add(left.Symbol != FormulaSymbolType.LeftParenthesis ? left.ID : throw new FormatException("a bracket is not closed"));
    }

    /// <summary>
    /// An opening bracket ranks below the operators, so the loop that compares priorities stops at
    /// it and leaves what stands before the bracket waiting.
    /// </summary>
    static int GetSymbolPriority(FormulaSymbolType symbol) => symbol switch
    {
        FormulaSymbolType.Add or FormulaSymbolType.Subtract => 1,
        FormulaSymbolType.Multiple or FormulaSymbolType.Divide => 2,
        FormulaSymbolType.LeftParenthesis => 0,
        _ => -1,
    };

    public float Calculate(Context? context)
    {
        // Looked up on the first call and kept until UpdatePostExpression sets it to null.
        steps ??= [.. PostStack.Select(id => FormulaItemMap[id])];
        Span<float> stack = stackalloc float[DeepestStack];
        int top = 0;
        foreach (var item in steps)
        {
            float value;
            switch (item.Type)
            {
                case FormulaItemType.Function:
                    value = item.Function!.Execute(context).FloatValue;
                    break;
                case FormulaItemType.IntFunction:
                    value = item.Function!.Execute(context).IntValue;
                    break;
                case FormulaItemType.Symbol:
                    // The right side was pushed last, so it comes off first: 8 3 - gives 8 - 3.
                    // Each operator needs two values on the stack. A division by 0 gives 0 instead
                    // of infinity, so that it can't spread through the rest.
                    float right = stack[--top], left = stack[--top];
                    value = item.Symbol switch
                    {
                        FormulaSymbolType.Subtract => left - right,
                        FormulaSymbolType.Multiple => left * right,
                        FormulaSymbolType.Divide => right == 0 ? 0 : left / right,
                        _ => left + right,
                    };
                    break;
                case FormulaItemType.IntVariable:
                    value = Variable(item)?.IntValue ?? 0;
                    break;
                case FormulaItemType.FloatVariable:
                    value = Variable(item)?.FloatValue ?? 0;
                    break;
                default:
                    value = item.Value;
                    break;
            }
            stack[top++] = value;
        }
        // A formula without items is 0.
        return top > 0 ? stack[top - 1] : 0;
    }

    TriggerVariableData? Variable(FormulaItem item)
    {
        var variable = Triggers.GetVariable(item.VariableID);
        if (variable is null)
            Log.ErrorOnce($"The formula '{ID}' reads the variable '{item.VariableID}', which has no value yet: it counts 0.");
        return variable;
    }
}
