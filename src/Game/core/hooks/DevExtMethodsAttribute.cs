namespace Torvane;

/// <summary>The method runs whenever its class, or one derived from it, raises the hook of this name.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class DevExtMethodsAttribute(string baseMethodName) : System.Attribute
{
    public string BaseMethodName { get; } = baseMethodName;
}
