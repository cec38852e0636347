using System.Numerics;

namespace Engine.Pictures;

/// <summary>The faces of a buttress: few and large, each in one light. Its back lies in the slope and has none.</summary>
internal static class ButtressFaces
{
    private const int Around = 5;
    private const int Rings = 5;
    private const float OnLedge = 0.72f; // it looks up and would be a white line

    public static List<Face> Make(in Buttress rock)
    {
        var random = new SeededRandom(rock.Seed);
        var corners = PlaceCorners(rock, random);
        var middle = rock.At(0, -rock.Depth / 2, rock.Bottom);
        var faces = new List<Face>();
        for (var i = 0; i < Around - 1; i++)
        {
            var tone = 0.94f + 0.12f * (float)random.NextDouble();
            for (var ring = 0; ring < Rings - 1; ring++)
            {
                var (a, b) = (ring * Around + i, (ring + 1) * Around + i);
                var isLedge = ring == 1;
                var shade = isLedge ? tone * OnLedge : tone;
                Add(corners[a], corners[a + 1], corners[b + 1], shade, isLedge);
                Add(corners[a], corners[b + 1], corners[b], shade, isLedge);
            }
        }
        const int top = (Rings - 1) * Around;
        for (var i = top + 1; i < top + Around - 1; i++)
            Add(corners[top], corners[i], corners[i + 1], 1);
        return faces;

        void Add(Vector3 a, Vector3 b, Vector3 c, float tone, bool isLedge = false)
        {
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            faces.Add(Vector3.Dot(normal, (a + b + c) / 3 - middle) < 0 ? new Face(a, c, b, -normal, tone, isLedge) : new Face(a, b, c, normal, tone, isLedge));
        }
    }

    // Rings from below to its top: a foot, a narrow ledge with two edges, shoulders and the top.
    private static Vector3[] PlaceCorners(Buttress rock, SeededRandom random)
    {
        var (half, height) = (rock.Width / 2, rock.Top - rock.Bottom);
        var bulge = rock.IsCleft ? 0 : Math.Min(0.3f * rock.Width, 2) * (0.6f + 0.4f * Chance());
        // Seen from above, from one end at the back to the other.
        ReadOnlySpan<Vector2> plan =
        [
            new(-half, -rock.Depth), new(-half * (0.85f + 0.15f * Chance()), -bulge * (0.7f + 0.6f * Chance())), new((Chance() - 0.5f) * half * 1.2f, 0),
            new(half * (0.85f + 0.15f * Chance()), -bulge * (0.7f + 0.6f * Chance())), new(half, -rock.Depth),
        ];
        var (tilt, skew, chip) = ((Chance() - 0.5f) * 0.7f, (Chance() - 0.5f) * 0.2f * height, (0.08f + 0.3f * Chance()) * height);
        var (ledge, dip, depth) = (rock.Bottom + height * (0.3f + 0.35f * Chance()), (Chance() - 0.5f) * 0.9f, rock.IsCleft ? 0 : Math.Max(0, 1.6f * Chance() - 0.5f));
        var corners = new Vector3[Rings * Around];
        for (var i = 0; i < Around; i++)
        {
            var (across, before, front) = (plan[i].X, plan[i].Y, i is > 0 and < Around - 1 ? 1 : 0);
            var (edge, top) = (ledge + dip * across + (Chance() - 0.5f), rock.Top + tilt * across);
            corners[i] = rock.At(across * 1.08f, before + front * 0.13f * height, rock.Bottom);
            corners[Around + i] = rock.At(across * 1.04f + skew * 0.4f, before + front * (0.06f * height + 0.4f * depth), edge);
            corners[2 * Around + i] = rock.At(across + skew * 0.45f, before + front * (0.05f * height - 0.6f * depth), edge + 0.35f * depth);
            corners[3 * Around + i] = rock.At(across + skew * 0.8f, before - front * 0.6f * depth, top - front * chip * (0.6f + 0.8f * Chance()));
            corners[4 * Around + i] = rock.At(across * 0.8f + skew, before - front * (0.6f * depth + 0.5f + 1.1f * Chance()), top + front * (Chance() - 0.9f) * 0.5f);
        }
        return corners;

        float Chance() => (float)random.NextDouble();
    }

    /// <summary>A ledge is so narrow that turf on it would be a green line.</summary>
    internal readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, Vector3 Normal, float Tone, bool IsLedge);
}
