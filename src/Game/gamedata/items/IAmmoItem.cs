/*
 * Exposes the ammo's type and the damages it adds by level.
 */
namespace Torvane;

public partial interface IAmmoItem : IItem
{
    AmmoType? AmmoType { get; }
    DamageIncremental[] IncreaseDamages { get; }
}
