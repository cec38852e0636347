using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The faces of a buttress. It has split from above to below into slabs: a wide calm one, and narrow ones beside it that stand
/// before or behind it and break off at another height. Its back lies in the slope and has none.
/// </summary>
internal static class ButtressFaces
{
    private const float Wide = 4.5f;
    private const float Small = 2.5f; // square metres
    private const float Worn = 1.12f;

    public static List<Face> Make(in Buttress rock)
    {
        var random = new SeededRandom(rock.Seed);
        var faces = new List<Face>();
        var shelf = 0.9f + 1.5f * (float)random.NextDouble();
        for (var left = -rock.Width / 2; left < rock.Width / 2;)
        {
            var isWide = random.NextDouble() < 0.5;
            var right = left + (isWide ? 3.5f + 3 * (float)random.NextDouble() : 1.3f + 1.2f * (float)random.NextDouble());
            if (right > rock.Width / 2 - 1.2f)
                right = rock.Width / 2;
            var before = 1.1f * ((float)random.NextDouble() - 0.6f);
            var broken = isWide ? 0 : 2.6f * (float)random.NextDouble();
            if (rock.Ledge > rock.Bottom)
                Hew(rock, (left, right), (rock.Bottom, rock.Ledge - 0.4f * broken), before + shelf, random, faces);
            // Down to the ground, also behind a shelf: where a piece of that is missing it would hang in the air.
            Hew(rock, (left, right), (rock.Bottom, rock.Top - broken), before, random, faces);
            left = right;
        }
        return faces;
    }

    // All in the rock's own directions: across, up, and before its front.
    private static void Hew(Buttress rock, (float Left, float Right) across, (float Low, float High) up, float before, SeededRandom random, List<Face> faces)
    {
        var (centre, half) = ((across.Left + across.Right) / 2, (across.Right - across.Left) / 2);
        var (middle, height, back) = ((up.Low + up.High) / 2, up.High - up.Low, before + rock.Depth);
        var (brow, isWide) = (before - 0.05f * height, 2 * half > Wide);
        var block = new HewnBlock(new Vector3(centre, middle, before - back / 2 + 1), new Vector3(half + 0.05f, height / 2 + 1, back / 2 + 1));
        block.Cut(new Vector3(Around(0.16f), 0.1f, 1), new Vector3(centre, middle, before));
        block.Cut(new Vector3(Around(0.08f), 1, Around(0.08f)), new Vector3(centre, up.High, before - 2));
        // Corners are worn, one of them more.
        block.Cut(new Vector3(1, Around(0.08f), 0.5f + 0.4f * Chance()), new Vector3(across.Right - (isWide ? 0.4f + 0.25f * half * Chance() : 0.25f), middle, before));
        block.Cut(new Vector3(-1, Around(0.08f), 0.9f), new Vector3(across.Left + 0.15f + 0.3f * Chance(), middle, before));
        block.Cut(new Vector3(Around(0.2f), 0.9f, 0.6f), new Vector3(centre, up.High, brow - 0.2f - 0.5f * Chance()));
        if (isWide || Chance() < 0.4f)
        {
            // Frost has taken a piece from above.
            var side = Chance() < 0.6f ? 1 : -1;
            block.Cut(new Vector3(side * (0.5f + 0.4f * Chance()), 0.25f + 0.3f * Chance(), 0.6f), new Vector3(centre + side * half * (0.2f + 0.5f * Chance()), up.High, brow));
        }
        var (heart, outward) = (rock.At(centre, before - back / 2, middle), new Vector3(rock.Out.X, 0, rock.Out.Y));
        var shade = 0.94f + 0.12f * Chance();
        foreach (var side in block.Sides)
        {
            var corners = side.ConvertAll(corner => rock.At(corner.X, corner.Z, corner.Y));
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
                faces.Add(new Face(corners, normal, shade * (area.Length() < Small ? Worn : 1)));
        }

        float Chance() => (float)random.NextDouble();

        float Around(float most) => (2 * Chance() - 1) * most;
    }

    /// <summary>A level one with all of its corners.</summary>
    internal sealed record Face(List<Vector3> Corners, Vector3 Normal, float Tone)
    {
        public IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Triangles => Enumerable.Range(2, Corners.Count - 2).Select(i => (Corners[0], Corners[i - 1], Corners[i]));
    }
}
