namespace Torvane;

public enum ItemType
{
    General = 0,
    Potion = 1,
    Armor = 2,
    Weapon = 3,
    Shield = 4,
    Ammo = 5,
    Building = 6,
    Pet = 7,
    SocketEnhancer = 8,
    Mount = 9,
    Skill = 10,
}
