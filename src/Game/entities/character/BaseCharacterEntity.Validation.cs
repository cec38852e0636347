/*
 * Decides whether an attack, a skill, a skill item or a reload may begin. The Validate methods for
 * attacks and skills also need UpdateLastActionTime to agree, while the Acceptable methods leave
 * it out and can be asked on their own. Both skill checks pass on to their Acceptable counterpart,
 * and both attack checks end in IsWeaponReady. Refusals with a message go through TellOwner, which
 * speaks only on the owner's client.
 */
namespace Torvane;

/// <summary>
/// Whether an action may begin. The player's own process asks before it begins one, and the server asks again for what
/// arrives from distant players.
/// </summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// The hand is passed by reference because GetAvailableWeapon may change it; use the value it
    /// has afterwards. The item stays null if the character may not attack or acts too soon.
    /// </summary>
    public bool ValidateAttack(ref bool isLeftHand, out CharacterItem? characterItem)
    {
        characterItem = null;
        // UpdateLastActionTime is asked second, so an attack that is forbidden anyway does not
        // touch the action time.
        if (!CanAttack() || !UpdateLastActionTime())
            return false;
        characterItem = this.GetAvailableWeapon(ref isLeftHand);
        if (!ValidateAmmo(characterItem, 1, true) && IsOwnerClient)
        {
            // Pulling the trigger on an empty weapon starts a reload, and the message appears only
            // if none begins. The empty click sounds in both cases, and the attack itself is
            // refused.
            if (!Reload(false))
                ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NO_AMMO);
            if (characterItem.GetWeaponItem()?.EmptyClip is { } clip)
                AudioManager.PlaySfxClipAtAudioSource(clip.audioClip, CharacterModel?.genericAudioSource, clip.GetRandomedVolume());
            return false;
        }
        return IsWeaponReady(characterItem);
    }

    /// <summary>What a distant player's attack must fulfil.</summary>
    public bool IsAttackAcceptable(ref bool isLeftHand)
    {
        if (!CanAttack())
            return false;
        var weapon = this.GetAvailableWeapon(ref isLeftHand);
        return ValidateAmmo(weapon, 1, true) && IsWeaponReady(weapon);
    }

    /// <summary>
    /// An unknown id arrives at CanUseSkill as null. The action time is touched only after that
    /// check has passed.
    /// </summary>
    public bool ValidateUseSkill(int dataId, bool isLeftHand, uint targetObjectId) =>
        CanUseSkill(GameInstance.Skills.GetValueOrDefault(dataId))
        && UpdateLastActionTime()
        && IsSkillAcceptable(dataId, isLeftHand, targetObjectId, out _, out _);

    public bool IsSkillAcceptable(int dataId, bool isLeftHand, uint targetObjectId, out BaseSkill? skill, out int skillLevel)
    {
        var isUsable = this.ValidateSkillToUse(dataId, isLeftHand, targetObjectId, out skill, out skillLevel, out var message);
        // Stands before the message, so a skill barred by sheathed weapons or a safe area is
        // refused without a word, whatever the validation said.
        if ((IsWeaponsSheathed || IsInSafeArea) && skill.Exists() && !skill.canUseInSafeZone)
            return false;
        if (!isUsable)
        {
            TellOwner(message);
            return false;
        }
        return IsAllowed(skill!.useSkillRestriction);
    }

    public bool ValidateUseSkillItem(int index, bool isLeftHand, uint targetObjectId) =>
        CanUseSkillItem() && UpdateLastActionTime() && IsSkillItemAcceptable(index, isLeftHand, targetObjectId, out _, out _, out _);

    public bool IsSkillItemAcceptable(
        int index,
        bool isLeftHand,
        uint targetObjectId,
        out ISkillItem? item,
        out BaseSkill? skill,
        out int skillLevel
    )
    {
        // Past this check the skill is taken to be set, which the restriction below relies on.
        if (!this.ValidateSkillItemToUse(index, isLeftHand, targetObjectId, out item, out skill, out skillLevel, out var message))
        {
            TellOwner(message);
            return false;
        }
        return IsAllowed(skill!.useSkillRestriction);
    }

    public bool ValidateReload(bool isLeftHand)
    {
        if (!CanDoActions())
            return false;
        var weapon = isLeftHand ? EquipWeapons.leftHand : EquipWeapons.rightHand;
        // Each condition shields the next: an empty hand, something that is no weapon, a full
        // magazine or a lack of ammunition ends the check before the restriction is asked.
        return weapon.NotEmptySlot()
            && weapon.GetWeaponItem() is { } item
            && !weapon.IsAmmoFull()
            && weapon.HasAmmoToReload(this)
            && IsAllowed(item.ReloadRestriction);
    }

    private bool IsWeaponReady(CharacterItem weapon)
    {
        // What is no weapon has neither wear nor attack restriction, so nothing here can stop it.
        if (weapon.GetWeaponItem() is not { } item)
            return true;
        // A MaxDurability of 0 means that wear does not count. With a maximum of 100, a weapon at
        // 0 is refused and one at 1 still strikes; the type Unarmed is exempt.
        if (item.WeaponType?.Id != "Unarmed" && item.MaxDurability > 0 && weapon.durability <= 0)
        {
            TellOwner(UITextKeys.UI_ERROR_NO_DURABILITY);
            return false;
        }
        return IsAllowed(item.AttackRestriction);
    }

    /// <summary>
    /// Silent for NONE and away from the owner's client, so the checks can call it wherever they
    /// run.
    /// </summary>
    private void TellOwner(UITextKeys message)
    {
        if (IsOwnerClient && message != UITextKeys.NONE)
            ClientGenericActions.ClientReceiveGameMessage(message);
    }
}
