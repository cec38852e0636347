namespace Engine;

public enum SceneMode
{
    /// <summary>In the place of all open scenes.</summary>
    Single,

    /// <summary>Beside them.</summary>
    Additive,
}
