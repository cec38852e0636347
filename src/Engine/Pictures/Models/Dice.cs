using System.Numerics;

namespace Engine.Pictures;

/// <summary>Chance for shapes: the same in the same place each time, and another in the next.</summary>
internal struct Dice(Vector3 place)
{
    private uint state = (uint)(int)(place.X * 977 + place.Y * 3571 + place.Z * 7919) * 2654435761 + 1013904223;

    /// <summary>Between minus and plus this much.</summary>
    public float Around(float reach)
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return ((state & 0xffff) / 32767.5f - 1) * reach;
    }
}
