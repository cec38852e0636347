using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where the next tree of a wood stands: with those before it, or across a clearing.</summary>
internal sealed class TreeGroup(float apart)
{
    private const int Fewest = 4;
    private const int Most = 12;
    private const int Patience = 24; // for the next of a group, where a path or a wall is in the way
    private const float Widest = 30; // metres
    private const float Narrower = 0.995f;

    private Vector2 middle;
    private float reach;
    private int missing;
    private int attempts;
    private float clearing = Widest;

    /// <summary>Whether the next tree is the first of its group.</summary>
    public bool IsNew { get; private set; } = true;

    /// <summary>Metres that the next tree keeps from those of other groups. One sees between their crowns as long as there is room.</summary>
    public float Room => IsNew ? clearing : Math.Min(clearing, apart * 2.3f);

    /// <summary>The place that chance has found, or one beside the others.</summary>
    public Vector2 Lead(Vector2 place, Vector2 chance)
    {
        IsNew = missing <= 0 || attempts++ >= Patience;
        return IsNew ? place : middle + new Vector2(MathF.Cos(chance.X * MathF.Tau), MathF.Sin(chance.X * MathF.Tau)) * float.Lerp(apart, reach, chance.Y);
    }

    /// <summary>Wide clearings come first, and what is left of the wood stands where there is room.</summary>
    public void Narrow()
    {
        if (IsNew)
            clearing = Math.Max(clearing * Narrower, apart);
    }

    /// <summary>How old it is, 0 to 1: young trees stand at the edge, where there is light.</summary>
    public float Join(Vector2 place, float tallness, float chance)
    {
        attempts = 0;
        if (IsNew)
        {
            (middle, missing) = (place, Fewest - 1 + (int)(chance * (Most - Fewest + 1)));
            reach = apart * (0.6f + 0.62f * MathF.Sqrt(missing + 1)); // room for all, and hardly more
            return 0.7f + 0.3f * tallness;
        }
        missing--;
        var outside = Math.Clamp((Vector2.Distance(place, middle) - apart) / (reach - apart), 0, 1);
        return float.Lerp(0.55f + 0.45f * tallness, 0.3f * tallness, outside);
    }
}
