/*
 * Turns a mesh into a grid of heights over its box in x and z, so that asking for the height at a
 * place is one array lookup. The constructor lays out the grid and then draws each triangle into
 * it from above, keeping the highest surface at the middle of each cell. Nothing changes after
 * that, and places are given in the mesh's own coordinates.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>How high a thing reaches, seen from above, in its own directions.</summary>
internal sealed class MeshTops
{
    private const float Cell = 0.1f;
    /// <summary>
    /// Beyond 4.8 metres a side keeps 48 cells and they grow instead: at 9.6 metres each is 0.2
    /// wide.
    /// </summary>
    private const int MostCells = 48;

    private readonly Vector2 corner;
    private readonly Vector2 cell;
    private readonly int columns;
    private readonly int rows;
    private readonly float[] heights;

    public MeshTops(Mesh mesh)
    {
        var size = 2 * new Vector2(mesh.HalfSize.X, mesh.HalfSize.Z);
        (columns, rows) = (CellsOf(size.X), CellsOf(size.Y));
        corner = new Vector2(mesh.Centre.X, mesh.Centre.Z) - size / 2;
        // A side without any extent still gets one cell of 0.001, or the lookups would divide by
        // zero.
        cell = Vector2.Max(size, new Vector2(0.001f)) / new Vector2(columns, rows);
        heights = new float[columns * rows];
        // Must come before the triangles: with zeros, surfaces below zero would lose to empty
        // cells.
        Array.Fill(heights, float.MinValue);
        for (var i = 0; i < mesh.IndexCount; i += 3)
            Raise(mesh.Vertices[mesh.Indices[i]].Position, mesh.Vertices[mesh.Indices[i + 1]].Position, mesh.Vertices[mesh.Indices[i + 2]].Position);
    }

    /// <summary>Far below everything where it has nothing.</summary>
    public float At(float x, float z)
    {
        var (column, row) = ((int)MathF.Floor((x - corner.X) / cell.X), (int)MathF.Floor((z - corner.Y) / cell.Y));
        // A place exactly on the far edge gives column == columns and so counts as outside.
        return column < 0 || row < 0 || column >= columns || row >= rows ? float.MinValue : heights[row * columns + column];
    }

    private static int CellsOf(float length) => Math.Clamp((int)MathF.Ceiling(length / Cell), 1, MostCells);

    private void Raise(Vector3 a, Vector3 b, Vector3 c)
    {
        // Twice the area seen from above, signed by winding. Upright triangles have almost none
        // and would spoil the divisions below.
        var area = (b.X - a.X) * (c.Z - a.Z) - (b.Z - a.Z) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-6f)
            return;
        var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        // A corner on the far edge would land one row past the last, hence the limits.
        for (var row = Math.Max((int)((low.Z - corner.Y) / cell.Y), 0); row <= Math.Min((int)((high.Z - corner.Y) / cell.Y), rows - 1); row++)
        {
            for (var column = Math.Max((int)((low.X - corner.X) / cell.X), 0); column <= Math.Min((int)((high.X - corner.X) / cell.X), columns - 1); column++)
            {
                var (x, z) = (corner.X + (column + 0.5f) * cell.X, corner.Y + (row + 0.5f) * cell.Y);
                // Weights of b and c, with the rest for a. The sign of the area cancels out, so
                // both windings work.
                var second = ((x - a.X) * (c.Z - a.Z) - (z - a.Z) * (c.X - a.X)) / area;
                var third = ((b.X - a.X) * (z - a.Z) - (b.Z - a.Z) * (x - a.X)) / area;
                if (second >= 0 && third >= 0 && second + third <= 1)
                    heights[row * columns + column] = Math.Max(heights[row * columns + column], a.Y + second * (b.Y - a.Y) + third * (c.Y - a.Y));
            }
        }
    }
}
