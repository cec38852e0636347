/*
 * Chooses between two inventory modes; an unset field means Simple.
 */
namespace Torvane;

public enum InventorySystem
{
    Simple = 0,
    LimitSlots = 1,
}
