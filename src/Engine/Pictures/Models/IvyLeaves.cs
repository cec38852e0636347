/*
 * Grows ivy in the plane of an unrolled wall, where X runs across and Y up from the foot, and
 * bends it onto a flat or round wall only as each point is added. Stems are settled first, as a
 * foot, a top, a height and a sway; leaves are then dealt out to them in turn and placed by the
 * same curve that draws the stems. From afar the stems aren't drawn, but still guide the leaves.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Ivy on a wall: stems that part and end at different heights, and leaves that lie along them like tiles.</summary>
internal static class IvyLeaves
{
    private const float BetweenStems = 0.5f;
    private const float StemWidth = 0.05f;
    private const int StemParts = 6;
    private const float Thickness = 0.1f;
    private const float FewerFromAfar = 4;
    private const float MoreFromNear = 2.4f; // or they would be as large as a head

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        var isFar = detail == MeshDetail.Far;
        var many = isFar ? 1 / FewerFromAfar : detail == MeshDetail.Near ? MoreFromNear : 1;
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        // A width of 3 gives 6 stems, and a narrow shape still has 2.
        var stems = new (float Foot, float Top, float Height, float Sway)[Math.Max(2, (int)(shape.size.X / BetweenStems))];
        for (var i = 0; i < stems.Length; i++)
        {
            // Runs from about -1 at the left to 1 at the right. Outer stems are lower, and as tops
            // are spread wider than feet (0.46 against 0.3 of the width), the plant fans out.
            var across = (i + 0.5f) / stems.Length * 2 - 1 + chance.Around(0.4f / stems.Length);
            var height = Math.Clamp(1 - 0.5f * Math.Abs(across) + chance.Around(0.22f), 0.3f, 1) * shape.size.Y;
            stems[i] = (across * 0.3f * shape.size.X, across * 0.46f * shape.size.X, height, chance.Around(MathF.PI));
            for (var part = 0; part < StemParts && !isFar; part++)
                AddStem(stems[i], (float)part / StemParts, (part + 1f) / StemParts);
        }
        // Size shrinks by the root of the number, so that the leaves cover about the same area:
        // from afar 100 become 25, each twice as long and wide.
        var (count, leaf) = ((int)(shape.leaves * many), shape.leaf / MathF.Sqrt(many));
        for (var i = 0; i < count; i++)
        {
            // The feet are bare, the middle is thick, and the ends are single leaves.
            var stem = stems[i % stems.Length];
            var share = 0.5f + chance.Around(0.5f);
            share = 0.04f + 0.96f * MathF.Pow(share, 0.85f);
            // Leaves stray less the higher they are: with 6 stems on a width of 3, by up to 0.55
            // near the foot and 0.125 at the top.
            var spread = shape.size.X / stems.Length * (1.1f - 0.85f * share * share);
            var place = FindPlace(stem, share) + new Vector2(chance.Around(spread), chance.Around(leaf.Y * 0.5f));
            AddLeaf(place, 0.5f + chance.Around(0.5f));
        }
        return solid;

        void AddStem((float Foot, float Top, float Height, float Sway) stem, float from, float to)
        {
            var (low, high, half) = (FindPlace(stem, from), FindPlace(stem, to), new Vector2(StemWidth / 2, 0));
            var first = solid.Points.Count;
            // The stem narrows from 0.075 at the foot to 0.025 at the top. Each part ends as wide
            // as the next begins, so no step shows.
            Add(low - half * (1.5f - from), 0.02f, 0.5f);
            Add(low + half * (1.5f - from), 0.02f, 0.5f);
            Add(high + half * (1.5f - to), 0.02f, 0.5f);
            Add(high - half * (1.5f - to), 0.02f, 0.5f);
            solid.FaceTowards(OutwardAt(low.X), first, first + 1, first + 2, first + 3);
        }

        void AddLeaf(Vector2 place, float depth)
        {
            // They hang a little to the side, and the outer ones get the light.
            var (sin, cos) = MathF.SinCos(chance.Around(0.9f));
            var size = leaf * (1 + chance.Around(0.3f));
            // The two are at right angles, so a leaf turns as a whole without being skewed.
            var (down, side) = (new Vector2(sin, -cos) * size.Y, new Vector2(cos, sin) * (size.X / 2));
            var (near, light) = (Thickness * (0.25f + 0.75f * depth), 0.66f + 0.36f * depth);
            var first = solid.Points.Count;
            if (isFar)
            {
                Add(place - side * 1.1f, near * 0.6f, light);
                Add(place + side * 1.1f, near * 0.6f, light);
                Add(place - down * 0.5f, near * 0.6f, light * 0.9f);
                Add(place + down * 0.6f, near + size.Y * 0.1f, light * 1.06f);
                // The points were added as left, right, top and bottom; this order goes around the
                // leaf instead of crossing it.
                solid.FaceTowards(OutwardAt(place.X), first, first + 2, first + 1, first + 3);
                return;
            }
            // Three points: one hangs down before the other two.
            Add(place - down * 0.35f - side * 0.5f, near * 0.7f, light * 0.94f);
            Add(place - down * 0.35f + side * 0.5f, near * 0.7f, light * 0.94f);
            Add(place + down * 0.65f, near + size.Y * 0.1f, light * 1.06f);
            Add(place - side * 1.1f, near * 0.6f, light);
            Add(place + side * 1.1f, near * 0.6f, light);
            Add(place - down * 0.5f, near * 0.6f, light * 0.9f);
            Add(place + down * 0.3f, near * 0.6f, light * 0.9f);
            // The hanging point lies farther out from the wall than the broad piece behind it,
            // which keeps the two from sharing a plane.
            solid.FaceTowards(OutwardAt(place.X), first, first + 1, first + 2);
            solid.FaceTowards(OutwardAt(place.X), first + 3, first + 5, first + 4, first + 6);
        }

        void Add(Vector2 place, float near, float light)
        {
            var outward = OutwardAt(place.X);
            // A depth above zero is the radius of a round wall, and taking it off again puts the
            // wall's front at Z = 0. With radius 2, across 1 and near 0.1 the angle is 0.5, which
            // gives X = 1.01 and Z = -0.16.
            solid.Add(shape.size.Z > 0
                ? outward * (shape.size.Z + near) + new Vector3(0, place.Y, -shape.size.Z)
                : new Vector3(place.X, place.Y, near));
            solid.Soften(Vector3.Normalize(outward + Vector3.UnitY * 0.35f), light);
        }

        Vector3 OutwardAt(float across)
        {
            // Arc length divided by radius is the angle; a flat wall has no radius to divide by
            // and faces along Z.
            var (sin, cos) = MathF.SinCos(shape.size.Z > 0 ? across / shape.size.Z : 0);
            return new Vector3(sin, 0, cos);
        }
    }

    /// <summary>
    /// A share of 0 is the foot and 1 the tip. The 7 makes a little more than one full wave, 0.12
    /// to either side, and the sway shifts it so that neighbours don't bend alike.
    /// </summary>
    private static Vector2 FindPlace((float Foot, float Top, float Height, float Sway) stem, float share) =>
        new(float.Lerp(stem.Foot, stem.Top, share) + 0.12f * MathF.Sin(stem.Sway + share * 7), share * stem.Height);
}
