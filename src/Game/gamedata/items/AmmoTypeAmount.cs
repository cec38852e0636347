/*
 * Pairs an amount with an ammo type, which may be null.
 */
namespace Torvane;

public partial struct AmmoTypeAmount
{
    public AmmoType? ammoType;
    public int amount;
}
