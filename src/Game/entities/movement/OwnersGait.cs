namespace Torvane;

/// <summary>
/// How fast an owner may be, whatever gait he claims. That he can't run or move any more he hears later than it is so here, so
/// both count a while longer.
/// </summary>
internal struct OwnersGait
{
    // A slope, a ferry or others may move whoever stands.
    private const float Drift = 0.2f;

    private Leave _toMove;
    private Leave _toSprint;
    private double _heardAt;
    private bool _isSprinting;

    public float GetSpeed(BaseGameEntity entity, MovementState movementState, ExtraMovementState claimed)
    {
        var silence = Time.UnscaledNow - _heardAt;
        _heardAt = Time.UnscaledNow;
        var maySprint = _toSprint.Holds(entity.CanSprint(), silence);
        // Who sprinted when he left the ground flies on as fast. There is no slow gait in the air.
        var isInAir = (movementState & (MovementState.IsGrounded | MovementState.IsUnderWater | MovementState.IsJump)) == 0;
        if (!isInAir)
            _isSprinting = maySprint && claimed == ExtraMovementState.IsSprinting;
        var gait = _isSprinting ? ExtraMovementState.IsSprinting
            : isInAir || claimed == ExtraMovementState.IsSprinting ? ExtraMovementState.None
            : claimed;
        return Math.Max(Drift, _toMove.Holds(entity.CanMove(), silence) ? entity.GetMoveSpeed(movementState, gait) : 0);
    }

    private struct Leave
    {
        // In seconds. After so much of what he said he must have heard it; in a long silence he couldn't.
        private const double Notice = 1;
        private const double LongestSilence = 3;
        private const double UsualSilence = 0.25;

        private double _endedAt;
        private double _said;

        public bool Holds(bool isGiven, double silence)
        {
            if (isGiven)
            {
                (_endedAt, _said) = (Time.UnscaledNow, 0);
                return true;
            }
            _said += Math.Min(silence, UsualSilence);
            return _said < Notice && Time.UnscaledNow - _endedAt < Notice + LongestSilence;
        }
    }
}
