using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>
/// Whoever talks to somebody sees both of them, where the window leaves room. The camera looks for a place with nothing in its way,
/// and leaves it to the player where he turns the view himself.
/// </summary>
public partial class WUQFollowCameraControls
{
    private const float TalkSmoothing = 5;
    private const float TalkDistance = 4.2f;
    private const float HeadHeight = 1.5f;

    // Metres between both in the picture.
    private const float Apart = 1.05f;

    // Degrees between the view and the way to the partner.
    private const float SideStep = 22;
    private const float FarthestSide = 85; // beyond it one sees the partner's back
    private const float FarthestAround = 110; // afterwards, so that he stands beside the target
    private const float Shifted = 8;

    private const float RestAfterLook = 1; // seconds after the player has turned the view
    private const float HiddenPartner = 0.6f; // metres beside the target

    // Whoever lies there is seen from the side, whole, and from above.
    private const float FelledDistance = 5;
    private const float FelledSide = 84;
    private const float FarthestFelledSide = 130;
    private const float FelledRise = 16;
    private const float FelledNear = 6; // metres; an archer looks where he has shot

    private const float Settled = 0.5f; // degrees

    private float talkYaw;
    private float? yawAfter; // the talk: where the player looked before, unless he has turned the view since
    private float looksFor;
    private float felledShare;
    private Transform? seenPartner;
    private float seenAhead;
    private bool wasNarrow;

    /// <summary>To whom the target talks.</summary>
    [field: RunTime]
    public Transform? Partner { get; set; }

    /// <summary>The middle of the partner's body, if nobody talks: he lies there, felled.</summary>
    public Transform? Felled { get; set; }

    /// <summary>Where their heads are to be seen.</summary>
    public HeadRoom HeadRoom { get; set; }

    private bool IsPartnerFelled => Felled.Exists();

    private void LookAtPartner()
    {
        var isTalking = Partner.Exists() && target.Exists() && !isShoulderViewEnabled;
        lookShare = Numbers.Lerp(lookShare, isTalking ? 1 : 0, Math.Min(Time.Delta * TalkSmoothing, 1));
        felledShare = Numbers.Lerp(felledShare, isTalking && IsPartnerFelled ? 1 : 0, Math.Min(Time.Delta * TalkSmoothing, 1));
        nearer = (zoomDistance - talkDistance) * lookShare - (FelledDistance - TalkDistance) * felledShare - retreat;
        raised = Math.Max(raised, FelledRise * felledShare);
        hasChosenPlace = isTalking;
        targetCamera.ShowsFaces = isTalking && !IsPartnerFelled;
        targetCamera.Talk = isTalking ? (target!.Parent ?? target, Partner!) : null;
        targetCamera.Saddle = Camera.HorseBack + (isTalking && GameInstance.PlayingCharacterEntity?.PassengingVehicleEntity is VehicleEntity ridden ? ridden.FindReachOfSeats() : 0);
        if (!isTalking)
        {
            LookOn();
            (seenPartner, dividing) = (null, null);
            lookBeside *= lookShare;
            if (lookShare < 0.01f)
                (lookShare, lookBeside) = (0, Vector3.Zero);
            return;
        }
        var place = IsPartnerFelled ? Felled!.Position : Partner!.Position;
        var way = (place - target!.Position) with { Y = 0 };
        var ahead = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        if (seenPartner != Partner)
        {
            if (seenPartner is null && !IsPartnerFelled)
                yawAfter ??= yRotation;
            (seenPartner, looksFor) = (Partner, 0);
            LookFromSide(way, ahead);
        }
        else if (isTurnedByPlayer) // that is left to him as long as he sees both
        {
            (talkYaw, seenAhead, looksFor, yawAfter) = (yRotation, ahead, RestAfterLook, null);
        }
        else if ((looksFor -= Time.Delta) <= 0 && (MathF.Abs(Angles.Difference(seenAhead, ahead)) > Shifted || IsPartnerHidden(way, ahead) || wasNarrow != HeadRoom.Width.HasValue))
        {
            LookFromSide(way, ahead); // who comes running slides on, and would hide his partner in the end
        }
        yRotation = Angles.Wrap(Angles.Lerp(yRotation, talkYaw, Math.Min(Time.Delta * TalkSmoothing, 1)));
        talkDistance = Numbers.Lerp(talkDistance, FindTalkDistance(FindBack(talkYaw), way, Math.Min(zoomDistance, TalkDistance)), Math.Min(Time.Delta * TalkSmoothing, 1));
        var edges = IsPartnerFelled ? Vector2.Zero : FindEdges(FindBack(talkYaw) * talkDistance, way);
        var past = new Vector2((edges.X + edges.Y) / 2 - FindAngle(HeadRoom.Place.X), FindAngle(HeadRoom.Place.Y));
        lookPast = Vector2.Lerp(lookPast, past, lookShare < 0.5f ? 1 : Math.Min(Time.Delta * TalkSmoothing, 1));
        lookBeside = IsPartnerFelled
            ? way / 2 * Math.Min(1, FelledNear / way.Length()) * lookShare
            : (place - target.Position) / 2 * lookShare; // he may stand on a pier, and the target swim below
        targetCamera.Foe = new Vector4(IsPartnerFelled ? place : place + Vector3.UnitY * HeadHeight, lookShare); // nothing hides him either
    }

    /// <summary>Once, to what lies ahead of whoever has arrived.</summary>
    public void LookTowards(Vector3 way) => (yawAfter, isGoingAlong) = (Angles.Wrap(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z))), false);

    // Whoever just walks off goes by what he sees, and a way or a fight has a view of its own.
    private void LookOn()
    {
        var isWalkingOff = seenPartner is not null && Steered != Vector3.Zero;
        if (isTurnedByPlayer || isWalkingOff || isGoingAlong || IsInFight || isShoulderViewEnabled)
            yawAfter = null;
        if (yawAfter is not { } yaw)
            return;
        if (seenPartner is not null)
            yawAfter = yaw = FindViewOfBoth(yaw);
        yRotation = Angles.Wrap(Angles.Lerp(yRotation, yaw, Math.Min(Time.Delta * TalkSmoothing, 1)));
        if (MathF.Abs(Angles.Difference(yRotation, yaw)) < Settled)
            yawAfter = null;
    }

    // Whoever came towards the lens would have the other before him.
    private float FindViewOfBoth(float yaw)
    {
        var turn = Angles.Difference(seenAhead, yaw);
        return MathF.Abs(turn) <= FarthestAround ? yaw : Angles.Wrap(seenAhead + MathF.CopySign(FarthestAround, turn));
    }

    private bool IsPartnerHidden(Vector3 way, float ahead)
    {
        var aside = MathF.Abs(MathF.Sin(float.DegreesToRadians(talkYaw - ahead)));
        return aside * way.Length() < HiddenPartner * Math.Min(1, way.Length());
    }

    private bool HidesPartner(Vector3 lens, Vector3 way)
    {
        var own = (target!.Position - lens) with { Y = 0 };
        var other = own + way;
        return own.Length() < other.Length() && Vector3.Cross(own, other.Normalized()).Length() < HiddenPartner * Math.Min(1, way.Length());
    }

    private bool IsWallBetween(Vector3 lens, Vector3 head) => FindWallBetween(lens, head, wallHitLayerMask | roofLayerMask) is not null;

    private void LookFromSide(Vector3 way, float ahead) => (talkYaw, seenAhead, wasNarrow) = (FindSide(way, ahead), ahead, HeadRoom.Width.HasValue);

    // The way from the middle between both to the camera.
    private Vector3 FindBack(float yaw) => Vector3.Transform(new Vector3(aside, 0, -1), Angles.FromEuler(xRotation, yaw, 0)).Normalized();

    private float FindSide(Vector3 way, float ahead)
    {
        BringBack();
        var own = target!.Position + Vector3.UnitY * targetOffset.Y;
        var (middle, other) = (own + way / 2, own + way);
        dividing = IsPartnerFelled ? null : FindHouseBetween(own, other);
        var near = Angles.Difference(ahead, yRotation) < 0 ? -1 : 1;
        var isAcross = IsPartnerFelled && way.Length() < FelledNear;
        var first = isAcross ? FelledSide : float.RadiansToDegrees(MathF.Asin(Math.Clamp(Apart / Math.Max(way.Length(), 0.1f), 0.4f, 0.9f)));
        var (best, most) = (ahead + near * first, float.NegativeInfinity); // in a corner each side lacks some
        for (var side = first; side < (isAcross ? FarthestFelledSide : FarthestSide); side += SideStep)
        {
            for (var turn = 1; turn >= -1; turn -= 2)
            {
                var yaw = ahead + side * near * turn;
                var back = FindBack(yaw);
                var wanted = FindTalkDistance(back, way);
                var room = FindRoom(middle, back, wanted, wallHitLayerMask | roofLayerMask, out _);
                room -= FindCovered(middle + back * room, Angles.FromEuler(xRotation, yaw, 0)); // a tent beside the lens would fill half of the picture
                var lens = middle + back * room;
                if (FindStallAround(lens, back) is not null || !IsPartnerFelled && (IsWallBetween(lens, own) || IsWallBetween(lens, other)))
                    room = Worsen(room, 2); // it would vanish, and leave a merchant on a bare meadow
                if (HidesPartner(lens, way))
                    room = Worsen(room, 4); // before a wall the lens is so near that his back would fill the picture
                if (IsPartnerFelled && Scenery.Hides(Felled!.Position, lens))
                    room = Worsen(room, 2); // he has fallen behind a tree
                room -= wanted - TalkDistance; // a side that needs more room isn't better because it has more
                if (room > most + 0.3f)
                    (best, most) = (yaw, room);
            }
        }
        return Angles.Wrap(best);

        static float Worsen(float room, float times) => room > 0 ? room / times : room * times;
    }
}
