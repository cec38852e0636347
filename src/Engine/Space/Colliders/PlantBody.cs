using System.Numerics;
using Engine.Pictures;

namespace Engine.Space;

/// <summary>
/// What of a tree or rock stands beside the upright trunk that a walker meets: trunks that lean, further stems, the upper
/// half of a boulder. Arrows fly at that height.
/// </summary>
internal sealed class PlantBody
{
    private const float Thinnest = 0.06f;
    private const float Beyond = 0.08f;
    private const float Roots = 0.6f; // lower, nobody shoots

    private readonly Mesh? rock;
    private readonly List<(Ring Low, Ring High, float Radius)> stems = [];
    private readonly bool isLying; // nobody stands with his legs in a log

    public PlantBody(Model model, float trunkRadius)
    {
        var shapes = model.AllShapes.ToArray();
        if (shapes.All(shape => shape is { grown: false, kind: Pictures.ShapeKind.Rock or Pictures.ShapeKind.Box or Pictures.ShapeKind.Tube or Pictures.ShapeKind.Ball }))
        {
            rock = model.Mesh;
            return;
        }
        isLying = true;
        foreach (var stem in shapes)
        {
            if (stem is not { kind: Pictures.ShapeKind.Tube, grown: true, isSmall: false, copies: 1 })
                continue;
            isLying &= stem.rings.TrueForAll(ring => ring.Centre.Y < Roots);
            for (var i = 1; i < stem.rings.Count; i++)
            {
                var (low, high) = (stem.rings[i - 1], stem.rings[i]);
                var radius = (low.Radius + high.Radius) / 2;
                if (radius >= Thinnest && !IsInTrunk(low, high, trunkRadius))
                    stems.Add((low, high, radius));
            }
        }
    }

    public void Add(GameObject trunk, PlantPlace place, float highest)
    {
        if (!Matrix4x4.Decompose(place.Stand(), out var scale, out var turn, out _))
            return;
        if (rock is not null)
        {
            var part = AddPart(trunk, Vector3.Zero, turn);
            part.Transform.LocalScale = scale;
            part.Add<MeshCollider>().Mesh = rock;
            return;
        }
        foreach (var (low, high, radius) in stems)
        {
            if (!isLying && high.Centre.Y * scale.Y < Roots || low.Centre.Y * scale.Y >= highest)
                continue;
            var (from, to) = (Vector3.Transform(low.Centre * scale, turn), Vector3.Transform(high.Centre * scale, turn));
            var part = AddPart(trunk, (from + to) / 2, Angles.LookRotation(to - from)).Add<CapsuleCollider>();
            part.Axis = 2;
            part.Radius = radius * scale.X;
            part.Height = Vector3.Distance(from, to) + part.Radius;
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
