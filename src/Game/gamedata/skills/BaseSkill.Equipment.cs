namespace Torvane;

// With what the skill can be used.
public abstract partial class BaseSkill
{
    private string? availableWeaponsText;
    private string? availableArmorsText;
    private string? availableVehiclesText;

    public string AvailableWeaponsText => availableWeaponsText ??= Join(availableWeapons.Distinct());

    public string AvailableArmorsText => availableArmorsText ??= Join(availableArmors);

    public string AvailableVehiclesText => availableVehiclesText ??= Join(availableVehicles);

    private bool IsEquippedFor(BasePlayerCharacterEntity player, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        if (requireShield && player.EquipWeapons.GetLeftHandShieldItem() is null)
            return Refuse(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_WITHOUT_SHIELD, out gameMessage);
        if (!IsArmedFor(player))
            return Refuse(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_BY_CURRENT_WEAPON, out gameMessage);
        if (availableArmors.Length > 0 && !player.EquipItems.Any(item => item.GetArmorItem()?.ArmorType is { } type && availableArmors.Contains(type)))
            return Refuse(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_BY_CURRENT_ARMOR, out gameMessage);
        return IsDrivingFor(player) || Refuse(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_BY_CURRENT_VEHICLE, out gameMessage);
    }

    private bool IsArmedFor(BasePlayerCharacterEntity player)
    {
        if (availableWeapons.Length == 0)
            return true;
        var weapon = player.EquipWeapons.GetRightHandWeaponItem()
            ?? player.EquipWeapons.GetLeftHandWeaponItem()
            ?? GameInstance.Singleton.DefaultWeaponItem;
        return weapon?.WeaponType is { } type && Array.Exists(availableWeapons, available => available.Exists() && available.DataId == type.DataId);
    }

    private bool IsDrivingFor(BasePlayerCharacterEntity player) =>
        availableVehicles.Length == 0
        || player.PassengingVehicleEntity is { } vehicle
        && vehicle.IsDriver(player.PassengingVehicleSeatIndex)
        && availableVehicles.Contains(player.PassengingVehicleType);

    private static string Join(IEnumerable<BaseGameData> types) => string.Join('/', types.Where(type => type.Exists()).Select(type => type.Title));
}
