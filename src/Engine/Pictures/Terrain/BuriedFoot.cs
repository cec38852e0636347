using System.Numerics;

namespace Engine.Pictures;

/// <summary>The undersides of a stone, or of a tree's roots, that nobody should see on any slope.</summary>
internal sealed class BuriedFoot
{
    private const float FacingDown = -0.25f;
    private const float Below = 0.03f;
    private const float StoneBelow = 0.16f; // of its height: with its lower edge on the grass it would seem to hang in the air
    private const float MostOfStone = 0.5f; // of its height: no slope swallows it
    private const float MostOfTree = 0.5f; // metres

    private readonly Vector3[] corners;
    private readonly float deepest;
    private readonly float below;

    public BuriedFoot(Mesh mesh)
    {
        var found = new HashSet<Vector3>(); // faces share their corners
        foreach (ref readonly var corner in mesh.Vertices.AsSpan(0, mesh.VertexCount))
        {
            if (corner.Position.Y < 0 && (!mesh.IsStony || corner.Normal.Y < FacingDown)) // roots end in tips, which face aside
                found.Add(corner.Position);
        }
        corners = [.. found];
        below = mesh.IsStony ? StoneBelow * (mesh.Centre.Y + mesh.HalfSize.Y) : Below;
        deepest = mesh.IsStony ? MostOfStone * (mesh.Centre.Y + mesh.HalfSize.Y) : MostOfTree;
    }

    /// <summary>How much deeper it has to stand. What has roots follows the rise of the ground with them.</summary>
    public float FindGap(Terrain terrain, Matrix4x4 stand, Vector2 rise)
    {
        var gap = 0f;
        foreach (var corner in corners)
        {
            var place = Vector3.Transform(corner, stand);
            var way = place - stand.Translation;
            gap = Math.Max(gap, place.Y + Vector2.Dot(rise, new Vector2(way.X, way.Z)) + below * stand.M22 - terrain.HeightAt(place.X, place.Z));
        }
        return Math.Min(gap, deepest * stand.M22);
    }
}
