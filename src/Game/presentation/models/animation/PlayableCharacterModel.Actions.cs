/*
 * Plays blows, casts, charges, reactions and gestures through Behaviour and keeps track of whether
 * an action is running. Timed actions go through StartActionCoroutine, which stops the routine
 * before it; the new one waits for its clip and then clears _isDoingAction. Charges loop without a
 * routine and need a stop call to clear the flag. Flinches, pickups and gestures read the flag but
 * don't set it.
 */
using Engine.Pictures;

namespace Torvane;

// One action at a time. While it lasts, flinches and gestures are left out.
public partial class PlayableCharacterModel
{
    /// <summary>
    /// Keeps gesture ids apart from those of other actions: gesture 2 plays as 1002.
    /// </summary>
    public const int OFFSET_FOR_CUSTOM_ANIMATION_ACTION_ID = 1000;

    private const float MakesUp = 1; // seconds in each

    private Routine? _actionCoroutine;
    /// <summary>
    /// What a cut-short action still owes. A routine that has done this work itself sets it to
    /// null.
    /// </summary>
    private Action? _onStopAction;
    private bool _isDoingAction;
    /// <summary>
    /// Seconds to stand still; Hold raises it and UpdateAnimation uses it up.
    /// </summary>
    private float _heldFor;
    /// <summary>
    /// Seconds lost by standing still, which UpdateAnimation adds to later frames.
    /// </summary>
    private float _behind;
    private int _latestCustomAnimationActionId = -1; // blows have 0

    public bool IsDoingAction => _isDoingAction;

    public override void PlayActionAnimation(AnimActionType animActionType, int dataId, int index, float playSpeedMultiplier = 1)
    {
        StandOnGuard();
        // Time lost in an earlier blow must not speed up this one.
        _behind = 0;
        StartActionCoroutine(ActionRoutine(GetActionAnimation(animActionType, dataId, index), playSpeedMultiplier));
    }

    public override void PlaySkillCastClip(int dataId, float duration) => StartActionCoroutine(CastRoutine(GetSkillCastState(dataId), duration));

    /// <summary>Goes on until it is stopped.</summary>
    public override void PlayWeaponChargeClip(int dataId, bool isLeftHand)
    {
        StandOnGuard();
        _isDoingAction = true;
        var state = isLeftHand ? defaultAnimations.leftHandChargeState : defaultAnimations.rightHandChargeState;
        if (TryGetWeaponAnimations(dataId, out var anims))
        {
            ref readonly var own = ref isLeftHand ? ref anims.leftHandChargeState : ref anims.rightHandChargeState;
            if (own.clip is not null)
                state = own;
        }
        Behaviour.PlayAction(state, 1, loop: true);
    }

    public override void StopActionAnimation()
    {
        // A stun's sway is an action too, so the end of a blow or charge must not stop it.
        if (!_isDazed)
            Behaviour.StopAction();
        _isDoingAction = false;
    }

    public override void StopSkillCastAnimation() => StopActionAnimation();

    public override void StopWeaponChargeAnimation() => StopActionAnimation();

    public override void PlayHitAnimation()
    {
        base.PlayHitAnimation();
        StandOnGuard();
        if (!_isDoingAction && !_isDazed)
            PlayIfSet(GetEquippedWeaponAnimations(out var anims) && anims.hurtState.clip is not null ? anims.hurtState : defaultAnimations.hurtState);
    }

    public override void SetIsDead(bool isDead)
    {
        // Read before the base call takes the new value, or the change from dead to alive couldn't
        // be seen.
        var isRising = IsDead && !isDead;
        base.SetIsDead(isDead);
        // A later death leaves it true; only a switch to this model clears it.
        HasLived |= !isDead;
        if (isRising)
            PlayIfSet(defaultAnimations.riseState);
    }

    /// <summary>Whether it has a shield to stop a blow with.</summary>
    public bool PlayBlockAnimation()
    {
        if (!Behaviour.PlayBlock(blockState))
            return false;
        StandOnGuard();
        InstantiateEffect(blockEffects);
        return true;
    }

    public override void PlayPickupAnimation()
    {
        if (!_isDoingAction)
            PlayIfSet(GetEquippedWeaponAnimations(out var anims) && anims.pickupState.clip is not null ? anims.pickupState : defaultAnimations.pickupState);
    }

    public virtual void PlayCustomAnimation(int id)
    {
        if (_isDoingAction || GetCustomAnimationClip(id) is null)
            return;
        // Remembered so that StopCustomAnimation ends this gesture and leaves any other action
        // alone.
        _latestCustomAnimationActionId = id + OFFSET_FOR_CUSTOM_ANIMATION_ACTION_ID;
        Behaviour.PlayAction(customAnimations[id], 1, actionId: _latestCustomAnimationActionId);
    }

    public virtual void StopCustomAnimation() => Behaviour.StopActionIfActionIdIs(_latestCustomAnimationActionId);

    /// <summary>
    /// As uint a negative id becomes huge, -1 being 4294967295, so one comparison guards both ends
    /// of the array.
    /// </summary>
    public virtual AnimationClip? GetCustomAnimationClip(int id) => (uint)id < (uint)customAnimations.Length ? customAnimations[id].clip : null;

    /// <summary>Ends the running action. <paramref name="onStopAction"/> says what must still happen if this one is cut short.</summary>
    public Routine? StartActionCoroutine(IEnumerator<Wait> routine, Action? onStopAction = null)
    {
        // Comes before the checks below, so the earlier action settles what it owes even if this
        // one can't start.
        StopActionCoroutine();
        if (!this.Exists())
            return null; // word of a blow can come late
        if (!GameObject.ActiveInHierarchy)
        {
            // Nothing will play here, so what the action was to bring about, such as a change of
            // weapons, happens at once.
            onStopAction?.Invoke();
            return null;
        }
        _isDoingAction = true;
        _onStopAction = onStopAction;
        return _actionCoroutine = StartRoutine(routine);
    }

    public void StopActionCoroutine()
    {
        var onStopAction = _onStopAction;
        // Cleared before it is called, so a callback that leads back here can't run twice.
        _onStopAction = null;
        _actionCoroutine?.Stop();
        _actionCoroutine = null;
        _isDoingAction = false;
        // Once the object is gone there is nothing left to apply it to.
        if (GameObject.Exists())
            onStopAction?.Invoke();
    }

    private IEnumerator<Wait> ActionRoutine(ActionAnimation animation, float playSpeedMultiplier)
    {
        AudioManager.PlaySfxClipAtAudioSource(animation.GetRandomAudioClip(), GenericAudioSource);
        yield return Seconds(Behaviour.PlayAction(animation.state, playSpeedMultiplier));
        // The extra time shrinks with the speed as well: 0.5 seconds at speed 2 adds 0.25.
        yield return Seconds(animation.GetExtendDuration() / playSpeedMultiplier);
        _isDoingAction = false;
    }

    private IEnumerator<Wait> CastRoutine(ActionState state, float duration)
    {
        yield return Seconds(Behaviour.PlayAction(state, 1, duration));
        _isDoingAction = false;
    }

    private bool GetEquippedWeaponAnimations(out WeaponAnimations anims)
    {
        // Stays default when no weapon is held, and callers then use defaultAnimations.
        anims = default;
        return _equippedWeaponType.Exists() && TryGetWeaponAnimations(_equippedWeaponType.DataId, out anims);
    }

    private void PlayIfSet(in ActionState state)
    {
        if (state.clip is not null)
            Behaviour.PlayAction(state, 1);
    }

    /// <summary>
    /// Rounds up, so that a wait isn't shorter than its clip: 0.0125 seconds become 13
    /// milliseconds.
    /// </summary>
    private static Wait Seconds(float seconds) => Wait.UnscaledMilliseconds((int)MathF.Ceiling(seconds * 1000));
}
