/*
 * Looks for a stun in each new list of buffs, and starts or stops a looping action when the answer
 * changes.
 */
namespace Torvane;

// Whoever is stunned sways until it is over.
public partial class PlayableCharacterModel
{
    /// <summary>
    /// Comes to 999, just below the gesture ids, so the end of a stun stops only the sway.
    /// </summary>
    private const int DazedActionId = OFFSET_FOR_CUSTOM_ANIMATION_ACTION_ID - 1;

    private bool _isDazed;

    public override void SetBuffs(IList<CharacterBuff>? buffs)
    {
        base.SetBuffs(buffs);
        var isStunned = false;
        // No list counts as an empty one and ends a stun.
        foreach (var buff in buffs ?? [])
            isStunned |= buff.GetBuff().GetBuff().ailment == AilmentPresets.Stun;
        if (isStunned == _isDazed)
            return;
        _isDazed = isStunned;
        if (!isStunned)
            Behaviour.StopActionIfActionIdIs(DazedActionId);
        else if (defaultAnimations.dazedState.clip is not null)
            Behaviour.PlayAction(defaultAnimations.dazedState, 1, loop: true, actionId: DazedActionId);
    }
}
