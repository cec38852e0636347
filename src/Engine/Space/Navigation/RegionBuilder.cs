/*
 * Every floor first gets links to the floors of the next cells, then Build grows rectangles over
 * these links and writes each region's index into its floors. Build stays within one tile. Join
 * comes later and needs the tiles around it: it fills in the links over the border and turns the
 * runs of links that leave a region into the portals that RouteSearch follows. It can be repeated
 * when a neighbour has been replaced. The list of portals is shared by all calls, so Join must not
 * run on two threads at once, while Build doesn't touch it.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>Joins the floors of a tile into rectangles and finds the ways between these.</summary>
internal static class RegionBuilder
{
    /// <summary>
    /// In cells, so a region spans at most 32 * 0.25 = 8 metres each way. It also sizes the buffers
    /// in Grow.
    /// </summary>
    private const int Largest = 32;
    /// <summary>
    /// RouteSearch multiplies distances by it: 2 metres of wading weigh as much as 10 on dry
    /// ground.
    /// </summary>
    private const float CostOfWater = 5;
    private static readonly List<NavPortal> portals = [];

    public static void Build(NavTile tile)
    {
        // None marks a floor as free for Grow. The default of 0 would pass for the first region.
        foreach (ref var floor in tile.Floors.AsSpan())
            floor.Region = NavFloor.None;
        for (var row = 0; row < NavTile.Cells; row++)
        {
            for (var column = 0; column < NavTile.Cells; column++)
                LinkInside(tile, column, row);
        }
        var regions = new List<NavRegion>();
        for (var cell = 0; cell < NavTile.Cells * NavTile.Cells; cell++)
        {
            for (var floor = tile.FirstFloor[cell]; floor < tile.FirstFloor[cell + 1]; floor++)
            {
                // Floors within an earlier rectangle are skipped, so each ends up in one region,
                // whose index is its place in the list.
                if (tile.Floors[floor].Region == NavFloor.None)
                    regions.Add(Grow(tile, (short)regions.Count, cell, floor));
            }
        }
        tile.Regions = [.. regions];
    }

    /// <summary>Completes the links over the tile's border, then finds all ways out of its regions.</summary>
    public static void Join(NavTile tile)
    {
        tile.IsJoined = true;
        var isKnown = true;
        for (var direction = 0; direction < NavTile.Directions; direction++)
        {
            var (stepX, stepZ) = NavTile.Step(direction);
            var next = NavMap.TileAt(tile.X + stepX, tile.Z + stepZ, tile.Margin);
            // Links count floors within the neighbour's cells, so they hold as long as it is the
            // same tile object. Around starts out with nulls, so a side is linked the first time a
            // tile is met there.
            if (next == tile.Around[direction])
                continue;
            (tile.Around[direction], isKnown) = (next, false);
            for (var i = 0; i < NavTile.Cells; i++)
            {
                var (column, row) = direction switch
                {
                    0 => (NavTile.Cells - 1, i),
                    1 => (i, NavTile.Cells - 1),
                    2 => (0, i),
                    _ => (i, 0),
                };
                Link(tile, column, row, direction, next.FloorsOf(Wrap(column + stepX), Wrap(row + stepZ)));
            }
        }
        if (isKnown)
            return;
        // The portals of a region cover all its sides in one array, so one new neighbour is enough
        // to find them anew.
        foreach (var region in tile.Regions)
            region.Portals = FindPortals(region);
    }

    /// <summary>The floor that one gets to by a step in a direction, with its tile.</summary>
    public static bool TryStep(NavTile tile, int column, int row, int floor, int direction, out NavTile nextTile, out int nextFloor)
    {
        (nextTile, nextFloor) = (tile, 0);
        var choice = tile.Floors[floor].Next[direction];
        if (choice == NavFloor.None)
            return false;
        var (stepX, stepZ) = NavTile.Step(direction);
        (column, row) = (column + stepX, row + stepZ);
        if ((uint)column >= NavTile.Cells || (uint)row >= NavTile.Cells)
            nextTile = NavMap.TileAt(tile.X + stepX, tile.Z + stepZ, tile.Margin);
        // The link counts from the first floor of its cell. Over the border, Wrap gives the cell
        // on the opposite side of the next tile.
        nextFloor = nextTile.FirstFloor[Wrap(row) * NavTile.Cells + Wrap(column)] + choice;
        return true;
    }

    /// <summary>
    /// Works because Cells is a power of two: -1 becomes 63 and 64 becomes 0.
    /// </summary>
    private static int Wrap(int cell) => cell & (NavTile.Cells - 1);

    private static void LinkInside(NavTile tile, int column, int row)
    {
        for (var direction = 0; direction < NavTile.Directions; direction++)
        {
            var (stepX, stepZ) = NavTile.Step(direction);
            var (nextColumn, nextRow) = (column + stepX, row + stepZ);
            var isInside = (uint)nextColumn < NavTile.Cells && (uint)nextRow < NavTile.Cells;
            // Without choices the link becomes None, which is how border cells stay until Join.
            Link(tile, column, row, direction, isInside ? tile.FloorsOf(nextColumn, nextRow) : []);
        }
    }

    private static void Link(NavTile tile, int column, int row, int direction, ReadOnlySpan<NavFloor> choices)
    {
        var cell = row * NavTile.Cells + column;
        for (var floor = tile.FirstFloor[cell]; floor < tile.FirstFloor[cell + 1]; floor++)
        {
            // Up and down count alike, and the nearest height wins: from 1.0 with choices at 0.7,
            // 1.1 and 3.0 it is index 1. Each side decides alone, so a link need not lead back.
            var least = TileBuilder.StepHeight;
            sbyte best = -1;
            for (var i = 0; i < choices.Length; i++)
            {
                var rise = MathF.Abs(choices[i].Height - tile.Floors[floor].Height);
                // TileBuilder stops at 127 floors in a cell, so the index fits.
                if (rise <= least)
                    (least, best) = (rise, (sbyte)i);
            }
            tile.Floors[floor].Next[direction] = best;
        }
    }

    /// <summary>
    /// Starts at the left front corner, goes as far as it can along +x, then adds whole rows along
    /// +z. One blocked cell ends the depth.
    /// </summary>
    private static NavRegion Grow(NavTile tile, short index, int cell, int first)
    {
        var isWet = tile.Floors[first].IsWet;
        var region = new NavRegion(tile, index, cell % NavTile.Cells, cell / NavTile.Cells) { Cost = isWet ? CostOfWater : 1 };
        Span<int> line = stackalloc int[Largest];
        line[0] = first;
        while (region.Width < Largest && IsFree(region.Left + region.Width - 1, region.Front, line[region.Width - 1], 0, out var next))
            line[region.Width++] = next;
        Take(line[..region.Width]);
        Span<int> ahead = stackalloc int[Largest];
        while (region.Depth < Largest && FindNextLine(line, ahead))
        {
            ahead.CopyTo(line);
            Take(line[..region.Width]);
            region.Depth++;
        }
        return region;

        void Take(ReadOnlySpan<int> floors)
        {
            foreach (var floor in floors)
                tile.Floors[floor].Region = region.Index;
        }

        // Cost holds for a whole region, so wet and dry floors never share one.
        bool IsFree(int column, int row, int floor, int direction, out int next) =>
            TryStepInside(tile, column, row, floor, direction, out next)
            && tile.Floors[next].Region == NavFloor.None
            && tile.Floors[next].IsWet == isWet;

        bool FindNextLine(ReadOnlySpan<int> line, Span<int> ahead)
        {
            var row = region.Front + region.Depth - 1;
            for (var i = 0; i < region.Width; i++)
            {
                if (!IsFree(region.Left + i, row, line[i], 1, out ahead[i]))
                    return false;
                // The floors ahead must be linked to each other too. Two of them may each be
                // reached from the row before and still have too high a step between them, which
                // would break a straight walk.
                if (i > 0 && (!TryStepInside(tile, region.Left + i - 1, row + 1, ahead[i - 1], 0, out var beside) || beside != ahead[i]))
                    return false;
            }
            return true;
        }
    }

    /// <summary>
    /// The bounds come first, or TryStep would ask NavMap for another tile while this one is still
    /// being built.
    /// </summary>
    private static bool TryStepInside(NavTile tile, int column, int row, int floor, int direction, out int next)
    {
        next = 0;
        var (stepX, stepZ) = NavTile.Step(direction);
        return (uint)(column + stepX) < NavTile.Cells
            && (uint)(row + stepZ) < NavTile.Cells
            && TryStep(tile, column, row, floor, direction, out _, out next);
    }

    private static NavPortal[] FindPortals(NavRegion region)
    {
        portals.Clear();
        var tile = region.Tile;
        for (var direction = 0; direction < NavTile.Directions; direction++)
        {
            // Along the side from left to right, as seen when leaving.
            var length = direction % 2 == 0 ? region.Depth : region.Width;
            NavRegion? open = null;
            var (from, to) = (Vector3.Zero, Vector3.Zero);
            for (var i = 0; i < length; i++)
            {
                var (column, row) = direction switch
                {
                    0 => (region.Left + region.Width - 1, region.Front + region.Depth - 1 - i),
                    1 => (region.Left + i, region.Front + region.Depth - 1),
                    2 => (region.Left, region.Front + i),
                    _ => (region.Left + region.Width - 1 - i, region.Front),
                };
                // A region has one floor in each of its cells, so one is found here; TryStep
                // couldn't take -1.
                var floor = FloorOf(tile, column, row, region.Index);
                NavRegion? next = null;
                var place = Vector3.Zero;
                if (TryStep(tile, column, row, floor, direction, out var nextTile, out var nextFloor))
                {
                    next = nextTile.Regions[nextTile.Floors[nextFloor].Region];
                    var (stepX, stepZ) = NavTile.Step(direction);
                    // The middle of the edge between both cells, at the mean of their heights. A
                    // portal one cell wide therefore has A equal to B.
                    place = tile.Middle(column, row, (tile.Floors[floor].Height + nextTile.Floors[nextFloor].Height) / 2)
                        + new Vector3(stepX, 0, stepZ) * (NavTile.CellSize / 2);
                }
                // A portal ends where the region beyond changes or the way is blocked. Cells that
                // lead to P, P, nowhere and Q give one portal to P over two cells and one to Q
                // over a single cell.
                if (next != open)
                {
                    if (open is not null)
                        portals.Add(new NavPortal(open, from, to));
                    (open, from) = (next, place);
                }
                to = place;
            }
            if (open is not null)
                portals.Add(new NavPortal(open, from, to));
        }
        return [.. portals];
    }

    private static int FloorOf(NavTile tile, int column, int row, short region)
    {
        var cell = row * NavTile.Cells + column;
        for (var floor = tile.FirstFloor[cell]; floor < tile.FirstFloor[cell + 1]; floor++)
        {
            if (tile.Floors[floor].Region == region)
                return floor;
        }
        return -1;
    }
}
