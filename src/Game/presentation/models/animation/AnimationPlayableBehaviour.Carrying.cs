/*
 * Lays the pose of arms that carry or rest over the body's own animation. Layer 0 of _stance takes
 * the body's mixer, and layers 1 and 2 take clips that Hold chooses when weapons change.
 * UpdateCarrying then moves their weights each frame, so a pose comes and goes gradually.
 */
using Engine.Pictures;

namespace Torvane;

// Arms that carry something do so however the body moves, unless the weapon has its own state for that. Who has nobody
// to fight stands at ease and holds it low.
public partial class AnimationPlayableBehaviour
{
    private const int Carry = 1;
    private const int Rest = 2;
    private const float CarryTransition = 0.2f;
    private const float RestTransition = 0.5f;

    private readonly LayerMixerNode _stance = new(3);
    private bool _isResting;

    private void Hold(int layer, Dictionary<string, ActionState> states)
    {
        if (!states.TryGetValue(_baseStateUpdateData.WeaponTypeId, out var state))
            return; // what was held fades out
        // The same clip keeps its node, so it doesn't start anew.
        if (_stance.GetInput(layer) is ClipNode known && known.Clip == state.clip)
            return;
        // The new clip takes over the layer's weight, so a change of weapons at 0.6 goes on from
        // 0.6.
        _stance.Connect(layer, new ClipNode(state.clip!), _stance.GetWeight(layer));
        _stance.SetMask(layer, state.avatarMask);
    }

    private void UpdateCarrying(float seconds)
    {
        // At 0.05 seconds a frame, carrying changes by 0.25 and is full after four frames, resting
        // by 0.1 and after ten.
        Fade(Carry, IsCarrying && !_isResting, seconds / CarryTransition);
        Fade(Rest, _isResting, seconds / RestTransition);
    }

    private void Fade(int layer, bool isShown, float change)
    {
        if (_stance.GetInput(layer) is not null)
            _stance.SetWeight(layer, Math.Clamp(_stance.GetWeight(layer) + (isShown ? change : -change), 0, 1));
    }

    private bool IsCarrying =>
        Cache.CarryStates.ContainsKey(_baseStateUpdateData.WeaponTypeId)
        && !HasOwnState(_baseStateUpdateData.WeaponTypeId, _baseStateUpdateData.playingStateId)
        && !CharacterModel.IsDead
        && CharacterModel.ExtraMovementState != ExtraMovementState.IsCrawling
        && !CharacterModel.MovementState.Has(MovementState.IsUnderWater);

    private bool IsResting =>
        Cache.RestStates.ContainsKey(_baseStateUpdateData.WeaponTypeId)
        && (CharacterModel.MovementState & (AnyDirection | MovementState.IsUnderWater)) == 0
        && CharacterModel.MovementState.Has(MovementState.IsGrounded)
        && CharacterModel.ExtraMovementState is not (ExtraMovementState.IsCrouching or ExtraMovementState.IsCrawling)
        && !CharacterModel.IsDead
        && !IsAiming
        && !CharacterModel.IsOnGuard;

    /// <summary>
    /// With "Sword", the state "SwordForward" is its own and hides the carrying, but the common
    /// "Forward" isn't.
    /// </summary>
    private static bool HasOwnState(string weaponTypeId, string stateId) =>
        weaponTypeId.Length == 0 ? stateId == CLIP_IDLE : stateId.StartsWith(weaponTypeId, StringComparison.Ordinal);
}
