using System.Numerics;

namespace Engine.Pictures;

/// <summary>The level ground below everything with a <see cref="Footing"/>.</summary>
internal sealed class Terraces
{
    // Whatever is lower than this stands on the ground, or reaches into it.
    private const float Foot = 0.6f;

    private readonly List<Terrace> all = [];

    public Terraces(IEnumerable<GameObject> places, Func<float, float, float> heightAt)
    {
        foreach (var ground in places.SelectMany(place => place.GetAllInChildren<OnGround>(true)))
        {
            foreach (var child in ground.Transform.Children)
            {
                if (child.GameObject.Get<Footing>() is { } footing && child.GameObject.Get<ModelView>()?.Model is { } model)
                    all.Add(new Terrace(child, model.Mesh, footing.Margin, heightAt));
            }
        }
    }

    public bool Cover(Vector2 place, float distance)
    {
        foreach (var terrace in all)
        {
            if (terrace.IsNear(place, distance) && terrace.DistanceTo(place) < distance)
                return true;
        }
        return false;
    }

    /// <summary>Neighbours share the ground between them, whichever comes first.</summary>
    public float Level(Vector2 place, float height)
    {
        var (weights, sum, wildness) = (0f, 0f, 1f);
        foreach (var terrace in all)
        {
            if (!terrace.IsNear(place, terrace.Soft) || terrace.ShareAt(place) is not (> 0 and var share))
                continue;
            var weight = share / (1.001f - share);
            (weights, sum, wildness) = (weights + weight, sum + weight * terrace.Height, wildness * (1 - share));
        }
        return weights == 0 ? height : height * wildness + sum / weights * (1 - wildness);
    }

    private readonly struct Terrace
    {
        private readonly Vector2 middle;
        private readonly Vector2 half;
        private readonly Vector2 across;

        public Terrace(Transform thing, Mesh mesh, float margin, Func<float, float, float> heightAt)
        {
            var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var vertex in mesh.Vertices.AsSpan(0, mesh.VertexCount))
            {
                if (vertex.Position.Y > Foot)
                    continue;
                var corner = new Vector2(vertex.Position.X, vertex.Position.Z);
                (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
            }
            var way = Vector3.Transform(Vector3.UnitX, thing.Rotation);
            across = Vector2.Normalize(new Vector2(way.X, way.Z));
            half = (high - low) / 2 * thing.LocalScale.X + new Vector2(margin);
            middle = new Vector2(thing.Position.X, thing.Position.Z);
            middle = FromOwn((low + high) / 2 * thing.LocalScale.X);
            var (sum, lowest, highest) = (0f, float.MaxValue, float.MinValue);
            for (var i = 0; i < 9; i++)
            {
                var spot = FromOwn(new Vector2(i % 3 - 1, i / 3 - 1) * half);
                var height = heightAt(spot.X, spot.Y);
                (sum, lowest, highest) = (sum + height, Math.Min(lowest, height), Math.Max(highest, height));
            }
            Height = sum / 9;
            // The steeper the slope, the longer the bank.
            Soft = 2 + (highest - lowest) * 1.3f;
        }

        public float Height { get; }

        /// <summary>Over how many metres it runs out.</summary>
        public float Soft { get; }

        public bool IsNear(Vector2 place, float distance) => Vector2.DistanceSquared(place, middle) < MathF.Pow(half.X + half.Y + distance, 2);

        public float DistanceTo(Vector2 place)
        {
            var way = place - middle;
            var own = new Vector2(Vector2.Dot(way, across), Vector2.Dot(way, new Vector2(-across.Y, across.X)));
            return Vector2.Max(Vector2.Abs(own) - half, Vector2.Zero).Length();
        }

        public float ShareAt(Vector2 place)
        {
            var share = Math.Clamp(1 - DistanceTo(place) / Soft, 0, 1);
            return share * share * (3 - 2 * share);
        }

        private Vector2 FromOwn(Vector2 own) => middle + across * own.X + new Vector2(-across.Y, across.X) * own.Y;
    }
}
