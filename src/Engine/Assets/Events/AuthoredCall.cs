using System.Reflection;

namespace Engine;

/// <summary>One call that a document binds to an event: a public method with no argument, the event's value or a constant.</summary>
internal sealed class AuthoredCall(EngineObject target, MethodInfo method, object?[]? constant)
{
    private Delegate? bound;

    public EngineObject Target => target;

    /// <summary>The method as an Action, or as an Action of the event's type if it takes the event's value.</summary>
    public Delegate Bound => bound ??= Bind();

    public AuthoredCall Copy() => new(ValueCopy.Follow(target), method, constant?.Select(ValueCopy.Follow).ToArray());

    private Delegate Bind()
    {
        var parameters = method.GetParameters();
        if (constant is not null || parameters.Length == 0 && method.ReturnType != typeof(void))
            return (Action)(() => method.Invoke(target, constant));
        if (parameters.Length == 0)
            return method.CreateDelegate<Action>(target);
        if (method.ReturnType == typeof(void))
            return method.CreateDelegate(typeof(Action<>).MakeGenericType(parameters[0].ParameterType), target);
        var dropResult = typeof(AuthoredCall).GetMethod(nameof(DropResult), BindingFlags.Instance | BindingFlags.NonPublic)!;
        return (Delegate)dropResult.MakeGenericMethod(parameters[0].ParameterType).Invoke(this, null)!;
    }

    private Action<T> DropResult<T>() => value => method.Invoke(target, [value]);
}
