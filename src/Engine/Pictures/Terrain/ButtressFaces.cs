using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The faces of a buttress. It has split into columns, and those into layers, each of which stands a little back from the one
/// below it. Its back lies in the slope and has none.
/// </summary>
internal static class ButtressFaces
{
    private const float Small = 2.2f; // square metres
    private const float Worn = 1.16f;
    private const float Wide = 2.8f;
    private const float Thinnest = 2.2f;
    private const float OutOfReach = 2.4f; // nobody can stand on a ledge, so none is low enough to jump on
    private const float Rooted = 1.3f; // in the layer below

    public static List<Face> Make(Buttress rock)
    {
        var random = new SeededRandom(rock.Seed);
        var faces = new List<Face>();
        // From its highest column it falls away to both sides.
        var (peak, fall, dip) = (rock.Width * (Chance() - 0.5f), Between(0.2f, 0.5f), Between(0.04f, 0.2f));
        for (var (left, right) = (-rock.Width / 2, 0f); left < rock.Width / 2; left = right)
        {
            right = left + (Chance() < 0.7f ? Between(4.2f, 8) : Between(2.2f, 3.4f));
            if (right > rock.Width / 2 - 1.8f)
                right = rock.Width / 2;
            var centre = (left + right) / 2;
            var high = rock.Top - Math.Min(fall * Math.Abs(centre - peak) + Between(0, 2.8f), 0.4f * (rock.Top - rock.Bottom));
            Pile(left, right, high, centre < peak ? -1 : 1);
        }
        return faces;

        void Pile(float left, float right, float high, int lower)
        {
            var before = Between(1, 2.3f);
            for (var (bottom, top) = (rock.Bottom, 0f); bottom < high; bottom = top)
            {
                top = Math.Max(bottom + (Chance() < 0.27f ? Between(1.9f, 3) : Between(4.2f, 8.5f)), rock.Ground + OutOfReach);
                if (high - top < Thinnest)
                    top = Math.Max(high, rock.Ground + OutOfReach);
                faces.AddRange(Hew(rock, new Layer(left, right, bottom, top, before, dip, lower, top >= high), random));
                // Here a wide ledge, there hardly one; also to the sides where no other column stands.
                var step = rock.Stepped * (Chance() < 0.6f ? Between(0.9f, 1.7f) : Between(0.3f, 0.6f));
                before = Math.Max(before - step, -1.2f);
                if (left <= -rock.Width / 2 + 2 && right - left > Wide)
                    left += 0.4f * step;
                if (right >= rock.Width / 2 - 2 && right - left > Wide)
                    right -= 0.4f * step;
            }
        }

        float Between(float least, float most) => float.Lerp(least, most, Chance());

        float Chance() => (float)random.NextDouble();
    }

    private static List<Face> Hew(Buttress rock, Layer layer, SeededRandom random)
    {
        var (centre, half, before, back) = ((layer.From + layer.To) / 2, (layer.To - layer.From) / 2 + 0.3f * Chance(), layer.Before, layer.Before + rock.Depth);
        var (middle, side) = ((layer.Bottom + layer.Top) / 2, Chance() < 0.5f ? -1 : 1);
        var low = layer.Bottom - Rooted;
        var block = new HewnBlock(new Vector3(centre, (low + layer.Top) / 2 + 0.5f, before - back / 2 + 1), new Vector3(half, (layer.Top - low) / 2 + 0.5f, back / 2 + 1));
        // Its front has some planes, which take the light each in its own way.
        block.Cut(new Vector3(Around(0.3f), 0.22f * Chance(), 1), new Vector3(centre, middle, before));
        if (2 * half > Wide)
        {
            block.Cut(new Vector3(side * (0.45f + 0.5f * Chance()), Around(0.25f), 1), new Vector3(centre + side * half * (0.1f + 0.4f * Chance()), middle, before));
            block.Cut(new Vector3(Around(0.3f), 0.35f + 0.3f * Chance(), 1), new Vector3(centre, float.Lerp(middle, layer.Top, 0.2f + 0.5f * Chance()), before));
        }
        block.Cut(new Vector3(-side, Around(0.2f), 0.6f + 0.5f * Chance()), new Vector3(centre - side * (half - 0.15f - 0.5f * Chance()), middle, before));
        // The sides have a plane more where they show.
        foreach (var end in (ReadOnlySpan<int>)[-1, 1])
        {
            if (end * centre + half > rock.Width / 2 - 2)
                block.Cut(new Vector3(end, 0.25f * Chance(), -0.15f - 0.3f * Chance()), new Vector3(centre + end * half * 0.95f, middle, before - back * (0.2f + 0.3f * Chance())));
        }
        // Layers dip, all the same way; the last of a column falls away more.
        var slope = layer.Dip + (layer.IsLast ? layer.Lower * 0.3f * Chance() : Around(0.05f));
        block.Cut(new Vector3(slope, 1, 0.02f + 0.12f * Chance()), new Vector3(centre, layer.Top, before - 1));
        // Frost has taken the upper edge, and here and there a whole corner. Where softer stone has gone the lower edge is hollow.
        block.Cut(new Vector3(slope + Around(0.25f), 0.7f + 0.5f * Chance(), 0.8f), new Vector3(centre, layer.Top, before - 0.2f - 0.5f * Chance()));
        var corner = layer.IsLast ? layer.Lower : side;
        if (layer.IsLast || Chance() < 0.6f)
            block.Cut(new Vector3(corner * (0.6f + 0.4f * Chance()), 0.8f, 0.3f + 0.4f * Chance()), new Vector3(centre + corner * half * (0.45f + 0.35f * Chance()), layer.Top, before - 0.4f));
        if (layer.Bottom > rock.Bottom)
            block.Cut(new Vector3(Around(0.35f) - slope, -0.8f, 0.6f + 0.4f * Chance()), new Vector3(centre, layer.Bottom, before - 0.1f - 0.3f * Chance()));
        var (heart, outward) = (rock.At(centre, before - back / 2, middle), new Vector3(rock.Out.X, 0, rock.Out.Y));
        var stone = new Stone(0.94f + 0.12f * Chance(), layer.Bottom, layer.Top);
        foreach (var sides in block.Sides)
        {
            var corners = sides.ConvertAll(place => rock.At(place.X, place.Z, place.Y));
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
                stone.Faces.Add(new Face(corners, normal, area.Length() < Small ? Worn : 1, stone));
        }
        return stone.Faces;

        float Chance() => (float)random.NextDouble();

        float Around(float most) => (2 * Chance() - 1) * most;
    }

    // In the rock's own directions: across, up, and before its front. The last of a column falls away to its lower side; -1 is the left.
    private readonly record struct Layer(float From, float To, float Bottom, float Top, float Before, float Dip, int Lower, bool IsLast);

    /// <summary>One layer of one column.</summary>
    internal sealed record Stone(float Tone, float Bottom, float Top)
    {
        public List<Face> Faces { get; } = [];
    }

    /// <summary>A level one with all of its corners.</summary>
    internal sealed record Face(List<Vector3> Corners, Vector3 Normal, float Tone, Stone Stone)
    {
        public IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Triangles => Enumerable.Range(2, Corners.Count - 2).Select(i => (Corners[0], Corners[i - 1], Corners[i]));
    }
}
