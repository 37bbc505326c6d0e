using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Songfeng.Game.Data;

/// <summary>
/// Tables as the running game reads them: the objects that <see cref="Json"/> has made of what authors wrote, field by
/// field. Nothing here is generic, so that no code has to be compiled for each kind of value while a player waits.
/// </summary>
public static class PackedTable
{
    public static byte[] Write(object table)
    {
        var writer = new Writer();
        writer.Put(typeof(object), table);
        return writer.Finish();
    }

    public static object Read(byte[] packed) => new Reader(packed).Table();

    enum Kind : byte { Null, Fields, Array, List, Map, Set }

    enum Plain : byte { None, Bool, Byte, Short, Int, Long, Float, Double, Char, Text }

    /// <summary>What is known of a type: how its values are written, and its fields.</summary>
    sealed class Shape
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        static readonly ConcurrentDictionary<Type, Shape> all = [];

        public readonly Type Type;
        public readonly Plain Plain;
        public readonly Kind Kind;
        public readonly Type? Enum;
        FieldInfo[]? fields;
        Shape[]? parts;

        Shape(Type type)
        {
            type = Nullable.GetUnderlyingType(type) ?? type;
            Type = type;
            Plain = type == typeof(string) ? Plain.Text : System.Type.GetTypeCode(type) switch
            {
                TypeCode.Boolean => Plain.Bool, TypeCode.Byte => Plain.Byte, TypeCode.Int16 => Plain.Short, TypeCode.Int32 => Plain.Int,
                TypeCode.Int64 => Plain.Long, TypeCode.Single => Plain.Float, TypeCode.Double => Plain.Double, TypeCode.Char => Plain.Char, _ => Plain.None,
            };
            Enum = type.IsEnum ? type : null;
            var form = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
            Kind = type.IsArray ? Kind.Array
                : form == typeof(List<>) ? Kind.List
                : form == typeof(Dictionary<,>) || form == typeof(OrderedDictionary<,>) ? Kind.Map
                : form == typeof(HashSet<>) ? Kind.Set
                : Kind.Fields;
        }

        public static Shape Of(Type type) => all.GetOrAdd(type, static type => new(type));

        public FieldInfo[] Fields => fields ??= Find(Type);

        /// <summary>Of what a collection holds.</summary>
        public Shape[] Parts => parts ??= Type.IsArray ? [Of(Type.GetElementType()!)] : [.. Type.GetGenericArguments().Select(Of)];

        static FieldInfo[] Find(Type type)
        {
            var found = new List<FieldInfo>();
            for (var t = type; t is not null && t != typeof(object); t = t.BaseType)
                found.AddRange(t.GetFields(Own));
            return [.. found];
        }
    }

    sealed class Writer
    {
        readonly MemoryStream body = new();
        readonly BinaryWriter to;
        readonly Dictionary<string, int> texts = [];
        readonly Dictionary<Type, int> types = [];

        public Writer() => to = new(body);

        public byte[] Finish()
        {
            var all = new MemoryStream();
            var head = new BinaryWriter(all);
            head.Write7BitEncodedInt(texts.Count);
            foreach (string text in texts.Keys)
                head.Write(text);
            head.Write7BitEncodedInt(types.Count);
            foreach (var type in types.Keys)
            {
                head.Write($"{type.FullName}, {type.Assembly.GetName().Name}");
                var fields = Shape.Of(type) is { Kind: Kind.Fields } shape ? shape.Fields : [];
                head.Write7BitEncodedInt(fields.Length);
                foreach (var field in fields)
                    head.Write(field.Name);
            }
            body.WriteTo(all);
            return all.ToArray();
        }

        public void Put(Type declared, object? value)
        {
            var shape = Shape.Of(declared);
            if (declared.IsValueType)
            {
                if (Nullable.GetUnderlyingType(declared) is not null)
                {
                    to.Write(value is not null);
                    if (value is null)
                        return;
                }
                if (shape.Plain != Plain.None)
                    PutPlain(shape.Plain, value!);
                else
                    PutFields(shape, value!);
                return;
            }
            if (shape.Plain == Plain.Text)
            {
                to.Write7BitEncodedInt(value is string text ? TextIndex(text) + 1 : 0);
                return;
            }
            if (value is null)
            {
                to.Write7BitEncodedInt(0);
                return;
            }
            if (value is Delegate or Type or Task)
                throw new NotSupportedException($"{value.GetType()} can't stand in a table.");
            var type = value.GetType();
            if (!types.TryGetValue(type, out int index))
                types[type] = index = types.Count;
            to.Write7BitEncodedInt(index + 1);
            shape = Shape.Of(type);
            if (shape.Plain != Plain.None)
                PutPlain(shape.Plain, value);
            else if (shape.Kind == Kind.Fields)
                PutFields(shape, value);
            else
            {
                to.Write7BitEncodedInt(value is ICollection c ? c.Count : ((IEnumerable)value).Cast<object>().Count());
                if (shape.Kind == Kind.Map)
                    foreach (DictionaryEntry entry in (IDictionary)value)
                    {
                        Put(shape.Parts[0].Type, entry.Key);
                        Put(type.GetGenericArguments()[1], entry.Value);
                    }
                else
                    foreach (object? part in (IEnumerable)value)
                        Put(type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0], part);
            }
        }

        /// <summary>Only what isn't zero.</summary>
        void PutFields(Shape shape, object value)
        {
            for (int i = 0; i < shape.Fields.Length; i++)
            {
                var field = shape.Fields[i];
                object? part = field.GetValue(value);
                if (part is null
                    || field.FieldType == part.GetType() && part is ValueType && part.Equals(RuntimeHelpers.GetUninitializedObject(part.GetType())))
                    continue;
                to.Write7BitEncodedInt(i + 1);
                Put(field.FieldType, part);
            }
            to.Write7BitEncodedInt(0);
        }

        int TextIndex(string text)
        {
            if (!texts.TryGetValue(text, out int index))
                texts[text] = index = texts.Count;
            return index;
        }

        void PutPlain(Plain plain, object value)
        {
            switch (plain)
            {
                case Plain.Bool: to.Write((bool)value); break;
                case Plain.Float: to.Write((float)value); break;
                case Plain.Double: to.Write((double)value); break;
                case Plain.Text: to.Write7BitEncodedInt(TextIndex((string)value)); break;
                case Plain.Char: to.Write7BitEncodedInt((char)value); break;
                default:
                    long number = Convert.ToInt64(value);
                    to.Write7BitEncodedInt64(number << 1 ^ number >> 63);
                    break;
            }
        }
    }

    sealed class Reader
    {
        readonly byte[] from;
        int at;
        readonly string[] texts;
        readonly Shape[] types;

        public Reader(byte[] packed)
        {
            from = packed;
            texts = new string[Int()];
            for (int i = 0; i < texts.Length; i++)
                texts[i] = Text();
            types = new Shape[Int()];
            for (int i = 0; i < types.Length; i++)
            {
                string name = Text();
                var shape = types[i] = Shape.Of(Type.GetType(name, throwOnError: true)!);
                int count = Int();
                for (int f = 0; f < count; f++)
                    if (Text() is var field && shape.Fields[f].Name != field)
                        throw new InvalidDataException($"The package is of another program: {name}.{field}");
            }
        }

        public object Table() => Object()!;

        object? Object()
        {
            int index = Int();
            if (index == 0)
                return null;
            var shape = types[index - 1];
            if (shape.Plain != Plain.None)
                return PlainValue(shape);
            switch (shape.Kind)
            {
                case Kind.Fields:
                    object made = RuntimeHelpers.GetUninitializedObject(shape.Type);
                    Fill(shape, made);
                    return made;
                case Kind.Map:
                    {
                        int count = Int();
                        var map = (IDictionary)Activator.CreateInstance(shape.Type)!;
                        var key = shape.Parts[0];
                        var value = shape.Parts[1];
                        var valueType = shape.Type.GetGenericArguments()[1];
                        for (int i = 0; i < count; i++)
                            map.Add(Value(key, key.Type)!, Value(value, valueType));
                        return map;
                    }
                default:
                    {
                        int count = Int();
                        var part = shape.Parts[0];
                        var partType = shape.Type.IsArray ? shape.Type.GetElementType()! : shape.Type.GetGenericArguments()[0];
                        if (shape.Kind == Kind.List)
                        {
                            var list = (IList)Activator.CreateInstance(shape.Type)!;
                            for (int i = 0; i < count; i++)
                                list.Add(Value(part, partType));
                            return list;
                        }
                        var array = Array.CreateInstance(partType, count);
                        for (int i = 0; i < count; i++)
                            array.SetValue(Value(part, partType), i);
                        return shape.Kind == Kind.Array ? array : Activator.CreateInstance(shape.Type, array);
                    }
            }
        }

        void Fill(Shape shape, object made)
        {
            var fields = shape.Fields;
            for (int i = Int(); i != 0; i = Int())
            {
                var field = fields[i - 1];
                var type = field.FieldType;
                field.SetValue(made, Value(Shape.Of(type), type));
            }
        }

        object? Value(Shape shape, Type declared)
        {
            if (!declared.IsValueType)
            {
                if (shape.Plain != Plain.Text)
                    return Object();
                int index = Int();
                return index == 0 ? null : texts[index - 1];
            }
            if (shape.Type != declared && from[at++] == 0)
                return null;
            if (shape.Plain != Plain.None)
                return PlainValue(shape);
            object made = RuntimeHelpers.GetUninitializedObject(shape.Type);
            Fill(shape, made);
            return made;
        }

        object PlainValue(Shape shape)
        {
            switch (shape.Plain)
            {
                case Plain.Bool: return from[at++] != 0;
                case Plain.Float: at += 4; return BitConverter.ToSingle(from, at - 4);
                case Plain.Double: at += 8; return BitConverter.ToDouble(from, at - 8);
                case Plain.Text: return texts[Int()];
                case Plain.Char: return (char)Int();
            }
            ulong bits = Long();
            long number = (long)(bits >> 1) ^ -(long)(bits & 1);
            return shape.Enum is { } type ? Enum.ToObject(type, number) : shape.Plain switch
            {
                Plain.Int => (int)number,
                Plain.Byte => (byte)number,
                Plain.Short => (short)number,
                _ => (object)number,
            };
        }

        string Text()
        {
            int length = Int();
            at += length;
            return Encoding.UTF8.GetString(from, at - length, length);
        }

        int Int() => (int)Long();

        ulong Long()
        {
            ulong value = 0;
            for (int shift = 0; ; shift += 7)
            {
                byte next = from[at++];
                value |= (ulong)(next & 127) << shift;
                if (next < 128)
                    return value;
            }
        }
    }
}
