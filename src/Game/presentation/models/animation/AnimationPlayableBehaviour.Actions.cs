/*
 * Plays one action at a time on a layer of its own. PlayAction replaces a running action, works
 * out speed, fade and length, and sets the state. UpdateAction then moves the weight and the mask
 * share, turns Playing into Stopping when the length is over, and removes the mixer when the
 * weight reaches 0. StopAction only begins that fade; a looping action goes on until it is
 * stopped, replaced or its character dies. UpdateAction may run only while ActionLayerMixer is
 * set.
 */
using Engine.Pictures;

namespace Torvane;

// One action over everything else: it fades in, plays and fades out.
public partial class AnimationPlayableBehaviour
{
    private PlayingActionState _playingActionState;
    private float _actionTransitionDuration;
    private float _actionClipLength;
    private float _actionPlayElapsed;
    private float _actionLayerClipSpeed;
    private int _latestActionId;
    private bool _hasOwnMask;

    public MixerNode? ActionLayerMixer { get; private set; }

    /// <summary>Gives the seconds that it takes; 0 if nothing is played.</summary>
    public float PlayAction(in ActionState actionState, float speedRate, float duration = 0, bool loop = false, int actionId = 0)
    {
        _latestActionId = actionId;
        if (IsFreeze || CharacterModel.IsDead)
            return 0;
        // The running action is cut off without its own fade, so the graph softens the change.
        if (ActionLayerMixer is not null)
        {
            ActionLayerMixer.Destroy();
            CharacterModel.Graph?.Soften(CharacterModel.transitionDuration);
        }
        ActionLayerMixer = new MixerNode(1);
        LayerMixer.Connect(ACTION_LAYER, ActionLayerMixer, 0);
        var clip = actionState.clip ?? EmptyClip;
        ActionLayerMixer.Connect(0, new ClipNode(clip));
        _hasOwnMask = actionState.avatarMask is not null;
        // The action's own mask goes before the character's, and EmptyMask serves if both are
        // missing.
        LayerMixer.SetMask(ACTION_LAYER, actionState.avatarMask ?? CharacterModel.actionAvatarMask ?? EmptyMask);
        // Starts at its full value, without a fade; UpdateAction moves it gradually from then on.
        LayerMixer.SetMaskShare(ACTION_LAYER, IsActionMasked ? 1 : 0);
        LayerMixer.SetAdditive(ACTION_LAYER, actionState.isAdditive);
        // A rate of 2 with a speedRate of 1.5 gives 3, and a rate of 0 or less counts as 1.
        // speedRate must be above 0, as the times below are divided by the result.
        _actionLayerClipSpeed = (actionState.animSpeedRate > 0 ? actionState.animSpeedRate : 1) * speedRate;
        _actionTransitionDuration =
            (actionState.transitionDuration > 0 ? actionState.transitionDuration : CharacterModel.transitionDuration) / _actionLayerClipSpeed;
        // At speed 2 a clip of 3 seconds takes 1.5. A given duration is divided just the same.
        _actionClipLength = (duration > 0 ? duration : clip.Length) / _actionLayerClipSpeed;
        _actionPlayElapsed = 0;
        _playingActionState = loop ? PlayingActionState.Looping : PlayingActionState.Playing;
        return _actionClipLength;
    }

    public void StopAction()
    {
        // None has to stay None, as there is nothing to fade out.
        if (_playingActionState != PlayingActionState.None)
            _playingActionState = PlayingActionState.Stopping;
    }

    public void StopActionIfActionIdIs(int actionId)
    {
        // A late call for an earlier action mustn't stop one that was started since with another
        // id.
        if (_latestActionId == actionId)
            StopAction();
    }

    // Who stands puts the whole body into a blow; legs that carry somebody go on doing so.
    private bool IsActionMasked =>
        _hasOwnMask
        || _baseStateUpdateData.isMoving
        || CharacterModel.ExtraMovementState is ExtraMovementState.IsCrouching or ExtraMovementState.IsCrawling
        || (CharacterModel.MovementState & (MovementState.IsGrounded | MovementState.IsUnderWater)) != MovementState.IsGrounded;

    private void UpdateAction(float seconds)
    {
        // Ends looping actions too, which don't run out by themselves.
        if (CharacterModel.IsDead)
            _playingActionState = PlayingActionState.Stopping;
        ActionLayerMixer!.GetInput(0)!.Speed = IsFreeze ? 0 : _actionLayerClipSpeed;
        var change = ShareOf(seconds, _actionTransitionDuration);
        var weight = LayerMixer.GetWeight(ACTION_LAYER);
        // An action stopped while it fades in goes down from the weight it has reached, without a
        // jump.
        weight = _playingActionState == PlayingActionState.Stopping ? Math.Max(weight - change, 0) : Math.Min(weight + change, 1);
        LayerMixer.SetWeight(ACTION_LAYER, weight);
        var maskShare = LayerMixer.GetMaskShare(ACTION_LAYER);
        // If the character starts to move during an action, the mask comes in step by step, and
        // goes out likewise.
        LayerMixer.SetMaskShare(ACTION_LAYER, Math.Clamp(maskShare + (IsActionMasked ? change : -change), 0, 1));
        _actionPlayElapsed += seconds;
        if (weight <= 0 && _playingActionState == PlayingActionState.Stopping) // no time passes for whoever is held
        {
            _playingActionState = PlayingActionState.None;
            LayerMixer.Disconnect(ACTION_LAYER);
            ActionLayerMixer.Destroy();
            // PlayAction takes null to mean that there is nothing to replace.
            ActionLayerMixer = null;
        }
        else if (_playingActionState == PlayingActionState.Playing && _actionPlayElapsed >= _actionClipLength)
            _playingActionState = PlayingActionState.Stopping;
    }
}
