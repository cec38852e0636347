using System.Numerics;

namespace Engine.Space;

/// <summary>
/// A rectangle of cells, each of which can be stepped to from the next: any straight line within it can be walked.
/// </summary>
internal sealed class NavRegion(NavTile tile, short index, int left, int front)
{
    public readonly NavTile Tile = tile;
    public readonly short Index = index;
    public readonly int Left = left;
    public readonly int Front = front;
    public int Width = 1;
    public int Depth = 1;

    /// <summary>What a metre of it counts as: nobody wades where there is a bridge.</summary>
    public float Cost = 1;
    public NavPortal[] Portals = [];

    // What the latest search knows of it.
    public int Search;
    public float Way;
    public Vector3 Entry;
    public NavRegion? CameFrom;
    public int CameThrough;
    public bool IsDone;
}

/// <summary>Where one gets from one region to the next; seen when leaving, A is on the left.</summary>
internal readonly record struct NavPortal(NavRegion To, Vector3 A, Vector3 B);
