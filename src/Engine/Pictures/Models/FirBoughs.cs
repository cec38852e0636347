using System.Numerics;

namespace Engine.Pictures;

/// <summary>Boughs of a fir, from ring to ring of the trunk; the radius is how far they reach.</summary>
internal static class FirBoughs
{
    private const int BoughsOfWhorl = 7;
    private const int FinestTwigs = 10;

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        if (detail == MeshDetail.Far)
            return MakeSkirts(shape);
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        var isNear = detail == MeshDetail.Near;
        var (ahead, sinking) = isNear ? (0.95f, 0.4f) : (0.5f, 0.75f);
        var widest = shape.rings.Max(ring => ring.Radius);
        Span<(Vector3 Place, int Above, int Below)> rib = stackalloc (Vector3, int, int)[shape.twigs * FinestTwigs + 1];
        for (var i = 0; i < shape.leaves; i++)
        {
            // They grow in whorls, and lower ones need more room.
            var whorl = (i / BoughsOfWhorl + 0.5f) * BoughsOfWhorl;
            var up = MathF.Pow(float.Lerp(i + 0.5f, Math.Min(whorl, shape.leaves), 0.65f) / shape.leaves, 1.2f);
            var (root, reach) = Find(shape.rings, up);
            // From near, long boughs have more twigs, not larger ones: the lowest hang before one's eyes.
            var twigs = isNear ? Math.Max((int)(shape.twigs * FinestTwigs * reach / widest), shape.twigs) : shape.twigs;
            reach *= 1 + chance.Around(0.16f);
            var (sin, cos) = MathF.SinCos(i * GoldenSpiral.Angle + chance.Around(0.3f));
            var (outward, across) = (new Vector3(sin, 0, cos), new Vector3(cos, 0, -sin));
            var hang = reach * (shape.leaf.Y + chance.Around(0.1f));
            var width = reach * shape.leaf.X * (isNear ? 0.4f : 0.72f) + 0.04f;
            var light = 1 + chance.Around(0.08f);
            // It sinks under its own weight, and only its end looks up again.
            for (var j = 0; j <= twigs; j++)
            {
                var share = (float)j / twigs;
                var place = root + outward * (reach * share) - Vector3.UnitY * (hang * share * (1.4f - 0.4f * share * share));
                rib[j] = (place, Add(place, Vector3.UnitY, 0.97f), Add(place, -Vector3.UnitY, 0.63f));
            }
            // Nobody sees those at the trunk.
            var first = isNear ? twigs / 4 : 0;
            for (var j = first; j < twigs; j++)
            {
                var share = (j + 0.8f) / twigs;
                for (var side = -1; side <= 1; side += 2)
                {
                    var length = width * MathF.Sin(MathF.PI * (0.2f + 0.62f * share)) * (1 + chance.Around(0.2f));
                    var tip = Vector3.Lerp(rib[j].Place, rib[j + 1].Place, 0.8f) + outward * (length * ahead) + across * (length * side);
                    tip.Y -= length * (sinking + chance.Around(0.2f));
                    var (from, to) = (rib[j == first ? 0 : j - 1], rib[j + 1]);
                    solid.FaceTowards(Vector3.UnitY, from.Above, to.Above, Add(tip, Vector3.UnitY, 1.22f));
                    solid.FaceTowards(-Vector3.UnitY, from.Below, to.Below, Add(tip, -Vector3.UnitY, 0.95f)); // one looks up into it
                }
            }

            int Add(Vector3 point, Vector3 side, float share)
            {
                var away = (point - root) / reach;
                var normal = side.Y < 0 ? outward + side * 0.6f : outward + side * 0.6f + away * 0.4f;
                solid.Soften(Vector3.Normalize(normal), light * share * (0.6f + 0.55f * Math.Min(away.Length(), 1)));
                return solid.Add(point);
            }
        }
        return solid;
    }

    // From afar a few whorls are one skirt, and one sees nothing through them.
    private static Solid MakeSkirts(ModelShape shape)
    {
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        var count = Math.Clamp(shape.leaves / 12, 2, 6);
        for (var i = 0; i < count; i++)
        {
            var (root, reach) = Find(shape.rings, MathF.Pow((float)i / count, 1.1f));
            var (top, _) = Find(shape.rings, Math.Min(1, MathF.Pow((i + 1.5f) / count, 1.1f)));
            var (apex, start) = (solid.Points.Count, chance.Around(1));
            solid.Add(top);
            solid.Soften(Vector3.UnitY, 0.6f);
            for (var j = 0; j < BoughsOfWhorl * 2; j++)
            {
                var (isTip, angle) = (j % 2 == 0, start + (j + chance.Around(0.3f)) * MathF.PI / BoughsOfWhorl);
                var outward = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
                solid.Add(root + (outward - Vector3.UnitY * (shape.leaf.Y + 0.1f)) * (reach * (isTip ? 1 + chance.Around(0.16f) : 0.62f)));
                solid.Soften(Vector3.Normalize(outward + Vector3.UnitY * 0.5f), isTip ? 0.95f : 0.62f);
            }
            for (var j = 1; j <= BoughsOfWhorl * 2; j++)
                solid.FaceTowards(solid.Normals[apex + j] + Vector3.UnitY, apex, apex + j, apex + j % (BoughsOfWhorl * 2) + 1);
        }
        return solid;
    }

    private static (Vector3 Root, float Reach) Find(List<Ring> rings, float share)
    {
        var height = rings[0].Centre.Y + (rings[^1].Centre.Y - rings[0].Centre.Y) * share;
        var next = 1;
        while (next < rings.Count - 1 && rings[next].Centre.Y < height)
            next++;
        var (low, high) = (rings[next - 1], rings[next]);
        var between = Math.Clamp((height - low.Centre.Y) / Math.Max(high.Centre.Y - low.Centre.Y, 1e-4f), 0, 1);
        return (Vector3.Lerp(low.Centre, high.Centre, between), low.Radius + (high.Radius - low.Radius) * between);
    }
}
