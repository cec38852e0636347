namespace Torvane;

public enum LegacyItemType : byte
{
    Junk = 0,
    Armor = 1,
    Weapon = 2,
    Shield = 3,
    Potion = 4,
    Ammo = 5,
    Building = 6,
    Pet = 7,
    SocketEnhancer = 8,
    Mount = 9,
    AttributeIncrease = 10,
    AttributeReset = 11,
    Skill = 12,
    SkillLearn = 13,
    SkillReset = 14,
}
