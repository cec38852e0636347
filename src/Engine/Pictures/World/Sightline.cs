using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The way from a camera to what it has in focus. Whatever stands there goes as a whole, never in part: things are hollow.
/// Houses and other large things stay, because the camera keeps before them, except where it has no room there.
/// </summary>
public readonly struct Sightline
{
    private const float Largest = 2.7f;
    private const float LargestBesidePassed = 4;
    private const float Clearance = 0.25f;
    private const float FadingSeconds = 0.15f;

    private readonly int layers;
    private readonly Vector3 eye;
    private readonly Vector3 end;
    private readonly Transform? passed;
    private readonly float largest;

    public Sightline(Camera camera)
    {
        if (camera.Focus is not { } focus)
            return;
        layers = camera.YieldingLayers;
        passed = camera.Passed.Exists() ? camera.Passed.Transform : null;
        largest = passed is null ? Largest : LargestBesidePassed; // a wall's next piece goes, too
        eye = camera.Transform.Position;
        end = Vector3.Lerp(eye, focus - new Vector3(0, 0.3f, 0), 0.93f); // what touches a person doesn't hide him
    }

    /// <summary>Lets it vanish or come back, by as much as the time of one frame allows.</summary>
    public void Clear(View view, Mesh mesh)
    {
        if ((layers >> view.GameObject.Layer & 1) == 0 || mesh.BoneCount > 1 || view is not ModelView)
        {
            view.Absence = 0; // another camera may have left it out
            return;
        }
        var isInTheWay = passed is not null && view.Transform.IsWithin(passed) || IsCrossedBy(view.Transform, mesh);
        if (!isInTheWay && view.Absence == 0)
            return;
        var step = view.IsSeen ? Time.UnscaledDelta / FadingSeconds : 1;
        view.Absence = Math.Clamp(view.Absence + (isInTheWay ? step : -step), 0, 1);
    }

    private bool IsCrossedBy(Transform place, Mesh mesh)
    {
        var scale = place.Scale.Y;
        if (mesh.Radius * scale > largest || Vector3.Distance(eye, place.Position) > Vector3.Distance(eye, end) + largest * 2)
            return false;
        var from = place.ToLocal(eye) - mesh.Centre;
        var way = place.ToLocal(end) - mesh.Centre - from;
        var half = mesh.HalfSize + new Vector3(Clearance, 0, Clearance) / scale;
        var (enters, leaves) = (0f, 1f);
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-5f)
            {
                if (MathF.Abs(from[axis]) > half[axis])
                    return false;
                continue;
            }
            var (one, other) = ((-half[axis] - from[axis]) / way[axis], (half[axis] - from[axis]) / way[axis]);
            enters = Math.Max(enters, Math.Min(one, other));
            leaves = Math.Min(leaves, Math.Max(one, other));
        }
        return enters < leaves;
    }
}
