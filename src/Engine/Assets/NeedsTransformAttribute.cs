namespace Engine;

/// <summary>Objects that documents give this component get a transform of the stated class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsTransformAttribute(Type type) : Attribute
{
    public Type Type { get; } = type;
}
