using Engine.Pictures;

namespace Torvane;

// Arms that carry something do so however the body moves, unless the weapon has its own state for that.
public partial class AnimationPlayableBehaviour
{
    private const float CarryTransition = 0.2f;

    private readonly LayerMixerNode _stance = new(2);

    private void SetCarried(string weaponTypeId)
    {
        if (!Cache.CarryStates.TryGetValue(weaponTypeId, out var state))
            return; // what was carried fades out
        if (_stance.GetInput(1) is ClipNode known && known.Clip == state.clip)
            return;
        _stance.Connect(1, new ClipNode(state.clip!), _stance.GetWeight(1));
        _stance.SetMask(1, state.avatarMask);
    }

    private void UpdateCarrying(float seconds)
    {
        if (_stance.GetInput(1) is null)
            return;
        var change = seconds / CarryTransition;
        _stance.SetWeight(1, Math.Clamp(_stance.GetWeight(1) + (IsCarrying ? change : -change), 0, 1));
    }

    private bool IsCarrying =>
        Cache.CarryStates.ContainsKey(_baseStateUpdateData.WeaponTypeId)
        && !HasOwnState(_baseStateUpdateData.WeaponTypeId, _baseStateUpdateData.playingStateId)
        && !CharacterModel.IsDead
        && CharacterModel.ExtraMovementState != ExtraMovementState.IsCrawling
        && !CharacterModel.MovementState.Has(MovementState.IsUnderWater);

    private static bool HasOwnState(string weaponTypeId, string stateId) =>
        weaponTypeId.Length == 0 ? stateId == CLIP_IDLE : stateId.StartsWith(weaponTypeId, StringComparison.Ordinal);
}
