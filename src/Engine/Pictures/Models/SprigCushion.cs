using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Sprigs that stand in rings, each ring before the next as the teeth of combs, so that one sees a thick cushion and no gaps.
/// All take their light as the cushion does, and each runs from the lower colour to the upper one.
/// </summary>
internal static class SprigCushion
{
    private const float Lowest = -0.4f; // the rest is in the ground, also on a slope
    private const float Buried = 0.15f; // of a sprig at most: of deeper ones only the tips would lie around the cushion, like crumbs
    private const float Highest = 1.5f; // as an angle
    private const float Heart = 0.78f; // what the sprigs grow from: a larger one would lie bare between them as a dark bowl
    private const float Foot = 0.6f; // of its width, below the lowest sprigs: where the ground falls away one would see a dish
    private const float Upright = 0.86f; // one looks down on them: leaning out, those in front would show only their tips
    private const int LeastRings = 4;
    private const float FarWidth = 3;
    private const float RingsPerLength = 0.46f; // the next looks out above
    private const float FarRingsPerLength = 0.7f;

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        var isFar = detail == MeshDetail.Far;
        var half = shape.size / 2;
        var chance = new Dice(shape.at + shape.size);
        var solid = Solid.Ball(new ModelShape { size = Vector3.One * 2 }, isFar ? 0 : 1);
        solid.Faces.RemoveAll(face => face.Middle(solid.Points).Y < Lowest);
        var lowest = MathF.Asin(Math.Clamp((-Buried * shape.leaf.Y - shape.at.Y) / half.Y, Lowest, 0.75f));
        for (var i = 0; i < solid.Points.Count; i++)
        {
            var way = solid.Points[i];
            Light(way, FootOf(way), 0.85f);
            solid.Points[i] = way * half * (isFar ? 0.9f : Heart);
            if (!isFar && way.Y < MathF.Sin(lowest) - 0.05f)
                solid.Points[i] *= new Vector3(Foot, 1, Foot);
        }
        var leaf = isFar ? shape.leaf * new Vector2(FarWidth, 1.4f) : shape.leaf;
        var wide = (half.X + half.Z) / 2;
        var share = (Highest - lowest) / (Highest - MathF.Asin(Lowest));
        var rings = Math.Max(isFar ? 2 : LeastRings, (int)MathF.Ceiling(1.25f * wide * share / (leaf.Y * (isFar ? FarRingsPerLength : RingsPerLength))));
        for (var ring = 0; ring < rings; ring++)
        {
            var (high, reach) = MathF.SinCos(float.Lerp(lowest, Highest, ring / (rings - 0.5f)));
            var count = Math.Max(4, (int)(MathF.Tau * reach * wide / leaf.X));
            var (first, start) = (solid.Points.Count, chance.Around(3));
            for (var i = 0; i < count; i++)
            {
                var (root, tip) = (WayAt(i), WayAt(i + 0.5f + chance.Around(0.4f)));
                // The lowest are green and lie on the ground, some far out: with an even rim it would be a ball.
                var lies = ring == 0 && !isFar ? 0.5f + chance.Around(0.5f) : 0;
                var length = leaf.Y * (1 + chance.Around(0.35f)) * (1 - 0.4f * lies);
                var lean = new Vector3(tip.X + chance.Around(0.25f), 0, tip.Z + chance.Around(0.25f)) * (length * 0.3f);
                var (ripe, light) = (chance.Around(0.28f), 1 + chance.Around(0.12f));
                solid.Add(root * half * (float.Lerp(isFar ? 0.9f : Heart, isFar ? 0.79f : Heart - 0.06f, Math.Clamp(high * 2, 0, 1)) + chance.Around(0.04f))); // or one would see a gap behind those on top
                Light(root, FootOf(root), 0.7f);
                solid.Add(tip * half * (isFar ? 1 : Upright + 0.3f * lies) + Vector3.UnitY * length + lean);
                Light(tip, (0.8f + ripe) * (1 - 0.85f * lies), light * 1.1f);
            }
            for (var i = 0; i < count; i++)
            {
                var outward = WayAt(i + 0.5f) + Vector3.UnitY * 0.1f;
                var next = first + (i + 1) % count * 2;
                solid.FaceTowards(outward, first + i * 2, next, first + i * 2 + 1);
                if (!isFar && high > 0.15f)
                    solid.FaceTowards(-outward, first + i * 2, next, first + i * 2 + 1); // one looks down on those behind the top
            }

            Vector3 WayAt(float at)
            {
                var (sin, cos) = MathF.SinCos(start + at * MathF.Tau / count);
                return new Vector3(sin * reach, high, cos * reach);
            }
        }
        return solid;

        // Hardly any green on top
        static float FootOf(Vector3 way) => 0.15f + 0.45f * way.Y;

        void Light(Vector3 way, float top, float light)
        {
            solid.Soften(Vector3.Normalize(Vector3.Normalize(way / half) + Vector3.UnitY * 0.6f), light);
            solid.Tops.Add(Math.Clamp(top, 0, 1));
        }
    }
}
