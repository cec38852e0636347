using System.Numerics;

namespace Engine.Pictures;

/// <summary>The undersides of a stone, a log or a stump, or of a tree's roots, that nobody should see on any slope.</summary>
internal sealed class BuriedFoot
{
    private const float FacingDown = -0.25f;
    private const float Below = 0.3f; // of its height: with its lower edge on the grass it would seem to hang in the air
    private const float Undercut = 0.45f; // of its height: a side that leans out as low as that looks like the underside of something that hovers
    private const float Deepest = 0.5f; // of its height: no slope swallows it
    private const float BelowOfWood = 0.1f; // metres, for what is tall: deeper, a tree without its roots would be a post
    private const float DeepestOfWood = 0.5f;

    private readonly Vector3[] corners;
    private readonly float deepest;
    private readonly float below;

    public BuriedFoot(Mesh mesh)
    {
        var found = new HashSet<Vector3>(); // faces share their corners
        var height = mesh.Centre.Y + mesh.HalfSize.Y;
        below = mesh.IsStony ? Below * height : Math.Min(Below * height, BelowOfWood);
        deepest = mesh.IsStony ? Deepest * height : Math.Min(Deepest * height, DeepestOfWood);
        foreach (ref readonly var corner in mesh.Vertices.AsSpan(0, mesh.VertexCount))
        {
            if (corner.Position.Y < 0 && (!mesh.IsStony || corner.Normal.Y < FacingDown)) // roots end in tips, which face aside
                found.Add(corner.Position);
            else if (mesh.IsStony && corner.Normal.Y < FacingDown && corner.Position.Y < Undercut * height)
                found.Add(corner.Position - Vector3.UnitY * below); // just covered is enough
        }
        corners = [.. found];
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
