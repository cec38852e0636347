using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The faces of a buttress. Some are a single block; others have split into columns, and those along the beds into layers, each of
/// which stands a little back from the one below it. Its back lies in the slope and has none.
/// </summary>
internal static class ButtressFaces
{
    private const float Small = 2.2f; // square metres
    private const float Worn = 1.16f;
    private const float Wide = 2.8f;
    private const float Thinnest = 2.2f;
    private const float Narrowest = 6; // that is a single column
    private const float Whole = 0.45f; // of those
    private const float Highest = 11; // that is always a single block
    private const float OutOfReach = 2.4f; // nobody can stand on a ledge, so none is low enough to jump on
    private const float LeastBefore = -1.5f;
    private const float Rooted = 1.3f; // in the layer below

    public static List<Face> Make(Buttress rock)
    {
        var random = new SeededRandom(rock.Seed);
        var faces = new List<Face>();
        // All of a rock breaks along the same few planes.
        var joints = new Joints(Chance() < 0.5f ? -1 : 1, Between(-0.14f, 0.14f), Between(0.02f, 0.09f), Between(0.45f, 0.85f));
        var tilt = Math.Abs(rock.Beds.Dip) * rock.Width / 2;
        var lowest = rock.Ground + OutOfReach + tilt;
        if (rock.Width > Narrowest && Chance() < Whole)
        {
            var isHigh = rock.Top - rock.Ground > Highest;
            Pile(-rock.Width / 2, rock.Width / 2, rock.Top, true, !isHigh || Chance() < 0.35f);
            // What is left of a column that stood before it tells how large it is.
            var (wide, high) = (rock.Width * Between(0.28f, 0.45f), rock.Beds.Nearest(float.Lerp(rock.Ground, rock.Top, Between(0.3f, 0.6f))));
            var from = joints.Side < 0 ? rock.Width / 2 - wide : -rock.Width / 2;
            if (high < rock.Top - Thinnest && (isHigh || Chance() < 0.6f))
                faces.AddRange(Hew(rock, new Layer(from, from + wide, rock.Bottom - tilt, Math.Max(high, lowest), Between(2.3f, 2.9f), true), joints, random));
            return faces;
        }
        // Beside a calm one that is sound stand some that are broken.
        var isSound = Chance() < 0.5f;
        for (var (left, right) = (-rock.Width / 2, 0f); left < rock.Width / 2; (left, isSound) = (right, !isSound))
        {
            right = left + (isSound ? Math.Max(rock.Width * Between(0.5f, 0.7f), 4) : Between(2.4f, 3.8f));
            if (right > rock.Width / 2 - 1.8f)
                right = rock.Width / 2;
            var high = isSound || Chance() < 0.3f ? rock.Top : Math.Max(rock.Beds.Nearest(rock.Top - Between(2.4f, 5)), float.Lerp(rock.Bottom, rock.Top, 0.6f));
            Pile(left, right, high, isSound || Chance() < 0.4f, false);
        }
        return faces;

        void Pile(float left, float right, float high, bool isSound, bool isWhole)
        {
            var before = isSound ? Between(1.1f, 2) : Between(0.5f, 1.4f);
            for (var (bottom, top) = (rock.Bottom - tilt, 0f); bottom < high; bottom = top)
            {
                top = Math.Max(isWhole ? high : rock.Beds.Above(bottom + Thinnest, isSound), lowest);
                if (high - top < Thinnest)
                    top = Math.Max(high, lowest);
                faces.AddRange(Hew(rock, new Layer(left, right, bottom, top, before, top >= high), joints, random));
                // Here a wide ledge, there hardly one; also to the sides where no other column stands.
                var step = rock.Stepped * (Chance() < 0.6f ? Between(0.9f, 1.7f) : Between(0.3f, 0.6f));
                before = Math.Max(before - step, LeastBefore) - joints.Back * (top - Math.Max(bottom, rock.Ground));
                if (left <= -rock.Width / 2 + 2 && right - left > Wide)
                    left += 0.6f * step;
                if (right >= rock.Width / 2 - 2 && right - left > Wide)
                    right -= 0.6f * step;
            }
        }

        float Between(float least, float most) => float.Lerp(least, most, Chance());

        float Chance() => (float)random.NextDouble();
    }

    private static List<Face> Hew(Buttress rock, Layer layer, Joints joints, SeededRandom random)
    {
        var (centre, half, middle, side) = ((layer.From + layer.To) / 2, (layer.To - layer.From) / 2 + 0.3f * Chance(), (layer.Bottom + layer.Top) / 2, joints.Side);
        // None hangs over the one below it.
        var before = layer.Before - joints.Back * Math.Max(middle - Math.Max(layer.Bottom, rock.Ground), 0);
        var back = before + rock.Depth;
        var low = layer.Bottom - Rooted;
        var block = new HewnBlock(new Vector3(centre, (low + layer.Top) / 2 + 0.5f, before - back / 2 + 1), new Vector3(half, (layer.Top - low) / 2 + 0.5f, back / 2 + 1));
        // One large plane, and beside it one that takes the light in another way. None is wider above than below.
        block.Cut(new Vector3(joints.Lean + Around(0.04f), joints.Back, 1), new Vector3(centre, middle, before));
        var isLarge = 2 * half > Wide;
        if (isLarge)
        {
            block.Cut(new Vector3(side * joints.Turn, 0.14f * Chance(), 1), new Vector3(centre + side * half * (0.1f + 0.45f * Chance()), middle, before));
            if (Chance() < 0.6f)
                block.Cut(new Vector3(joints.Lean + Around(0.2f), 0.35f + 0.3f * Chance(), 1), new Vector3(centre, float.Lerp(middle, layer.Top, 0.2f + 0.5f * Chance()), before));
        }
        if (Chance() < 0.6f)
            block.Cut(new Vector3(-side, 0.16f * Chance(), 0.6f + 0.5f * Chance()), new Vector3(centre - side * (half - 0.15f - 0.5f * Chance()), middle, before));
        // The sides have a plane more where they show.
        foreach (var end in (ReadOnlySpan<int>)[-1, 1])
        {
            if (end * centre + half > rock.Width / 2 - 2)
                block.Cut(new Vector3(end, 0.25f * Chance(), -0.15f - 0.3f * Chance()), new Vector3(centre + end * half * 0.95f, middle, before - back * (0.2f + 0.3f * Chance())));
        }
        block.Cut(new Vector3(Around(0.04f), 1, 0.02f + 0.12f * Chance()), new Vector3(centre, layer.Top, before - 1));
        // Frost has taken the upper edge, and here and there a whole corner. Where softer stone has gone the lower edge is hollow.
        block.Cut(new Vector3(Around(0.2f), 0.7f + 0.5f * Chance(), 0.8f), new Vector3(centre, layer.Top, before - 0.2f - (isLarge ? 0.9f : 0.4f) * Chance()));
        if (Chance() < (layer.IsLast ? 0.8f : 0.3f))
            block.Cut(new Vector3(side * (0.5f + 0.5f * Chance()), 0.8f, 0.3f + 0.4f * Chance()), new Vector3(centre + side * half * (0.3f + 0.5f * Chance()), layer.Top, before - 0.4f));
        if (isLarge && Chance() < 0.5f)
            block.Cut(new Vector3(-side, 0.6f + 0.6f * Chance(), 0.9f), new Vector3(centre - side * (half - 0.3f - 0.9f * Chance()), layer.Top - 0.3f - 0.8f * Chance(), before - 0.3f));
        if (layer.Bottom > rock.Ground && Chance() < 0.6f)
            block.Cut(new Vector3(Around(0.2f), -0.45f, 0.8f), new Vector3(centre, layer.Bottom, before - 0.1f - 0.3f * Chance()));
        var (heart, outward) = (At(new Vector3(centre, middle, before - back / 2)), new Vector3(rock.Out.X, 0, rock.Out.Y));
        var stone = new Stone(0.94f + 0.12f * Chance(), layer.Bottom, layer.Top);
        foreach (var sides in block.Sides)
        {
            var corners = sides.ConvertAll(At);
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
                stone.Faces.Add(new Face(corners, normal, area.Length() < Small, stone));
        }
        return stone.Faces;

        // Clefts stand upright on the beds and lean with them.
        Vector3 At(Vector3 place) => rock.At(place.X + rock.Beds.Dip * (place.Y - rock.Ground), place.Z, place.Y - rock.Beds.Dip * place.X);

        float Chance() => (float)random.NextDouble();

        float Around(float most) => (2 * Chance() - 1) * most;
    }

    // In the rock's own directions: across, up, and before its front.
    private readonly record struct Layer(float From, float To, float Bottom, float Top, float Before, bool IsLast);

    // How the front leans aside and back, and the plane that cuts off one side of it.
    private readonly record struct Joints(int Side, float Lean, float Back, float Turn);

    /// <summary>One layer of one column.</summary>
    internal sealed record Stone(float Tone, float Bottom, float Top)
    {
        public List<Face> Faces { get; } = [];
    }

    /// <summary>A level one with all of its corners.</summary>
    internal sealed record Face(List<Vector3> Corners, Vector3 Normal, bool IsSmall, Stone Stone)
    {
        public float Tone => IsSmall ? Worn : 1;

        public IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Triangles => Enumerable.Range(2, Corners.Count - 2).Select(i => (Corners[0], Corners[i - 1], Corners[i]));
    }
}
