using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Space;

namespace Engine.Pictures;

/// <summary>
/// Keeps grass off floors and from under whatever stands on the ground, and darkens the ground there. Players build and
/// tear down, so the squares around the camera are looked at again and again, a few in each frame.
/// </summary>
internal sealed class GroundCover
{
    private const int SquareCells = 8;
    private const int Reach = 8;
    private const int SquaresPerFrame = 3;
    private const int SolidLayers = 1 << 0 | 1 << 3;
    private const float LeastRoom = 0.06f;
    private const float Room = 2.3f;
    private const float Shade = 0.6f;
    private const float ShadeBeside = 0.74f;
    private const int Looked = SquareCells + 2; // with what lies right beside the square

    private static readonly (int X, int Z)[] around =
        [.. from x in Enumerable.Range(-Reach, Reach * 2 + 1) from z in Enumerable.Range(-Reach, Reach * 2 + 1)
            where x * x + z * z <= Reach * Reach select (x, z)];

    private readonly GroundMap map;
    private readonly uint[] open;
    private readonly Collider[] things = new Collider[64];
    private readonly bool[] isCovered = new bool[Looked * Looked];
    private (int X, int Z) middle = (int.MinValue, 0);
    private int next;

    public GroundCover(GroundMap map)
    {
        this.map = map;
        open = MemoryMarshal.Cast<byte, uint>(map.Colours.Pixels.AsSpan()).ToArray();
    }

    public void LookAround(Vector3 eye)
    {
        var size = SquareCells * GroundMap.Cell;
        var (x, z) = ((int)MathF.Floor((eye.X - map.Area.X) / size), (int)MathF.Floor((eye.Z - map.Area.Y) / size));
        var hasJumped = Math.Abs((long)x - middle.X) + Math.Abs((long)z - middle.Z) > 3;
        middle = (x, z);
        for (var i = hasJumped ? around.Length : SquaresPerFrame; i > 0; i--)
        {
            Look((middle.X + around[next].X) * SquareCells, (middle.Z + around[next].Z) * SquareCells);
            next = (next + 1) % around.Length;
        }
    }

    private void Look(int firstColumn, int firstRow)
    {
        var colours = map.Colours;
        if (firstColumn < 0 || firstRow < 0 || firstColumn + SquareCells > colours.Width || firstRow + SquareCells > colours.Height)
            return;
        var pixels = MemoryMarshal.Cast<byte, uint>(colours.Pixels.AsSpan());
        var count = FindThings(firstColumn, firstRow);
        for (var i = 0; i < isCovered.Length; i++)
            isCovered[i] = count > 0 && IsCovered(map.PlaceOf(firstColumn + i % Looked - 1, firstRow + i / Looked - 1), count);
        var hasChanged = false;
        for (var row = firstRow; row < firstRow + SquareCells; row++)
        {
            for (var column = firstColumn; column < firstColumn + SquareCells; column++)
            {
                var i = row * colours.Width + column;
                var at = (row - firstRow + 1) * Looked + column - firstColumn + 1;
                var isBeside = isCovered[at - 1] || isCovered[at + 1] || isCovered[at - Looked] || isCovered[at + Looked];
                var colour = isCovered[at] ? Darken(open[i], Shade)
                    : isBeside ? Darken(open[i], ShadeBeside) | open[i] & 0xff000000
                    : open[i];
                hasChanged |= pixels[i] != colour;
                pixels[i] = colour;
            }
        }
        if (hasChanged)
            colours.MarkChanged(firstRow, SquareCells);
        Array.Clear(things, 0, count);
    }

    private int FindThings(int column, int row)
    {
        var half = Looked * GroundMap.Cell / 2;
        var middle = map.PlaceOf(column + SquareCells / 2, row + SquareCells / 2);
        var count = Physics.OverlapBox(middle + new Vector3(0, Room / 2, 0),
            new Vector3(half, Room / 2 + 1, half), Quaternion.Identity, things, SolidLayers, Triggers.Ignore);
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (things[i] is not (TerrainCollider or Mover))
                things[kept++] = things[i];
        }
        Array.Clear(things, kept, count - kept);
        return kept;
    }

    private bool IsCovered(Vector3 place, int count)
    {
        for (var i = 0; i < count; i++)
        {
            if (things[i].Raycast(place + new Vector3(0, Room, 0), -Vector3.UnitY, Room - LeastRoom, out _))
                return true;
        }
        return false;
    }

    // Without grass, whose height is the opacity.
    private static uint Darken(uint colour, float left)
    {
        var light = GroundShade.LightLeft((colour >> 16 & 255) / 255f, 1 - left);
        return (uint)((colour & 255) * light.R) | (uint)((colour >> 8 & 255) * light.G) << 8 | (uint)((colour >> 16 & 255) * light.B) << 16;
    }
}
