using System.Numerics;
using Engine.Space;

namespace Engine.Pictures;

/// <summary>
/// The way from a camera to what it has in focus. Whatever stands there goes as a whole, never in part: things are hollow. What hangs
/// on a thing goes with it. <see cref="PlantsInTheWay"/>, <see cref="ThingsInTheWay"/>, <see cref="EavesInTheWay"/> and <see cref="BodiesInTheWay"/> say what that is.
/// </summary>
public readonly struct Sightline
{
    internal const float BeforePerson = 0.93f; // of the way: what touches a person doesn't hide him

    private const float BelowFocus = 0.3f;
    private const float LargestGlare = 0.5f; // rings on the ground are wider
    private const float GlareRoom = 1.2f;
    private const float GlareRoomPerSize = 4;
    private const float FarthestHeld = 16; // from the lens; what holds it is nearer

    private readonly PlantsInTheWay plants;
    private readonly ThingsInTheWay things;
    private readonly EavesInTheWay eaves;
    private readonly BodiesInTheWay bodies;
    private readonly int layers;
    private readonly Vector3 eye;
    private readonly TalkView? talk;

    /// <param name="camera">One with a focus.</param>
    public Sightline(Camera camera)
    {
        (eye, layers) = (camera.Transform.Position, camera.YieldingLayers);
        talk = camera.Talk is { } pair ? new(eye, pair.One, pair.Other, camera.Saddle) : null;
        var gaze = new Gaze(eye, Vector3.Lerp(eye, camera.Focus!.Value - new Vector3(0, BelowFocus, 0), BeforePerson));
        (plants, things, eaves, bodies) = (new(camera), new(camera, gaze), new(camera), new(camera, gaze, talk));
    }

    /// <summary>The camera keeps before it, because so much would be missed.</summary>
    public static bool IsWall(ModelView thing) => ThingsInTheWay.IsWall(thing);

    /// <summary>Whether plants within this ball may hide somebody who has to be seen.</summary>
    public bool MayBeHiddenBy(Vector3 centre, float radius) => plants.IsNear(centre, radius);

    /// <summary>Lets it vanish or come back, by as much as the time of one frame allows.</summary>
    public void Clear(View view, Mesh mesh)
    {
        if (view is Scatter field)
        {
            field.Clear(plants);
            return;
        }
        var isPlant = mesh is { BoneCount: <= 1, Sway: > 0 };
        if (layers != 0 && mesh.BoneCount <= 1 && FindHolder(view, eye) is { Bones.Length: <= 1, IsSeen: true, Mesh: { } post } holder && ThingsInTheWay.IsSlim(post, holder.Transform.Scale.Y))
        {
            view.Absence = holder.Absence; // half a signpost would be a riddle
            return;
        }
        if (view is not ModelView shown || layers == 0 && !isPlant)
        {
            // Another camera may have left it out.
            view.Absence = layers != 0 && (HasLostHold(view, eye) || view is Particles flames && things.IsCutOff(flames)) ? 1 : 0;
            return;
        }
        var yields = (layers >> view.GameObject.Layer & 1) != 0 && mesh.BoneCount <= 1 && talk?.IsPartOfThem(view.Transform) != true;
        var wanted = isPlant
            ? plants.FindAbsence(view.Transform.Position, mesh.Radius * view.Transform.Scale.Y, view.Absence > 0)
            : bodies.FindAbsence(view, mesh) ?? (yields && (things.Has(shown, mesh) || eaves.Has(shown, mesh)) ? 1 : 0);
        if (wanted == 0 && mesh.BoneCount <= 1 && FindHolder(view, eye) is { Bones.Length: <= 1, IsGone: true, IsSeen: true })
            wanted = 1;
        if (wanted == 0 && !view.CastsShadow && IsGlareAtLens(view, mesh))
            wanted = 1;
        if (wanted == view.Absence)
            return;
        var step = view.IsSeen ? plants.FindStep(view.Transform.Position, mesh.BoneCount <= 1 && view.Absence < wanted) : 1;
        view.Absence = view.Absence < wanted ? Math.Min(wanted, view.Absence + step) : Math.Max(wanted, view.Absence - step);
    }

    /// <summary>Whether a thing that stands there isn't drawn, because the focus would be hidden. Nobody means what he doesn't see.</summary>
    public static bool IsLeftOut(ModelView thing, Camera camera)
    {
        if (thing.Mesh is not { Sway: > 0 } mesh)
            return thing.IsGone;
        return new PlantsInTheWay(camera).Has(thing.Transform.Position, mesh.Radius * thing.Transform.Scale.Y);
    }

    /// <summary>The same for what grows on the ground, or lies there since ever.</summary>
    public static bool IsLeftOut(PlantedThing thing, Camera camera) =>
        new PlantsInTheWay(camera).Has(thing.Transform.Position, thing.Reach);

    /// <summary>What it hangs on or burns in is left out at the moment.</summary>
    public static bool HasLostHold(View view, Vector3 eye) => FindHolder(view, eye) is { IsGone: true, IsSeen: true };

    private static ModelView? FindHolder(View view, Vector3 eye)
    {
        if (Vector3.DistanceSquared(view.Transform.Position, eye) > FarthestHeld * FarthestHeld)
            return null;
        for (var place = view.HangsOn ?? view.Transform.Parent; place is not null; place = place.Parent)
        {
            if (place.GameObject.Get<ModelView>() is { } found)
                return found;
        }
        return null;
    }

    // Stars round a head, sparks and rings of light: near the lens one would see nothing else.
    private bool IsGlareAtLens(View view, Mesh mesh)
    {
        var size = mesh.Radius * view.Transform.Scale.Y;
        return size < LargestGlare && Vector3.Distance(view.Transform.ToWorld(mesh.Centre), eye) < GlareRoom + size * GlareRoomPerSize;
    }
}
