/*
 * Liquid kinds with explicit numbers, so reordering the names keeps their values.
 */
namespace Torvane;

public enum LiquidType
{
    Empty = 0,
    DirtyWater = 1,
    Water = 2,
    PurifirdWater = 3,
}
