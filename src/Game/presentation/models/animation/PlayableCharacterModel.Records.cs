/*
 * Finds animation records by data id, for playing and for timing. The model's own record comes
 * first, then the one of the weapon type or skill, and defaultAnimations fills in what the found
 * record lacks. GetActionAnimation gives a record to the code that plays it, while the methods
 * with out parameters take the same records to GetTimes. For an index within the array, the times
 * therefore belong to the clip that is played.
 */
namespace Torvane;

// Which records count for a weapon type or a skill, and the times in them.
public partial class PlayableCharacterModel
{
    /// <summary>The model's own record comes before the one that the weapon type offers to everybody.</summary>
    public bool TryGetWeaponAnimations(int dataId, out WeaponAnimations anims)
    {
        // A record found here ends the search even if it has gaps. Those are filled from
        // defaultAnimations, not from the weapon type's record.
        if (CacheAnimationsManager.SetAndTryGetCacheWeaponAnimations(Id, weaponAnimations, skillAnimations, dataId, out anims))
            return true;
        // The weapon type's record counts only if its settings switch it on; otherwise callers go
        // on to the defaults.
        if (!GameInstance.WeaponTypes.TryGetValue(dataId, out var weaponType) || !weaponType.PlayableCharacterModelSettings.applyWeaponAnimations)
            return false;
        // The with expression fills in the type on a copy, so the shared settings stay as they
        // are.
        anims = weaponType.PlayableCharacterModelSettings.weaponAnimations with { weaponType = weaponType };
        return true;
    }

    public bool TryGetSkillAnimations(int dataId, out SkillAnimations anims)
    {
        // Works as for weapons: an own record without a cast clip leads to the default cast,
        // though the skill itself may offer one.
        if (CacheAnimationsManager.SetAndTryGetCacheSkillAnimations(Id, weaponAnimations, skillAnimations, dataId, out anims))
            return true;
        if (!GameInstance.Skills.TryGetValue(dataId, out var skill) || !skill.PlayableCharacterModelSettings.applySkillAnimations)
            return false;
        // Again a copy, now naming the skill it was found under.
        anims = skill.PlayableCharacterModelSettings.skillAnimations with { skill = skill };
        return true;
    }

    /// <summary>
    /// Only null falls back to the defaults. An empty array is kept and means that this weapon has
    /// no attack animation. The result itself is never null.
    /// </summary>
    public ActionAnimation[] GetRightHandAttackAnimations(int dataId) =>
        (TryGetWeaponAnimations(dataId, out var anims) ? anims.rightHandAttackAnimations : null) ?? defaultAnimations.rightHandAttackAnimations ?? [];

    /// <summary>
    /// Falls back to the left hand's defaults and doesn't borrow from the right hand.
    /// </summary>
    public ActionAnimation[] GetLeftHandAttackAnimations(int dataId) =>
        (TryGetWeaponAnimations(dataId, out var anims) ? anims.leftHandAttackAnimations : null) ?? defaultAnimations.leftHandAttackAnimations ?? [];

    /// <summary>
    /// Here a missing clip is what counts as unset. The record is taken whole from one place, so
    /// sounds and times of the weapon aren't mixed with a default clip.
    /// </summary>
    public ActionAnimation GetRightHandReloadAnimation(int dataId) =>
        TryGetWeaponAnimations(dataId, out var anims) && anims.rightHandReloadAnimation.state.clip is not null
            ? anims.rightHandReloadAnimation
            : defaultAnimations.rightHandReloadAnimation;

    public ActionAnimation GetLeftHandReloadAnimation(int dataId) =>
        TryGetWeaponAnimations(dataId, out var anims) && anims.leftHandReloadAnimation.state.clip is not null
            ? anims.leftHandReloadAnimation
            : defaultAnimations.leftHandReloadAnimation;

    /// <summary>
    /// The overload with out parameters reads its times from this choice, so a default clip brings
    /// its own times along.
    /// </summary>
    public ActionAnimation GetSkillActivateAnimation(int dataId) =>
        TryGetSkillAnimations(dataId, out var anims) && anims.activateAnimation.state.clip is not null
            ? anims.activateAnimation
            : defaultAnimations.skillActivateAnimation;

    public ActionState GetSkillCastState(int dataId) =>
        TryGetSkillAnimations(dataId, out var anims) && anims.castState.clip is not null ? anims.castState : defaultAnimations.skillCastState;

    /// <summary>
    /// Asks only whether there is a record, not whether it has a clip. A skill can thus set the
    /// type and still play the default animation.
    /// </summary>
    public override SkillActivateAnimationType GetSkillActivateAnimationType(int dataId) =>
        TryGetSkillAnimations(dataId, out var anims) ? anims.activateAnimationType : SkillActivateAnimationType.UseActivateAnimation;

    /// <summary>
    /// The index matters only for attacks. A skill has one activation for both hands, and types not
    /// named here give an empty record without a clip.
    /// </summary>
    public ActionAnimation GetActionAnimation(AnimActionType animActionType, int dataId, int index) => animActionType switch
    {
        AnimActionType.AttackRightHand => Choose(GetRightHandAttackAnimations(dataId), index),
        AnimActionType.AttackLeftHand => Choose(GetLeftHandAttackAnimations(dataId), index),
        AnimActionType.SkillRightHand or AnimActionType.SkillLeftHand => GetSkillActivateAnimation(dataId),
        AnimActionType.ReloadRightHand => GetRightHandReloadAnimation(dataId),
        AnimActionType.ReloadLeftHand => GetLeftHandReloadAnimation(dataId),
        _ => default,
    };

    /// <summary>
    /// Bounds the random index below; 0 means there is nothing to choose from.
    /// </summary>
    public override int GetRightHandAttackRandomMax(int dataId) => GetRightHandAttackAnimations(dataId).Length;

    public override int GetLeftHandAttackRandomMax(int dataId) => GetLeftHandAttackAnimations(dataId).Length;

    /// <summary>The same seed gives the same animation on every peer.</summary>
    public override bool GetRandomRightHandAttackAnimation(
        int dataId, int randomSeed, out int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration)
    {
        // Peers agree only while they count the same number of animations, since the count is part
        // of the draw. The index is handed out so that the caller can play the very animation
        // whose times it got.
        animationIndex = GenericUtils.RandomInt(randomSeed, 0, GetRightHandAttackRandomMax(dataId));
        return GetRightHandAttackAnimation(dataId, animationIndex, out animSpeedRate, out triggerDurations, out totalDuration);
    }

    public override bool GetRandomLeftHandAttackAnimation(
        int dataId, int randomSeed, out int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration)
    {
        // Drawn from the left hand's own count, so one seed may give the two hands different
        // indices.
        animationIndex = GenericUtils.RandomInt(randomSeed, 0, GetLeftHandAttackRandomMax(dataId));
        return GetLeftHandAttackAnimation(dataId, animationIndex, out animSpeedRate, out triggerDurations, out totalDuration);
    }

    /// <summary>
    /// Returns false when the index lies past the end, which includes every index of an empty
    /// array.
    /// </summary>
    public override bool GetRightHandAttackAnimation(
        int dataId, int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(GetRightHandAttackAnimations(dataId), animationIndex, out animSpeedRate, out triggerDurations, out totalDuration);

    public override bool GetLeftHandAttackAnimation(
        int dataId, int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(GetLeftHandAttackAnimations(dataId), animationIndex, out animSpeedRate, out triggerDurations, out totalDuration);

    /// <summary>
    /// A skill without its own activate clip gets the times of the default one, and the result is
    /// true either way.
    /// </summary>
    public override bool GetSkillActivateAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(GetSkillActivateAnimation(dataId), out animSpeedRate, out triggerDurations, out totalDuration);

    public override bool GetRightHandReloadAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(GetRightHandReloadAnimation(dataId), out animSpeedRate, out triggerDurations, out totalDuration);

    public override bool GetLeftHandReloadAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(GetLeftHandReloadAnimation(dataId), out animSpeedRate, out triggerDurations, out totalDuration);

    /// <summary>
    /// An index past the end plays the first animation: index 3 of two becomes 0. It must not be
    /// negative.
    /// </summary>
    private static ActionAnimation Choose(ActionAnimation[] animations, int index) =>
        animations.Length == 0 ? default : animations[index < animations.Length ? index : 0];

    /// <summary>
    /// Unlike Choose, doesn't turn to the first animation when the index is too high. It gives
    /// speed 1, a single trigger at 0 and no duration, so callers still get a usable rate and a
    /// first trigger along with the false.
    /// </summary>
    private static bool GetTimes(
        ActionAnimation[] animations, int index, out float animSpeedRate, out float[] triggerDurations, out float totalDuration)
    {
        if (index < animations.Length)
            return GetTimes(animations[index], out animSpeedRate, out triggerDurations, out totalDuration);
        (animSpeedRate, triggerDurations, totalDuration) = (1, [0], 0);
        return false;
    }

    /// <summary>
    /// Always true, even for a record without a clip, so the result doesn't tell whether anything
    /// will be seen.
    /// </summary>
    private static bool GetTimes(in ActionAnimation animation, out float animSpeedRate, out float[] triggerDurations, out float totalDuration)
    {
        animSpeedRate = animation.GetAnimSpeedRate();
        triggerDurations = animation.GetTriggerDurations();
        totalDuration = animation.GetTotalDuration();
        return true;
    }
}
