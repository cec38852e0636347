/*
 * Tells a playlist whether to shuffle its queue before it plays.
 */
namespace QEL;

public enum PlayMode
{
    Normal = 0,
    Shuffle = 1,
}
