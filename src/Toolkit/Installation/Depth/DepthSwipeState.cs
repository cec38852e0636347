/*
 * Numbers the stages of a swipe; Idle is zero and so the default.
 */
namespace Toolkit;

public enum DepthSwipeState
{
    Idle = 0,
    Begin = 1,
    Moving = 2,
    End = 3,
}
