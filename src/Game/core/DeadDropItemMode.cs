/*
 * Selects whether dropped items lie on the ground or in corpses.
 */
namespace Torvane;

public enum DeadDropItemMode
{
    DropOnGround = 0,
    CorpseLooting = 1,
}
