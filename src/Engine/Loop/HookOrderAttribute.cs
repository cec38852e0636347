namespace Engine;

/// <summary>When a class has its frame hooks called among all others: lower numbers first, 0 if not stated.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HookOrderAttribute : Attribute
{
    public int Frame { get; init; }

    public int LateFrame { get; init; }

    public int PhysicsStep { get; init; }
}
