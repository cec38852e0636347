using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A part of a birch's crown: thin twigs that hang from the end of a bough, with leaves on both sides. It has no heart, so one
/// sees the sky between them.
/// </summary>
internal static class HangingTwigs
{
    private const float Finer = 3.4f; // leaves of who stands beside it
    private const float Thick = 0.02f; // a twig

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        var half = shape.size / 2;
        var solid = new Solid();
        // From afar one leaf is a piece of a twig, and then of three.
        var (twigs, leaves, leaf) = (Math.Max(6, (int)(24 * shape.size.X)), (float)shape.leaves, shape.leaf);
        (twigs, leaves, leaf) = detail switch
        {
            MeshDetail.Near => (twigs * 2, leaves * Finer, leaf / MathF.Sqrt(Finer) * 1.35f),
            MeshDetail.Middle => (twigs, leaves / 4.5f, leaf * new Vector2(1.5f, 3)),
            MeshDetail.Far => (twigs / 3, leaves / 12, leaf * new Vector2(3.4f, 3.5f)),
            _ => (twigs, leaves, leaf),
        };
        for (var twig = 0; twig < twigs; twig++)
        {
            var chance = new Dice(shape.at + new Vector3(twig));
            var far = 0.94f * MathF.Sqrt((twig + 0.5f) / twigs); // one at the very rim would be a leaf or two in the air
            var (sin, cos) = MathF.SinCos(twig * GoldenSpiral.Angle + chance.Around(0.4f));
            var outward = new Vector3(sin, 0, cos);
            var (reach, top, end) = (outward * half * far, half.Y * (MathF.Sqrt(1.05f - far * far) * (0.85f + chance.Around(0.2f))), half.Y * (-0.55f + chance.Around(0.45f)));
            if (detail == MeshDetail.Near)
                AddTwig(Along(0), Along(0.35f), Along(1), outward);
            var count = (int)(leaves * (twig + 1) / twigs) - (int)(leaves * twig / twigs);
            for (var i = 0; i < count; i++)
            {
                var down = (i + 0.5f + chance.Around(0.3f)) / count;
                var facing = Vector3.Transform(outward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, chance.Around(1.1f)));
                var aside = Vector3.Cross(Vector3.UnitY, facing) * (i % 2 * 2 - 1);
                // Without a twig each reaches down to the next, or they would hang in the air.
                var next = Along(Math.Min(down + 1f / count, 1.1f)) - Along(down);
                var along = detail == MeshDetail.Near
                    ? Vector3.Normalize(aside * (0.45f + chance.Around(0.3f)) - Vector3.UnitY + outward * (0.9f * (1 - down)))
                    : Vector3.Normalize(Vector3.Normalize(next) + aside * (0.1f + chance.Around(0.1f)));
                var size = leaf * (1 + chance.Around(0.25f));
                if (detail != MeshDetail.Near)
                    size.Y = Math.Max(size.Y, 1.7f * next.Length());
                AddLeaf(Along(down), along, facing + Vector3.UnitY * (0.8f * (1 - down)), size,
                    Vector3.Normalize(outward * far + Vector3.UnitY * (0.9f - 0.7f * down)), (0.72f + 0.34f * far) * (1 + chance.Around(0.07f)));
            }

            // It bends over before it hangs.
            Vector3 Along(float share) => reach * (1 - 0.4f * (1 - share) * (1 - share)) + Vector3.UnitY * float.Lerp(top, end, MathF.Pow(share, 1.2f));
        }
        return solid;

        void AddTwig(Vector3 top, Vector3 bend, Vector3 end, Vector3 outward)
        {
            var (first, across) = (solid.Points.Count, Vector3.Cross(Vector3.UnitY, outward) * (Thick / 2));
            foreach (var point in new[] { top - across, top + across, bend + across, bend - across, end })
            {
                solid.Add(point);
                solid.Soften(outward, 0.8f); // darker it would be a speckle between golden leaves
            }
            solid.FaceTowards(outward + Vector3.UnitY, first, first + 1, first + 2, first + 3);
            solid.FaceTowards(outward, first + 2, first + 3, first + 4);
        }

        void AddLeaf(Vector3 place, Vector3 along, Vector3 facing, Vector2 size, Vector3 normal, float light)
        {
            var (first, across) = (solid.Points.Count, Vector3.Normalize(Vector3.Cross(along, facing)));
            if (detail == MeshDetail.Near)
            {
                // With three corners it would be a shard of glass.
                Add(place - along * (size.Y * 0.4f), 0.94f);
                Add(place - across * (size.X * 0.55f), 0.98f);
                Add(place + along * (size.Y * 0.7f), 1.06f);
                Add(place + across * (size.X * 0.55f), 1.01f);
                solid.CutLeaf();
                solid.FaceTowards(facing, first, first + 1, first + 2, first + 3);
                return;
            }
            Add(place - along * (size.Y * 0.3f) - across * (size.X / 2), 0.95f);
            Add(place - along * (size.Y * 0.3f) + across * (size.X / 2), 0.99f);
            Add(place + along * (size.Y * 0.7f), 1.06f);
            if (detail < MeshDetail.Middle)
                solid.CutTriangle();
            solid.FaceTowards(facing, first, first + 1, first + 2);

            void Add(Vector3 point, float share)
            {
                solid.Add(point);
                solid.Soften(normal, light * share);
            }
        }
    }
}
