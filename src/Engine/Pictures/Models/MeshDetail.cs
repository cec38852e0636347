namespace Engine.Pictures;

/// <summary>How many triangles a model is made of.</summary>
internal enum MeshDetail
{
    /// <summary>Without leaves: only what one runs into.</summary>
    Solid,

    /// <summary>With leaves as small as one sees them from beside a tree.</summary>
    Near,

    Plain,

    /// <summary>As from afar, but crowns still have tufts and leaves at their edge.</summary>
    Middle,

    /// <summary>A third, for where nobody can tell.</summary>
    Far,
}
