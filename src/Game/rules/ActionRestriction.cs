/*
 * Groups three independent flags, each naming a state that brings a restriction.
 */
namespace Torvane;

public partial struct ActionRestriction
{
    public bool restrictedWhileAirborne;
    public bool restrictedWhileCrouching;
    public bool restrictedWhileCrawling;
}
