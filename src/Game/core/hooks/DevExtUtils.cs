using System.Collections.Concurrent;
using System.Reflection;

namespace Torvane;

/// <summary>Raises the hooks through which additions take part in classes that don't know them.</summary>
public static class DevExtUtils
{
    private const BindingFlags StaticMethodBindingFlags = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const BindingFlags InstanceMethodBindingFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    // Records are also saved by other threads.
    private static readonly ConcurrentDictionary<Hook, MethodInfo[]> known = [];

    public static void InvokeStaticDevExtMethods(Type type, string baseMethodName, params object?[] args) =>
        InvokeDevExtMethods(type, null, baseMethodName, args);

    public static void InvokeInstanceDevExtMethods(this object? obj, string baseMethodName, params object?[] args)
    {
        if (obj is not null)
            InvokeDevExtMethods(obj.GetType(), obj, baseMethodName, args);
    }

    /// <summary>Each method runs on what the one before it has returned; the last result is the answer.</summary>
    public static T? InvokeInstanceDevExtMethodsLoopItself<T>(this T? obj, string baseMethodName, params object?[] args) where T : class =>
        obj is null ? null : (T?)InvokeDevExtMethodsLoopItself(obj.GetType(), obj, baseMethodName, args);

    public static object? InvokeDevExtMethodsLoopItself(Type type, object? obj, string baseMethodName, params object?[] args)
    {
        try
        {
            foreach (var method in Find(type, baseMethodName, obj is null))
                obj = method.Invoke(obj, BindingFlags.DoNotWrapExceptions, null, args, null);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{type.Name}, hook {baseMethodName}");
        }
        return obj;
    }

    public static void InvokeDevExtMethods(Type type, object? target, string name, params object?[] args)
    {
        try
        {
            foreach (var method in Find(type, name, target is null))
                method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, args, null);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{type.Name}, hook {name}");
        }
    }

    private static MethodInfo[] Find(Type type, string name, bool isOfClass) =>
        known.TryGetValue(new Hook(type, name, isOfClass), out var methods) ? methods : Search(type, name, isOfClass);

    // By itself, because what it hands to others is allocated on entering.
    private static MethodInfo[] Search(Type type, string name, bool isOfClass)
    {
        var found = new List<MethodInfo>();
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
        {
            // Those of base classes run first.
            found.InsertRange(0, at.GetMethods(isOfClass ? StaticMethodBindingFlags : InstanceMethodBindingFlags)
                .Where(method => method.GetCustomAttributes<DevExtMethodsAttribute>(false).Any(mark => mark.BaseMethodName == name)));
        }
        return known[new Hook(type, name, isOfClass)] = [.. found];
    }

    // A tuple would be boxed at each look.
    private readonly record struct Hook(Type Type, string Name, bool IsOfClass);
}
