/*
 * Builds a fern as one solid, frond by frond around a common root at the origin. For each frond
 * Make first fills the rib with points along a curve, then hangs a triangle to both sides of it
 * for each twig. Points come in pairs, one for the upper side and a darker one for the lower.
 * Chance is seeded by the shape's place, so the same fern grows again, and one more draw would
 * change all that follow it.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Fronds of a fern: they rise from one root and bend over.</summary>
internal static class FernFronds
{
    private const int FarTwigs = 3;

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        var isFar = detail == MeshDetail.Far;
        var twigs = isFar ? Math.Min(FarTwigs, shape.twigs) : shape.twigs;
        var wide = isFar ? 2 : 1; // from near one sees between them
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        // Two more than the twigs, since from afar the last triangle reads rib[twigs + 1]. All
        // fronds reuse it: a stackalloc inside the loop would take more stack with each.
        Span<(int Above, int Below)> rib = stackalloc (int, int)[twigs + 2];
        for (var i = 0; i < shape.leaves; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenSpiral.Angle + chance.Around(0.3f));
            var (outward, across) = (new Vector3(sin, 0, cos), new Vector3(cos, 0, -sin));
            // Young ones stand upright in the middle and old ones lie around them, or it would be a funnel.
            var age = (float)i / shape.leaves;
            var reach = shape.size.X / 2 * (0.55f + 0.5f * age + chance.Around(0.12f));
            var high = shape.size.Y * (1.15f - 0.45f * age + chance.Around(0.12f));
            var bend = 1.9f + 0.5f * age;
            for (var j = 0; j < rib.Length; j++)
                rib[j] = AddBoth(RibAt(j), j, 0.9f);
            for (var j = 0; j < twigs; j++)
            {
                // The power moves the widest place towards the root, to about 0.3 of the twigs,
                // and the sine stays above zero at both ends.
                var length = reach * shape.leaf.X * MathF.Sin(MathF.PI * MathF.Pow(0.1f + 0.88f * (j + 0.5f) / twigs, 0.7f));
                for (var side = -1; side <= 1; side += 2)
                {
                    var tip = AddBoth(RibAt(j + 1.2f) + across * (length * side) + outward * (length * 0.4f) - Vector3.UnitY * (length * 0.3f), j, 1.1f);
                    solid.FaceTowards(Vector3.UnitY + outward * 0.01f, rib[j].Above, rib[j + wide].Above, tip.Above);
                    if (!isFar) // one looks down on it
                        solid.FaceTowards(outward * 0.01f - Vector3.UnitY, rib[j].Below, rib[j + wide].Below, tip.Below);
                }
            }

            Vector3 RibAt(float twig)
            {
                var share = twig / (twigs + 1);
                // With a bend of 1.9 the rib peaks at 0.89 of `high` two thirds of the way out and
                // ends at 0.7; with 2.4 it would end at 0.2.
                return outward * (reach * share) + Vector3.UnitY * (high * share * (2.6f - bend * share));
            }

            (int Above, int Below) AddBoth(Vector3 point, int twig, float light)
            {
                light *= 0.8f + 0.25f * twig / twigs;
                var normal = Vector3.Normalize(outward * 0.5f + Vector3.UnitY);
                // Two normals and lights for two points, in the same order: upper, then lower.
                solid.Soften(normal, light);
                solid.Soften(normal, light * 0.88f);
                return (solid.Add(point), solid.Add(point));
            }
        }
        return solid;
    }
}
