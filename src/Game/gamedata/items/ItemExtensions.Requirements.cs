namespace Torvane;

public static partial class ItemExtensions
{
    public static bool CanAttack<T>(this T? item, BaseCharacterEntity? character)
        where T : class, IWeaponItem =>
        item.IsWeapon()
        && character.Exists()
        && (item.WeaponType?.RequireAmmoType is not { } ammoType || character.IndexOfAmmoItem(ammoType) >= 0);

    /// <summary>What a weapon shoots: that of its own tier.</summary>
    public static BaseItem? FindAmmo(this BaseItem? weapon) => weapon is IWeaponItem { WeaponType.RequireAmmoType: { } kind }
        ? GameInstance.Items.Values.FirstOrDefault(item => item.Tier == weapon.Tier && item.IsAmmo() && item is IAmmoItem ammo && ammo.AmmoType == kind)
        : null;

    /// <summary>The item's own level doesn't matter: only the character's is asked for.</summary>
    public static bool CanEquip<T>(this T? item, ICharacterData? character, int level, out UITextKeys gameMessage)
        where T : class, IEquipmentItem
    {
        gameMessage = UITextKeys.NONE;
        if (!item.IsEquipment() || !character.Exists())
            return false;
        gameMessage = item.Requirement.FindObstacle(character);
        return gameMessage == UITextKeys.NONE
            && character.HasEnoughAttributeAmounts(item.RequireAttributeAmounts, true, out gameMessage, out _);
    }

    private static UITextKeys FindObstacle(this in EquipmentRequirement requirement, ICharacterData character)
    {
        if (character.Level < requirement.level)
            return UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL;
        if (character is not IPlayerCharacterData player)
            return UITextKeys.NONE;
        if (!requirement.ClassIsAvailable(player.DataId))
            return UITextKeys.UI_ERROR_NOT_MATCH_CHARACTER_CLASS;
        if (!requirement.FactionIsAvailable(player.FactionId))
            return UITextKeys.UI_ERROR_NOT_MATCH_CHARACTER_FACTION;
        if (player is BasePlayerCharacterEntity entity && !requirement.HasMeetSkillRequirement(entity))
            return UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_LEVELS;
        return UITextKeys.NONE;
    }
}
