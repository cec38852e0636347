using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The triangle on the ground between a camera and two who talk. Whoever else stands in it hides one of them, or would seem to
/// be the one who is spoken to. Near the lens nobody stands at all, nor at their elbows, nor behind them in the middle of the picture.
/// </summary>
internal readonly struct TalkView
{
    private const float Shoulder = 0.3f;
    internal const float Behind = 12; // metres beyond both: between them one would take him for a third who listens
    private const float Elbow = 1; // metres: in the picture he would melt into one of them
    private const float Undecided = 0.2f; // more room for who has vanished, or he would come and go
    private const float Foreground = 0.75f; // of the way to both: there somebody would be a giant, also at the picture's edge
    private const float PictureEdge = 1.05f; // metres aside for each ahead
    private const float Knee = 0.6f;

    private readonly Transform one;
    private readonly Transform other;
    private readonly Vector3 eye;
    private readonly Vector2 ahead;
    private readonly Place left;
    private readonly Place right;
    private readonly float ground;
    private readonly float saddle;

    public TalkView(Vector3 eye, Transform one, Transform other, float saddle)
    {
        (this.one, this.other, this.eye, this.saddle) = (one, other, eye, saddle);
        var middle = (one.Position + other.Position) / 2;
        ahead = Vector2.Normalize(new Vector2(middle.X - eye.X, middle.Z - eye.Z));
        ground = middle.Y;
        (left, right) = (Find(one.Position), Find(other.Position));
        if (left.Slope > right.Slope)
            (left, right) = (right, left);
    }

    /// <summary>Whether it belongs to one of them, who may be a thing.</summary>
    public bool IsPartOfThem(Transform view) => view.IsWithin(one) || view.IsWithin(other);

    /// <summary>Whether it is the body of one of them, or what he rides on.</summary>
    public bool Has(Transform body) => IsPartOfThem(body) || IsAt(one, body, saddle) || IsAt(other, body, Camera.HorseBack);

    public bool IsCrossedBy(Transform body, Vector3 centre, Vector3 half, bool wasCrossed)
    {
        var scale = body.Scale.Y;
        var at = body.ToWorld(centre);
        var top = at.Y + half.Y * scale;
        var room = Elbow + (wasCrossed ? Undecided : 0);
        if (top > ground + Knee && Math.Min(FindDistanceSquared(one, at), FindDistanceSquared(other, at)) < room * room)
            return true;
        var place = Find(at);
        if (place.Depth <= 0)
            return false;
        var width = BodiesInTheWay.FindWidth(body, half, ahead) * scale + (wasCrossed ? Undecided : 0);
        var (from, to) = place.Depth < Math.Min(left.Depth, right.Depth) * Foreground
            ? (-PictureEdge, PictureEdge)
            : (left.Slope - Shoulder / left.Depth, right.Slope + Shoulder / right.Depth);
        if (place.Slope + width / place.Depth < from || place.Slope - width / place.Depth > to)
            return false;
        var share = right.Slope > left.Slope ? Math.Clamp((place.Slope - left.Slope) / (right.Slope - left.Slope), 0, 1) : 0;
        var depth = 1 / Numbers.Lerp(1 / left.Depth, 1 / right.Depth, share);
        var isBetween = place.Slope > left.Slope && place.Slope < right.Slope;
        if (place.Depth > depth + (isBetween ? Behind : 0))
            return false;
        var sight = Numbers.Lerp(eye.Y, ground + Knee, Math.Min(1, place.Depth / depth));
        return top > sight;
    }

    private static bool IsAt(Transform one, Transform body, float room) => FindDistanceSquared(one, body.Position) < room * room;

    private static float FindDistanceSquared(Transform one, Vector3 at) =>
        new Vector2(one.Position.X - at.X, one.Position.Z - at.Z).LengthSquared();

    private Place Find(Vector3 at)
    {
        var way = new Vector2(at.X - eye.X, at.Z - eye.Z);
        var depth = Vector2.Dot(way, ahead);
        return new(depth, (way.X * ahead.Y - way.Y * ahead.X) / depth);
    }

    /// <summary>Metres before the camera, and how many to the right for each of them.</summary>
    private readonly record struct Place(float Depth, float Slope);
}
