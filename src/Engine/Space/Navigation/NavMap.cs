using System.Numerics;

namespace Engine.Space;

/// <summary>All tiles that were needed so far. They are built when somebody first asks for them.</summary>
internal static class NavMap
{
    private static readonly Dictionary<(int, int), NavTile> tiles = [];
    private static readonly TileBuilder builder = new();

    public static void Reset()
    {
        foreach (var tile in tiles.Values)
            tile.IsOutdated = true;
        tiles.Clear();
    }

    public static NavTile TileAt(int x, int z)
    {
        if (tiles.TryGetValue((x, z), out var tile))
            return tile;
        tile = builder.Build(x, z);
        RegionBuilder.Build(tile);
        tiles.Add((x, z), tile);
        return tile;
    }

    /// <summary>The tile together with its ways into those around it.</summary>
    public static NavTile JoinedAt(int x, int z)
    {
        var tile = TileAt(x, z);
        if (!tile.IsJoined)
            RegionBuilder.Join(tile);
        return tile;
    }

    /// <summary>Builds no tile but this one, and joins what is complete with it, so that the work can be spread over frames.</summary>
    public static void Prepare(int x, int z)
    {
        TileAt(x, z);
        JoinIfEnclosed(x, z);
        for (var direction = 0; direction < NavTile.Directions; direction++)
        {
            var (stepX, stepZ) = NavTile.Step(direction);
            JoinIfEnclosed(x + stepX, z + stepZ);
        }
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

    /// <summary>Drops what is known of an area; it is looked at again when somebody needs it.</summary>
    public static void Forget(Bounds area)
    {
        if (tiles.Count == 0)
            return;
        var (low, high) = (area.Min - new Vector3(TileBuilder.Radius), area.Max + new Vector3(TileBuilder.Radius));
        for (var x = Tile(low.X); x <= Tile(high.X); x++)
        {
            for (var z = Tile(low.Z); z <= Tile(high.Z); z++)
            {
                if (!tiles.Remove((x, z), out var tile))
                    continue;
                tile.IsOutdated = true;
                for (var direction = 0; direction < NavTile.Directions; direction++)
                {
                    var (stepX, stepZ) = NavTile.Step(direction);
                    if (tiles.TryGetValue((x + stepX, z + stepZ), out var next))
                        next.IsJoined = false;
                }
            }
        }
    }

    public static int Tile(float at) => (int)MathF.Floor(at / NavTile.Size);
}
