using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

public enum TerrainShapeKind
{
    /// <summary>Brings the ground to one height: a place to build on.</summary>
    Flat,

    /// <summary>Raises or lowers it.</summary>
    Mound,

    /// <summary>Only paints, and smooths the way.</summary>
    Path,

    /// <summary>Lowers the ground to <c>height</c> below the water.</summary>
    Lake,
}

public sealed class TerrainShape
{
    private const float Trodden = 0.7f;
    private const float LongestPlace = 6;

    public TerrainShapeKind kind;

    /// <summary>One place, or a way through several; x and z.</summary>
    public List<Vector2> at = [];
    public float radius = 8;

    /// <summary>Over how many metres it runs out.</summary>
    public float soft = 6;
    public float height;

    /// <summary>Lakes: how deep the water stands.</summary>
    public float depth = 1.4f;

    /// <summary>Without one, lakes have a shore and paths are sandy. Translucent colours tint the ground.</summary>
    public Colour? colour;

    /// <summary>How high grass grows there, as a share of elsewhere.</summary>
    public float grass;

    /// <summary>Whether only such plants grow there as say so: burnt land, ice.</summary>
    public bool isBarren;

    /// <summary>Slabs lie on it, so nobody strays, and nothing grows between wheels.</summary>
    public bool isPaved;

    /// <summary>Whether it leads to a door: it's so narrow that feet which stray and tufts at its edge would leave nothing of it.</summary>
    internal bool IsFootpath { get; init; }

    /// <summary>Whether it's a way that people walk. Where the ground is only tinted nobody does.</summary>
    public bool IsTrodden => kind == TerrainShapeKind.Path && colour is not { A: < Trodden };

    /// <summary>Whether people stay there and don't walk through.</summary>
    public bool IsPlace => at.Count == 1 || at.Count == 2 && Vector2.DistanceSquared(at[0], at[1]) < LongestPlace * LongestPlace;

    /// <summary>Whether rain has shaped it. What is smaller was heaped up by people, and what is higher is steep as it is.</summary>
    public bool IsHill => kind == TerrainShapeKind.Mound && height is >= 3 and <= 10 && soft >= 9;

    // A reference, because several threads make the heights.
    private Tuple<Vector2, Vector2>? bounds;

    public float Raise(Vector2 place, float ground)
    {
        var share = Share(place, radius, soft);
        return share <= 0 || kind == TerrainShapeKind.Path
            ? ground
            : kind == TerrainShapeKind.Mound
                ? ground + height * share
                : ground + (height - ground) * share;
    }

    /// <summary>The least height of the land around a lake: a little above the water, then falling gently.</summary>
    public float BankAt(Vector2 place)
    {
        const float width = 3, slope = 0.2f, farthest = 20;
        var edge = radius + soft + width;
        return IsNear(place, edge + farthest) ? height + depth + 0.2f - Math.Max(0, DistanceTo(place) - edge) * slope : float.MinValue;
    }

    public float PaintShare(Vector2 place) =>
        kind switch
        {
            TerrainShapeKind.Path when !IsTrodden => Share(place, radius * 0.25f, radius), // a tint with an edge would look like a fault in the light
            TerrainShapeKind.Path => Share(place, radius * 0.55f, 0.4f + radius * 0.5f),
            TerrainShapeKind.Lake => 0,
            _ => colour is null ? 0 : Share(place, radius, soft * 0.5f),
        };

    /// <summary>Paths: how many metres inside the border of what feet have bared; negative beside it.</summary>
    public float TroddenDepth(Vector2 place) => radius * 0.8f + 0.2f - DistanceTo(place);

    /// <summary>Lakes: how much a place belongs to the water or to the sand around it.</summary>
    public float ShoreShare(Vector3 place)
    {
        const float highest = 0.42f;
        var low = Math.Clamp((height + depth + highest - place.Y) / 0.3f, 0, 1);
        return low <= 0 ? 0 : low * Share(new Vector2(place.X, place.Z), radius + soft, 2);
    }

    /// <summary>Lakes: about how many metres inside the border of their shore; negative on the land beside it.</summary>
    public float ShoreDepth(Vector3 place)
    {
        const float highest = 0.3f, slope = 0.25f;
        return Math.Min((height + depth + highest - place.Y) / slope, radius + soft + 1 - DistanceTo(new Vector2(place.X, place.Z)));
    }

    public bool IsWithin(Vector2 place, float distance) => IsNear(place, distance) && DistanceTo(place) < distance;

    public float DistanceTo(Vector2 place)
    {
        var nearest = float.MaxValue;
        for (var i = 0; i < at.Count; i++)
        {
            var from = at[Math.Max(0, i - 1)];
            var way = at[i] - from;
            var share = way.LengthSquared() < 1e-6f ? 0 : Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1);
            nearest = Math.Min(nearest, Vector2.Distance(place, from + way * share));
        }
        return nearest;
    }

    /// <summary>The direction of the way where it comes nearest.</summary>
    public Vector2 WayAt(Vector2 place)
    {
        var (nearest, found) = (float.MaxValue, Vector2.Zero);
        for (var i = 1; i < at.Count; i++)
        {
            var way = at[i] - at[i - 1];
            var share = Math.Clamp(Vector2.Dot(place - at[i - 1], way) / Math.Max(way.LengthSquared(), 1e-6f), 0, 1);
            if (Vector2.Distance(place, at[i - 1] + way * share) is var distance && distance < nearest)
                (nearest, found) = (distance, way);
        }
        return found == Vector2.Zero ? found : Vector2.Normalize(found);
    }

    // Most places are far from most shapes, and there are very many places.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private bool IsNear(Vector2 place, float distance)
    {
        if (at.Count == 0)
            return false;
        var (low, high) = bounds ??= new(at.Aggregate(Vector2.Min), at.Aggregate(Vector2.Max));
        return Vector2.DistanceSquared(place, Vector2.Clamp(place, low, high)) < distance * distance;
    }

    private float Share(Vector2 place, float full, float running)
    {
        if (!IsNear(place, full + Math.Max(running, 0.01f)))
            return 0;
        return Numbers.Smooth(1 - (DistanceTo(place) - full) / Math.Max(running, 0.01f));
    }
}
