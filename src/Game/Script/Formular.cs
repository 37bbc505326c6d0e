/*
 * Computes a number from items that are kept by ID in FormularItemMap. NifixStack holds their IDs
 * in written order, with brackets; UpdatePostExpression derives PostStack from it, in which each
 * operator follows its two operands and brackets are gone. Calculate walks that order, pushing
 * values and folding two into one at each operator. The looked-up items are cached in steps, which
 * only UpdatePostExpression clears, so it has to follow any edit of the map or the lists.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Script;

public enum FormularItemType
{
    Constant = 0,
    Function = 1,
    Symbol = 2,
    IntFunction = 3,
    IntVariable = 4,
    FloatVariable = 5,
}

public enum FormularSymbolType
{
    Add = 0,
    Subtract = 1,
    Multiple = 2,
    Divide = 3,
    LeftParenthesis = 4,
    RightParenthesis = 5,
}

public sealed class FormularItem
{
    /// <summary>
    /// The map's key and this ID have to agree, because UpdatePostExpression writes operands by the
    /// ID in NifixStack but operators by this field.
    /// </summary>
    public int ID;
    /// <summary>
    /// Picks the branch in Calculate. A type without a branch of its own, such as Constant, yields
    /// Value.
    /// </summary>
    public FormularItemType Type;
    public FormularSymbolType Symbol;
    public float Value;
    public CustomFunction? Function;
    public string? VariableID;
}

/// <summary>Arithmetic over numbers, script calls and variables. It is worked out in the order of <see cref="PostStack"/>.</summary>
public sealed class Formular : IJsonOnDeserialized
{
    /// <summary>
    /// The size of the float stack in Calculate. Brackets that open to the right fill it, since
    /// their left operands must wait; a long sum without brackets needs only two slots.
    /// </summary>
    const int DeepestStack = 64;

    public string ID = "";
    public string? Catalog, Name;
    public Dictionary<int, FormularItem> FormularItemMap = [];

    /// <summary>The items as they are written, and as they are worked out: operators behind what they join.</summary>
    public List<int> NifixStack = [], PostStack = [];
    public int NextID;

    /// <summary>The formula as its author wrote it, <see cref="ScriptText"/>; the items come from it.</summary>
    public string? Expression;

    FormularItem[]? steps;

    /// <summary>
    /// System.Text.Json calls this once the members are filled, so Expression is already there to
    /// be read.
    /// </summary>
    void IJsonOnDeserialized.OnDeserialized()
    {
        if (Expression is null)
            return;
        try
        {
            ScriptText.ReadFormula(Expression, this);
        }
        catch (FormatException e)
        {
            throw new JsonException(e.Message);
        }
    }

    /// <exception cref="FormatException">The brackets don't match.</exception>
    public void UpdatePostExpression()
    {
        PostStack.Clear();
        // The cached items belong to the old order; if they stayed, Calculate would go on giving
        // the old result.
        steps = null;
        var waiting = new Stack<FormularItem>();
        foreach (int id in NifixStack)
        {
            var item = FormularItemMap[id];
            if (item.Type != FormularItemType.Symbol)
                PostStack.Add(id);
            else if (item.Symbol == FormularSymbolType.LeftParenthesis)
                waiting.Push(item);
            else if (item.Symbol == FormularSymbolType.RightParenthesis)
            {
                // Each turn emits one operator from inside the brackets. For (1 + 2) * 3 the +
                // goes out here, before the * is seen, which gives 1 2 + 3 * and so 9.
                while (waiting.TryPop(out var top) ? top.Symbol != FormularSymbolType.LeftParenthesis : throw new FormatException("a bracket is not opened"))
                    PostStack.Add(top.ID);
            }
            else
            {
                // Operators that bind at least as tightly must be worked out first. In 2 * 3 + 4
                // the * leaves before the + is pushed; in 2 + 3 * 4 the + stays, and the result is
                // 14.
                while (waiting.TryPeek(out var top) && GetSymbolPriority(top.Symbol) >= GetSymbolPriority(item.Symbol))
                    PostStack.Add(waiting.Pop().ID);
                waiting.Push(item);
            }
        }
        // What still waits comes off in reverse, the tightest operator first. A bracket among it
        // was never closed.
        while (waiting.TryPop(out var left))
            PostStack.Add(left.Symbol != FormularSymbolType.LeftParenthesis ? left.ID : throw new FormatException("a bracket is not closed"));
    }

    public static int GetSymbolPriority(FormularSymbolType symbol) => symbol switch
    {
        FormularSymbolType.Add or FormularSymbolType.Subtract => 1,
        FormularSymbolType.Multiple or FormularSymbolType.Divide => 2,
        FormularSymbolType.LeftParenthesis => 0,
        _ => -1,
    };

    public float Calculate(Context? context)
    {
        steps ??= [.. PostStack.Select(id => FormularItemMap[id])];
        Span<float> stack = stackalloc float[DeepestStack];
        int top = 0;
        foreach (var item in steps)
        {
            float value;
            switch (item.Type)
            {
                case FormularItemType.Function:
                    // The kind of the answer must match the item's type: FloatValue is 0 for a
                    // function that answers an int, and IntValue is 0 for one that answers a
                    // float.
                    value = item.Function!.Execute(context).FloatValue;
                    break;
                case FormularItemType.IntFunction:
                    value = item.Function!.Execute(context).IntValue;
                    break;
                case FormularItemType.Symbol:
                    // Takes the operands in reverse, as the later one lies on top: 6 2 / reads
                    // right = 2, then left = 6, and gives 3. If right is 0 the quotient counts as
                    // 0.
                    float right = stack[--top], left = stack[--top];
                    value = item.Symbol switch
                    {
                        FormularSymbolType.Subtract => left - right,
                        FormularSymbolType.Multiple => left * right,
                        FormularSymbolType.Divide => right == 0 ? 0 : left / right,
                        _ => left + right,
                    };
                    break;
                case FormularItemType.IntVariable:
                    // A variable without a value counts 0, and the formula is still worked out to
                    // its end.
                    value = Variable(item)?.IntValue ?? 0;
                    break;
                case FormularItemType.FloatVariable:
                    value = Variable(item)?.FloatValue ?? 0;
                    break;
                default:
                    value = item.Value;
                    break;
            }
            stack[top++] = value;
        }
        // In a well-formed formula just one value is left here; with no items at all the answer is
        // 0.
        return top > 0 ? stack[top - 1] : 0;
    }

    TriggerVariableData? Variable(FormularItem item)
    {
        var variable = Triggers.GetVariable(item.VariableID);
        if (variable is null)
            Log.ErrorOnce($"The formula '{ID}' reads the variable '{item.VariableID}', which has no value yet: it counts 0.");
        return variable;
    }
}
