using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

/// <summary>Lifts a sign that hangs in the world above all that it would cover. Whatever turns to the camera and is neither a name nor speech has one by itself.</summary>
[HookOrder(LateFrame = 62)] // when it's known which names are seen
public sealed class SignInWorld : Component
{
    private static readonly LiveList<SignInWorld> all = [];
    private static readonly Comparison<SignInWorld> nearestFirst = (one, other) => one.distance.CompareTo(other.distance);
    private static int placedIn = -1;

    /// <summary>It names a thing, and far above that it would seem to name whatever stands behind.</summary>
    [Authored] private bool staysClose;

    private Graphic? face;
    private Rectangle place;
    private float distance;
    private Lift lift;

    /// <summary>The place of a sign there.</summary>
    public static Rectangle? FindAt(Rectangle place)
    {
        foreach (var sign in all)
        {
            if (sign.place.Meet(place) is { Width: > 0, Height: > 0 })
                return sign.place;
        }
        return null;
    }

    internal static void AddPlaces(List<Rectangle> places)
    {
        foreach (var sign in all)
        {
            if (sign.place.Height > 0)
                places.Add(sign.place);
        }
    }

    protected override void OnCreated() => face = GetInChildren<Graphic>(includeInactive: true);

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled()
    {
        all.Remove(this);
        lift.Forget();
    }

    // One of them decides for all.
    protected override void OnLateFrame()
    {
        if (placedIn == Time.Frame || Camera.Main is not { } camera)
            return;
        placedIn = Time.Frame;
        foreach (var sign in all)
            sign.FindPlace(camera);
        all.Sort(nearestFirst);
        foreach (var sign in all)
            sign.Rise(camera);
    }

    private void FindPlace(Camera camera)
    {
        lift.TakeBack(Transform);
        place = default;
        distance = Vector3.Distance(camera.Transform.Position, Transform.Position);
    }

    private void Rise(Camera camera)
    {
        var metresPerPixel = 0f;
        var own = face is { IsEnabled: true } ? ((RectTransform)Transform).FindIn(camera, out metresPerPixel) : default;
        if (own.Height <= 0)
        {
            lift.Forget();
            return;
        }
        var way = staysClose ? AboveHeads.FindWay(own) : new(0, AboveHeads.FindLift(own));
        place = own with { X = own.X + way.X, Y = own.Y + way.Y };
        lift.Move(Transform, camera, way, metresPerPixel);
    }
}
