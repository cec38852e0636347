using Engine.Pictures;

namespace Torvane;

/// <summary>What one layer plays and how far it is.</summary>
public partial class StateUpdateData
{
    public string playingStateId = "";

    /// <summary>Always the last input.</summary>
    public int inputPort;
    public float transitionDuration;
    public float playElapsed;
    public float clipSpeed;
    public float clipLength;
    public bool isMoving;

    /// <summary>A state with the same clip needs no new input.</summary>
    public AnimationClip? previousClip;

    /// <summary>Applies the state anew although it plays already.</summary>
    public bool ForcePlay;
    public string WeaponTypeId = "";
    public AnimationPlayableBehaviour.PlayingJumpState PlayingJumpState;
    public bool IsPreviouslyGrounded = true;
    public bool PlayingLandedState;

    /// <summary>Something else may fit better than what plays.</summary>
    public bool HasChanges = true;

    private (MovementState, ExtraMovementState, bool IsDead, bool IsAiming, bool IsResting, string Weapon) situation;

    public void See(MovementState movement, ExtraMovementState manner, bool isDead, bool isAiming, bool isResting)
    {
        var now = (movement, manner, isDead, isAiming, isResting, WeaponTypeId);
        if (now == situation)
            return;
        situation = now;
        HasChanges = true;
    }
}
