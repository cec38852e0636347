using System.Numerics;

namespace Engine.Pictures;

/// <summary>Boughs of a fir, from ring to ring of the trunk; the radius is how far they reach.</summary>
internal static class FirBoughs
{
    private const int BoughsOfWhorl = 7;
    private const float LeastBeside = 0.35f; // of the longest; shorter ones are high up

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        if (detail == MeshDetail.Far)
            return MakeSkirts(shape);
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        var (boughs, twigs) = detail == MeshDetail.Middle ? (shape.leaves / 2, 1) : (shape.leaves, shape.twigs + 1);
        var broad = detail == MeshDetail.Middle ? 0.95f : 0.74f;
        var widest = shape.rings.Max(ring => ring.Radius);
        Span<(Vector3 Place, int Above, int Below)> rib = stackalloc (Vector3, int, int)[twigs + 1];
        for (var i = 0; i < boughs; i++)
        {
            // They grow in whorls, and lower ones need more room.
            var whorl = (i / BoughsOfWhorl + 0.5f) * BoughsOfWhorl;
            var up = MathF.Pow(float.Lerp(i + 0.5f, Math.Min(whorl, boughs), 0.65f) / boughs, 1.2f);
            var (root, reach) = Find(shape.rings, up);
            reach *= 1 + chance.Around(0.16f);
            var (sin, cos) = MathF.SinCos(i * GoldenSpiral.Angle + chance.Around(0.3f));
            var (outward, across) = (new Vector3(sin, 0, cos), new Vector3(cos, 0, -sin));
            var bough = new Bough(root, outward, reach, reach * (shape.leaf.Y + chance.Around(0.1f)), 1 + chance.Around(0.08f));
            if (detail == MeshDetail.Near && reach > widest * LeastBeside)
            {
                AddFans(solid, bough, across, shape.leaf.X, reach / widest, ref chance);
                continue;
            }
            var width = reach * shape.leaf.X * broad + 0.04f;
            for (var j = 0; j <= twigs; j++)
            {
                var place = bough.At((float)j / twigs);
                rib[j] = (place, bough.Add(solid, place, 1, 0.97f), bough.Add(solid, place, -1, 0.63f));
            }
            for (var j = 0; j < twigs; j++)
            {
                var share = (j + 0.8f) / twigs;
                for (var side = -1; side <= 1; side += 2)
                {
                    var length = width * MathF.Sin(MathF.PI * (0.2f + 0.62f * share)) * (1 + chance.Around(0.2f));
                    var tip = Vector3.Lerp(rib[j].Place, rib[j + 1].Place, 0.8f) + outward * (length * 0.5f) + across * (length * side);
                    tip.Y -= length * (0.75f + chance.Around(0.2f));
                    var (from, to) = (rib[j], rib[j + 1]);
                    solid.FaceTowards(Vector3.UnitY, from.Above, to.Above, bough.Add(solid, tip, 1, 1.22f));
                    solid.FaceTowards(-Vector3.UnitY, from.Below, to.Below, bough.Add(solid, tip, -1, 0.95f)); // one looks up into it
                }
            }
        }
        return solid;
    }

    // From near a bough is some twigs that hang from it, each with needles at its sides, and air between them.
    private static void AddFans(Solid solid, Bough bough, Vector3 across, float width, float size, ref Dice chance)
    {
        var (fans, needles) = size > 0.75f ? (5, 5) : (3, 3);
        for (var i = 0; i < fans; i++)
        {
            var share = 0.2f + 0.72f * i / (fans - 1);
            var length = bough.Reach * width * (1.65f - 0.1f * fans) * MathF.Sin(MathF.PI * (0.3f + 0.5f * share));
            if (i == fans - 1)
                AddFan(solid, bough, share, Vector3.Normalize(bough.Outward + across * chance.Around(0.2f)), length * 0.9f, needles, ref chance);
            for (var side = -1; side <= 1 && i < fans - 1; side += 2)
            {
                var way = Vector3.Normalize(bough.Outward * (0.75f + chance.Around(0.2f)) + across * side);
                AddFan(solid, bough, share + chance.Around(0.05f), way, length * (1 + chance.Around(0.22f)), needles, ref chance);
            }
        }
    }

    private static void AddFan(Solid solid, Bough bough, float share, Vector3 way, float length, int needles, ref Dice chance)
    {
        var (from, aside, sinking) = (bough.At(share), new Vector3(way.Z, 0, -way.X), 0.45f + chance.Around(0.1f));
        var last = Add(0);
        for (var i = 1; i <= needles; i++)
        {
            var next = Add((float)i / needles);
            for (var side = -1; side <= 1; side += 2)
            {
                var reach = length * (0.2f - 0.09f * i / needles) * (1 + chance.Around(0.22f));
                var tip = next.Place + way * (reach * 1.1f) + aside * (reach * side) - Vector3.UnitY * (reach * 0.3f);
                solid.FaceTowards(Vector3.UnitY, last.Above, next.Above, bough.Add(solid, tip, 1, 1.35f));
                solid.FaceTowards(-Vector3.UnitY, last.Below, next.Below, bough.Add(solid, tip, -1, 1.05f));
            }
            last = next;
        }

        (Vector3 Place, int Above, int Below) Add(float along)
        {
            var place = from + way * (length * along) - Vector3.UnitY * (length * sinking * along * along);
            return (place, bough.Add(solid, place, 1, 0.92f + 0.36f * along), bough.Add(solid, place, -1, 0.7f + 0.3f * along));
        }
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
            var aside = new Vector3(chance.Around(0.14f), chance.Around(0.1f), chance.Around(0.14f)) * reach;
            solid.Add(top);
            solid.Soften(Vector3.UnitY, 0.4f); // in the shade of the next
            for (var j = 0; j < BoughsOfWhorl * 2; j++)
            {
                var (isTip, angle) = (j % 2 == 0, start + (j + chance.Around(0.3f)) * MathF.PI / BoughsOfWhorl);
                var outward = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
                solid.Add(root + aside + (outward - Vector3.UnitY * (shape.leaf.Y + 0.1f)) * (reach * (isTip ? 1 + chance.Around(0.3f) : 0.58f + chance.Around(0.08f))));
                solid.Soften(Vector3.Normalize(outward + Vector3.UnitY * 0.5f), isTip ? 1.02f : 0.62f);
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

    private readonly record struct Bough(Vector3 Root, Vector3 Outward, float Reach, float Hang, float Light)
    {
        // It sinks under its own weight, and only its end looks up again.
        public Vector3 At(float share) => Root + Outward * (Reach * share) - Vector3.UnitY * (Hang * share * (1.4f - 0.4f * share * share));

        public int Add(Solid solid, Vector3 point, int side, float share)
        {
            var away = (point - Root) / Reach;
            var normal = side < 0 ? Outward - Vector3.UnitY * 0.6f : Outward + Vector3.UnitY * 0.6f + away * 0.4f;
            solid.Soften(Vector3.Normalize(normal), Light * share * (0.6f + 0.55f * Math.Min(away.Length(), 1)));
            return solid.Add(point);
        }
    }
}
