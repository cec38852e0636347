using System.Numerics;

namespace Engine.Pictures;

/// <summary>Many equal things that stand still, at the cost of one: grass, stones, a wood. Split wide fields into several.</summary>
public sealed class Scatter : ManyView
{
    /// <summary>Metres up to which one sees single leaves.</summary>
    internal const float NearUpTo = 8;

    /// <summary>Metres from which on few triangles do; as trees need it if nothing is said.</summary>
    public float FarFrom { get; set; } = 26;

    /// <summary>Of trees and bushes, in place of the other distances.</summary>
    public CrownReach? Crowns { get; set; }

    /// <summary>Whether cameras keep before it, so that it only has to vanish where they have no room.</summary>
    public bool IsWall { get; set; }

    private const float SamePlace = 0.5f;

    private Mesh? mesh;
    private Mesh? farMesh;
    private Mesh? middleMesh;
    private Mesh? nearMesh;
    private Mesh? shown;
    private FormChange change;
    private bool isThinned;
    private float largest; // how many times as large as its model

    public override Mesh? FormerMesh => change.Former;

    public override float Change => change.Share;

    public override Mesh? Mesh => Count == 0 ? null : shown;

    /// <summary>Nobody counts leaves on the ground.</summary>
    public override Mesh? ShadowMesh => Count == 0 ? null : farMesh ?? shown;

    /// <summary>Shows this mesh from now on, and others where all of them are far away or one is near.</summary>
    public void Clear(Mesh plain, Mesh? far = null, Mesh? near = null, Mesh? middle = null)
    {
        (mesh, farMesh, middleMesh, nearMesh, shown) = (plain, far, middle ?? far, near, plain);
        (change, largest) = (default, 0);
        Clear();
    }

    public override void Prepare(Camera camera)
    {
        if (farMesh is null)
            return;
        var eye = camera.Transform.Position;
        var distance = (Vector3.Distance(eye, Centre) - Radius) * camera.Coarseness;
        if (Crowns is null)
            shown = distance > FarFrom ? farMesh : distance < NearUpTo ? nearMesh ?? mesh : mesh;
        else if (distance > Crowns.Tufts * largest)
            shown = farMesh;
        else
        {
            var away = NearestInSizes(eye) * camera.Coarseness;
            shown = away > Crowns.Tufts ? farMesh : away > Crowns.Leaves ? middleMesh : away > Crowns.Finest ? mesh : nearMesh;
        }
        change.Show(shown, camera, IsSeen);
    }

    // Metres to the next stem, as if each tree were as large as its model.
    private float NearestInSizes(Vector3 eye)
    {
        var nearest = float.PositiveInfinity;
        foreach (ref readonly var plant in Instances)
            nearest = Math.Min(nearest, Vector2.DistanceSquared(new Vector2(plant.Row0.W, plant.Row2.W), new Vector2(eye.X, eye.Z)) / plant.Row1.AsVector3().LengthSquared());
        return MathF.Sqrt(nearest);
    }

    /// <summary>Lets those vanish or come back that are in the way, by as much as the time of one frame allows.</summary>
    internal void Clear(in PlantsInTheWay way)
    {
        if (mesh is null || !isThinned && (IsWall ? way.Passed is null : !way.IsNear(Centre, Radius)))
            return;
        isThinned = false;
        foreach (ref var plant in Changing)
        {
            var reach = mesh.Radius * plant.Row1.AsVector3().Length();
            var absence = plant.Effects.W;
            var root = new Vector3(plant.Row0.W, plant.Row1.W, plant.Row2.W);
            var wanted = IsWall ? way.Passed is { } passed && Vector3.Distance(passed, root) < SamePlace ? 1 : 0
                : mesh.Sway > 0 ? way.IsAround(root, absence > 0) ? 1 : way.FindAbsence(root, reach, absence > 0)
                : FindAbsenceOfStone(way, root, reach, root + new Vector3(0, (mesh.Centre.Y + mesh.HalfSize.Y) * plant.Row1.AsVector3().Length(), 0), absence > 0);
            if (wanted == absence)
            {
                isThinned |= absence > 0;
                continue;
            }
            var step = IsSeen ? way.FindStep(root, wanted > absence) : 1;
            absence = absence < wanted ? Math.Min(wanted, absence + step) : Math.Max(wanted, absence - step);
            plant.Effects.W = absence;
            isThinned |= absence > 0;
        }
    }

    private static float FindAbsenceOfStone(in PlantsInTheWay way, Vector3 root, float reach, Vector3 top, bool isLeftOut) =>
        way.IsUnderfoot(root, reach, top) ? 0
        : way.IsCutOff(root, reach, top, isLeftOut) ? 1
        : way.LooksOver(top, isLeftOut) ? 0
        : way.FindAbsence(root, reach, isLeftOut);

    public void Add(Vector3 position, float yaw, float scale, Colour tint)
    {
        var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * MathF.PI / 180);
        place.Translation = position;
        Add(place, tint);
    }

    /// <param name="rise">Of the ground to the east and north, where roots are to follow it.</param>
    /// <param name="bareness">0 to 1: how much of the ground there is bare rock.</param>
    public void Add(in Matrix4x4 place, Colour tint, Vector2 rise = default, float bareness = 0)
    {
        Add(new Instance(place, tint) { Glow = new Vector4(rise, bareness, -1) });
        var scale = new Vector3(place.M21, place.M22, place.M23).Length();
        largest = Math.Max(largest, scale);
        var reach = mesh is null ? 0 : (mesh.Centre.Length() + mesh.Radius) * scale;
        if (Count == 1)
            (Centre, Radius) = (place.Translation, reach);
        else
            Widen(place.Translation, reach);
    }

    internal void Add(List<Planted> many)
    {
        Reserve(Count + many.Count);
        foreach (var (place, tint, rise, bareness) in many)
            Add(place, tint, rise, bareness);
    }

    private void Widen(Vector3 position, float reach)
    {
        var way = position - Centre;
        var distance = way.Length();
        if (distance + reach <= Radius)
            return;
        var radius = Math.Max(Radius, (distance + reach + Radius) / 2);
        if (distance > 1e-5f)
            Centre += way / distance * (radius - Radius);
        Radius = radius;
    }
}
