using System.Numerics;

namespace Engine.Space;

/// <summary>All tiles that were needed so far. They are built when somebody first asks for them.</summary>
internal static class NavMap
{
    private static readonly Dictionary<(int, int), NavTile> tiles = [];

    // Most of a map is as it was when somebody comes back to it. There are several, the newest last, because he has been on
    // another since, and because a map fills in steps.
    private const int MostFormer = 6;
    private static readonly Dictionary<(int, int), List<NavTile>> former = [];

    private static readonly TileBuilder[] builders = [.. Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new TileBuilder())];
    private static readonly List<(int X, int Z)> missing = [];

    // For vehicles, made of the tiles above and thrown away with them.
    private static readonly Dictionary<(int X, int Z, int Margin), NavTile> wide = [];

    public static void Reset()
    {
        wide.Clear();
        foreach (var tile in tiles.Values)
            Retire(tile);
        tiles.Clear();
    }

    public static NavTile TileAt(int x, int z, int margin)
    {
        if (margin == 0)
            return TileAt(x, z);
        if (!wide.TryGetValue((x, z, margin), out var tile))
            wide.Add((x, z, margin), tile = WideTile.Build(x, z, margin));
        return tile;
    }

    public static NavTile TileAt(int x, int z)
    {
        if (tiles.TryGetValue((x, z), out var tile))
            return tile;
        builders[0].Gather(x, z);
        tiles.Add((x, z), tile = Recall(builders[0]) ?? builders[0].Build());
        return tile;
    }

    /// <summary>The tile together with its ways into those around it.</summary>
    public static NavTile JoinedAt(int x, int z, int margin = 0)
    {
        var tile = TileAt(x, z, margin);
        if (!tile.IsJoined)
            RegionBuilder.Join(tile);
        return tile;
    }

    /// <summary>
    /// Builds no tiles but these, several at once, and joins what is complete with them, so that the work can be spread over
    /// frames. False if there was nothing to do.
    /// </summary>
    public static bool Prepare(int left, int front, int right, int back)
    {
        missing.Clear();
        for (var x = left; x <= right; x++)
        {
            for (var z = front; z <= back; z++)
            {
                if (!tiles.ContainsKey((x, z)))
                    missing.Add((x, z));
            }
        }
        var gathered = 0;
        foreach (var (x, z) in missing)
        {
            var builder = builders[gathered];
            builder.Gather(x, z);
            if (Recall(builder) is { } known)
                tiles.Add((x, z), known);
            else if (++gathered == builders.Length)
                Build(ref gathered);
        }
        Build(ref gathered);
        foreach (var (x, z) in missing)
        {
            JoinIfEnclosed(x, z);
            for (var direction = 0; direction < NavTile.Directions; direction++)
            {
                var (stepX, stepZ) = NavTile.Step(direction);
                JoinIfEnclosed(x + stepX, z + stepZ);
            }
        }
        return missing.Count > 0;
    }

    private static void Build(ref int gathered)
    {
        if (gathered == 0)
            return;
        var built = new NavTile[gathered];
        Parallel.For(0, gathered, i => built[i] = builders[i].Build());
        foreach (var tile in built)
            tiles.Add((tile.X, tile.Z), tile);
        gathered = 0;
    }

    /// <summary>A tile from before is as good where the same things stand.</summary>
    private static NavTile? Recall(TileBuilder gathered)
    {
        if (former.GetValueOrDefault((gathered.X, gathered.Z))?.Find(tile => tile.Ground == gathered.Ground) is not { } known)
            return null;
        gathered.Forget();
        (known.IsOutdated, known.IsJoined) = (false, false);
        return known;
    }

    private static void JoinIfEnclosed(int x, int z)
    {
        if (!tiles.TryGetValue((x, z), out var tile) || tile.IsJoined)
            return;
        for (var direction = 0; direction < NavTile.Directions; direction++)
        {
            var (stepX, stepZ) = NavTile.Step(direction);
            if (!tiles.ContainsKey((x + stepX, z + stepZ)))
                return;
        }
        RegionBuilder.Join(tile);
    }

    /// <summary>Drops what is known of an area; it is looked at again when somebody needs it. False if nothing was known.</summary>
    public static bool Forget(Bounds area)
    {
        if (tiles.Count == 0)
            return false;
        var wasKnown = false;
        var (low, high) = (area.Min - new Vector3(TileBuilder.Radius), area.Max + new Vector3(TileBuilder.Radius));
        for (var x = Tile(low.X); x <= Tile(high.X); x++)
        {
            for (var z = Tile(low.Z); z <= Tile(high.Z); z++)
            {
                if (!tiles.Remove((x, z), out var tile))
                    continue;
                wasKnown = true;
                Retire(tile);
                for (var direction = 0; direction < NavTile.Directions; direction++)
                {
                    var (stepX, stepZ) = NavTile.Step(direction);
                    if (tiles.TryGetValue((x + stepX, z + stepZ), out var next))
                        next.IsJoined = false;
                }
            }
        }
        if (wasKnown)
            ForgetWide(low, high);
        return wasKnown;
    }

    // Also those that have looked over the border.
    private static void ForgetWide(Vector3 low, Vector3 high)
    {
        foreach (var (place, tile) in wide)
        {
            tile.IsJoined = false;
            var reach = place.Margin * NavTile.CellSize;
            if (place.X >= Tile(low.X - reach) && place.X <= Tile(high.X + reach)
                && place.Z >= Tile(low.Z - reach) && place.Z <= Tile(high.Z + reach)
                && wide.Remove(place))
                tile.Release();
        }
    }

    private static void Retire(NavTile tile)
    {
        tile.IsOutdated = true;
        if (!former.TryGetValue((tile.X, tile.Z), out var known))
            former.Add((tile.X, tile.Z), known = []);
        known.Remove(tile);
        if (known.Count == MostFormer)
        {
            known[0].Release();
            known.RemoveAt(0);
        }
        known.Add(tile);
    }

    public static int Tile(float at) => (int)MathF.Floor(at / NavTile.Size);
}
