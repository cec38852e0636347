/*
 * Declares what each animation system must supply to a character model: methods that play or stop
 * clips, and queries that tell their timing. The queries answer through out values and a bool, so
 * game logic can time its hits without playing anything. Both sides find an animation by data id,
 * and attacks by an index as well.
 */
namespace Torvane;

/// <summary>
/// What an animation system plays and tells. The times are known without a window, too, because a server hits by them.
/// The data ids are those of weapon types and skills.
/// </summary>
public abstract partial class BaseCharacterModel
{
    public abstract void PlayMoveAnimation();

    public abstract void PlayActionAnimation(AnimActionType animActionType, int dataId, int index, float playSpeedMultiplier = 1);

    public abstract void PlaySkillCastClip(int dataId, float duration);

    public abstract void PlayWeaponChargeClip(int dataId, bool isLeftHand);

    public abstract void StopActionAnimation();

    public abstract void StopSkillCastAnimation();

    public abstract void StopWeaponChargeAnimation();

    public abstract int GetRightHandAttackRandomMax(int dataId);

    public abstract int GetLeftHandAttackRandomMax(int dataId);

    /// <summary>
    /// The picked index comes out here, and GetRightHandAttackAnimation takes one in, so a pick can
    /// be asked for again. An override has to assign all out values even when it returns false.
    /// </summary>
    public abstract bool GetRandomRightHandAttackAnimation(
        int dataId, int randomSeed, out int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration);

    public abstract bool GetRandomLeftHandAttackAnimation(
        int dataId, int randomSeed, out int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration);

    public abstract bool GetRightHandAttackAnimation(
        int dataId, int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration);

    public abstract bool GetLeftHandAttackAnimation(
        int dataId, int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration);

    public abstract bool GetSkillActivateAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration);

    public abstract bool GetRightHandReloadAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration);

    public abstract bool GetLeftHandReloadAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration);

    public abstract SkillActivateAnimationType GetSkillActivateAnimationType(int dataId);

    /// <summary>
    /// Takes the id from the skill and leaves the answer to the override, so the two can't
    /// disagree.
    /// </summary>
    public SkillActivateAnimationType UseSkillActivateAnimationType(BaseSkill skill) => GetSkillActivateAnimationType(skill.DataId);
}
