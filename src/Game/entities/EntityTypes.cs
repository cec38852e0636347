/*
 * Names two kinds of entity by constants, usable in switch cases.
 */
namespace Torvane;

public static class EntityTypes
{
    public const string Player = "BasePlayerCharacterEntity";
    public const string Monster = "BaseMonsterCharacterEntity";
}
