namespace Engine.Pictures;

/// <summary>A piece of a terrain's surface. Its map tells how it looks, and that grass grows on it.</summary>
public sealed class GroundView : View
{
    private Mesh? mesh;

    public override Mesh? Mesh => mesh;

    public GroundMap Map { get; private set; } = null!;

    /// <summary>
    /// For a corner's second bone, which no ground has: how far up its whole block looks. If the corners of a block differed,
    /// its layers and cracks would run as rays.
    /// </summary>
    internal static byte FindUpright(float up) => (byte)(Math.Clamp(up, 0, 1) * byte.MaxValue);

    public void Show(Mesh shown, GroundMap map) => (mesh, Map) = (shown, map);
}
