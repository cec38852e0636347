using System.Numerics;

namespace Engine.Space;

/// <summary>
/// The walkable ground of one square of the map, as cells. A cell has a floor for each storey; a floor knows the
/// floors of the next cells that one can step to, also those of other tiles.
/// </summary>
internal sealed class NavTile(int x, int z, int margin = 0)
{
    public const int Cells = 64;
    public const float CellSize = 0.25f;
    public const float Size = Cells * CellSize;

    /// <summary>+x, +z, -x, -z.</summary>
    public const int Directions = 4;

    public readonly int X = x;
    public readonly int Z = z;

    /// <summary>Above zero it is for bodies that need so many cells more than people around them.</summary>
    public readonly int Margin = margin;

    /// <summary>The floors of a cell begin here and end where those of the next one begin.</summary>
    public readonly int[] FirstFloor = new int[Cells * Cells + 1];

    public NavFloor[] Floors = [];
    public NavRegion[] Regions = [];

    /// <summary>Tells apart what it was made from.</summary>
    public ulong Ground;

    /// <summary>Its border is joined to the tiles around it.</summary>
    public bool IsJoined;

    /// <summary>Those that it was last joined to, by direction.</summary>
    public readonly NavTile?[] Around = new NavTile?[Directions];

    /// <summary>The world has changed here; whoever still holds it must look again.</summary>
    public bool IsOutdated;

    /// <summary>When it is given up for good. Whoever still holds it would else hold all that has stood around it since.</summary>
    public void Release()
    {
        Array.Clear(Around);
        foreach (var region in Regions)
            (region.Portals, region.CameFrom) = ([], null);
    }

    public ReadOnlySpan<NavFloor> FloorsOf(int column, int row)
    {
        var cell = row * Cells + column;
        return Floors.AsSpan(FirstFloor[cell]..FirstFloor[cell + 1]);
    }

    public Vector3 Middle(int column, int row, float height) =>
        new(X * Size + (column + 0.5f) * CellSize, height, Z * Size + (row + 0.5f) * CellSize);

    public static (int X, int Z) Step(int direction) =>
        direction switch
        {
            0 => (1, 0),
            1 => (0, 1),
            2 => (-1, 0),
            _ => (0, -1),
        };
}

internal struct NavFloor
{
    public const short None = -1;

    public float Height;
    public short Region;

    /// <summary>One wades through water here.</summary>
    public bool IsWet;

    /// <summary>Which floor of the next cell in each direction, counted within that cell.</summary>
    public NextFloors Next;

    [System.Runtime.CompilerServices.InlineArray(NavTile.Directions)]
    public struct NextFloors
    {
        private sbyte first;
    }
}
