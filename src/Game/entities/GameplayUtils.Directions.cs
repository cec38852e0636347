/*
 * Turns cursor positions, input axes and vectors into world points, movement directions and
 * direction enums. MapPlane.IsFlat switches cursor and axis handling between a flat map and one
 * with depth. The two movement-state methods share GetSignedAngle and differ in how they cut the
 * circle. The methods keep no state between calls except the cursor hit buffer, which is
 * overwritten by the next raycast.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>From what a player points at to where a character goes and looks.</summary>
public static partial class GameplayUtils
{
    /// <summary>
    /// Reused to avoid an allocation per call, so one ray yields at most 16 hits and calls must not
    /// overlap.
    /// </summary>
    private static readonly Hit[] s_cursorHits = new Hit[16];

    /// <summary>What the cursor points at, or the point so far ahead of it.</summary>
    public static Vector3 CursorWorldPosition(Camera camera, Vector3 cursorPosition, float distance = 100)
    {
        if (MapPlane.IsFlat)
            return MapPlane.PointAt(camera, cursorPosition);
        camera.ScreenToRay(new Vector2(cursorPosition.X, cursorPosition.Y), out var origin, out var direction);
        var count = Physics.Raycast(origin, direction, distance, s_cursorHits, GameInstance.Singleton.GetTargetLayerMask());
        for (var i = 0; i < count; i++)
        {
            // The player's own character stands before what they point at, and areas can't be seen.
            var entity = s_cursorHits[i].GameObject.Get<IGameEntity>()?.Entity;
            // A hit without an entity counts if it is solid; a hit with an entity counts, trigger
            // or not, unless it is the playing character.
            if (entity is null ? !s_cursorHits[i].Collider.IsTrigger : entity != GameInstance.PlayingCharacterEntity)
                return s_cursorHits[i].Point;
        }
        return camera.ScreenToWorld(cursorPosition);
    }

    /// <summary>
    /// Pulls a point back onto the sphere around the centre. With centre (0,0,0) and distance 5,
    /// (6,0,8) has squared length 100 &gt; 25 and becomes (3,0,4); a point within reach comes back
    /// unchanged.
    /// </summary>
    public static Vector3 ClampPosition(Vector3 centerPosition, Vector3 validatingPosition, float distance)
    {
        var offset = validatingPosition - centerPosition;
        return offset.LengthSquared() > distance * distance ? centerPosition + offset.Normalized() * distance : validatingPosition;
    }

    /// <summary>At the height of the centre.</summary>
    public static Vector3 ClampPositionXZ(Vector3 centerPosition, Vector3 validatingPosition, float distance) =>
        ClampPosition(centerPosition, validatingPosition with { Y = centerPosition.Y }, distance);

    /// <summary>Never longer than 1, so that nobody runs faster on the diagonal.</summary>
    public static Vector3 GetDirectionByAxes(Transform cameraTransform, float xAxis, float yAxis)
    {
        if (MapPlane.IsFlat)
            return new Vector3(xAxis, yAxis, 0);
        // Dropping Y shortens the vector when the camera looks down, so it is normalised again;
        // otherwise a steep view would slow the character.
        var forward = (cameraTransform.Forward with { Y = 0 }).Normalized();
        var right = (cameraTransform.Right with { Y = 0 }).Normalized();
        var direction = forward * yAxis + right * xAxis;
        // Shortens but never lengthens, so a half-pushed stick at 0.5 still gives half speed,
        // while axes (1, 1) have squared length 2 and are cut to 1.
        return direction.LengthSquared() > 1 ? direction.Normalized() : direction;
    }

    /// <summary>
    /// Cuts the circle into eight sectors of 45 degrees, each including its upper bound. For (1,
    /// 1), Atan2(-1, -1) gives -135, which becomes 225 and so UpRight. A vector of almost no length
    /// counts as Down.
    /// </summary>
    public static DirectionType2D GetDirectionTypeByVector2(Vector2 direction)
    {
        if (direction.Length() < 1e-15f)
            return DirectionType2D.Down;
        // From down, through left, up and right.
        var angle = MathF.Atan2(-direction.X, -direction.Y) * (180 / MathF.PI);
        if (angle < 0)
            angle += 360;
        // Down straddles zero, so 0 to 22.5 and everything above 337.5 fall to the last arm.
        return angle switch
        {
            > 22.5f and <= 67.5f => DirectionType2D.DownLeft,
            > 67.5f and <= 112.5f => DirectionType2D.Left,
            > 112.5f and <= 157.5f => DirectionType2D.UpLeft,
            > 157.5f and <= 202.5f => DirectionType2D.Up,
            > 202.5f and <= 247.5f => DirectionType2D.UpRight,
            > 247.5f and <= 292.5f => DirectionType2D.Right,
            > 292.5f and <= 337.5f => DirectionType2D.DownRight,
            _ => DirectionType2D.Down,
        };
    }

    /// <summary>
    /// Arms are tried from the top, so the lower ones rely on those above: -45 reaches the last arm
    /// and is Forward | Right. Straight directions span 60 degrees and diagonals 30. A zero
    /// moveDirection has angle 0 and yields Forward, so callers must test for standing still
    /// themselves.
    /// </summary>
    public static MovementState GetMovementStateByDirection(Vector3 moveDirection, Vector3 entityForward) =>
        GetSignedAngle(moveDirection, entityForward) switch
        {
            >= -30 and <= 30 => MovementState.Forward,
            > 30 and <= 60 => MovementState.Forward | MovementState.Left,
            > 60 and <= 120 => MovementState.Left,
            > 120 and <= 150 => MovementState.Backward | MovementState.Left,
            > 150 or <= -150 => MovementState.Backward,
            <= -120 => MovementState.Backward | MovementState.Right,
            <= -60 => MovementState.Right,
            _ => MovementState.Forward | MovementState.Right,
        };

    /// <summary>
    /// Has no diagonals: forward and backward take 120 degrees each and the sides 60, so a move at
    /// 45 degrees is Forward.
    /// </summary>
    public static MovementState GetStraightlyMovementStateByDirection(Vector3 moveDirection, Vector3 entityForward) =>
        GetSignedAngle(moveDirection, entityForward) switch
        {
            >= -60 and <= 60 => MovementState.Forward,
            > 60 and <= 120 => MovementState.Left,
            > 120 or <= -120 => MovementState.Backward,
            _ => MovementState.Right,
        };

    /// <summary>
    /// Measures between the point of each box that is nearest to the other's centre.
    /// </summary>
    public static float BoundsDistance(Bounds a, Bounds b) => Vector3.Distance(a.Nearest(b.Centre), b.Nearest(a.Centre));

    public static float BoundsDistance(Bounds a, Vector3 point) => Vector3.Distance(a.Nearest(point), point);

    /// <summary>
    /// From (0,0,0) to (0,1,1) this is 45; a target below the origin gives a negative pitch.
    /// </summary>
    public static float GetPitchBetween(Vector3 origin, Vector3 target) => GetPitchByDirection(target - origin);

    /// <summary>Degrees above the horizon.</summary>
    public static float GetPitchByDirection(Vector3 direction) =>
        MathF.Atan2(direction.Y, new Vector2(direction.X, direction.Z).Length()) * (180 / MathF.PI);

    // Left of the entity is positive.
    private static float GetSignedAngle(Vector3 from, Vector3 to)
    {
        var lengths = from.Length() * to.Length();
        // A vector without length has no angle, and dividing by the product would give NaN.
        if (lengths < 1e-15f)
            return 0;
        // Rounding can push the quotient just past 1 or -1, where Acos returns NaN, hence the
        // clamp.
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1, 1)) * (180 / MathF.PI);
        // Acos yields 0 to 180 without a side, so the cross product supplies the sign: moving
        // (-1,0,0) while facing (0,0,1) has cross Y 1 and gives +90.
        return Vector3.Cross(from, to).Y < 0 ? -angle : angle;
    }
}
