/*
 * Checks whether a player's gear and vehicle suit the skill, and words those limits as text. The
 * authored arrays become sets on first read, and sets and texts are then kept, so changing the
 * arrays afterwards has no effect. IsEquippedFor runs the checks in turn and reports the reason of
 * the first that fails.
 */
namespace Torvane;

// With what the skill can be used.
public abstract partial class BaseSkill
{
    private HashSet<WeaponType>? cacheAvailableWeapons;
    private HashSet<ArmorType>? cacheAvailableArmors;
    private HashSet<VehicleType>? cacheAvailableVehicles;
    private string? availableWeaponsText;
    private string? availableArmorsText;
    private string? availableVehiclesText;

    // Empty means any, here and below.
    public HashSet<WeaponType> CacheAvailableWeapons => cacheAvailableWeapons ??= ToSet(availableWeapons);

    public HashSet<ArmorType> CacheAvailableArmors => cacheAvailableArmors ??= ToSet(availableArmors);

    public HashSet<VehicleType> CacheAvailableVehicles => cacheAvailableVehicles ??= ToSet(availableVehicles);

    public string AvailableWeaponsText => availableWeaponsText ??= Join(CacheAvailableWeapons);

    public string AvailableArmorsText => availableArmorsText ??= Join(CacheAvailableArmors);

    public string AvailableVehiclesText => availableVehiclesText ??= Join(CacheAvailableVehicles);

    private bool IsEquippedFor(BasePlayerCharacterEntity player, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        if (requireShield && player.EquipWeapons.GetLeftHandShieldItem() is null)
            return Refuse(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_WITHOUT_SHIELD, out gameMessage);
        if (!IsArmedFor(player))
            return Refuse(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_BY_CURRENT_WEAPON, out gameMessage);
        // One fitting piece is enough, whatever else is worn. Equipped items that aren't armour
        // give no type and don't count.
        if (CacheAvailableArmors.Count > 0
            && !player.EquipItems.Any(item => item.GetArmorItem()?.ArmorType is { } type && CacheAvailableArmors.Contains(type)))
            return Refuse(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_BY_CURRENT_ARMOR, out gameMessage);
        return IsDrivingFor(player) || Refuse(UITextKeys.UI_ERROR_CANNOT_USE_SKILL_BY_CURRENT_VEHICLE, out gameMessage);
    }

    /// <summary>
    /// Tests a single weapon: the right hand's, else the left's, else the game's default. With a
    /// sword on the right and a bow on the left, a skill for bows is refused.
    /// </summary>
    private bool IsArmedFor(BasePlayerCharacterEntity player)
    {
        if (CacheAvailableWeapons.Count == 0)
            return true;
        var weapon = player.EquipWeapons.GetRightHandWeaponItem()
            ?? player.EquipWeapons.GetLeftHandWeaponItem()
            ?? GameInstance.Singleton.DefaultWeaponItem;
        return weapon?.WeaponType is { } type && CacheAvailableWeapons.Contains(type);
    }

    /// <summary>
    /// Since &amp;&amp; binds tighter than ||, a set with entries asks for all the rest: a vehicle,
    /// the driver's seat in it and a listed type. A mere passenger is refused.
    /// </summary>
    private bool IsDrivingFor(BasePlayerCharacterEntity player) =>
        CacheAvailableVehicles.Count == 0
        || player.PassengingVehicleEntity is { } vehicle
        && vehicle.IsDriver(player.PassengingVehicleSeatIndex)
        && player.PassengingVehicleType is { } type
        && CacheAvailableVehicles.Contains(type);

    /// <summary>
    /// Entries that don't exist are dropped, so they neither match nor reach the text.
    /// </summary>
    private static HashSet<T> ToSet<T>(T[] types) where T : BaseGameData => [.. types.Where(type => type.Exists())];

    private static string Join(IEnumerable<BaseGameData> types) => string.Join('/', types.Select(type => type.Title));
}
