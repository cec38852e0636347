/*
 * Holds what weapons of one type share: the hands they take, damage, effectiveness by attribute
 * and the ammunition they need. WeaponItem falls back on a default type, for which
 * GenerateDefaultWeaponType supplies name and title.
 */
namespace Torvane;

public partial class WeaponType : BaseGameData
{
    public WeaponItemEquipType equipType;
    public DualWieldRestriction dualWieldRestriction;
    public DamageInfo damageInfo;
    public DamageEffectivenessAttribute[] effectivenessAttributes = [];
    public AmmoType? requireAmmoType;
    public PlayableCharacterModelSettingsData playableCharacterModelSettings = new();
    private Dictionary<Attribute, float>? cacheEffectivenessAttributes;

    public WeaponItemEquipType EquipType => equipType;

    public DualWieldRestriction DualWieldRestriction => dualWieldRestriction;

    public DamageInfo DamageInfo => damageInfo;

    public AmmoType? RequireAmmoType => requireAmmoType;

    public PlayableCharacterModelSettingsData PlayableCharacterModelSettings => playableCharacterModelSettings;

    /// <summary>
    /// Combined from effectivenessAttributes on first read and then kept; later changes to the
    /// array don't show.
    /// </summary>
    public Dictionary<Attribute, float> CacheEffectivenessAttributes =>
        cacheEffectivenessAttributes ??= GameDataHelpers.CombineDamageEffectivenessAttributes(effectivenessAttributes, null);

    /// <summary>Makes this the type of weapons that name none.</summary>
    public WeaponType GenerateDefaultWeaponType()
    {
        // Changes this very object and returns it, so call it on a new one rather than on a type
        // in use.
        Name = GameDataConst.UNKNOW_WEAPON_TYPE_ID;
        defaultTitle = GameDataConst.UNKNOW_WEAPON_TYPE_TITLE;
        return this;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddAmmoTypes([requireAmmoType]);
    }
}
