using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Sprigs that stand out of a lobe here and there, and hang over its lower edge: without them each lobe would be clipped to a ball.
/// They are no part of its size, by which woods are planted.
/// </summary>
internal static class LobeSprigs
{
    private const float Apart = 1.9f; // of a sprig's length
    private const float Buried = 0.52f; // of the other's size
    private const float Rooted = 0.93f; // of the way to the surface
    private const float Thick = 0.012f; // its stem, as a share of its length
    private const float Strand = 0.75f; // metres of a part's width for which there are some
    private const float Lowest = -0.3f; // without stems those below would hover in the air
    private const float Bare = -0.35f; // where the waves over a lobe are lower it has none

    /// <summary>Strands below a part whose leaves hang: it would end in a smooth bowl.</summary>
    public static void Hang(Solid solid, ModelShape part, MeshDetail detail, Vector2 leaf, ModelShape[] neighbours, Func<Vector3, Vector3> at)
    {
        solid.Strays = solid.Points.Count;
        var half = part.size / 2;
        var count = (int)((detail == MeshDetail.Near ? 9 : 6) * (half.X + half.Z) / Strand) + 3;
        for (var i = 0; i < count; i++)
        {
            var chance = new Dice(part.at + new Vector3(i, 0.71f, i));
            var (sin, cos) = MathF.SinCos(i * GoldenSpiral.Angle + chance.Around(0.4f));
            var root = at(Vector3.Normalize(new Vector3(sin, -0.35f - i % 5 * 0.2f + chance.Around(0.15f), cos))) * Rooted;
            if (Array.Exists(neighbours, other => ((part.at + root - other.at) / other.size).Length() < Buried))
                continue;
            var outward = new Vector3(sin, 0, cos);
            var reach = half.Y * (0.45f + chance.Around(0.3f));
            var leaves = Math.Clamp((int)(reach / leaf.Y * (detail == MeshDetail.Near ? 2.4f : 1.5f)), 2, 8);
            for (var one = 0; one < leaves; one++)
            {
                var place = root - Vector3.UnitY * (reach * one / leaves) + outward * chance.Around(0.04f);
                var facing = Vector3.Transform(outward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, chance.Around(1.2f)));
                var along = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, facing) * ((one % 2 * 2 - 1) * 0.3f) - Vector3.UnitY);
                AddLeaf(solid, detail, place, along, facing, leaf * (1.1f - 0.3f * one / leaves), outward, 0.9f + chance.Around(0.08f), 0);
            }
        }
    }

    /// <param name="leaf">As wide and as long as others of the lobe.</param>
    /// <param name="at">Where the lobe's surface lies on a way from its middle.</param>
    public static void Add(Solid solid, ModelShape lobe, MeshDetail detail, Vector2 leaf, ModelShape[] neighbours, Func<Vector3, Vector3> at)
    {
        if (lobe.leaves == 0)
            return;
        solid.Strays = solid.Points.Count;
        var half = lobe.size / 2;
        var across = (half.X + half.Z) / 2;
        var length = Math.Clamp(0.34f * Math.Max(across, 0.6f * half.Y), 0.1f, 0.9f);
        var count = (int)(MathF.Tau * across * (across + half.Y) / (length * length * Apart));
        var start = new Dice(lobe.at + lobe.size);
        var waves = new Vector3(start.Around(3), start.Around(3), start.Around(3));
        for (var i = 0; i < count; i++)
        {
            if (detail == MeshDetail.Middle ? i % 2 > 0 : lobe.copies > 1 && i % 3 == 0)
                continue; // all copies together would have more corners than a mesh can
            var chance = new Dice(lobe.at + new Vector3(i, 0.37f, i));
            var way = GoldenSpiral.WayOf(i, count, chance.Around(1f / count), chance.Around(0.5f));
            if (MathF.Sin(3.3f * way.X + waves.X) + MathF.Sin(2.9f * way.Y + waves.Y) + MathF.Sin(3.1f * way.Z + waves.Z) < 2 * Bare + chance.Around(0.5f))
                continue;
            if (detail == MeshDetail.Plain && way.Y < Lowest)
                continue;
            var root = at(way) * Rooted;
            if (Array.Exists(neighbours, other => CrownLobe.IsWithin(other, lobe.at + root, Buried)))
                continue;
            var outward = Vector3.Normalize(way / half);
            var aside = Vector3.Normalize(Vector3.Cross(outward, Math.Abs(outward.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            // Those on top reach up to the light, and those below its middle bend down.
            var along = Vector3.Normalize(outward + aside * chance.Around(0.9f) + Vector3.UnitY * (0.1f * Numbers.Smooth(0, 0.5f, way.Y) - 0.35f * Numbers.Smooth(0.2f, -0.3f, way.Y)));
            var drop = length * (way.Y < 0.2f ? 0.28f : 0.1f);
            AddSprig(root, along, length * (1 + chance.Around(0.45f)) * (1 - 0.45f * Numbers.Smooth(0.3f, 0.8f, way.Y)), drop, outward, ref chance); // long ones on top would be spikes
        }

        void AddSprig(Vector3 root, Vector3 along, float reach, float drop, Vector3 outward, ref Dice chance)
        {
            var leaves = detail == MeshDetail.Middle ? 1 : detail == MeshDetail.Near ? Math.Clamp((int)(reach / leaf.Y * 2.4f), 3, 7) : Math.Clamp((int)(reach / leaf.Y * 1.7f), 2, 3);
            var roll = Vector3.Transform(Vector3.Normalize(Vector3.Cross(along, Math.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY)), Quaternion.CreateFromAxisAngle(along, chance.Around(0.9f)));
            var (light, top) = CrownLobe.FindTone(0.6f * outward.Y + 0.15f);
            light *= 1 + chance.Around(0.07f);
            top = Math.Clamp(top + (detail == MeshDetail.Near ? 0.1f : 0) + chance.Around(0.08f), 0, 1); // light comes through them
            if (detail == MeshDetail.Near)
                AddStem(root, root + along * (0.55f * reach) - Vector3.UnitY * (0.3f * drop), root + along * reach - Vector3.UnitY * drop, roll * (Thick * reach), outward, light);
            for (var i = 0; i < leaves; i++)
            {
                var share = (i + 0.6f) / leaves;
                var way = Vector3.Normalize(along - Vector3.UnitY * (2 * share * drop / reach));
                var place = root + along * (reach * share) - Vector3.UnitY * (drop * share * share);
                var isLast = i == leaves - 1;
                var pointing = isLast ? way : Vector3.Normalize(way + roll * ((i % 2 * 2 - 1) * (0.7f + chance.Around(0.2f))));
                AddLeaf(solid, detail, place, pointing, Vector3.Normalize(Vector3.Cross(way, roll) + outward * chance.Around(0.4f)), detail == MeshDetail.Middle ? new Vector2(0.62f, 0.95f) * reach : leaf * ((detail == MeshDetail.Near ? 1.3f : 1.15f) - 0.3f * share), Vector3.Normalize(outward + 0.4f * pointing), light, top);
            }
        }

        void AddStem(Vector3 root, Vector3 bend, Vector3 end, Vector3 aside, Vector3 normal, float light)
        {
            var first = solid.Points.Count;
            foreach (var point in new[] { root - aside, root + aside, bend + aside, bend - aside, end })
            {
                solid.Add(point);
                solid.Soften(normal, 0.7f * light);
                solid.Tops.Add(0);
            }
            solid.Face(first, first + 1, first + 2, first + 3);
            solid.Face(first + 3, first + 2, first + 4);
            solid.Faces.AddRange([solid.Faces[^2].Turned, solid.Faces[^1].Turned]);
        }
    }

    private static void AddLeaf(Solid solid, MeshDetail detail, Vector3 place, Vector3 along, Vector3 facing, Vector2 size, Vector3 normal, float light, float top)
    {
        var beside = Vector3.Normalize(Vector3.Cross(facing, along)) * (size.X / 2);
        var (first, hasTops) = (solid.Points.Count, solid.Tops.Count > 0);
        if (detail == MeshDetail.Near)
        {
            Add(place, 0.92f);
            Add(place + along * (size.Y * 0.45f) - beside, 1);
            Add(place + along * size.Y, 1.06f);
            Add(place + along * (size.Y * 0.45f) + beside, 1);
            solid.CutLeaf();
            solid.FaceTowards(facing, first, first + 1, first + 2, first + 3);
        }
        else
        {
            Add(place - beside, 0.93f);
            Add(place + beside, 0.93f);
            Add(place + along * size.Y, 1.07f);
            if (detail < MeshDetail.Middle)
                solid.CutTriangle();
            solid.FaceTowards(facing, first, first + 1, first + 2);
        }
        solid.Faces.Add(solid.Faces[^1].Turned); // before the sky one sees them from all sides

        void Add(Vector3 point, float share)
        {
            solid.Add(point);
            solid.Soften(normal, light * share);
            if (hasTops)
                solid.Tops.Add(top);
        }
    }
}
