using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Space;

namespace Engine.Pictures;

/// <summary>
/// Keeps grass off floors and from under whatever stands on the ground, and darkens the ground around that. Players build and
/// tear down, so the squares around the camera are looked at again and again, a few in each frame.
/// </summary>
internal sealed class GroundCover
{
    private const int SquareCells = 8;
    private const int Reach = 8;
    private const int SquaresPerFrame = 3;
    private const int SolidLayers = 1 << 0 | 1 << 3 | 1 << 14; // with what one can harvest
    private const float LeastRoom = 0.06f;
    private const float Room = 2.3f;
    private const int ContactCells = (int)(SquareCells * GroundMap.Cell / GroundMap.ContactCell);
    private const float Touching = 1.35f; // metres from a large thing in which the ground is darker
    private const float TouchingOfSmall = 0.7f;
    private const float OfTrunk = 0.6f; // it vanishes before the lens, and in more shade a stain would stay behind
    private const float SeenFrom = 0.32f; // above the ground: a low slab hardly shades what lies beside it

    private const float LeastWall = 2.5f; // metres wide: around a barrel high grass would hide that it stands
    private const float BesideWall = 0.8f;
    private const float GrownAtWall = 3.5f;

    private static readonly (int X, int Z)[] around =
        [.. from x in Enumerable.Range(-Reach, Reach * 2 + 1) from z in Enumerable.Range(-Reach, Reach * 2 + 1)
            where x * x + z * z <= Reach * Reach select (x, z)];

    private readonly GroundMap map;
    private readonly byte[] open; // how high grass stands where nobody has built
    private readonly byte[] lying; // contacts of what belongs to the land
    private readonly int[] found; // by what each square was recognised
    private readonly Collider[] things = new Collider[64];
    private readonly byte[] contacts = new byte[ContactCells * ContactCells];
    private (int X, int Z) middle = (int.MinValue, 0);
    private int next;

    public GroundCover(GroundMap map)
    {
        this.map = map;
        open = new byte[map.Colours.Width * map.Colours.Height];
        for (var i = 0; i < open.Length; i++)
            open[i] = map.Colours.Pixels[i * 4 + 3];
        lying = [.. map.Contacts.Pixels];
        found = new int[(map.Colours.Width / SquareCells) * (map.Colours.Height / SquareCells)];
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
        var count = FindThings(firstColumn, firstRow);
        ref var before = ref found[firstRow / SquareCells * (colours.Width / SquareCells) + firstColumn / SquareCells];
        var now = Recognise(count);
        if (before != now)
        {
            before = now;
            Cover(firstColumn, firstRow, count);
            const int finer = ContactCells / SquareCells;
            ShadeContacts(firstColumn * finer, firstRow * finer, count);
        }
        Array.Clear(things, 0, count);
    }

    // 0 for nothing. To look closely costs much, and hardly anything moves.
    private int Recognise(int count)
    {
        var sum = 0;
        for (var i = 0; i < count; i++)
            sum += HashCode.Combine(RuntimeHelpers.GetHashCode(things[i]), things[i].Bounds);
        return sum;
    }

    private void Cover(int firstColumn, int firstRow, int count)
    {
        var (colours, hasChanged) = (map.Colours, false);
        for (var row = firstRow; row < firstRow + SquareCells; row++)
        {
            for (var column = firstColumn; column < firstColumn + SquareCells; column++)
            {
                var i = row * colours.Width + column;
                var grown = count == 0 ? open[i] : GrassBeside(map.PlaceOf(column, row), open[i], count);
                hasChanged |= colours.Pixels[i * 4 + 3] != grown;
                colours.Pixels[i * 4 + 3] = grown;
            }
        }
        if (hasChanged)
            colours.MarkChanged(firstRow, SquareCells);
    }

    private void ShadeContacts(int firstColumn, int firstRow, int count)
    {
        var (width, hasChanged) = (map.Contacts.Width, false);
        for (var row = 0; row < ContactCells; row++)
            lying.AsSpan((firstRow + row) * width + firstColumn, ContactCells).CopyTo(contacts.AsSpan(row * ContactCells));
        for (var i = 0; i < count; i++)
            ShadeAround(things[i], firstColumn, firstRow);
        for (var row = 0; row < ContactCells; row++)
        {
            var asked = contacts.AsSpan(row * ContactCells, ContactCells);
            var shown = map.Contacts.Pixels.AsSpan((firstRow + row) * width + firstColumn, ContactCells);
            if (asked.SequenceEqual(shown))
                continue;
            asked.CopyTo(shown);
            hasChanged = true;
        }
        if (hasChanged)
            map.Contacts.MarkChanged(firstRow, ContactCells);
    }

    private void ShadeAround(Collider thing, int firstColumn, int firstRow)
    {
        const float cell = GroundMap.ContactCell;
        var bounds = thing.Bounds;
        var reach = ReachOf(bounds.Size);
        var deepest = thing is CapsuleCollider ? OfTrunk : 1;
        var corner = new Vector2(map.Area.X + (firstColumn + 0.5f) * cell, map.Area.Y + (firstRow + 0.5f) * cell);
        var (fromX, toX) = Range(bounds.Min.X - corner.X, bounds.Max.X - corner.X);
        var (fromZ, toZ) = Range(bounds.Min.Z - corner.Y, bounds.Max.Z - corner.Y);
        for (var z = fromZ; z <= toZ; z++)
        {
            for (var x = fromX; x <= toX; x++)
            {
                var place = new Vector3(corner.X + x * cell, 0, corner.Y + z * cell);
                place.Y = map.Terrain.HeightAt(place.X, place.Z) + SeenFrom;
                var near = 1 - Vector3.Distance(place, thing.ClosestPoint(place)) / reach;
                ref var shade = ref contacts[z * ContactCells + x];
                if (near > 0)
                    shade = Math.Max(shade, (byte)(near * near * (3 - 2 * near) * deepest * 255));
            }
        }

        (int From, int To) Range(float low, float high) =>
            (Math.Max((int)MathF.Ceiling((low - reach) / cell), 0), Math.Min((int)MathF.Floor((high + reach) / cell), ContactCells - 1));
    }

    // Around a post as much as around a house would be a stain. Around a barrel less would be lost between blades of grass.
    private static float ReachOf(Vector3 size) => Math.Min(TouchingOfSmall + 0.5f * Math.Min(size.Y, Math.Max(size.X, size.Z)), Touching);

    private int FindThings(int column, int row)
    {
        var half = SquareCells * GroundMap.Cell / 2 + Touching;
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

    // Nobody mows right before a wall. The same all along would be a hedge.
    private byte GrassBeside(Vector3 place, byte grown, int count)
    {
        if (grown == 0 || IsCovered(place, count))
            return 0;
        if (grown <= GroundMap.Bare || map.Terrain.Noise(place.X / GrownAtWall, place.Z / GrownAtWall) < 0.42f)
            return grown;
        for (var i = 0; i < count; i++)
        {
            if (Math.Min(things[i].Bounds.Size.X, things[i].Bounds.Size.Z) > LeastWall && Vector3.Distance(place, things[i].ClosestPoint(place)) < BesideWall)
                return (byte)Math.Min(grown * 2, byte.MaxValue);
        }
        return grown;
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
}
