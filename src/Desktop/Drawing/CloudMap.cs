using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// The clouds over the whole land, seen from below: the horizon is a circle, the zenith its middle. It holds no light but
/// how far each spot is turned to the right and up, how high it lies in its cloud, and how much sky it hides, so that any
/// hour can shine on it.
/// </summary>
internal sealed unsafe class CloudMap
{
    private const int Size = 1024;
    private const float Rim = 0.014f; // hardly wider than a pixel
    private const float Base = 0.03f;
    private const int Quarters = 4;
    private const int Torn = 256; // pixels after which their edges are torn in the same way
    private const float Tear = 0.028f;

    // The banks in each quarter of the sky: how wide, how high they heap up, and how many lesser clouds lean against them. So no two
    // hours or ways look alike, and no small cloud hangs there alone.
    private static readonly (float Width, float Heap, int Beside)[][] skies =
    [
        [(0.5f, 1f, 2), (0.27f, 0.8f, 1)], // a great heap
        [(0.65f, 0.5f, 3), (0.36f, 0.75f, 2)], // long banks
        [(0.33f, 0.85f, 2), (0.28f, 0.75f, 1), (0.24f, 0.8f, 2)], // a flock
        [(0.62f, 1.1f, 2)], // one tower in a clear sky
    ];

    private readonly byte[] pixels = new byte[Size * Size * 4];
    private readonly float[] nearness = new float[Size * Size];
    private readonly Vector3[] torn = new Vector3[Torn * Torn];
    private readonly Task painted;
    private uint texture;

    /// <summary>Painted beside the start of the program, long before anybody sees the sky.</summary>
    public CloudMap() => painted = Task.Run(Paint);

    public uint Texture
    {
        get
        {
            if (texture == 0)
                Upload();
            return texture;
        }
    }

    private void Upload()
    {
        painted.Wait();
        fixed (byte* first = pixels)
            texture = Rlgl.LoadTexture(first, Size, Size, PixelFormat.UncompressedR8G8B8A8, 1);
        int mipmaps;
        Rlgl.GenTextureMipmaps(texture, Size, Size, PixelFormat.UncompressedR8G8B8A8, &mipmaps); // tell how much cloud is around a spot
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    private void Paint()
    {
        for (var i = 0; i < torn.Length; i++)
            torn[i] = new(Stray(i, 10, 5), Stray(i, 10, 6), Stray(i, 5, 7));
        var random = new SeededRandom(Time.Provider.GetLocalNow().DayOfYear); // each day has its own
        for (var quarter = 0; quarter < Quarters; quarter++)
        {
            var turn = quarter * MathF.Tau / Quarters;
            var room = MathF.Tau / Quarters;
            foreach (var (width, _, _) in skies[quarter])
                room -= width;
            room /= skies[quarter].Length;
            foreach (var (width, heap, beside) in skies[quarter])
            {
                turn += width / 2 + room * (0.3f + 0.4f * (float)random.NextDouble());
                PaintBank(random, turn, width * (0.85f + 0.3f * (float)random.NextDouble()), heap, beside);
                turn += width / 2 + room * 0.5f;
            }
        }
    }

    // The lesser ones stand on the same level, each a part of the last, now on this side and now on that.
    private void PaintBank(SeededRandom random, float turn, float width, float heap, int beside)
    {
        // High above a base would look tilted, so most lie low, and the largest lowest.
        var height = 0.05f + (float)random.NextDouble() * Math.Max(0.4f - width * 0.45f, 0.08f);
        PaintCloud(random, turn, height, width, heap);
        var side = random.NextDouble() < 0.5 ? -1 : 1;
        Span<float> ends = [width / 2, width / 2];
        for (var (i, lesser) = (0, width); i < beside; i++, side = -side)
        {
            lesser *= 0.42f + 0.25f * (float)random.NextDouble();
            ref var end = ref ends[side < 0 ? 0 : 1];
            PaintCloud(random, turn + side * (end + lesser * 0.25f) / MathF.Cos(height), height, lesser, heap * 0.8f);
            end += lesser * 0.75f;
        }
    }

    // No cloud is made of balls: their edges stray, more in wide waves than in narrow ones.
    private static float Stray(int at, int cells, int seed)
    {
        var (x, y, sum) = (at % Torn / (float)Torn, at / Torn / (float)Torn, 0f);
        for (var (octave, weight) = (0, 0.5f); octave < 3; octave++, weight *= 0.72f, cells *= 2)
            sum += (Grain.Noise(x * cells, y * cells, cells, seed + octave * 7) - 0.5f) * weight;
        return sum;
    }

    // A few large lobes side by side on a level base, highest somewhere near the middle, each with a crown on its shoulders.
    private void PaintCloud(SeededRandom random, float turn, float height, float width, float heap)
    {
        var lobes = width < 0.2f ? 3 : 4 + (int)(random.NextDouble() * (width > 0.45f ? 3.99 : 1.99)); // small ones with many would be sausages
        var peak = ((float)random.NextDouble() - 0.5f) * 0.9f;
        // Some have a second head, lower than the first, or all great ones would be the same cloud again.
        var (second, lower) = (peak + (peak < 0 ? 0.55f : -0.55f), (float)random.NextDouble());
        for (var i = 0; i < lobes; i++)
        {
            var aside = (i + 0.5f) / lobes - 0.5f + ((float)random.NextDouble() - 0.5f) * 0.3f / lobes;
            var tall = Math.Max(Math.Max(1 - Math.Abs(aside - peak) * 2, lower - Math.Abs(aside - second) * 2.4f), 0.3f) * (0.85f + 0.3f * (float)random.NextDouble());
            var radius = width * (0.13f + 0.09f * tall);
            // Of long banks one sees little more than the tops.
            var place = new Vector2(turn + aside * width / MathF.Cos(height), height + radius * (heap - 0.75f) + width * 0.12f * heap * tall * tall);
            PaintBall(place, radius, 0, height, width);
            var bumps = width > 0.45f ? 6 : 3; // a great one with few would be a balloon
            for (var j = 0; j < bumps; j++)
            {
                var (sine, cosine) = MathF.SinCos(0.3f + (j + (float)random.NextDouble() * 0.8f) * 2.5f / bumps);
                var size = radius * (0.55f - 0.03f * bumps + 0.25f * (float)random.NextDouble());
                var bump = place + new Vector2(cosine / MathF.Cos(height), sine) * (radius * 0.75f);
                PaintBall(bump, size, radius * 0.4f, height, width);
                if (width <= 0.45f)
                    continue;
                for (var side = -1; side <= 1; side += 2)
                {
                    var outward = new Vector2(cosine - side * 0.9f * sine, sine + side * 0.9f * cosine) * (size * (0.5f + 0.12f * side));
                    PaintBall(bump + outward with { X = outward.X / MathF.Cos(height) }, size * (0.55f - 0.1f * side), radius * 0.42f, height, width);
                }
            }
        }
    }

    private void PaintBall(Vector2 at, float radius, float before, float foot, float width)
    {
        var (sine, cosine) = MathF.SinCos(at.X);
        var centre = new Vector3(sine * MathF.Cos(at.Y), MathF.Sin(at.Y), cosine * MathF.Cos(at.Y));
        var right = new Vector3(cosine, 0, -sine);
        var up = Vector3.Cross(centre, right);
        var place = new Vector2(centre.X, centre.Z) / (1 + centre.Y);
        var reach = radius * (1 + place.LengthSquared()) * 0.5f * 1.15f;
        var (left, bottom) = (ToPixel(place.X - reach), ToPixel(place.Y - reach));
        var (end, top) = (ToPixel(place.X + reach), ToPixel(place.Y + reach));
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= end; x++)
            {
                var stray = torn[y % Torn * Torn + x % Torn];
                var spot = new Vector2(x + 0.5f, y + 0.5f) * (2f / Size) - Vector2.One + new Vector2(stray.X, stray.Y) * Tear;
                var square = spot.LengthSquared();
                var way = new Vector3(spot.X * 2, 1 - square, spot.Y * 2) / (1 + square);
                var turned = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, up)) / radius;
                var away = turned.Length();
                if (away >= 1)
                    continue;
                var bulge = MathF.Sqrt(1 - away * away);
                var above = (MathF.Asin(way.Y) - foot) / width;
                // The base is nearly level and dissolves.
                var cover = Math.Clamp((1 - away) * MathF.Max(2.2f, radius / Rim), 0, 1) * Math.Clamp(above * width / Base + 0.9f + stray.Z * 2.5f, 0, 1);
                Lay(y * Size + x, turned, before + bulge * radius, cover, Math.Clamp(above * 1.7f + 0.1f, 0, 1));
            }
        }
    }

    private void Lay(int index, Vector2 turned, float near, float cover, float above)
    {
        var pixel = pixels.AsSpan(index * 4, 4);
        pixel[3] = Math.Max(pixel[3], (byte)(cover * 255));
        // Balls that meet run into each other.
        var share = Math.Clamp((near - nearness[index]) * 30 + 0.5f, 0, 1);
        if (nearness[index] == 0)
            share = 1;
        pixel[0] = Mix(pixel[0], turned.X * 0.5f + 0.5f, share);
        pixel[1] = Mix(pixel[1], turned.Y * 0.5f + 0.5f, share);
        pixel[2] = Mix(pixel[2], above, share);
        nearness[index] = Math.Max(nearness[index], near);
    }

    private static byte Mix(byte before, float value, float share) => (byte)(before + (value * 255 - before) * share);

    private static int ToPixel(float place) => Math.Clamp((int)((place + 1) * (Size / 2)), 0, Size - 1);
}
