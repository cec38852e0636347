/*
 * Kinds of skill that a filter lets through; Json.NET by default saves them as these numbers, so
 * renumbering changes what saved filters mean.
 */
namespace Torvane;

public enum EFilterSkill
{
    ALL = 0,
    MAX_LEVEL = 1,
    CAN_UP_LEVEL = 2,
    CANT_UP_LEVEL = 3,
    ALREADY_UP = 4,
}
