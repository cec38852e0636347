/*
 * Gives CacheAnimations the weapon type whose DataId becomes the record's key.
 */
namespace Torvane;

public partial interface IWeaponAnims
{
    WeaponType? Data { get; }
}
