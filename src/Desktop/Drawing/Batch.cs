namespace Desktop.Drawing;

/// <summary>Equal things; those that cast shadows come first among them.</summary>
internal readonly record struct Batch(MeshBuffer Mesh, int First, int Stride, int Count, int Casters, BatchKind Kind);

internal enum BatchKind
{
    Thing,
    Dissolving,
    Plant,

    /// <summary>What stands between the camera and its focus isn't drawn.</summary>
    Yielding,
}
