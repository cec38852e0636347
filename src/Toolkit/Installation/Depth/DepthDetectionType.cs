/*
 * Selects what a DepthDetector looks for; with EveryThing its BobAreaUpdate finds nothing.
 */
namespace Toolkit;

public enum DepthDetectionType
{
    EveryThing = 0,
    Nearest = 1,
    Farest = 2,
}
