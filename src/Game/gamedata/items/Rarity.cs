/*
 * Names six ascending grades, numbered explicitly so that reordering the lines changes no value.
 */
namespace Torvane;

public enum Rarity
{
    Normal = 0,
    Uncommon = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
    Mythical = 5,
}
