/*
 * Picks the kind of warp; Default, being zero, applies where none is set.
 */
namespace Torvane;

public enum WarpPortalType
{
    Default = 0,
    EnterInstance = 1,
}
