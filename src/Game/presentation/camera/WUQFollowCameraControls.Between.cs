using Engine.Pictures;

namespace Torvane;

/// <summary>Whoever trades is seen whole beside whoever serves him, however little room both their panels leave.</summary>
public partial class WUQFollowCameraControls
{
    private const float Broad = 0.5f; // metres to each side, with what they carry
    private const float FarthestTalk = 7;
    private const float StepBack = 0.25f;
    private const float NearestSeen = 0.5f;

    private float talkDistance = TalkDistance;

    /// <summary>Metres from the middle between both at which they fit.</summary>
    /// <param name="back">From there to the camera.</param>
    private float FindTalkDistance(Vector3 back, Vector3 way, float least = TalkDistance)
    {
        var distance = least;
        if (IsPartnerFelled || HeadRoom.Width is not { } width)
            return distance;
        var (left, right) = (FindAngle(HeadRoom.Place.X - width / 2), FindAngle(HeadRoom.Place.X + width / 2));
        while (distance < FarthestTalk && FindEdges(back * distance, way) is var edges && edges.Y - edges.X > right - left)
            distance += StepBack;
        return distance;
    }

    /// <summary>The left and the right edge of both, in degrees from the middle between them.</summary>
    /// <param name="lens">From the middle between them.</param>
    private static Vector2 FindEdges(Vector3 lens, Vector3 way)
    {
        var ahead = Vector2.Normalize(new(-lens.X, -lens.Z));
        var away = new Vector2(lens.X, lens.Z).Length();
        var half = new Vector2(way.X, way.Z) / 2;
        var (aside, deeper) = (half.X * ahead.Y - half.Y * ahead.X, Vector2.Dot(half, ahead));
        var (own, other) = (Math.Max(away - deeper, NearestSeen), Math.Max(away + deeper, NearestSeen));
        return new(
            Math.Min(Angle((-aside - Broad) / own), Angle((aside - Broad) / other)),
            Math.Max(Angle((-aside + Broad) / own), Angle((aside + Broad) / other)));

        static float Angle(float slope) => float.RadiansToDegrees(MathF.Atan(slope));
    }

    private float FindAngle(float pixels) => float.RadiansToDegrees(MathF.Atan(pixels / targetCamera.PixelsOfMetre));
}
