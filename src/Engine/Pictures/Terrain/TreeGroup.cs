using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where the next tree of a wood stands: with those before it, or across a clearing.</summary>
internal sealed class TreeGroup(float apart)
{
    private const int Fewest = 3;
    private const int Most = 7;
    private const int Patience = 14; // for the next of a group, where a path or a wall is in the way
    private const float Widest = 26; // metres
    private const float Narrower = 0.995f;

    private Vector2 middle;
    private int missing;
    private int attempts;

    /// <summary>Whether the next tree is the first of its group.</summary>
    public bool IsNew { get; private set; } = true;

    /// <summary>Metres that a new group keeps from all other trees.</summary>
    public float Clearing { get; private set; } = Widest;

    private float Reach => apart * 2;

    /// <summary>The place that chance has found, or one beside the others.</summary>
    public Vector2 Lead(Vector2 place, Vector2 chance)
    {
        IsNew = missing <= 0 || attempts++ >= Patience;
        return IsNew ? place : middle + new Vector2(MathF.Cos(chance.X * MathF.Tau), MathF.Sin(chance.X * MathF.Tau)) * float.Lerp(apart, Reach, chance.Y * chance.Y);
    }

    /// <summary>Wide clearings come first, and what is left of the wood stands where there is room.</summary>
    public void Narrow() => Clearing = Math.Max(Clearing * Narrower, apart);

    /// <summary>How tall it is, 0 to 1: young trees stand at the edge, where there is light.</summary>
    public float Join(Vector2 place, float tallness, float chance)
    {
        attempts = 0;
        if (IsNew)
        {
            (middle, missing) = (place, Fewest - 1 + (int)(chance * (Most - Fewest + 1)));
            return 0.7f + 0.3f * tallness;
        }
        missing--;
        return tallness * float.Lerp(1, 0.35f, Math.Clamp((Vector2.Distance(place, middle) - apart) / (Reach - apart), 0, 1));
    }
}
