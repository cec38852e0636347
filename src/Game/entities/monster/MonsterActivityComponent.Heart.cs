/*
 * LoseHeart sets two deadlines: until the first, IsKneeling stops and crouches the beast at each
 * call; until the second, HasLostHeart holds, unless TakeHeart clears both.
 */
namespace Torvane;

// Who has seen his chief fall kneels, and then keeps the peace as long as he is left alone.
public partial class MonsterActivityComponent
{
    private const float Kneels = 12;
    /// <summary>
    /// Runs from the same moment as the kneeling, so 108 seconds are left after those 12.
    /// </summary>
    private const float KeepsPeace = 120;

    private double _kneelsUntil;
    private double _keepsPeaceUntil;

    private bool HasLostHeart => Time.UnscaledNow < _keepsPeaceUntil;

    public void LoseHeart(Vector3 before)
    {
        (_kneelsUntil, _keepsPeaceUntil) = (Time.UnscaledNow + Kneels, Time.UnscaledNow + KeepsPeace);
        ClearActionState();
        EndRow();
        Entity.SetTargetEntity(null);
        Entity.SetLookRotation(Angles.LookRotation(MapPlane.Along(before - Entity.EntityTransform.Position)));
    }

    private void TakeHeart() => _kneelsUntil = _keepsPeaceUntil = 0;

    private bool IsKneeling()
    {
        if (_kneelsUntil <= 0)
            return false;
        Entity.StopMove();
        // The first call past the deadline still returns true: it ends the crouch and zeroes the
        // field, so later calls leave movement alone.
        var isDone = Time.UnscaledNow >= _kneelsUntil;
        Entity.SetExtraMovementState(isDone ? ExtraMovementState.None : ExtraMovementState.IsCrouching);
        _kneelsUntil = isDone ? 0 : _kneelsUntil;
        return true;
    }
}
