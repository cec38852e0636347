using System.Numerics;
using Engine.Pictures;

namespace Engine.Space;

/// <summary>
/// What of a tree or rock is solid: a whole rock as it is drawn, and of a tree the upright trunk that a walker meets, trunks that
/// lean and further stems. Arrows fly at that height.
/// </summary>
internal sealed class PlantBody
{
    private const float Highest = 3; // above there are only leaves
    private const float Thinnest = 0.06f;
    private const float Beyond = 0.08f;
    private const float Roots = 0.6f; // lower, nobody shoots

    // A bough stops arrows, but nobody gets caught in a tree that may have vanished before his lens.
    private const float ThickestBough = 0.2f;
    private const float Upright = 0.85f;

    private readonly Mesh? rock;
    private readonly List<(Ring Low, Ring High, float Radius)> stems = [];
    private readonly bool isLying; // nobody stands with his legs in a log
    private readonly float trunkRadius;
    private readonly float height;

    public PlantBody(Model model, float trunkRadius)
    {
        (this.trunkRadius, height) = (trunkRadius, model.Mesh.Centre.Y * 2);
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

    public void Add(GameObject plant, Matrix4x4 stand)
    {
        plant.Transform.LocalPosition = stand.Translation;
        if (rock is not null && IsAslant(stand))
        {
            plant.Add<MeshCollider>().Mesh = rock.Shaped(stand with { Translation = Vector3.Zero });
            return;
        }
        if (!Matrix4x4.Decompose(stand, out var scale, out var turn, out _))
            return;
        if (rock is not null)
        {
            (plant.Transform.LocalRotation, plant.Transform.LocalScale) = (turn, scale);
            plant.Add<MeshCollider>().Mesh = rock;
            return;
        }
        var trunk = plant.Add<CapsuleCollider>();
        trunk.Radius = trunkRadius * scale.X;
        // Half of it is in the ground, and what grows stands on its origin.
        trunk.Height = 2 * Math.Min(Highest, height * scale.X);
        foreach (var (low, high, radius) in stems)
        {
            if (!isLying && high.Centre.Y * scale.Y < Roots || low.Centre.Y * scale.Y >= Highest)
                continue;
            var (from, to) = (Vector3.Transform(low.Centre * scale, turn), Vector3.Transform(high.Centre * scale, turn));
            var stem = new GameObject("Stem", plant) { Layer = plant.Layer, Tag = plant.Tag };
            (stem.Transform.LocalPosition, stem.Transform.LocalRotation) = ((from + to) / 2, Angles.LookRotation(to - from));
            var part = stem.Add<CapsuleCollider>();
            part.Axis = 2;
            part.Radius = radius * scale.X;
            part.Height = Vector3.Distance(from, to) + part.Radius;
            part.LetsWalkersPass = !isLying && part.Radius < ThickestBough && (to - from).Normalized().Y < Upright;
        }
    }

    // Stones on a slope rise with it while their sides stay upright, which no turn can do.
    private static bool IsAslant(in Matrix4x4 stand)
    {
        var (x, y, z) = (Vector3.Normalize(new(stand.M11, stand.M12, stand.M13)), Vector3.Normalize(new(stand.M21, stand.M22, stand.M23)), Vector3.Normalize(new(stand.M31, stand.M32, stand.M33)));
        return Math.Abs(Vector3.Dot(x, y)) + Math.Abs(Vector3.Dot(y, z)) + Math.Abs(Vector3.Dot(z, x)) > 0.01f;
    }

    private static bool IsInTrunk(Ring low, Ring high, float trunkRadius) =>
        Math.Max((low.Centre with { Y = 0 }).Length(), (high.Centre with { Y = 0 }).Length()) + high.Radius <= trunkRadius + Beyond;
}
