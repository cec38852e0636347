namespace Torvane;

public enum ECategoryItem
{
    ALL = 0,
    WEAPON = 1,
    EQUIPMENT = 2,
    FOOD = 3,
    MEDICINE = 4,
    MATERIAL = 5,
}
