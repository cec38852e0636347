using Engine.Pictures;

namespace Torvane;

// The arm with the shield goes up for a moment, whatever the rest of the body does.
public partial class AnimationPlayableBehaviour
{
    public const int BLOCK_LAYER = 3;

    private const float BlockRise = 0.05f;
    private const float BlockLasts = 0.4f;
    private const float BlockFall = 0.25f;

    private float _blockLeft;

    /// <summary>Whether there is a shield to do it with.</summary>
    public bool PlayBlock(in ActionState state)
    {
        if (state.clip is null || IsFreeze || CharacterModel.IsDead || _leftHandWieldingStateUpdateData.WeaponTypeId != SHILED_WEAPON_TYPE_ID)
            return false;
        if (LayerMixer.GetInput(BLOCK_LAYER) is null)
            LayerMixer.Connect(BLOCK_LAYER, new ClipNode(state.clip), 0);
        LayerMixer.SetMask(BLOCK_LAYER, state.avatarMask);
        _blockLeft = BlockLasts;
        return true;
    }

    private void UpdateBlock(float seconds)
    {
        if (LayerMixer.GetInput(BLOCK_LAYER) is not { } block)
            return;
        _blockLeft -= seconds;
        var weight = LayerMixer.GetWeight(BLOCK_LAYER) + (_blockLeft > 0 ? seconds / BlockRise : -seconds / BlockFall);
        LayerMixer.SetWeight(BLOCK_LAYER, Math.Min(weight, 1));
        if (weight > 0)
            return;
        LayerMixer.Disconnect(BLOCK_LAYER);
        block.Destroy();
    }
}
