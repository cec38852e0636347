namespace Torvane;

public partial class WeaponType
{
    /// <summary>How characters handle such weapons whose models say nothing about them.</summary>
    public partial class PlayableCharacterModelSettingsData
    {
        public bool applyWeaponAnimations;
        public WeaponAnimations weaponAnimations;
        public bool applyLeftHandWeaponAnimations;
        public WieldWeaponAnimations leftHandWeaponAnimations;
    }
}
