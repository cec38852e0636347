using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>The buttresses as they are drawn, seen from above: what stands on one of them stands on that.</summary>
internal sealed class RockTops
{
    private const float Cell = 4;
    private const float Upright = 0.01f;

    private readonly Dictionary<(int, int), List<Triangle>> cells = [];

    /// <param name="areDrawn">Only what is seen. What stands free over a crest also falls away behind, where it is as solid.</param>
    public RockTops(List<List<ButtressFaces.Face>> rocks, bool areDrawn = false)
    {
        foreach (var rock in rocks)
        {
            foreach (var face in areDrawn ? rock : rock.Concat(rock.Select(face => face.Stone).Distinct().SelectMany(stone => stone.Backs)))
            {
                if (Math.Abs(face.Normal.Y) <= Upright)
                    continue;
                foreach (var (a, b, c) in face.Triangles)
                    Add(new Triangle(a, b, c, face.Normal));
            }
        }
    }

    /// <summary>How high they reach there, if there is one.</summary>
    public float? HeightAt(Vector2 place)
    {
        if (!cells.TryGetValue(CellOf(place), out var faces))
            return null;
        float? highest = null;
        foreach (var face in faces)
        {
            if (IsWithin(face, place))
            {
                var height = face.A.Y - ((place.X - face.A.X) * face.Normal.X + (place.Y - face.A.Z) * face.Normal.Z) / face.Normal.Y;
                highest = Math.Max(highest ?? height, height);
            }
        }
        return highest;
    }

    /// <summary>Whether one who looks up from that side sees what a tree stands on, or its crown would hang in the air.</summary>
    public bool ShowsFoot(Vector2 place, Vector2 side, float foot)
    {
        const float hidden = 0.6f, sight = 0.35f, step = 0.6f, farthest = 4.8f;
        for (var away = step; away <= farthest; away += step)
        {
            if (HeightAt(place + side * away) + away * sight > foot + hidden)
                return false;
        }
        return true;
    }

    private void Add(Triangle face)
    {
        var (low, high) = (Vector3.Min(face.A, Vector3.Min(face.B, face.C)), Vector3.Max(face.A, Vector3.Max(face.B, face.C)));
        var (first, last) = (CellOf(new Vector2(low.X, low.Z)), CellOf(new Vector2(high.X, high.Z)));
        for (var x = first.X; x <= last.X; x++)
        {
            for (var z = first.Z; z <= last.Z; z++)
            {
                if (!cells.TryGetValue((x, z), out var faces))
                    cells[(x, z)] = faces = [];
                faces.Add(face);
            }
        }
    }

    private static (int X, int Z) CellOf(Vector2 place) => ((int)MathF.Floor(place.X / Cell), (int)MathF.Floor(place.Y / Cell));

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static bool IsWithin(Triangle face, Vector2 place)
    {
        var (ab, bc, ca) = (SideOf(face.A, face.B), SideOf(face.B, face.C), SideOf(face.C, face.A));
        return ab >= 0 && bc >= 0 && ca >= 0 || ab <= 0 && bc <= 0 && ca <= 0;

        float SideOf(Vector3 from, Vector3 to) => (to.X - from.X) * (place.Y - from.Z) - (to.Z - from.Z) * (place.X - from.X);
    }

    private readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C, Vector3 Normal);
}
