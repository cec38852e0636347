using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>
/// How values of one type are copied with their object: definitions stay themselves, records and collections are
/// made anew, and references into the copied tree point at the copy.
/// </summary>
internal static class ValueCopy<T>
{
    /// <summary>Null if an assignment does it.</summary>
    public static readonly Func<T, T>? Copy = (Func<T, T>?)ValueCopy.Make(typeof(T));
}

internal static class ValueCopy
{
    public static Delegate? Make(Type type)
    {
        if (IsPlain(type))
            return null;
        if (IsReference(type))
            return Bind(nameof(FollowReference), type, type);
        if (type.IsArray)
            return type.GetArrayRank() == 1 ? Bind(nameof(CopyArray), type, type.GetElementType()!) : null;
        if (type.IsGenericType)
        {
            var definition = type.GetGenericTypeDefinition();
            var arguments = type.GetGenericArguments();
            if (definition == typeof(List<>))
                return Bind(nameof(CopyList), type, arguments);
            if (definition == typeof(HashSet<>))
                return Bind(nameof(CopySet), type, arguments);
            if (definition == typeof(Dictionary<,>))
                return Bind(nameof(CopyDictionary), type, arguments);
        }
        if (type.Assembly == typeof(object).Assembly || type.Namespace?.StartsWith("System") == true)
            return null;
        if (type.IsValueType)
            return AuthoredFields.Of(type).Any(field => !IsCopiedPlain(field.FieldType)) ? Bind(nameof(CopyStruct), type, type) : null;
        return Bind(nameof(CopyRecord), type, type);
    }

    /// <summary>True if an assignment is all that a field of this type needs.</summary>
    public static bool IsCopiedPlain(Type type) =>
        IsPlain(type)
        || typeof(ValueCopy<>).MakeGenericType(type).GetField(nameof(ValueCopy<int>.Copy))!.GetValue(null) is null;

    // Whatever is part of an object tree, or could be behind an interface.
    private static bool IsReference(Type type) =>
        type == typeof(object)
        || type.IsInterface
        || type == typeof(EngineObject)
        || type == typeof(GameObject)
        || type.IsAssignableTo(typeof(Component))
        || type.IsAssignableTo(typeof(Transform));

    private static bool IsPlain(Type type) =>
        type.IsPrimitive
        || type.IsEnum
        || type.IsPointer
        || type == typeof(string)
        || type == typeof(Type)
        || type.IsAssignableTo(typeof(Definition))
        || type.IsAssignableTo(typeof(Delegate));

    private static Delegate Bind(string method, Type type, params Type[] arguments)
    {
        var call = typeof(ValueCopy).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!;
        return call.MakeGenericMethod(arguments).CreateDelegate(typeof(Func<,>).MakeGenericType(type, type));
    }

    private static T FollowReference<T>(T value) =>
        value switch
        {
            Component { Copied: T copy } => copy,
            GameObject { Copied: T copy } => copy,
            Transform { GameObject.Copied.Transform: T copy } => copy,
            _ => value,
        };

    private static T[] CopyArray<T>(T[] source)
    {
        if (source is null)
            return null!;
        var result = (T[])source.Clone();
        if (ValueCopy<T>.Copy is { } copy)
        {
            for (var i = 0; i < result.Length; i++)
                result[i] = copy(result[i]);
        }
        return result;
    }

    private static List<T> CopyList<T>(List<T> source)
    {
        if (source is null)
            return null!;
        var result = new List<T>(source);
        if (ValueCopy<T>.Copy is { } copy)
        {
            for (var i = 0; i < result.Count; i++)
                result[i] = copy(result[i]);
        }
        return result;
    }

    private static HashSet<T> CopySet<T>(HashSet<T> source)
    {
        if (source is null)
            return null!;
        return ValueCopy<T>.Copy is { } copy ? source.Select(copy).ToHashSet(source.Comparer) : new HashSet<T>(source, source.Comparer);
    }

    private static Dictionary<TKey, TValue> CopyDictionary<TKey, TValue>(Dictionary<TKey, TValue> source) where TKey : notnull
    {
        if (source is null)
            return null!;
        var result = new Dictionary<TKey, TValue>(source.Count, source.Comparer);
        var copyKey = ValueCopy<TKey>.Copy;
        var copyValue = ValueCopy<TValue>.Copy;
        foreach (var (key, value) in source)
            result.Add(copyKey is null ? key : copyKey(key), copyValue is null ? value : copyValue(value));
        return result;
    }

    private static T CopyStruct<T>(T source) where T : struct
    {
        StructPlan<T>.Fix(ref source);
        return source;
    }

    private static T CopyRecord<T>(T source) where T : class
    {
        if (source is null)
            return null!;
        var plan = CopyPlan.Of(source.GetType());
        if (plan.Make is null)
            return source;
        var result = plan.Make();
        plan.CopyFields(source, result);
        return (T)result;
    }

    private static class StructPlan<T> where T : struct
    {
        public delegate void Fixer(ref T value);

        /// <summary>Copies what an assignment of the whole only shares.</summary>
        public static readonly Fixer Fix = MakeFixer();

        private static Fixer MakeFixer()
        {
            var value = Expression.Parameter(typeof(T).MakeByRefType());
            var steps = new List<Expression>();
            foreach (var field in AuthoredFields.Of(typeof(T)))
            {
                if (IsCopiedPlain(field.FieldType))
                    continue;
                var place = Expression.Field(value, field);
                steps.Add(Expression.Assign(place, CopyPlan.CopyOf(place)));
            }
            steps.Add(Expression.Empty());
            return Expression.Lambda<Fixer>(Expression.Block(steps), value).Compile();
        }
    }
}
