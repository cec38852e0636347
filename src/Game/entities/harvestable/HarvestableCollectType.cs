/*
 * Decides whether GiveItem puts a harvest into the worker's bag or on the ground.
 */
namespace Torvane;

public enum HarvestableCollectType : byte
{
    CollectToInventory = 0,
    DropToGround = 1,
}
