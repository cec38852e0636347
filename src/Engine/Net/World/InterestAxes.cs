/*
 * Picks the coordinate that InterestManager pairs with X for distances.
 */
namespace Engine.Net;

public enum InterestAxes
{
    XZ,
    XY,
}
