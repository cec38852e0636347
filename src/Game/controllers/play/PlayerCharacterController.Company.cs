using Brevant;

namespace Torvane;

/// <summary>Going along with another player.</summary>
public partial class PlayerCharacterController
{
    private const float BesideDistance = 1.5f;
    private const float Beside = 0.5f;

    private bool isCatchingUp;
    private bool hasSetOut;

    // What was begun before he set out ends by itself.
    private bool IsBusyHere => PlayingCharacterEntity!.IsPlayingAttackOrUseSkillAnimation() || ConstructingBuildingEntity.Exists();

    /// <summary>Up to another player, and along with him until the player steers again or does anything else.</summary>
    public virtual void GoAfter(BasePlayerCharacterEntity friend)
    {
        SelectedEntity = friend;
        SetTarget(friend, TargetActionType.ClickActivate, false);
        SetOutAfterIt(); // he may stand where he was followed to before
        hasSetOut = false;
    }

    /// <summary>Nobody is dragged away from what he has just begun.</summary>
    public void StayBehind()
    {
        if (!IsGoingWith(null))
            return;
        _isFollowingTarget = false;
        Stop();
        ClearTarget(true);
    }

    /// <param name="friend">Without one, with anybody.</param>
    public bool IsGoingWith(BasePlayerCharacterEntity? friend) =>
        _isFollowingTarget && TryGetDoActionEntity<BasePlayerCharacterEntity>(out var other) && (friend is null || other == friend);

    /// <summary>Also each time that the friend goes on.</summary>
    protected virtual void OnSetOutWith(BasePlayerCharacterEntity friend) { }

    /// <summary>By a blow or a building, not by the player's own steps.</summary>
    protected virtual void OnLeftBehind(BasePlayerCharacterEntity friend) { }

    // Who stops behind him stands before his camera.
    private void GoWith(BasePlayerCharacterEntity friend)
    {
        var isBusy = IsBusyHere;
        if (isBusy && hasSetOut)
        {
            StayBehind();
            OnLeftBehind(friend);
            return;
        }
        // No panel ends it: he goes on as soon as he is done with whoever stands there.
        var isHeld = PanelAccess.KeepsHimThere;
        if (isHeld && hasSetOut)
        {
            if (isCatchingUp)
                Stop();
            isCatchingUp = false;
            return;
        }
        hasSetOut |= !isBusy && !isHeld;
        var (source, target) = (EntityTransform.Position, friend.EntityTransform.Position);
        var isNear = OverlappedEntity(friend, source, target, friend.GetActivatableDistance());
        if (isNear && !isCatchingUp)
            return;
        var right = friend.EntityTransform.Right;
        var place = target + (Vector3.Dot(source - target, right) < 0 ? -right : right) * BesideDistance;
        var hasStopped = isNear && isCatchingUp && (PlayingCharacterEntity!.MovementState & MovementState.Forward) == 0;
        var wasCatchingUp = isCatchingUp;
        isCatchingUp = !hasStopped && MapPlane.Along(source - place).Length() > Beside;
        if (isCatchingUp && !wasCatchingUp)
            OnSetOutWith(friend);
        if (isCatchingUp)
            UpdateTargetEntityPosition(source, place, StoppingDistance);
        else
        {
            Stop();
            StepAside(source, target);
        }
    }
}
