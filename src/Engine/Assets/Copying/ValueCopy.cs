/*
 * Picks a copying method for each type and remembers it; CopyPlan emits calls to these methods,
 * and collections call them through Elements. References to objects, components and transforms are
 * resolved through Copied, which the tree copiers set beforehand. Records are made anew by
 * CopyRecord, which goes back through CopyPlan and so may reach this code again for their fields.
 * Structs are assigned whole and then have just those fields replaced that need a copy of their
 * own.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// How values are copied with their object: definitions stay themselves, records and collections are made anew, and
/// references into the copied tree point at the copy.
/// </summary>
internal static class ValueCopy
{
    /// <summary>
    /// Null is stored as an answer too: the type was looked at and an assignment is enough.
    /// </summary>
    private static readonly Dictionary<Type, MethodInfo?> copiers = [];
    /// <summary>
    /// Records whose fields are being copied right now, the outermost first.
    /// </summary>
    private static readonly List<(object Source, object Copy)> open = [];

    /// <summary>A static method that takes the value and returns its copy; null if an assignment does it.</summary>
    public static MethodInfo? CopierOf(Type type)
    {
        if (!copiers.TryGetValue(type, out var copier))
            copiers.Add(type, copier = FindCopier(type));
        return copier;
    }

    /// <summary>Its counterpart if it belongs to the tree that is being copied, else the value itself.</summary>
    public static T Follow<T>(T value) =>
        value switch
        {
            GameObject { Copied: T copy } => copy,
            Component { Copied: T copy } => copy,
            Transform { GameObject.Copied.Transform: T copy } => copy,
            _ => value,
        };

    /// <summary>A record with copies of the authored values of another.</summary>
    public static object CopyRecord(object source)
    {
        // A record that leads back to itself gets a copy that does so, too.
        foreach (var (known, made) in open)
        {
            if (known == source)
                return made;
        }
        var plan = CopyPlan.Of(source.GetType());
        var copy = plan.Make();
        // Entered before its fields are copied, so that loops end. If A refers to B and B to A,
        // copying A enters A, copying B enters B, and B's reference to A finds the copy of A
        // already here. Once a record is finished it is taken out, so two fields that share one
        // record without a loop get two copies.
        open.Add((source, copy));
        try
        {
            plan.CopyFields(source, copy);
        }
        finally
        {
            // Nested records have removed their own entries by now, so the last one is this
            // record's.
            open.RemoveAt(open.Count - 1);
        }
        return copy;
    }

    /// <summary>
    /// The order of the tests decides: special types come before the general rules for value types
    /// and classes. Each method returned must take and return exactly this type, because it is
    /// called from emitted code and bound to a Func.
    /// </summary>
    private static MethodInfo? FindCopier(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string) || type.IsAssignableTo(typeof(Definition)))
            return null;
        // CopyEvent calls new T(), which an abstract class can't satisfy.
        if (type.IsAssignableTo(typeof(AuthoredEventBase)) && !type.IsAbstract)
            return Method(nameof(CopyEvent), type);
        if (type == typeof(GameObject))
            return Method(nameof(FollowObject));
        if (type.IsAssignableTo(typeof(Component)))
            return Method(nameof(FollowComponent), type);
        if (type.IsAssignableTo(typeof(Transform)))
            return Method(nameof(FollowTransform), type);
        // CopyArray takes T[], which has one dimension. An array with more is assigned, so source
        // and copy share it.
        if (type.IsArray)
            return type.GetArrayRank() == 1 ? Method(nameof(CopyArray), type.GetElementType()!) : null;
        if (type.IsGenericType)
        {
            var definition = type.GetGenericTypeDefinition();
            if (definition == typeof(List<>))
                return Method(nameof(CopyList), type.GetGenericArguments());
            if (definition == typeof(HashSet<>))
                return Method(nameof(CopySet), type.GetGenericArguments());
            if (definition == typeof(Dictionary<,>))
                return Method(nameof(CopyDictionary), type.GetGenericArguments());
        }
        // A struct with only numbers needs nothing beyond assignment; one with an int[] field gets
        // CopyStruct. The recursion through CopierOf ends because a struct can't contain itself
        // and collections are answered without a look at their elements.
        if (type.IsValueType)
            return AuthoredFields.Of(type).Any(field => CopierOf(field.FieldType) is not null) ? Method(nameof(CopyStruct), type) : null;
        return Method(nameof(CopyAny), type);
    }

    /// <summary>
    /// Looks for private static methods by name alone. A second overload would make the search
    /// ambiguous, and a public method wouldn't be found.
    /// </summary>
    private static MethodInfo Method(string name, params Type[] arguments)
    {
        var method = typeof(ValueCopy).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!;
        return arguments.Length == 0 ? method : method.MakeGenericMethod(arguments);
    }

    private static GameObject FollowObject(GameObject value) => value?.Copied ?? value!;

    /// <summary>
    /// Unsafe.As checks nothing, so this relies on Copied having the class of its source.
    /// </summary>
    private static T FollowComponent<T>(T value) where T : Component => value?.Copied is { } copy ? Unsafe.As<T>(copy) : value!;

    private static T FollowTransform<T>(T value) where T : Transform =>
        value?.GameObject.Copied is { } copy ? Unsafe.As<T>(copy.Transform) : value!;

    // What stands behind an interface or a base class decides itself.
    private static T CopyAny<T>(T value) where T : class =>
        value switch
        {
            // Stands first because the last case calls GetType on the value.
            null => null!,
            EngineObject or Transform => Follow(value),
            _ => AuthoredFields.IsRecord(value.GetType()) ? Unsafe.As<T>(CopyRecord(value)) : value,
        };

    private static T CopyEvent<T>(T source) where T : AuthoredEventBase, new()
    {
        if (source is null)
            return null!;
        var copy = new T();
        copy.CopyCalls(source);
        return copy;
    }

    private static T[] CopyArray<T>(T[] source)
    {
        // An empty array has no elements that could change, so it is shared.
        if (source is null || source.Length == 0)
            return source!;
        // Clone keeps the array's run-time element type, so a Derived[] in a field of type Base[]
        // stays a Derived[].
        var result = (T[])source.Clone();
        if (Elements<T>.Copy is { } copy)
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
        // Enough by itself for elements that need no copier, such as int; others are replaced one
        // by one below.
        var result = new List<T>(source);
        if (Elements<T>.Copy is { } copy)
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
        // The comparer is kept, so the copy finds its elements by the same rule. Copied elements
        // that are equal under it become one.
        return Elements<T>.Copy is { } copy ? source.Select(copy).ToHashSet(source.Comparer) : new HashSet<T>(source, source.Comparer);
    }

    private static Dictionary<TKey, TValue> CopyDictionary<TKey, TValue>(Dictionary<TKey, TValue> source) where TKey : notnull
    {
        if (source is null)
            return null!;
        var result = new Dictionary<TKey, TValue>(source.Count, source.Comparer);
        var copyKey = Elements<TKey>.Copy;
        var copyValue = Elements<TValue>.Copy;
        // Add throws on a repeated key, so copies of different keys must stay different under the
        // comparer.
        foreach (var (key, value) in source)
            result.Add(copyKey is null ? key : copyKey(key), copyValue is null ? value : copyValue(value));
        return result;
    }

    /// <summary>
    /// The parameter is already a copy of the whole struct, so the source stays untouched while Fix
    /// replaces fields in place.
    /// </summary>
    private static T CopyStruct<T>(T value) where T : struct
    {
        Fields<T>.Fix(ref value);
        return value;
    }

    private static class Elements<T>
    {
        /// <summary>
        /// Worked out once per element type, at first use. For a List&lt;List&lt;int&gt;&gt; the
        /// outer elements get CopyList&lt;int&gt;, while for int this is null and the bulk copy is
        /// enough.
        /// </summary>
        public static readonly Func<T, T>? Copy = CopierOf(typeof(T))?.CreateDelegate<Func<T, T>>();
    }

    private static class Fields<T> where T : struct
    {
        /// <summary>
        /// Takes a reference because a change to a struct passed by value would be lost.
        /// </summary>
        public delegate void Fixer(ref T value);

        /// <summary>Copies what an assignment of the whole only shares.</summary>
        public static readonly Fixer Fix = Compile();

        private static Fixer Compile()
        {
            var method = new DynamicMethod("Fix", null, [typeof(T).MakeByRefType()], typeof(T).Module, skipVisibility: true);
            var code = method.GetILGenerator();
            foreach (var field in AuthoredFields.Of(typeof(T)))
            {
                if (CopierOf(field.FieldType) is not { } copier)
                    continue;
                // The address of the struct is pushed twice: Ldfld uses up the upper one to read
                // the field, and Stfld needs the lower one to write the copy back.
                code.Emit(OpCodes.Ldarg_0);
                code.Emit(OpCodes.Ldarg_0);
                code.Emit(OpCodes.Ldfld, field);
                code.Emit(OpCodes.Call, copier);
                code.Emit(OpCodes.Stfld, field);
            }
            code.Emit(OpCodes.Ret);
            return method.CreateDelegate<Fixer>();
        }
    }
}
