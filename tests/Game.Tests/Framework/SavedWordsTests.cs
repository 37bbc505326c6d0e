using System.Reflection;
using System.Reflection.Emit;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Tests.Framework;

/// <summary>Saved games know most words of enumerations by their numbers, and some by their names: neither may change.</summary>
public sealed class SavedWordsTests
{
    /// <summary>All that players may have saved.</summary>
    const string List = "tests/Game.Tests/Framework/saved-words.txt";

    [Fact]
    public void NoneHasMoved()
    {
        string list = Path.Combine(WholeGame.Content(), "..", List);
        string[] then = File.ReadAllLines(list), now = [.. new SavedWords().All];
        string[] moved = [.. then.Except(now).DistinctBy(static line => line.Split(' ')[0]).Select(line =>
        {
            string place = line[..(line.LastIndexOf(' ') + 1)];
            string? other = Array.Find(now, other => other.StartsWith(place, StringComparison.Ordinal));
            return $"  {line} {(other is null ? "is gone" : $"is {other[place.Length..]} now")}";
        })];
        if (moved.Length > 0)
            Assert.Fail($"""
                Saved games would take one word for another:
                {string.Join('\n', moved)}
                New words go behind all others. This test then adds them to {List}, which goes in with them.
                Take a line out there only if nobody can have saved the word, and give it another name only if that is never saved.
                """);
        if (now.Length > then.Length)
            File.WriteAllText(list, string.Join('\n', now) + '\n');
    }

    /// <summary>
    /// Found in the code that saves: from each model on through all that its state is made of, and where a type is written in a
    /// form of its own, through the methods that do so.
    /// </summary>
    sealed class SavedWords
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        static readonly Type[] game = typeof(IModel).Assembly.GetTypes();
        static readonly Dictionary<short, OpCode> codes =
            typeof(OpCodes).GetFields().Select(static code => (OpCode)code.GetValue(null)!).ToDictionary(static code => code.Value);

        readonly HashSet<MemberInfo> seen = [];

        public SavedWords()
        {
            foreach (var model in game.Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(IModel))))
                Follow(model.GetMethod(nameof(IModel.SaveGame))!);
            // What triggers wait for.
            foreach (var waited in FunctionModel.Functions.All.Where(static function => function.ReturnType == ArgumentType.Event))
                foreach (string type in waited.Parameters.Select(static parameter => parameter.ArgType))
                    foreach (string word in ArgumentType.WordsOf(type))
                        All.Add($"{ArgumentType.EnumOf(type)?.Name ?? type} {ArgumentType.NumberOf(type, word)} {word}");
            // Open questions have the answers of these as plain numbers.
            foreach (var answers in game.Where(static type => type is { IsEnum: true, Name: "Answer" or "Reply" }))
                Add(answers);
        }

        /// <summary>"Weather 3 Snow"</summary>
        public SortedSet<string> All { get; } = new(NaturalOrder.Comparer);

        void Add(Type type)
        {
            type = Nullable.GetUnderlyingType(type) ?? type;
            if (type.IsGenericParameter || type == typeof(object) || !seen.Add(type))
                return;
            if (type.IsEnum)
            {
                // How many there are stands behind the last one, and in no saved game.
                foreach (string word in Enum.GetNames(type).Where(static word => word != "Count"))
                    All.Add($"{type.Name} {Enum.Parse(type, word):D} {word}");
                return;
            }
            var form = Json.Options.GetTypeInfo(type);
            var members = form.Properties.Where(static member => member is { Get: not null, Set: not null }).Select(static member => member.PropertyType);
            foreach (var part in members.Append(form.KeyType).Append(form.ElementType).OfType<Type>())
                Add(part);
            if (form.Converter.GetType() is var converter && converter.Assembly == typeof(IModel).Assembly)
                foreach (var part in converter.GetNestedTypes(Own).Append(converter))
                    foreach (var method in part.GetMethods(Own).Concat<MethodBase>(part.GetConstructors(Own)))
                        Follow(method);
        }

        void Follow(MethodBase method)
        {
            if (!seen.Add(method) || method.GetMethodBody()?.GetILAsByteArray() is not { } body)
                return;
            Type[] ofType = method.DeclaringType!.GetGenericArguments(), own = method.IsGenericMethod ? method.GetGenericArguments() : [];
            for (int i = 0; i < body.Length;)
            {
                var code = codes[body[i] == 0xFE ? (short)(0xFE00 | body[i + 1]) : body[i]];
                i += code.Size;
                if (code.OperandType is OperandType.InlineMethod or OperandType.InlineField)
                    Use(method.Module.ResolveMember(BitConverter.ToInt32(body, i), ofType, own)!);
                i += code.OperandType switch
                {
                    OperandType.InlineNone => 0,
                    OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                    OperandType.InlineVar => 2,
                    OperandType.InlineI8 or OperandType.InlineR => 8,
                    OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, i),
                    _ => 4,
                };
            }
        }

        /// <summary>A method that saves asks for it, or hands something to it.</summary>
        void Use(MemberInfo member)
        {
            if (member is FieldInfo field)
                AddWords(field.FieldType);
            if (member is not MethodInfo { DeclaringType: { } owner } called)
                return;
            Type[] told = [.. called.GetParameters().Select(static parameter => parameter.ParameterType)];
            foreach (var type in told.Append(called.ReturnType))
                AddWords(type);
            if (owner == typeof(SaveFiles) || owner == typeof(JsonSerializer) || owner.IsAssignableTo(typeof(JsonConverter)))
                foreach (var type in called.GetGenericArguments())
                    Add(type);
            if (told.Contains(typeof(SaveFiles)) || told.Contains(typeof(Utf8JsonWriter)))
                foreach (var type in game.Where(type => type.IsAssignableTo(owner)).Append(owner))
                    foreach (var method in type.GetMethods(Own).Where(method => method.Name == called.Name))
                        Follow(method);
        }

        void AddWords(Type type)
        {
            if (type.IsEnum && type.Assembly == typeof(IModel).Assembly)
                Add(type);
            foreach (var part in type.HasElementType ? [type.GetElementType()!] : type.GetGenericArguments())
                AddWords(part);
        }
    }
}
