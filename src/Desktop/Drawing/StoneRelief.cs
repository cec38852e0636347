using System.Numerics;
using Engine;

namespace Desktop.Drawing;

/// <summary>
/// A square of a rock wall that repeats without a seam: upright stones of all sizes, each of which stands out of those behind it and
/// sinks into what is below. Everything that is painted on rock follows from their heights, or it would lie over it like glass.
/// </summary>
internal sealed class StoneRelief
{
    public const int Size = 1024;
    public const float Pixel = 24f / Size; // metres

    private const int Stones = 64;
    private const float Largest = 3.4f; // metres, half of its width
    private const float Smallest = 0.5f;

    // Twelve megabytes, which nobody needs once all textures are painted.
    private static readonly WeakReference<StoneRelief?> shared = new(null);

    private readonly SeededRandom random = new(3);

    private StoneRelief()
    {
        for (var i = 0; i < Stones; i++)
        {
            var small = i / (Stones - 1f);
            Add(float.Lerp(Largest, Smallest, MathF.Pow(small, 0.7f)) * Between(0.75f, 1.25f), float.Lerp(0.6f, 0.22f, small) * Between(0.5f, 1));
        }
        Soft = Blur(Heights, 1);
    }

    public static StoneRelief Shared
    {
        get
        {
            lock (shared)
            {
                if (!shared.TryGetTarget(out var relief))
                    shared.SetTarget(relief = new StoneRelief());
                return relief;
            }
        }
    }

    public float[] Heights { get; } = new float[Size * Size];

    /// <summary>Which stone a place belongs to, from -1 to 1.</summary>
    public float[] Tones { get; } = new float[Size * Size];

    /// <summary>The heights, with edges as wide as weather leaves them.</summary>
    public float[] Soft { get; }

    public static int At(int x, int y) => (y & Size - 1) * Size + (x & Size - 1);

    /// <summary>How much a place rises to the right and upwards.</summary>
    public Vector2 Rise(int x, int y) => new Vector2(Soft[At(x + 1, y)] - Soft[At(x - 1, y)], Soft[At(x, y + 1)] - Soft[At(x, y - 1)]) / (2 * Pixel);

    private void Add(float half, float outward)
    {
        var (middleX, middleY) = (random.Next(0, Size), random.Next(0, Size));
        var high = half * Between(1.5f, 3);
        var (aside, up) = (Around(0.18f), Between(-0.1f, 0));
        var tone = Around(1);
        var lean = Between(-0.14f, 0.06f);
        var front = Heights[At(middleX, middleY)] + outward;
        var sides = new List<Vector4>(9);
        Strike(lean + Around(0.1f), half, 2.5f);
        Strike(MathF.PI + lean + Around(0.1f), half, 2.5f);
        Strike(MathF.PI / 2 + Around(0.25f), high, Between(1.2f, 2.2f));
        Strike(MathF.PI / 4 + Around(0.4f), (half + high) * Between(0.5f, 0.62f), Between(0.6f, 1.2f));
        Strike(MathF.PI * 3 / 4 + Around(0.4f), (half + high) * Between(0.5f, 0.62f), Between(0.6f, 1.2f));
        // Its foot sinks into what is below. A few hang over.
        Strike(-MathF.PI / 2 + Around(0.5f), high * Between(0.1f, 0.6f), Between(0.22f, 0.52f));
        Strike(-MathF.PI / 2 + Around(0.9f), high * Between(0.3f, 0.8f), Between(0.3f, 0.7f));
        if (random.NextDouble() < 0.3)
            Strike(-MathF.PI / 2 + Around(0.3f), high * 0.9f, 3);
        if (random.NextDouble() < 0.7)
            Strike((random.NextDouble() < 0.5 ? 0 : MathF.PI) + Around(0.35f), half * Between(0.2f, 0.7f), Between(0.15f, 0.55f));
        var around = Math.Min((int)(high * 1.5f / Pixel) + 2, Size / 2 - 1);
        Parallel.For(-around, around + 1, y =>
        {
            for (var x = -around; x <= around; x++)
            {
                var (u, v) = (x * Pixel, y * Pixel);
                var cut = 0f;
                foreach (var side in sides)
                    cut = Math.Min(cut, side.W * (side.Z - u * side.X - v * side.Y));
                var (at, height) = (At(middleX + x, middleY + y), front + aside * u + up * v + cut);
                if (height > Heights[at])
                    (Heights[at], Tones[at]) = (height, tone);
            }
        });

        void Strike(float way, float from, float slope) => sides.Add(new Vector4(MathF.Cos(way), MathF.Sin(way), from, slope));
    }

    private float Between(float least, float most) => float.Lerp(least, most, (float)random.NextDouble());

    private float Around(float most) => Between(-most, most);

    /// <summary>The heights without whatever is smaller than so many pixels.</summary>
    public static float[] Blur(float[] heights, int reach)
    {
        var blurred = heights;
        for (var i = 0; i < 2; i++)
            blurred = Blur(Blur(blurred, reach, 1, Size), reach, Size, 1);
        return blurred;
    }

    private static float[] Blur(float[] heights, int reach, int step, int line)
    {
        var blurred = new float[heights.Length];
        Parallel.For(0, Size, i =>
        {
            var (first, sum) = (i * line, 0f);
            for (var k = -reach; k <= reach; k++)
                sum += heights[first + (k & Size - 1) * step];
            for (var k = 0; k < Size; k++)
            {
                blurred[first + k * step] = sum / (2 * reach + 1);
                sum += heights[first + (k + reach + 1 & Size - 1) * step] - heights[first + (k - reach & Size - 1) * step];
            }
        });
        return blurred;
    }
}
