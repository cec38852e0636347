/*
 * Asks a method that is named in data, found by reflection at first use and then kept as a
 * delegate.
 */
using System.Reflection;

namespace Torvane;

/// <summary>A method that gets a character's id and answers yes or no.</summary>
public partial class NpcDialogConditionData
{
    public EngineObject? target;
    public string methodName = "";

    private Func<string, bool>? method;

    public bool Invoke(string id)
    {
        if (!target.Exists())
            return false;
        // The outcome is kept, a failed search included, so target and methodName must be right
        // before the first call that finds a target.
        method ??= Find(target, methodName);
        return method(id);
    }

    private static Func<string, bool> Find(EngineObject target, string methodName)
    {
        // Wants a public instance method with exactly one string parameter, such as
        // TestNpcConditionCallback.Test.
        var found = target is INpcConditionTarget
            ? target.GetType().GetMethod(methodName, BindingFlags.Public | BindingFlags.Instance, [typeof(string)])
            : null;
        if (found?.ReturnType == typeof(bool))
            return found.CreateDelegate<Func<string, bool>>(target);
        Log.Warning($"{target} can't be asked '{methodName}' in a conversation");
        return static _ => false;
    }
}
