using System.Numerics;

namespace Engine.Pictures;

/// <summary>Lays water over the hollows of a terrain.</summary>
internal static class WaterMesher
{
    /// <summary>Level from one square to the next, and only where some ground lies below it.</summary>
    public static Mesh? Make(Terrain terrain, int firstColumn, int firstRow, int cells)
    {
        var vertices = new List<MeshVertex>();
        for (var row = firstRow; row < Math.Min(firstRow + cells, terrain.Rows); row++)
        {
            for (var column = firstColumn; column < Math.Min(firstColumn + cells, terrain.Columns); column++)
            {
                var (a, b) = (terrain.CornerAt(column, row), terrain.CornerAt(column + 1, row));
                var (c, d) = (terrain.CornerAt(column, row + 1), terrain.CornerAt(column + 1, row + 1));
                var lowest = MathF.Min(MathF.Min(a.Y, b.Y), MathF.Min(c.Y, d.Y));
                if (terrain.FindWater((a + d) / 2) is not { } height || lowest >= height)
                    continue;
                // Split like the ground, so that the depth is right everywhere between the corners.
                foreach (var (across, along) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 1), (1, 0), (0, 0), (0, 1), (1, 1)])
                {
                    var corner = terrain.CornerAt(column + across, row + along);
                    var flow = FindFlow(terrain, new Vector2(corner.X, corner.Z));
                    vertices.Add(new MeshVertex
                    {
                        Position = corner with { Y = height },
                        Normal = new Vector3(flow.X, height - corner.Y, flow.Y),
                        Colour = new Colour(1, 1, 1, FindBank(terrain.CornerNormalAt(column + across, row + along))).ToBytes()
                    });
                }
            }
        }
        if (vertices.Count == 0)
            return null;
        var mesh = new Mesh { Name = "water" };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    }

    // The bed has corners, but each of its faces with a slope of its own would be a pane in the water.
    private static float FindBank(Vector3 normal) => Math.Min(MathF.Sqrt(1 - normal.Y * normal.Y) / normal.Y, 1);

    // Streams are narrow lakes with a way through several places. They run along it, the faster the nearer to its middle.
    private static Vector2 FindFlow(Terrain terrain, Vector2 place)
    {
        const float narrow = 3;
        var flow = Vector2.Zero;
        foreach (var shape in terrain.shapes)
        {
            if (shape.kind != TerrainShapeKind.Lake || shape.at.Count < 2 || shape.radius > narrow || !shape.IsWithin(place, shape.radius + shape.soft))
                continue;
            var share = 1 - shape.DistanceTo(place) / (shape.radius + shape.soft);
            flow += shape.WayAt(place) * share;
        }
        return flow;
    }
}
