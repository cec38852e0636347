/*
 * Chooses whether a dropped item lands on the ground or is destroyed.
 */
namespace Torvane;

public enum PlayerDropItemMode
{
    DropOnGround = 0,
    DestroyItem = 1,
}
