/*
 * Builds two kinds of tree crown as solids: Leaves scatters small faces over a lumpy ball, and
 * Boughs sets drooping ribs with twigs along a trunk. Both take their chance from the shape's
 * place, so the same tree grows again, but a draw added or left out changes all that comes after
 * it. Both append a normal and a light through Soften for each point, and these lists must stay in
 * step with the points. Find serves Boughs alone and turns a share of the trunk's height into a
 * root and a reach.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Crowns of trees: heaps of soft tufts. Each leaf takes its light as the tuft and the crown do on which it lies, so that
/// only the outline is ragged.
/// </summary>
internal static class Foliage
{
    private const float GoldenAngle = 2.399963f;
    private const int BoughsOfWhorl = 7;
    private const float HandSpan = 0.13f; // on trees half as large again
    /// <summary>
    /// Measured against the full size, so the surface of a round crown lies at 0.5 and leaves
    /// vanish only well below it.
    /// </summary>
    private const float Buried = 0.36f; // of the other's size

    /// <summary>Leaves around a dark heart; their tips hang out over it. None grow inside the other parts of the crown.</summary>
    public static Solid Leaves(ModelShape shape, MeshDetail detail, IEnumerable<ModelShape> others)
    {
        // If either crown stands in several copies they are not compared, since `at` alone would
        // not tell where all of them are.
        var neighbours = others.Where(other => other != shape && other.kind == ShapeKind.Leaves && other.copies <= 1 && shape.copies <= 1).ToArray();
        var solid = Solid.Ball(new ModelShape { size = Vector3.One * 2 }, detail == MeshDetail.Far ? 0 : detail == MeshDetail.Near ? 2 : 1);
        var half = shape.size / 2;
        var tufts = new Tufts(shape);
        for (var i = 0; i < solid.Points.Count; i++)
        {
            var (place, normal, light) = tufts.At(solid.Points[i]);
            solid.Points[i] = place * half * (detail == MeshDetail.Far ? 0.97f : 0.9f);
            // Dividing by the half size keeps the normal upright to a stretched surface: on a flat
            // crown it turns towards the sky. The heart's points get theirs here, in index order,
            // before any leaf adds its own.
            Soften(solid, Vector3.Normalize(normal / half), light * (detail == MeshDetail.Far ? 0.97f : 0.84f));
        }
        // More but smaller leaves cover about the same area: a leaf 0.26 wide gives 0.0676 /
        // 0.0169 = 4, so four times as many at half the size. One of 0.13 would give 1 and is
        // raised to 2.
        var finer = Math.Clamp(shape.leaf.X * shape.leaf.X / (HandSpan * HandSpan), 2, 6);
        var (count, leaf) = detail switch
        {
            MeshDetail.Far => (12, new Vector2(0.42f, 0.5f) * shape.size.X),
            MeshDetail.Near => ((int)(shape.leaves * finer), shape.leaf * new Vector2(1, 1.15f) / MathF.Sqrt(finer)),
            _ => (shape.leaves, shape.leaf),
        };
        // Long ones hang, the others point to all sides.
        var spread = shape.leaf.Y > shape.leaf.X * 1.5f ? 0.7f : 1.9f;
        // Dice is a struct that changes with each draw; a copy handed elsewhere would repeat the
        // same numbers.
        var chance = new Dice(shape.at);
        for (var i = 0; i < count; i++)
        {
            // Evenly from pole to pole, then moved a little.
            var high = Math.Clamp(1 - 2 * (i + 0.5f) / count + chance.Around(0.5f / MathF.Sqrt(count)), -0.98f, 0.98f);
            // Turning by the golden angle keeps successive leaves from lining up, while equal
            // steps in height give equal areas of the ball.
            var (sin, cos) = MathF.SinCos(i * GoldenAngle + chance.Around(0.3f));
            var wide = MathF.Sqrt(1 - high * high);
            var (place, normal, light) = tufts.At(new Vector3(sin * wide, high, cos * wide));
            var outward = Vector3.Normalize(normal / half);
            // What is left of straight down once the part along `outward` is taken away, so it
            // runs downhill on the surface. It has no length where `outward` is vertical, and the
            // limit of 0.98 above keeps the leaves' directions off the poles.
            var down = Vector3.Normalize(Vector3.Cross(Vector3.Cross(outward, -Vector3.UnitY), outward));
            var along = Vector3.Transform(down, Quaternion.CreateFromAxisAngle(outward, chance.Around(spread)));
            var across = Vector3.Cross(outward, along);
            var size = leaf * (1 + chance.Around(0.3f));
            // Between 0.9 and 1 of the tuft's surface, so that from near and middle distance
            // leaves start where the heart ends.
            place *= half * (0.95f + chance.Around(0.05f));
            // With another crown 2 wide, a leaf 0.7 from its centre gives 0.35 and is dropped,
            // while one at 0.8 gives 0.4 and stays. A dropped leaf skips its remaining draws, so a
            // new neighbour also changes the leaves that come later.
            if (Array.Exists(neighbours, other => ((shape.at + place - other.at) / other.size).Length() < Buried))
                continue;
            // On top they lie flat.
            var lift = outward * (size.Y * (0.34f + chance.Around(0.2f)) * (1 - 0.6f * Math.Max(outward.Y, 0)));
            light *= 1 + chance.Around(0.05f);
            var first = solid.Points.Count;
            if (detail == MeshDetail.Near)
            {
                Add(place - along * (size.Y * 0.45f), 0.95f);
                Add(place - across * (size.X / 2) + lift * 0.3f, 1);
                Add(place + along * (size.Y * 0.55f) + lift, 1.07f);
                Add(place + across * (size.X / 2) + lift * 0.3f, 1);
                solid.FaceTowards(outward, first, first + 1, first + 2, first + 3);
            }
            else
            {
                Add(place - across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.96f);
                Add(place + across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.96f);
                Add(place + along * (size.Y * 0.7f) + lift, 1.06f);
                solid.FaceTowards(outward, first, first + 1, first + 2);
            }

            void Add(Vector3 point, float share)
            {
                solid.Add(point);
                // All corners take the crown's direction and not that of the leaf's own plane, or
                // the tilt of single leaves would show as flicker in the light.
                Soften(solid, outward, light * share);
            }
        }
        return solid;
    }

    /// <summary>Boughs of a fir, from ring to ring of the trunk; the radius is how far they reach.</summary>
    public static Solid Boughs(ModelShape shape, MeshDetail detail)
    {
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        // From afar a third of the boughs, rounded up, stand for all and are wider to make up for
        // it: ten become four, each with a single twig to either side.
        var (count, twigs, wide) = detail switch
        {
            MeshDetail.Far => ((shape.leaves + 2) / 3, 1, 1.7f),
            MeshDetail.Near => (shape.leaves, shape.twigs * 5, 1f),
            _ => (shape.leaves, shape.twigs, 1f),
        };
        Span<Vector3> rib = stackalloc Vector3[twigs + 1];
        for (var i = 0; i < count; i++)
        {
            // They grow in whorls, and lower ones need more room.
            var whorl = (i / BoughsOfWhorl + 0.5f) * BoughsOfWhorl;
            // Boughs are drawn 0.65 of the way to the middle of their whorl, which leaves gaps
            // between whorls. Of 14, the first seven lie between 0.12 and 0.26 of the height and
            // the eighth at 0.62. The limit at `count` keeps an unfinished last whorl from rising
            // past the top.
            var up = MathF.Pow(float.Lerp(i + 0.5f, Math.Min(whorl, count), 0.65f) / count, 1.2f);
            var (root, reach) = Find(shape.rings, up);
            reach *= 1 + chance.Around(0.16f);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle + chance.Around(0.3f));
            var (outward, across) = (new Vector3(sin, 0, cos), new Vector3(cos, 0, -sin));
            var hang = reach * (shape.leaf.Y + chance.Around(0.1f));
            var width = reach * shape.leaf.X * wide * 0.72f + 0.04f;
            var light = 1 + chance.Around(0.08f);
            // It sinks under its own weight, and only its end looks up again.
            for (var j = 0; j <= twigs; j++)
            {
                var share = (float)j / twigs;
                // Half way out it has already sunk by 0.65 of `hang`, and at the end by all of it:
                // the slope eases from 1.4 at the trunk to 0.2.
                rib[j] = root + outward * (reach * share) - Vector3.UnitY * (hang * share * (1.4f - 0.4f * share * share));
            }
            for (var j = 0; j < twigs; j++)
            {
                var share = (j + 0.8f) / twigs;
                for (var side = -1; side <= 1; side += 2)
                {
                    var length = width * MathF.Sin(MathF.PI * (0.2f + 0.62f * share)) * (1 + chance.Around(0.2f));
                    var tip = Vector3.Lerp(rib[j], rib[j + 1], 0.8f) + outward * (length * 0.5f) + across * (length * side);
                    // The base spans two pieces of the rib, so neighbouring twigs overlap and
                    // leave no gap along it; the first has only one piece. The rib must be
                    // complete before this, as it is read ahead at j + 1.
                    AddTwig(rib[Math.Max(j - 1, 0)], rib[j + 1], tip - Vector3.UnitY * (length * (0.75f + chance.Around(0.2f))));
                }
            }

            void AddTwig(Vector3 from, Vector3 to, Vector3 tip)
            {
                // The lower side needs three points of its own at the same places, since a point
                // holds just one normal and one light. They follow the upper three, hence first +
                // 3.
                var first = solid.Points.Count;
                Add(from, Vector3.UnitY, 0.94f);
                Add(to, Vector3.UnitY, 1);
                Add(tip, Vector3.UnitY, 1.1f);
                solid.FaceTowards(Vector3.UnitY, first, first + 1, first + 2);
                if (detail == MeshDetail.Far)
                    return;
                // One looks up into it.
                Add(from, -Vector3.UnitY, 0.6f);
                Add(to, -Vector3.UnitY, 0.66f);
                Add(tip, -Vector3.UnitY, 0.76f);
                solid.FaceTowards(-Vector3.UnitY, first + 3, first + 4, first + 5);
            }

            void Add(Vector3 point, Vector3 side, float share)
            {
                solid.Add(point);
                var away = (point - root) / reach;
                var normal = side.Y < 0 ? outward * 0.7f + side : outward + side * 0.6f + away * 0.4f;
                // Light grows from 0.6 at the trunk to 1.15 at the full reach; the limit of 1 is
                // for tips that hang out beyond it.
                Soften(solid, Vector3.Normalize(normal), light * share * (0.6f + 0.55f * Math.Min(away.Length(), 1)));
            }
        }
        return solid;
    }

    /// <summary>
    /// Needs at least two rings, ordered from the lowest to the highest. With heights 0, 2 and 5
    /// and radii 1.5, 1 and 0, a share of 0.7 means a height of 3.5, half way between the upper
    /// two, and so a reach of 0.5.
    /// </summary>
    private static (Vector3 Root, float Reach) Find(List<Ring> rings, float share)
    {
        var height = rings[0].Centre.Y + (rings[^1].Centre.Y - rings[0].Centre.Y) * share;
        var next = 1;
        while (next < rings.Count - 1 && rings[next].Centre.Y < height)
            next++;
        var (low, high) = (rings[next - 1], rings[next]);
        // The floor avoids a division by zero where two rings lie at one height.
        var between = Math.Clamp((height - low.Centre.Y) / Math.Max(high.Centre.Y - low.Centre.Y, 1e-4f), 0, 1);
        return (Vector3.Lerp(low.Centre, high.Centre, between), low.Radius + (high.Radius - low.Radius) * between);
    }

    /// <summary>
    /// Call it once for each point and in the order of the points, as nothing but the position in
    /// the lists ties them together.
    /// </summary>
    private static void Soften(Solid solid, Vector3 normal, float light)
    {
        solid.Normals.Add(normal);
        solid.Lights.Add(light);
    }
}
