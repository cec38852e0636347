/*
 * Says which hand or hands a weapon takes; unset means MainHandOnly.
 */
namespace Torvane;

public enum WeaponItemEquipType
{
    MainHandOnly = 0,
    DualWieldable = 1,
    TwoHand = 2,
    OffHandOnly = 3,
}
