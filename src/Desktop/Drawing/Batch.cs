using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>
/// Equal things. First come those of which only the shadow is drawn, then others that cast one, then the rest.
/// </summary>
internal readonly record struct Batch(MeshBuffer Mesh, int First, int Stride, int Count, int Casters, int Unseen, BatchKind Kind)
{
    public View? Pictured { get; init; }

    /// <summary>Some of them may be in the way of the lens or the focus, or change into another form.</summary>
    public bool IsBeside { get; init; }

    /// <summary>Some of them are people or beasts who stand on a mark, and it lies below their feet.</summary>
    public bool IsOnMark { get; init; }
}

internal enum BatchKind
{
    Thing,
    Dissolving,
    Plant,
    Ground,
    Mountains,
    Water,
    Whirl,
    Fire,

    /// <summary>Lies on the ground, whatever shape that has.</summary>
    Mark,

    /// <summary>With a texture in place of their own colours.</summary>
    Pictured,

    /// <summary>Some of them are about to vanish or to come back, because they stand before the camera's focus.</summary>
    Fading,
}
