using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The shape of bare rock at the rim. No line of its corners runs straight, and it takes the light as a wide smooth wall, so
/// that one sees the beds and blocks that are drawn on it and not its triangles.
/// </summary>
internal sealed class CragShape
{
    private const float Stray = 0.5f; // of a square; with more, faces would turn over
    private const int Reach = 4; // squares to each side that share their light

    private readonly Terrain terrain;
    private readonly GroundMap map;
    private readonly Vector3[] normals;

    public CragShape(Terrain terrain, GroundMap map)
    {
        (this.terrain, this.map) = (terrain, map);
        var soft = Find(map.NormalAt);
        normals = Find((column, row) => FindNormal(soft, column, row));
    }

    public Vector3 CornerAt(int column, int row)
    {
        var corner = terrain.CornerAt(column, row);
        var isAtEdge = column == 0 || row == 0 || column == terrain.Columns || row == terrain.Rows;
        if (isAtEdge || map.Crags.At(column, row) is not (> 0 and var share) || !terrain.IsInRim(new Vector2(corner.X, corner.Z)))
            return corner;
        var reach = Stray * terrain.step * share;
        var (x, z) = (corner.X + (terrain.Noise(column, row + 700) - 0.5f) * reach, corner.Z + (terrain.Noise(column + 700, row) - 0.5f) * reach);
        return new Vector3(x, terrain.HeightAt(x, z), z);
    }

    public Vector3 NormalAt(int column, int row) => normals[Index(column, row)];

    private int Index(int column, int row) => row * (terrain.Columns + 1) + column;

    private Vector3[] Find(Func<int, int, Vector3> normalAt)
    {
        var found = new Vector3[(terrain.Columns + 1) * (terrain.Rows + 1)];
        Parallel.For(0, terrain.Rows + 1, row =>
        {
            for (var column = 0; column <= terrain.Columns; column++)
                found[Index(column, row)] = normalAt(column, row);
        });
        return found;
    }

    private Vector3 FindNormal(Vector3[] soft, int column, int row)
    {
        var own = soft[Index(column, row)];
        var share = map.Crags.At(column, row);
        if (share <= 0)
            return own;
        var wide = Vector3.Zero;
        for (var z = Math.Max(row - Reach, 0); z <= Math.Min(row + Reach, terrain.Rows); z++)
        {
            for (var x = Math.Max(column - Reach, 0); x <= Math.Min(column + Reach, terrain.Columns); x++)
                wide += soft[Index(x, z)] * map.Crags.At(x, z);
        }
        return Vector3.Normalize(Vector3.Lerp(own, Vector3.Normalize(wide), share));
    }
}
