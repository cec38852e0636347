/*
 * Plays attacks, reloads and skills on the flat model and tells callers how long they last and
 * when they take effect. Actions and their times both come from GetActionAnimation, which prefers
 * the record of the weapon or skill to the default. Playing sets playingAction, which makes
 * PlayMoveAnimation return early, and starts ActionRoutine, which clears it at the end;
 * StopActionAnimation and StopSkillCastAnimation clear it too. The methods that report times go
 * through GetTimes and play nothing.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

// While an action has the picture, movement waits.
public partial class CharacterModel2D
{
    public ActionAnimation2D? defaultAttackAnimation2D;
    public CharacterAnimation2D? defaultSkillCastAnimation2D;
    public ActionAnimation2D? defaultSkillActivateAnimation2D;
    public ActionAnimation2D? defaultReloadAnimation2D;
    public WeaponAnimations2D[] weaponAnimations2D = [];
    public SkillAnimations2D[] skillAnimations2D = [];

    public override void PlayActionAnimation(AnimActionType animActionType, int dataId, int index, float playSpeedMultiplier = 1)
    {
        var animation = GetActionAnimation(animActionType, dataId);
        // The clip is chosen for the direction faced now, and turning during the action does not
        // change it. Without a clip the flag is cleared, so movement is not held back.
        if (animation?.GetClipByDirection(DirectionType2D) is not { } clip)
        {
            playingAction = false;
            return;
        }
        playingAction = true;
        if (animation.GetRandomAudioClip() is { } sound)
            AudioManager.PlaySfxClipAtAudioSource(sound, GenericAudioSource, 1);
        // A multiplier of 2 halves both waits: a clip of 0.6 s with 0.2 s extra takes 0.3 s and
        // 0.1 s.
        StartRoutine(ActionRoutine(clip, clip.length / playSpeedMultiplier, animation.GetExtraDuration() / playSpeedMultiplier));
    }

    public override void PlaySkillCastClip(int dataId, float duration)
    {
        // A record found for the skill counts even if its castAnimation yields no clip; the
        // default is for skills without a record.
        var animation = TryGetSkillAnimations(dataId, out var anims) ? anims.castAnimation : defaultSkillCastAnimation2D;
        var clip = animation?.GetClipByDirection(DirectionType2D);
        playingAction = clip is not null;
        // The cast lasts as long as the caller says, whatever the clip's length: a shorter clip
        // loops or holds its last frame until then.
        if (clip is not null)
            StartRoutine(ActionRoutine(clip, duration, 0));
    }

    public override void PlayWeaponChargeClip(int dataId, bool isLeftHand) { }

    public override void StopActionAnimation() => playingAction = false;

    public override void StopSkillCastAnimation() => playingAction = false;

    public override void StopWeaponChargeAnimation() { }

    /// <summary>
    /// Both hands share one skill animation, as the record has a single activateAnimation. A known
    /// weapon that lacks the wanted animation yields null, not the default, and so do action types
    /// that aren't listed.
    /// </summary>
    public ActionAnimation2D? GetActionAnimation(AnimActionType animActionType, int dataId) => animActionType switch
    {
        AnimActionType.AttackRightHand =>
            TryGetWeaponAnimations(dataId, out var weapon) ? weapon.rightHandAttackAnimation : defaultAttackAnimation2D,
        AnimActionType.AttackLeftHand =>
            TryGetWeaponAnimations(dataId, out var weapon) ? weapon.leftHandAttackAnimation : defaultAttackAnimation2D,
        AnimActionType.SkillRightHand or AnimActionType.SkillLeftHand =>
            TryGetSkillAnimations(dataId, out var skill) ? skill.activateAnimation : defaultSkillActivateAnimation2D,
        AnimActionType.ReloadRightHand =>
            TryGetWeaponAnimations(dataId, out var weapon) ? weapon.rightHandReloadAnimation : defaultReloadAnimation2D,
        AnimActionType.ReloadLeftHand =>
            TryGetWeaponAnimations(dataId, out var weapon) ? weapon.leftHandReloadAnimation : defaultReloadAnimation2D,
        _ => null,
    };

    /// <summary>
    /// Id selects the table shared by models with that id. Both arrays are passed because the first
    /// lookup, whether for a weapon or a skill, indexes both.
    /// </summary>
    public bool TryGetWeaponAnimations(int dataId, [MaybeNullWhen(false)] out WeaponAnimations2D anims) =>
        CacheAnimationsManager.SetAndTryGetCacheWeaponAnimations(Id, weaponAnimations2D, skillAnimations2D, dataId, out anims);

    public bool TryGetSkillAnimations(int dataId, [MaybeNullWhen(false)] out SkillAnimations2D anims) =>
        CacheAnimationsManager.SetAndTryGetCacheSkillAnimations(Id, weaponAnimations2D, skillAnimations2D, dataId, out anims);

    /// <summary>
    /// There is a single attack per hand and weapon, so the random variants below ignore their seed
    /// and report index 0.
    /// </summary>
    public override int GetRightHandAttackRandomMax(int dataId) => 1;

    public override int GetLeftHandAttackRandomMax(int dataId) => 1;

    public override bool GetRandomRightHandAttackAnimation(
        int dataId, int randomSeed, out int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration)
    {
        animationIndex = 0;
        return GetRightHandAttackAnimation(dataId, 0, out animSpeedRate, out triggerDurations, out totalDuration);
    }

    public override bool GetRandomLeftHandAttackAnimation(
        int dataId, int randomSeed, out int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration)
    {
        animationIndex = 0;
        return GetLeftHandAttackAnimation(dataId, 0, out animSpeedRate, out triggerDurations, out totalDuration);
    }

    public override bool GetRightHandAttackAnimation(
        int dataId, int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(AnimActionType.AttackRightHand, dataId, out animSpeedRate, out triggerDurations, out totalDuration);

    public override bool GetLeftHandAttackAnimation(
        int dataId, int animationIndex, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(AnimActionType.AttackLeftHand, dataId, out animSpeedRate, out triggerDurations, out totalDuration);

    /// <summary>
    /// SkillRightHand stands for both hands here, since GetActionAnimation treats them alike.
    /// </summary>
    public override bool GetSkillActivateAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(AnimActionType.SkillRightHand, dataId, out animSpeedRate, out triggerDurations, out totalDuration);

    public override bool GetRightHandReloadAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(AnimActionType.ReloadRightHand, dataId, out animSpeedRate, out triggerDurations, out totalDuration);

    public override bool GetLeftHandReloadAnimation(int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration) =>
        GetTimes(AnimActionType.ReloadLeftHand, dataId, out animSpeedRate, out triggerDurations, out totalDuration);

    /// <summary>
    /// A skill without a record is taken to use an activate animation, in line with the default
    /// that GetActionAnimation gives it.
    /// </summary>
    public override SkillActivateAnimationType GetSkillActivateAnimationType(int dataId) =>
        TryGetSkillAnimations(dataId, out var anims) ? anims.activateAnimationType : SkillActivateAnimationType.UseActivateAnimation;

    /// <summary>
    /// Reads the times from the clip of the direction faced now, so they can differ between
    /// directions. A clip of 0.8 s with a triggerDurationRate of 0.5 and an extraDuration of 0.2
    /// gives one trigger at 0.4 s and a total of 1 s.
    /// </summary>
    private bool GetTimes(AnimActionType type, int dataId, out float animSpeedRate, out float[] triggerDurations, out float totalDuration)
    {
        (animSpeedRate, triggerDurations, totalDuration) = (1, [0], 0);
        var animation = GetActionAnimation(type, dataId);
        // Along with false the caller gets speed 1, one trigger at 0 and a total of 0, so the
        // array can be read either way.
        if (animation?.GetClipByDirection(DirectionType2D) is not { } clip)
            return false;
        triggerDurations = animation.GetTriggerDurations(clip.length);
        totalDuration = animation.GetTotalDuration(clip.length);
        return true;
    }

    private IEnumerator<Wait> ActionRoutine(AnimationClip2D clip, float seconds, float extraSeconds)
    {
        Play(clip);
        // Unscaled like the frame clock in OnFrame, so that slowed game time stretches neither;
        // fractions of a millisecond are cut off.
        yield return Wait.UnscaledMilliseconds((int)(seconds * 1000));
        // Idle fills the extra time. Where there is an idle clip this also changes playingAnim,
        // without which Play would ignore the same attack clip next time.
        Play(idleAnimation2D, DirectionType2D);
        if (extraSeconds > 0)
            yield return Wait.UnscaledMilliseconds((int)(extraSeconds * 1000));
        // Holds movement clips back for another 0.25 s, so that blows in quick succession show
        // none between them.
        transitionToMoveAnim = TransitionDuration;
        playingAction = false;
    }
}
