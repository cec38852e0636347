/*
 * Tells pieces of armor, jewellery, weapons and shields apart by fixed numbers.
 */
namespace Torvane;

public enum EquipType
{
    Armor = 0,
    Belt = 1,
    Boots = 2,
    Cape = 3,
    Earring = 4,
    Gloves = 5,
    Helmet = 6,
    Necklace = 7,
    Pants = 8,
    Pendant = 9,
    Ring = 10,
    Weapon = 11,
    Shield = 12,
}
