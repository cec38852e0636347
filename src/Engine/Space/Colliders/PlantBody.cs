using System.Numerics;
using Engine.Pictures;

namespace Engine.Space;

/// <summary>
/// What of a tree or rock stands beside the upright trunk that a walker meets: trunks that lean, further stems, the upper
/// half of a boulder. Arrows fly at that height.
/// </summary>
internal static class PlantBody
{
    private const float Thinnest = 0.06f;
    private const float Beyond = 0.08f;
    private const float Roots = 0.6f; // lower, nobody shoots

    public static void Add(GameObject trunk, Model model, PlantPlace place, float trunkRadius, float highest)
    {
        if (!Matrix4x4.Decompose(place.Stand(), out var scale, out var turn, out _))
            return;
        if (model.AllShapes.All(shape => shape is { grown: false, kind: Pictures.ShapeKind.Rock or Pictures.ShapeKind.Box or Pictures.ShapeKind.Tube or Pictures.ShapeKind.Ball }))
        {
            var rock = AddPart(trunk, Vector3.Zero, turn);
            rock.Transform.LocalScale = scale;
            rock.Add<MeshCollider>().Mesh = model.Mesh;
            return;
        }
        foreach (var stem in model.AllShapes)
        {
            if (stem is not { kind: Pictures.ShapeKind.Tube, grown: true, isSmall: false, copies: 1 })
                continue;
            for (var i = 1; i < stem.rings.Count; i++)
            {
                var (low, high) = (stem.rings[i - 1], stem.rings[i]);
                var radius = (low.Radius + high.Radius) / 2;
                if (high.Centre.Y * scale.Y < Roots || low.Centre.Y * scale.Y >= highest || radius < Thinnest || IsInTrunk(low, high, trunkRadius))
                    continue;
                var (from, to) = (Vector3.Transform(low.Centre * scale, turn), Vector3.Transform(high.Centre * scale, turn));
                var part = AddPart(trunk, (from + to) / 2, Angles.LookRotation(to - from)).Add<CapsuleCollider>();
                part.Axis = 2;
                part.Radius = radius * scale.X;
                part.Height = Vector3.Distance(from, to) + part.Radius;
            }
        }
    }

    private static bool IsInTrunk(Ring low, Ring high, float trunkRadius) =>
        Math.Max((low.Centre with { Y = 0 }).Length(), (high.Centre with { Y = 0 }).Length()) + high.Radius <= trunkRadius + Beyond;

    private static GameObject AddPart(GameObject trunk, Vector3 at, Quaternion turn)
    {
        var part = new GameObject("Stem", trunk) { Layer = trunk.Layer, Tag = trunk.Tag };
        (part.Transform.LocalPosition, part.Transform.LocalRotation) = (at, turn);
        return part;
    }
}
