namespace Engine;

/// <summary>What can be destroyed: objects, their components and loaded definitions.</summary>
public abstract class EngineObject
{
    /// <summary>True from the destroy call on. Ask <see cref="Existence.Exists"/>, which also covers null.</summary>
    public bool IsDestroyed { get; internal set; }

    public virtual string Name { get; set; } = "";

    public override string ToString() => $"{Name} ({GetType().Name})";
}
