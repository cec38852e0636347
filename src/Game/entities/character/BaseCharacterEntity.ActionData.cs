/*
 * Works out which weapon and animation an attack, reload or skill uses, and how fast and how long
 * that animation plays. The first three methods yield an action type and a data id, which belong
 * together and can be passed on to GetRandomAnimationData or GetAnimationData. Those two ask the
 * character model for the timing and fall back to neutral values without one. The remaining
 * methods give speed, reach, view angle and crosshair from the cached stats and the equipped
 * weapons.
 */
namespace Torvane;

/// <summary>With which weapon, animation and speed an action is carried out.</summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// One trigger at time zero. The same array is handed out to all callers that get the defaults,
    /// so its content must not be changed.
    /// </summary>
    private static readonly float[] s_atOnce = [0];

    public virtual void GetAttackingData(
        ref bool isLeftHand,
        out AnimActionType animActionType,
        out int animationDataId,
        out CharacterItem weapon
    )
    {
        // Must come before the action type is chosen: the hand is passed by reference and may be
        // another one afterwards.
        weapon = this.GetAvailableWeapon(ref isLeftHand);
        // Without a weapon item or weapon type the id is 0.
        animationDataId = weapon.GetWeaponItem()?.WeaponType?.DataId ?? 0;
        animActionType = isLeftHand ? AnimActionType.AttackLeftHand : AnimActionType.AttackRightHand;
    }

    public virtual void GetReloadingData(
        ref bool isLeftHand,
        out AnimActionType animActionType,
        out int animationDataId,
        out CharacterItem weapon
    )
    {
        // As for attacks, the hand has to be settled before the reload type is picked from it.
        weapon = this.GetAvailableWeapon(ref isLeftHand);
        animationDataId = weapon.GetWeaponItem()?.WeaponType?.DataId ?? 0;
        animActionType = isLeftHand ? AnimActionType.ReloadLeftHand : AnimActionType.ReloadRightHand;
    }

    public virtual void GetUsingSkillData(
        BaseSkill? skill,
        ref bool isLeftHand,
        out AnimActionType animActionType,
        out int animationDataId,
        out CharacterItem weapon
    )
    {
        (animActionType, animationDataId) = (AnimActionType.None, 0);
        // The weapon is fetched before the early return, so the caller gets one even when the
        // skill or the model is missing. The action then stays None with id 0.
        weapon = this.GetAvailableWeapon(ref isLeftHand);
        if (!skill.Exists() || CharacterModel is not { } model)
            return;
        // The id follows the animation: the skill's own for its activation, the weapon type's when
        // the skill borrows the attack animation. A skill that should borrow it but isn't an
        // attack keeps None and 0.
        var activation = model.UseSkillActivateAnimationType(skill);
        if (activation == SkillActivateAnimationType.UseActivateAnimation)
        {
            animationDataId = skill.DataId;
            animActionType = isLeftHand ? AnimActionType.SkillLeftHand : AnimActionType.SkillRightHand;
        }
        else if (activation == SkillActivateAnimationType.UseAttackAnimation && skill.IsAttack)
        {
            animationDataId = weapon.GetWeaponItem()?.WeaponType?.DataId ?? 0;
            animActionType = isLeftHand ? AnimActionType.AttackLeftHand : AnimActionType.AttackRightHand;
        }
    }

    /// <summary>
    /// Lets the model pick an attack animation by the seed and reports its index, which
    /// GetAnimationData takes to look up the same attack's timing. Reloads have no case here and
    /// end with the defaults: index 0, speed 1, one trigger at 0 and a duration of 0.
    /// </summary>
    public void GetRandomAnimationData(
        AnimActionType animActionType,
        int skillOrWeaponTypeDataId,
        int randomSeed,
        out int animationIndex,
        out float animSpeedRate,
        out float[] triggerDurations,
        out float totalDuration
    )
    {
        (animationIndex, animSpeedRate, triggerDurations, totalDuration) = (0, 1, s_atOnce, 0);
        if (CharacterModel is not { } model)
            return;
        switch (animActionType)
        {
            case AnimActionType.AttackRightHand:
                model.GetRandomRightHandAttackAnimation(
                    skillOrWeaponTypeDataId, randomSeed, out animationIndex, out animSpeedRate, out triggerDurations, out totalDuration);
                break;
            case AnimActionType.AttackLeftHand:
                model.GetRandomLeftHandAttackAnimation(
                    skillOrWeaponTypeDataId, randomSeed, out animationIndex, out animSpeedRate, out triggerDurations, out totalDuration);
                break;
            // Skills have one activation animation for both hands, so the index stays 0.
            case AnimActionType.SkillRightHand or AnimActionType.SkillLeftHand:
                model.GetSkillActivateAnimation(skillOrWeaponTypeDataId, out animSpeedRate, out triggerDurations, out totalDuration);
                break;
        }
    }

    /// <summary>
    /// Looks up the timing of a known animation. The index counts just for attacks; skills and
    /// reloads are found by their id alone. Other action types keep the defaults.
    /// </summary>
    public void GetAnimationData(
        AnimActionType animActionType,
        int skillOrWeaponTypeDataId,
        int animationIndex,
        out float animSpeedRate,
        out float[] triggerDurations,
        out float totalDuration
    )
    {
        (animSpeedRate, triggerDurations, totalDuration) = (1, s_atOnce, 0);
        if (CharacterModel is not { } model)
            return;
        switch (animActionType)
        {
            case AnimActionType.AttackRightHand:
                model.GetRightHandAttackAnimation(
                    skillOrWeaponTypeDataId, animationIndex, out animSpeedRate, out triggerDurations, out totalDuration);
                break;
            case AnimActionType.AttackLeftHand:
                model.GetLeftHandAttackAnimation(
                    skillOrWeaponTypeDataId, animationIndex, out animSpeedRate, out triggerDurations, out totalDuration);
                break;
            case AnimActionType.SkillRightHand or AnimActionType.SkillLeftHand:
                model.GetSkillActivateAnimation(skillOrWeaponTypeDataId, out animSpeedRate, out triggerDurations, out totalDuration);
                break;
            case AnimActionType.ReloadRightHand:
                model.GetRightHandReloadAnimation(skillOrWeaponTypeDataId, out animSpeedRate, out triggerDurations, out totalDuration);
                break;
            case AnimActionType.ReloadLeftHand:
                model.GetLeftHandReloadAnimation(skillOrWeaponTypeDataId, out animSpeedRate, out triggerDurations, out totalDuration);
                break;
        }
    }

    /// <summary>
    /// The floor of 0.1 keeps the rate above zero for slow or negative stats: 0 becomes 0.1, while
    /// 1.5 stays 1.5.
    /// </summary>
    public float GetAttackSpeed() => MathF.Max(CachedData.AtkSpeed, 0.1f);

    /// <summary>
    /// Attack speed also drives skill animations; reloads and other actions run at 1.
    /// </summary>
    public float GetAnimSpeedRate(AnimActionType animActionType) =>
        animActionType is AnimActionType.AttackRightHand or AnimActionType.AttackLeftHand
            or AnimActionType.SkillRightHand or AnimActionType.SkillLeftHand
            ? GetAttackSpeed()
            : 1;

    public virtual float GetAttackDistance(bool isLeftHand) => GetHandWeaponType(isLeftHand)?.DamageInfo.GetDistance() ?? 0;

    public virtual float GetAttackFov(bool isLeftHand) => GetHandWeaponType(isLeftHand)?.DamageInfo.GetFov() ?? 0;

    /// <summary>The mean of both hands' weapons, if there are two.</summary>
    public CrosshairSetting GetCrosshairSetting()
    {
        var right = EquipWeapons.GetRightHandWeaponItem();
        var left = EquipWeapons.GetLeftHandWeaponItem();
        // With one weapon its setting is used unchanged, with none that of the default weapon,
        // which therefore has to be set.
        if (right is null || left is null)
            return (right ?? left ?? GameInstance.Singleton.DefaultWeaponItem)!.CrosshairSetting;
        // Hidden if either weapon hides it. The numbers are averaged: minimum spreads of 2 and 4
        // give 3.
        var (a, b) = (right.CrosshairSetting, left.CrosshairSetting);
        return new CrosshairSetting
        {
            hidden = a.hidden || b.hidden,
            expandPerFrameWhileMoving = (a.expandPerFrameWhileMoving + b.expandPerFrameWhileMoving) / 2,
            expandPerFrameWhileAttacking = (a.expandPerFrameWhileAttacking + b.expandPerFrameWhileAttacking) / 2,
            shrinkPerFrame = (a.shrinkPerFrame + b.shrinkPerFrame) / 2,
            minSpread = (a.minSpread + b.minSpread) / 2,
            maxSpread = (a.maxSpread + b.maxSpread) / 2,
        };
    }

    private WeaponType? GetHandWeaponType(bool isLeftHand)
    {
        var right = EquipWeapons.GetRightHandWeaponItem();
        var left = EquipWeapons.GetLeftHandWeaponItem();
        // Takes the asked hand first, then the other, then the default weapon. Asking for the left
        // hand with just a right-hand weapon equipped gives the right one's type. The result is
        // null if the weapon found has no type, and reach and view angle are then 0.
        return ((isLeftHand ? left ?? right : right ?? left) ?? GameInstance.Singleton.DefaultWeaponItem)?.WeaponType;
    }
}
