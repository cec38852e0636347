/*
 * Tells whether all bits of a flag are set, so a combined flag needs every one of them, and None
 * gives true.
 */
namespace Torvane;

public static partial class EntityMovementInputStateExtensions
{
    public static bool Has(this EntityMovementInputState self, EntityMovementInputState flag) => (self & flag) == flag;
}
