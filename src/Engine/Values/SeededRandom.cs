namespace Engine;

/// <summary>
/// Draws the same numbers from the same seed on every machine, now and later: shots spread and items roll by it, and
/// only the seed is sent and stored. So its numbers may never change. (Knuth's subtractive generator.)
/// </summary>
public sealed class SeededRandom
{
    private const int Modulus = int.MaxValue;

    private readonly int[] state = new int[56]; // from 1
    private int first;
    private int second = 21;

    public SeededRandom(int seed)
    {
        var x = 161803398 - (seed == int.MinValue ? int.MaxValue : Math.Abs(seed));
        var y = 1;
        state[55] = x;
        for (var i = 1; i < 55; i++)
        {
            var n = 21 * i % 55;
            state[n] = y;
            y = x - y;
            if (y < 0)
                y += Modulus;
            x = state[n];
        }
        for (var round = 0; round < 4; round++)
        {
            for (var i = 1; i < 56; i++)
            {
                state[i] -= state[1 + (i + 30) % 55];
                if (state[i] < 0)
                    state[i] += Modulus;
            }
        }
    }

    /// <summary>0 to below the largest int.</summary>
    public int Next()
    {
        if (++first == 56)
            first = 1;
        if (++second == 56)
            second = 1;
        var value = state[first] - state[second];
        if (value == Modulus)
            value--;
        if (value < 0)
            value += Modulus;
        return state[first] = value;
    }

    /// <summary>0 to below 1.</summary>
    public double NextDouble() => Next() * (1.0 / Modulus);

    /// <summary>The upper end is never drawn, unless both are equal.</summary>
    public int Next(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
        var range = (long)max - min;
        if (range <= int.MaxValue)
            return min + (int)(NextDouble() * range);
        var value = Next();
        if (Next() % 2 == 0)
            value = -value;
        return (int)(min + (long)((value + 2147483646.0) / 4294967293.0 * range));
    }
}
