/*
 * Keeps only those floors of a tile that have a square of reachable ground around them. Build
 * first records for each floor whether the line along directions 0 and 2 can be walked, then
 * checks the same for the lines ahead in directions 1 and 3. TryStep carries these walks, also
 * across tile borders. The recorded answers sit in one static array, so two builds must not run at
 * once.
 */
namespace Engine.Space;

/// <summary>What is left of a tile for bodies that are wider than people: ground with more ground around it.</summary>
internal static class WideTile
{
    /// <summary>
    /// Indexed like the ground tile's floors. It grows but isn't cleared, so entries past the
    /// current floor count are stale.
    /// </summary>
    private static bool[] hasRoomAcross = [];

    /// <param name="margin">Cells between the middle of such a body and where a person could still stand.</param>
    public static NavTile Build(int x, int z, int margin)
    {
        var ground = NavMap.JoinedAt(x, z);
        var tile = new NavTile(x, z, margin);
        var floors = new List<NavFloor>(ground.Floors.Length);
        if (hasRoomAcross.Length < ground.Floors.Length)
            hasRoomAcross = new bool[ground.Floors.Length];
        for (var cell = 0; cell < NavTile.Cells * NavTile.Cells; cell++)
        {
            for (var floor = ground.FirstFloor[cell]; floor < ground.FirstFloor[cell + 1]; floor++)
                hasRoomAcross[floor] = HasRoomAcross(ground, Column(cell), Row(cell), floor, margin);
        }
        // Needs a pass of its own, because a line ahead may lie in a later cell. Margin 2 asks for
        // five lines of five cells; margin 0 keeps every floor.
        for (var cell = 0; cell < NavTile.Cells * NavTile.Cells; cell++)
        {
            tile.FirstFloor[cell] = floors.Count;
            for (var floor = ground.FirstFloor[cell]; floor < ground.FirstFloor[cell + 1]; floor++)
            {
                if (hasRoomAcross[floor]
                    && HasRoomAhead(ground, Column(cell), Row(cell), floor, 1, margin)
                    && HasRoomAhead(ground, Column(cell), Row(cell), floor, 3, margin))
                    floors.Add(new NavFloor { Height = ground.Floors[floor].Height, IsWet = ground.Floors[floor].IsWet });
            }
        }
        tile.FirstFloor[^1] = floors.Count;
        tile.Floors = [.. floors];
        RegionBuilder.Build(tile);
        return tile;
    }

    private static int Column(int cell) => cell % NavTile.Cells;

    private static int Row(int cell) => cell / NavTile.Cells;

    private static bool HasRoomAcross(NavTile tile, int column, int row, int floor, int margin) =>
        HasRoomTo(tile, column, row, floor, 0, margin) && HasRoomTo(tile, column, row, floor, 2, margin);

    private static bool HasRoomTo(NavTile tile, int column, int row, int floor, int direction, int steps)
    {
        for (; steps > 0; steps--)
        {
            if (!TryStep(ref tile, ref column, ref row, ref floor, direction))
                return false;
        }
        return true;
    }

    /// <summary>A line of cells across each of the steps ahead.</summary>
    private static bool HasRoomAhead(NavTile ground, int column, int row, int floor, int direction, int steps)
    {
        var tile = ground;
        for (var i = 0; i < steps; i++)
        {
            // The recorded answers fit the ground tile's floor indices only, so in a neighbour the
            // line is walked anew.
            if (!TryStep(ref tile, ref column, ref row, ref floor, direction)
                || !(tile == ground ? hasRoomAcross[floor] : HasRoomAcross(tile, column, row, floor, steps)))
                return false;
        }
        return true;
    }

    private static bool TryStep(ref NavTile tile, ref int column, ref int row, ref int floor, int direction)
    {
        if (!RegionBuilder.TryStep(tile, column, row, floor, direction, out var next, out floor))
            return false;
        // The mask wraps a step over the border: column 0 minus 1 becomes Cells - 1. That holds
        // only while Cells is a power of two.
        var (stepX, stepZ) = NavTile.Step(direction);
        (column, row) = ((column + stepX) & (NavTile.Cells - 1), (row + stepZ) & (NavTile.Cells - 1));
        if (next != tile)
            tile = NavMap.JoinedAt(next.X, next.Z);
        return true;
    }
}
