/*
 * Tells what summoned a creature, and so what its dataId refers to.
 */
namespace Torvane;

public enum SummonType : byte
{
    None = 0,
    Skill = 1,
    PetItem = 2,
    Custom = 254,
}
