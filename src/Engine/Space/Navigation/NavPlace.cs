using System.Numerics;

namespace Engine.Space;

/// <summary>A point on a certain floor of the map.</summary>
internal record struct NavPlace(NavTile Tile, int Column, int Row, int Floor, Vector3 Point)
{
    // Of a cell: who slides along a wall stays as near to the border as that.
    private const float OnBorder = 0.49f;

    private const int MostSlides = 64;
    private const float MostCells = 1000;

    public readonly NavRegion Region => Tile.Regions[Tile.Floors[Floor].Region];

    /// <summary>
    /// The nearest place within a distance. For somebody who is to step off some regions, it lies lower, and neither on nor
    /// under them.
    /// </summary>
    public static bool TryFind(Vector3 position, float distance, out NavPlace place, HashSet<NavRegion>? outside = null, int margin = 0)
    {
        place = default;
        if (!(distance >= 0) || !(position.LengthSquared() < ColliderIndex.Farthest * ColliderIndex.Farthest))
            return false;
        var nearest = Math.Min(distance, 100);
        var (middleX, middleZ) = ((int)MathF.Floor(position.X / NavTile.CellSize), (int)MathF.Floor(position.Z / NavTile.CellSize));
        NavTile? tile = null;
        // Around the position in growing squares, until none can be nearer any more.
        for (var ring = 0; (ring - 1) * NavTile.CellSize <= nearest; ring++)
        {
            for (var z = -ring; z <= ring; z++)
            {
                var step = Math.Abs(z) == ring ? 1 : Math.Max(1, 2 * ring);
                for (var x = -ring; x <= ring; x += step)
                    Consider(middleX + x, middleZ + z, ref place);
            }
        }
        return place.Tile is not null;

        void Consider(int x, int z, ref NavPlace place)
        {
            var (tileX, tileZ) = (x >> 6, z >> 6);
            if (tile is null || tile.X != tileX || tile.Z != tileZ)
                tile = NavMap.JoinedAt(tileX, tileZ, margin);
            var (column, row) = (x & (NavTile.Cells - 1), z & (NavTile.Cells - 1));
            var cell = row * NavTile.Cells + column;
            for (var floor = tile.FirstFloor[cell]; floor < tile.FirstFloor[cell + 1]; floor++)
            {
                var middle = tile.Middle(column, row, tile.Floors[floor].Height);
                var half = new Vector3(NavTile.CellSize / 2, 0, NavTile.CellSize / 2);
                var point = Vector3.Clamp(position, middle - half, middle + half);
                var apart = Vector3.Distance(position, point);
                if (apart > nearest || (apart == nearest && place.Tile is not null))
                    continue;
                if (outside is not null && (middle.Y > position.Y || IsOnOrUnder(outside, tile, floor, tile.FirstFloor[cell + 1])))
                    continue;
                nearest = apart;
                place = new NavPlace(tile, column, row, floor, point);
                place.Settle(true);
            }
        }
    }

    // Floors of a cell lie in order from the ground up.
    private static bool IsOnOrUnder(HashSet<NavRegion> regions, NavTile tile, int floor, int end)
    {
        for (; floor < end; floor++)
        {
            if (regions.Contains(tile.Regions[tile.Floors[floor].Region]))
                return true;
        }
        return false;
    }

    /// <summary>Goes towards a point as far as the floor reaches, along its edge where it has to.</summary>
    public void Walk(Vector3 target)
    {
        NavMap.JoinedAt(Tile.X, Tile.Z, Tile.Margin);
        var hasChangedSides = false;
        var most = MostSlides + (int)MathF.Min((MathF.Abs(target.X - Point.X) + MathF.Abs(target.Z - Point.Z)) / NavTile.CellSize, MostCells);
        for (var i = 0; i < most; i++)
        {
            var middle = Tile.Middle(Column, Row, 0);
            var (x, z) = ((target.X - middle.X) / NavTile.CellSize, (target.Z - middle.Z) / NavTile.CellSize);
            if (MathF.Abs(x) <= 0.5f && MathF.Abs(z) <= 0.5f)
                break;
            // The side that the straight way leaves the cell by comes first.
            var (fromX, fromZ) = ((Point.X - middle.X) / NavTile.CellSize, (Point.Z - middle.Z) / NavTile.CellSize);
            var (timeX, timeZ) = (TimeTo(fromX, x), TimeTo(fromZ, z));
            var alongX = timeX < timeZ;
            if (TryLeave(alongX ? (x > 0 ? 0 : 2) : z > 0 ? 1 : 3))
            {
                hasChangedSides = false;
                continue;
            }
            // Right on the border between two cells it may be the other that leads on, as at the corners of a route.
            var (beside, wanted) = alongX ? (fromZ, z) : (fromX, x);
            if (!hasChangedSides && MathF.Abs(beside) >= OnBorder && beside * wanted > 0 && TryLeave(alongX ? (beside > 0 ? 1 : 3) : beside > 0 ? 0 : 2))
            {
                hasChangedSides = true;
                // It has come over by a hair, and mustn't be drawn back.
                if (MathF.Abs(wanted) <= 0.5f)
                    target = alongX ? target with { Z = Point.Z } : target with { X = Point.X };
                continue;
            }
            // No floor there: it stays on this side and slides.
            if (alongX)
                target.X = middle.X + MathF.Sign(x) * 0.499f * NavTile.CellSize;
            else
                target.Z = middle.Z + MathF.Sign(z) * 0.499f * NavTile.CellSize;
        }
        var end = Tile.Middle(Column, Row, 0);
        var half = new Vector3(NavTile.CellSize / 2);
        Point = Vector3.Clamp(target, end - half, end + half);
        Settle(false);

        static float TimeTo(float from, float to) =>
            MathF.Abs(to) <= 0.5f ? float.PositiveInfinity : (MathF.CopySign(0.5f, to) - from) / (to - from);
    }

    private bool TryLeave(int direction)
    {
        if (!RegionBuilder.TryStep(Tile, Column, Row, Floor, direction, out var tile, out var floor))
            return false;
        var (stepX, stepZ) = NavTile.Step(direction);
        var border = Tile.Middle(Column, Row, 0) + new Vector3(stepX, 0, stepZ) * (NavTile.CellSize / 2);
        Point = stepX != 0 ? Point with { X = border.X } : Point with { Z = border.Z };
        (Column, Row) = ((Column + stepX) & (NavTile.Cells - 1), (Row + stepZ) & (NavTile.Cells - 1));
        if (tile != Tile)
            tile = NavMap.JoinedAt(tile.X, tile.Z, tile.Margin);
        (Tile, Floor) = (tile, floor);
        return true;
    }

    /// <summary>
    /// Puts the point on the ground, which runs evenly from one cell's middle to the next. With
    /// <paramref name="roomy"/> it ends at the middle where nothing comes next, so that a body surely fits.
    /// </summary>
    public void Settle(bool roomy)
    {
        var middle = Tile.Middle(Column, Row, Tile.Floors[Floor].Height);
        var (x, z) = (Point.X - middle.X, Point.Z - middle.Z);
        var height = middle.Y + Lean(ref x, 0, 2, roomy) + Lean(ref z, 1, 3, roomy);
        Point = new Vector3(middle.X + x, height, middle.Z + z);
    }

    private readonly float Lean(ref float offset, int ahead, int behind, bool roomy)
    {
        if (offset == 0)
            return 0;
        if (RegionBuilder.TryStep(Tile, Column, Row, Floor, offset > 0 ? ahead : behind, out var tile, out var floor))
            return MathF.Abs(offset) / NavTile.CellSize * (tile.Floors[floor].Height - Tile.Floors[Floor].Height);
        if (roomy)
            offset = 0;
        return 0;
    }
}
