using System.Numerics;

namespace Engine;

/// <summary>Chance that nobody has to repeat. What all peers must agree on comes from <see cref="SeededRandom"/>.</summary>
public static class SharedRandom
{
    private const int Steps = (1 << 24) - 1; // as fine as single precision gets

    // One for each thread, because a seeded one may not be shared.
    [ThreadStatic] private static Random? repeated;

    private static Random Source => repeated ?? Random.Shared;

    /// <summary>0 to 1, both included.</summary>
    public static float Unit => Source.Next(Steps + 1) / (float)Steps;

    /// <summary>Both ends included.</summary>
    public static float Range(float low, float high) => low + (high - low) * Unit;

    /// <summary>The upper end is never drawn, unless both are equal.</summary>
    public static int Range(int low, int high) => high > low ? Source.Next(low, high) : low;

    /// <summary>From now on this thread meets the same chances whenever it starts with the same seed: for tests.</summary>
    public static void Repeat(int seed) => repeated = new Random(seed);

    public static Vector2 InsideUnitCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Unit * MathF.Tau);
            return new Vector2(cos, sin) * MathF.Sqrt(Unit); // else points crowd in the middle
        }
    }
}
