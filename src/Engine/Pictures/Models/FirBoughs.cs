using System.Numerics;

namespace Engine.Pictures;

/// <summary>Boughs of a fir, from ring to ring of the trunk; the radius is how far they reach.</summary>
internal static class FirBoughs
{
    private const int BoughsOfWhorl = 7;
    private const int BoughsOfTier = 10;
    private const float LongestTwig = 0.5f; // firs stand twice as large
    private const float WidestTwig = 0.15f;

    public static Solid Make(ModelShape shape, MeshDetail detail) => detail switch
    {
        MeshDetail.Far => MakeSkirts(shape),
        MeshDetail.Middle => MakeWhorls(shape),
        _ => MakeTiers(shape, detail == MeshDetail.Near),
    };

    // At a glance single boughs, without anything on them.
    private static Solid MakeWhorls(ModelShape shape)
    {
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        var boughs = shape.leaves / 2;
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
            var width = (reach * shape.leaf.X * 0.95f + 0.04f) * MathF.Sin(MathF.PI * 0.7f);
            var end = bough.At(1);
            var (fromAbove, fromBelow) = (bough.Add(solid, root, 1, 0.97f), bough.Add(solid, root, -1, 0.63f));
            var (toAbove, toBelow) = (bough.Add(solid, end, 1, 0.97f), bough.Add(solid, end, -1, 0.63f));
            for (var side = -1; side <= 1; side += 2)
            {
                var length = width * (1 + chance.Around(0.2f));
                var tip = Vector3.Lerp(root, end, 0.8f) + outward * (length * 0.5f) + across * (length * side);
                tip.Y -= length * (0.75f + chance.Around(0.2f));
                solid.FaceTowards(Vector3.UnitY, fromAbove, toAbove, bough.Add(solid, tip, 1, 1.22f));
                solid.FaceTowards(-Vector3.UnitY, fromBelow, toBelow, bough.Add(solid, tip, -1, 0.95f)); // one looks up into it
            }
        }
        return solid;
    }

    // From near each tier is a closed skirt in its own shade, and on it lie boughs with needles at their edges.
    private static Solid MakeTiers(ModelShape shape, bool isNear)
    {
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        var count = Math.Max(2, shape.leaves / BoughsOfTier);
        var widest = shape.rings.Max(ring => ring.Radius);
        for (var i = 0; i < count; i++)
        {
            var (root, reach) = Find(shape.rings, MathF.Pow((i + 0.15f) / count, 0.92f));
            var (top, _) = Find(shape.rings, Math.Min(1, MathF.Pow((i + 1.2f) / count, 0.92f)));
            reach *= 1 + chance.Around(0.1f); // or it would be a stack of lampshades
            var isWide = reach > widest * 0.6f;
            var boughs = isNear ? isWide ? 15 : 12 : 9;
            var needles = isNear ? isWide ? 10 : 7 : 3;
            var hang = top.Y - root.Y + reach * shape.leaf.Y;
            var start = i * GoldenSpiral.Angle;
            AddSkirt(solid, new Bough(top, default, isNear ? reach * 0.62f : reach, isNear ? hang * 0.85f : hang, 1), boughs, start); // one sees the sky between boughs
            for (var j = 0; j < boughs; j++)
            {
                var (sin, cos) = MathF.SinCos(start + (j + chance.Around(0.14f)) * MathF.Tau / boughs);
                var (length, lift, light) = j % 2 == 0 ? (1.1f, 0, 0.9f) : (0.94f, 0.14f, 1.1f); // every second lies on its neighbours
                length = reach * (length + chance.Around(0.2f));
                var bough = new Bough(top, new Vector3(sin, 0, cos), length, hang - reach * (lift + chance.Around(0.12f)), light);
                var width = length * MathF.Tan(MathF.PI / boughs) * ((isNear ? 0.46f : 0.38f) + 0.4f * shape.leaf.X);
                if (isNear)
                    AddSpray(solid, bough, width, needles, ref chance);
                else
                    AddBough(solid, bough, width, needles, ref chance);
            }
        }
        return solid;
    }

    // Its corners lie between the boughs, and below them hang tips, or its rim would be cut with scissors.
    private static void AddSkirt(Solid solid, Bough middle, int boughs, float start)
    {
        for (var side = 1; side >= -1; side -= 2)
        {
            var first = solid.Points.Count;
            for (var j = 0; j < boughs; j++)
            {
                var (sin, cos) = MathF.SinCos(start + (j + 0.5f) * MathF.Tau / boughs);
                var bough = middle with { Outward = new Vector3(sin, 0, cos) };
                for (var k = 0; k < 3; k++)
                    bough.Add(solid, bough.At(k * 0.34f) - Vector3.UnitY * (bough.Reach * 0.08f * k), side, side > 0 ? 0.62f + 0.05f * k : 1.75f);
            }
            for (var j = 0; j < boughs; j++)
            {
                var (a, b) = (first + j * 3, first + (j + 1) % boughs * 3);
                var way = solid.Normals[a] + solid.Normals[b];
                solid.FaceTowards(way, a, a + 1, b + 1);
                solid.FaceTowards(way, a + 1, a + 2, b + 2, b + 1);
                var (sin, cos) = MathF.SinCos(start + (j + 1) * MathF.Tau / boughs);
                var bough = middle with { Outward = new Vector3(sin, 0, cos) };
                solid.FaceTowards(way, a + 2, bough.Add(solid, bough.At(0.9f + 0.12f * (j % 2)) - Vector3.UnitY * (bough.Reach * 0.2f), side, side > 0 ? 0.85f : 1.8f), b + 2);
            }
        }
    }

    // Like a narrow roof that sags, with one half in the light, or it would be an egg to whoever looks at its end.
    private static void AddBough(Solid solid, Bough bough, float width, int needles, ref Dice chance)
    {
        var across = new Vector3(bough.Outward.Z, 0, -bough.Outward.X);
        Span<int> ribs = [0, 0], edges = [0, 0];
        for (var side = 0; side < 2; side++)
            edges[side] = ribs[side] = bough.Add(solid, bough.Root, 1, 0.75f);
        for (var i = 1; i <= needles; i++)
        {
            var share = (float)i / needles;
            var half = width * MathF.Sin(MathF.PI * MathF.Pow(share, 0.85f));
            var place = bough.At(share);
            var rim = place - Vector3.UnitY * (half * 0.7f);
            for (var side = 0; side < 2; side++)
            {
                var (aside, light) = side == 0 ? (-across, 0.93f) : (across, 1.07f);
                var (lastRib, last) = (ribs[side], edges[side]);
                var rib = ribs[side] = bough.Add(solid, place, 1, 1.08f * light, aside * 0.5f);
                var edge = edges[side] = i == needles ? rib : bough.Add(solid, rim + aside * half, 1, 0.92f * light, aside * 0.8f);
                solid.FaceTowards(Vector3.UnitY, lastRib, rib, edge);
                if (last != lastRib)
                    solid.FaceTowards(Vector3.UnitY, lastRib, edge, last);
                if (share < 0.3f)
                    continue; // under the next tier
                var length = bough.Reach / needles * (0.8f + chance.Around(0.2f)) * (i == needles ? 0.8f : 1);
                var tip = i == needles // in a point, or the bough would look cut off
                    ? place + bough.Outward * (length * 0.6f) - Vector3.UnitY * (length * 0.3f)
                    : (solid.Points[last] + solid.Points[edge]) / 2 + bough.Outward * (length * 0.95f) + aside * (length * 0.5f) - Vector3.UnitY * (length * 0.4f);
                solid.FaceTowards(Vector3.UnitY, last, edge, bough.Add(solid, tip, 1, 1.25f * light, aside * 0.7f));
            }
        }
    }

    // From near a bough is a spray: slender twigs on both sides, each with its end bent down.
    private static void AddSpray(Solid solid, Bough bough, float width, int twigs, ref Dice chance)
    {
        var across = new Vector3(bough.Outward.Z, 0, -bough.Outward.X);
        for (var i = 0; i < twigs; i++)
        {
            var share = float.Lerp(0.28f, 0.97f, (float)i / (twigs - 1)); // what is further in lies under the next tier
            var length = Math.Min(LongestTwig, width * (0.95f + 1.3f * MathF.Sin(MathF.PI * MathF.Pow(share, 0.8f))));
            for (var side = -1; side <= 1; side += 2)
            {
                var spread = (i == twigs - 1 ? 0.25f : 0.8f) * side;
                var way = Vector3.Normalize(bough.Outward + across * spread - Vector3.UnitY * 0.2f);
                AddTwig(solid, bough, bough.At(share), way, length * (1 + chance.Around(0.2f)), 1 + 0.08f * side);
            }
        }
        for (var side = 1; side >= -1; side -= 2)
        {
            var (left, right) = (-1, -1);
            for (var i = 0; i < 4; i++)
            {
                var (place, half) = (bough.At(0.2f + 0.27f * i), across * (i == 3 ? 0.01f : WidestTwig * 0.3f));
                var (nextLeft, nextRight) = (bough.Add(solid, place - half, side, 0.9f), bough.Add(solid, place + half, side, 0.9f));
                if (i > 0)
                    solid.FaceTowards(Vector3.UnitY * side, left, nextLeft, nextRight, right);
                (left, right) = (nextLeft, nextRight);
            }
        }
    }

    private static void AddTwig(Solid solid, Bough bough, Vector3 root, Vector3 way, float length, float light)
    {
        var flat = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY));
        var middle = root + way * (length * 0.36f) - Vector3.UnitY * (length * 0.03f);
        var tip = root + way * (length * 0.95f) - Vector3.UnitY * (length * 0.24f);
        var half = flat * Math.Min(length * 0.2f, WidestTwig / 2);
        for (var side = 1; side >= -1; side -= 2)
        {
            var (from, to) = side > 0 ? (0.74f * light, 1.16f * light) : (0.95f, 1.25f);
            var a = bough.Add(solid, root, side, from);
            var (b, c) = (bough.Add(solid, middle + half, side, (from + to) / 2, half), bough.Add(solid, middle - half, side, (from + to) / 2, -half));
            solid.FaceTowards(Vector3.UnitY * side, a, b, c);
            solid.FaceTowards(Vector3.UnitY * side, b, c, bough.Add(solid, tip, side, to));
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

        public int Add(Solid solid, Vector3 point, int side, float share, Vector3 turn = default)
        {
            var away = (point - Root) / Reach;
            var normal = side < 0 ? Outward - Vector3.UnitY * 0.6f : Outward + Vector3.UnitY * 0.6f + away * 0.4f + turn;
            solid.Soften(Vector3.Normalize(normal), Light * share * (0.6f + 0.55f * Math.Min(away.Length(), 1)));
            return solid.Add(point);
        }
    }
}
