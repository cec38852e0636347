/*
 * Character resources that potion items list as keys for automatic use.
 */
namespace Torvane;

public enum ConditionType
{
    Hp = 0,
    Mp = 1,
    Stamina = 2,
    Food = 3,
    Water = 4,
}
