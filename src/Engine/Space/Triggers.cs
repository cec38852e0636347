namespace Engine.Space;

/// <summary>Whether a query tells about triggers.</summary>
public enum Triggers
{
    /// <summary>They are included.</summary>
    Default = 0,
    Ignore = 1,
    Include = 2,
}
