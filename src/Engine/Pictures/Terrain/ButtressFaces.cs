using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The faces of a buttress. It has split from above to below into slabs, of which frost has broken large pieces. Its back lies in
/// the slope and has none.
/// </summary>
internal static class ButtressFaces
{
    private const float Wide = 3;
    private const float Small = 2.5f; // square metres
    private const float Worn = 1.12f;
    private const float Least = 3; // metres from the foot to a ledge, and from there to the top

    public static List<Face> Make(Buttress rock)
    {
        var random = new SeededRandom(rock.Seed);
        var faces = new List<Face>();
        // From its highest slab it falls away to both sides.
        var (peak, fall) = (rock.Width * (Chance() - 0.5f), Between(0.25f, 0.6f));
        for (var (left, right) = (-rock.Width / 2, 0f); left < rock.Width / 2; left = right)
        {
            right = FindEnd(left, Chance() < 0.8f ? Between(4, 8) : Between(2, 3.2f));
            var (width, centre) = (right - left, (left + right) / 2);
            var high = rock.Top - Math.Min(fall * Math.Abs(centre - peak) + Between(0, 2.8f), 0.4f * (rock.Top - rock.Bottom));
            var (before, lower) = (Between(-0.9f, 0.6f), centre < peak ? -1 : 1);
            Hew(new Slab(left, right, high, before, lower, Between(4, 20)));
            // A part of it has come down, and what is left steps back.
            var (low, other) = lower < 0 ? (left, right) : (right, left);
            var part = Between(0.5f, 0.9f);
            if (width > Wide)
                Hew(new Slab(low, float.Lerp(low, other, part), Share(high, 0.45f, 0.75f), before + Between(0.5f, 1.2f), -lower, Between(6, 36)));
            // A plate that has come loose ends in a slanting edge.
            var plate = Between(0.3f, 0.55f);
            if (width > 2 * Wide)
                Hew(new Slab(other, float.Lerp(other, low, plate), Share(high, 0.6f, 0.9f), before + Between(0.25f, 0.55f), lower, Between(35, 60)));
        }
        // What stands before it is split at other places, or the wall would be a grid.
        for (var (left, right) = (-rock.Width / 2, 0f); left < rock.Width / 2 && rock.Ledge > rock.Bottom; left = right)
        {
            right = FindEnd(left, Between(2.4f, 7));
            var high = Math.Clamp(rock.Ledge + Between(-2.5f, 2), rock.Bottom + Least, rock.Top - Least);
            if (Chance() < 0.75f)
                Hew(new Slab(left, right, high, Between(0.9f, 2.3f), Chance() < 0.5f ? -1 : 1, Between(0, 8)));
        }
        return faces;

        void Hew(Slab slab) => faces.AddRange(ButtressFaces.Hew(rock, slab, random));

        float FindEnd(float left, float width) => left + width > rock.Width / 2 - 2 ? rock.Width / 2 : left + width;

        float Share(float high, float least, float most) => float.Lerp(rock.Bottom, high, Between(least, most));

        float Between(float least, float most) => float.Lerp(least, most, Chance());

        float Chance() => (float)random.NextDouble();
    }

    // Down to the ground, also behind another: where a piece of that is missing it would hang in the air.
    private static List<Face> Hew(Buttress rock, Slab slab, SeededRandom random)
    {
        var (centre, half, lower, before) = ((slab.From + slab.To) / 2, Math.Abs(slab.To - slab.From) / 2, slab.Lower, slab.Before);
        var (middle, height, back) = ((rock.Bottom + slab.High) / 2, slab.High - rock.Bottom, before + rock.Depth);
        var (brow, isWide) = (before - 0.04f * height, 2 * half > Wide);
        var block = new HewnBlock(new Vector3(centre, middle, before - back / 2 + 1), new Vector3(half + 0.05f, height / 2 + 1, back / 2 + 1));
        block.Cut(new Vector3(Around(0.2f), 0.04f + 0.08f * Chance(), 1), new Vector3(centre, middle, before));
        if (isWide)
        {
            var way = new Vector3(lower * (0.3f + 0.4f * Chance()), 0.3f * Chance(), 1);
            block.Cut(way, new Vector3(centre + lower * half * (0.1f + 0.5f * Chance()), middle + height * Around(0.2f), before));
        }
        block.Cut(new Vector3(lower * MathF.Tan(slab.Slant * MathF.PI / 180), 1, Around(0.08f)), new Vector3(centre, slab.High, before - 2));
        // Corners are worn, the more the higher.
        block.Cut(new Vector3(lower, 0.12f + 0.25f * Chance(), 0.5f + 0.4f * Chance()), new Vector3(centre + lower * (half - 0.2f), middle, before));
        block.Cut(new Vector3(-lower, 0.25f * Chance(), 0.9f), new Vector3(centre - lower * (half - 0.1f - 0.3f * Chance()), middle, before));
        block.Cut(new Vector3(Around(0.2f), 0.9f, 0.6f), new Vector3(centre, slab.High, brow - 0.2f - 0.5f * Chance()));
        // Frost has broken off what stood free above, less of it on the higher side.
        Break(lower, isWide ? 0.6f * Chance() - 0.1f : 0.2f);
        Break(-lower, 0.4f + 0.5f * Chance());
        var (heart, outward) = (rock.At(centre, before - back / 2, middle), new Vector3(rock.Out.X, 0, rock.Out.Y));
        var (shade, stone) = (0.94f + 0.12f * Chance(), new List<Face>());
        foreach (var sides in block.Sides)
        {
            var corners = sides.ConvertAll(corner => rock.At(corner.X, corner.Z, corner.Y));
            var area = Vector3.Zero;
            for (var i = 2; i < corners.Count; i++)
                area += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]) / 2;
            if (Vector3.Dot(area, corners[0] - heart) < 0)
            {
                corners.Reverse();
                area = -area;
            }
            var normal = Vector3.Normalize(area);
            if (normal.Y > -0.9f && Vector3.Dot(normal, outward) > -0.9f)
                stone.Add(new Face(corners, normal, shade * (area.Length() < Small ? Worn : 1), stone));
        }
        return stone;

        void Break(int side, float from)
        {
            var (sin, cos) = MathF.SinCos((30 + 25 * Chance()) * MathF.PI / 180);
            block.Cut(new Vector3(side * sin, cos, 0.2f + 0.4f * Chance()), new Vector3(centre + side * half * from, slab.High, brow));
        }

        float Chance() => (float)random.NextDouble();

        float Around(float most) => (2 * Chance() - 1) * most;
    }

    // In the rock's own directions: across, up, and before its front. It falls away by so many degrees to its lower side; -1 is the left.
    private readonly record struct Slab(float From, float To, float High, float Before, int Lower, float Slant);

    /// <summary>A level one with all of its corners, among those of the same stone.</summary>
    internal sealed record Face(List<Vector3> Corners, Vector3 Normal, float Tone, List<Face> Stone)
    {
        public IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Triangles => Enumerable.Range(2, Corners.Count - 2).Select(i => (Corners[0], Corners[i - 1], Corners[i]));
    }
}
