using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// How far a camera leaves out people and beasts. Only those vanish who stand before the lens. Whoever fights the focus, or is near
/// enough to do so, only turns thin, but all of him, and so does who fights somebody else before him. While two talk, nobody else stands
/// between them and the lens, or behind them in the middle.
/// </summary>
internal readonly struct BodiesInTheWay(Camera camera, Gaze gaze, TalkView? talk)
{
    private const float Largest = 2.7f;
    private const float Undecided = 0.3f; // more room for who has vanished, or he would come and go
    private const float LensShare = 0.6f; // of the way to the focus
    private const float BesideLens = 0.35f;
    private const float BelowLens = 0.8f;
    private const float HeldRoom = 1.3f; // a spear reaches farther than whoever holds it, and its point would be a wedge across the picture
    private const float HeldShare = 0.4f; // of the way to the focus, who keeps what he carries
    private const float PersonalRoom = 2.7f; // nearer, somebody fills the picture
    private const float RoomPerHeight = 1.5f;
    private const float BystanderRoom = 4.2f;
    private const float MostOfPicture = 0.8f; // half a sheep at its edge gives it no depth
    private const float Knee = 0.7f;
    private const float Sheer = 0.49f; // every second pixel, and what hangs on him stays
    private const float SheerFoe = 0.25f; // nobody fights a ghost
    private const float SheerBeforeFoe = 0.75f;
    private const float BesideFocus = 0.45f; // metres: the focus itself, and what it rides on; others have no room there
    private const float Trunk = 0.7f; // of a body's width, without arms and weapons
    private const float HalfHidden = 0.2f; // of a person's width; foes may hide that much
    private const float ToChest = 0.2f;
    private const float ToHips = 0.7f;

    private readonly int bystanders = camera.BystanderLayers;
    private readonly IReadOnlyList<Transform> fought = camera.Fought;
    private readonly Vector3 focus = camera.Focus!.Value;
    private readonly Vector3 foe = camera.Foe.AsVector3();
    private readonly Gaze? toFoe = talk is null && camera.Foe.W > 0.5f ? gaze with { End = Vector3.Lerp(gaze.Eye, camera.Foe.AsVector3(), Sightline.BeforePerson) } : null;

    /// <summary>None if it doesn't belong to a body that may be in the way.</summary>
    public float? FindAbsence(View view, Mesh mesh)
    {
        if (!gaze.IsWithin(view.Transform.Position, talk is null ? Largest : TalkView.Behind) || FindBody(view, mesh) is not { } body)
            return null;
        if (mesh.BoneCount <= 1 && view != body && IsHeldToLens(view.Transform, mesh))
            return 1;
        if (talk is { } pair && !IsFought(body.Transform))
        {
            Measure(body, out var centre, out var half);
            return !pair.Has(body.Transform) && (IsBeforeLens(body) || pair.IsCrossedBy(body.Transform, centre, half, body.Absence > 0)) ? 1 : 0;
        }
        if (IsBeforeLens(body))
            return IsTarget(body.Transform) ? SheerFoe : IsFought(body.Transform) ? Sheer : 1;
        if (IsBeforeFoe(body))
            return IsBystander(body) ? 1 : SheerBeforeFoe;
        if (!IsHiding(body) && !IsCrowding(body))
            return 0;
        return IsBystander(body) ? 1 : IsFought(body.Transform) ? SheerFoe : Sheer;
    }

    /// <summary>People are as wide as their arms only while nothing animates them; beasts are long.</summary>
    /// <param name="ahead">Where one looks, on the ground.</param>
    public static float FindWidth(Transform body, Vector3 half, Vector2 ahead)
    {
        var facing = body.Forward;
        return Math.Min(half.X, half.Z) + Math.Max(0, half.Z - half.X) * MathF.Abs(facing.X * ahead.Y - facing.Z * ahead.X);
    }

    private bool IsTarget(Transform body) => fought.Count > 0 && body.IsWithin(fought[0]);

    private bool IsFought(Transform body)
    {
        for (var i = 0; i < fought.Count; i++)
        {
            if (body.IsWithin(fought[i]))
                return true;
        }
        return false;
    }

    // In a fight the picture belongs to the focus and whom it fights first: of two or three others one would see little but their backs.
    private bool IsCrowding(ModelView body) =>
        fought.Count > 0 && !IsTarget(body.Transform) && gaze.HasBefore(body.Transform.Position, BystanderRoom + (body.Absence > 0 ? Undecided : 0), MostOfPicture);

    private bool IsBystander(ModelView body) => (bystanders >> body.GameObject.Layer & 1) != 0 && !IsFought(body.Transform);

    // Sheep run between two who fight, and whoever has got off his horse has it at his elbow. Who has just fallen there is fought no more.
    private bool IsBeforeFoe(ModelView body)
    {
        if (toFoe is not { } way || IsFought(body.Transform) || IsBeside(body.Transform, focus) || IsBeside(body.Transform, foe))
            return false;
        Measure(body, out var centre, out var half);
        return way.Crosses(body.Transform, centre, half + (body.Absence > 0 ? new Vector3(Undecided) : Vector3.Zero));
    }

    private static bool IsBeside(Transform body, Vector3 place) =>
        Vector2.Distance(new(body.Position.X, body.Position.Z), new(place.X, place.Z)) < BesideFocus;

    // From chest to hips; over a wolf one sees enough.
    private bool IsHiding(ModelView body)
    {
        var place = body.Transform;
        if (IsBeside(place, focus))
            return false;
        Measure(body, out var centre, out var half);
        half *= body.Absence > 0 ? Vector3.One : new Vector3(Trunk, 1, Trunk); // whoever walks along doesn't come and go
        if (!IsFought(place)) // half of him, not an arm: whoever stands beside the focus is no ghost
            half = new Vector3(Math.Min(half.X, half.Z) + HalfHidden, half.Y, half.Z + HalfHidden);
        // Of others who fight him it's enough that one hides his legs: the ground that he has to leave is there.
        return (gaze with { End = gaze.End - new Vector3(0, ToHips, 0) }).Crosses(place, centre, half)
            && (IsFought(place) && !IsTarget(place) || (gaze with { End = gaze.End - new Vector3(0, ToChest, 0) }).Crosses(place, centre, half));
    }

    private bool IsBeforeLens(ModelView body)
    {
        var way = new Vector2(gaze.Way.X, gaze.Way.Z);
        var toLens = way.Length() * LensShare;
        if (toLens < 0.1f)
            return false;
        Measure(body, out var centre, out var half);
        var place = body.Transform.ToWorld(centre);
        half *= body.Transform.Scale.Y;
        var longer = 2 * Math.Max(0, half.Z - half.X) / PersonalRoom; // a beast's head is in the picture when its middle isn't
        if (IsBystander(body) && gaze.HasBefore(place, BystanderRoom + (body.Absence > 0 ? Undecided : 0), MostOfPicture + longer))
            return true;
        var (high, from) = (place.Y - gaze.Eye.Y, new Vector2(place.X - gaze.Eye.X, place.Z - gaze.Eye.Z));
        var more = body.Absence > (IsTarget(body.Transform) ? 0 : IsFought(body.Transform) ? SheerFoe : Sheer) ? Undecided : 0;
        var room = more + (toLens > PersonalRoom ? PersonalRoom + Math.Max(0, half.Y - 1) * RoomPerHeight : toLens);
        if (from.LengthSquared() < room * room)
            return true;
        var width = FindWidth(body.Transform, half, Vector2.Normalize(way)) + BesideLens + more;
        var share = Vector2.Dot(from, way) / way.LengthSquared();
        return share > -0.1f && share < LensShare && (from - way * share).LengthSquared() < width * width && high + half.Y > gaze.Way.Y * share - BelowLens;
    }

    private bool IsHeldToLens(Transform thing, Mesh mesh)
    {
        var away = Vector3.Max(Vector3.Abs(thing.ToLocal(gaze.Eye) - mesh.Centre) - mesh.HalfSize, Vector3.Zero).Length() * thing.Scale.Y;
        return away < Math.Min(HeldRoom, HeldShare * gaze.Way.Length());
    }

    // Whoever is dressed has hardly any mesh of his own.
    private static void Measure(ModelView body, out Vector3 centre, out Vector3 half)
    {
        var (mesh, bones) = (body.Mesh!, body.Model!.Skeleton);
        var least = Vector3.Min(mesh.Centre - mesh.HalfSize, bones.Least);
        var most = Vector3.Max(mesh.Centre + mesh.HalfSize, bones.Most);
        (centre, half) = ((least + most) / 2, (most - least) / 2);
    }

    // Clothes and what hangs on bones go with whoever wears them, but not the hearth before him: its flames would hover.
    private static ModelView? FindBody(View view, Mesh mesh)
    {
        ModelView? body = null;
        for (var place = view.Transform; place is not null; place = place.Parent)
        {
            if (place.GameObject.Get<ModelView>() is { Bones.Length: > 1, Mesh: not null } found)
                body = found;
        }
        return body is not null && IsAtFeet(view, mesh, body) ? null : body;
    }

    private static bool IsAtFeet(View view, Mesh mesh, ModelView body) =>
        view is ModelView { Bones: [var first, ..] } && !first.IsWithin(body.Bones[0])
        && view.Transform.ToWorld(mesh.Centre + new Vector3(0, mesh.HalfSize.Y, 0)).Y - body.Transform.Position.Y < Knee;
}
