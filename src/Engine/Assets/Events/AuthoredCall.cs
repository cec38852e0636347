using System.Reflection;

namespace Engine;

/// <summary>One call that a document binds to an event: a public method with no argument, the event's value or a constant.</summary>
internal sealed class AuthoredCall
{
    public EngineObject target = null!;
    public MethodInfo method = null!;
    public bool hasConstant;
    public object? constant;

    [RunTime]
    private Delegate? bound;

    /// <summary>The method as an Action, or as an Action of the event's type if it takes the event's value.</summary>
    public Delegate Bound => bound ??= Bind();

    private Delegate Bind()
    {
        var parameters = method.GetParameters();
        if (method.ReturnType != typeof(void))
            return (Action)(() => method.Invoke(target, hasConstant ? [constant] : []));
        if (parameters.Length == 0)
            return method.CreateDelegate<Action>(target);
        var call = method.CreateDelegate(typeof(Action<>).MakeGenericType(parameters[0].ParameterType), target);
        if (!hasConstant)
            return call;
        return (Delegate)
            typeof(AuthoredCall)
                .GetMethod(nameof(WithConstant), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(parameters[0].ParameterType)
                .Invoke(null, [call, constant])!;
    }

    private static Action WithConstant<T>(Action<T> call, T value) => () => call(value);
}
