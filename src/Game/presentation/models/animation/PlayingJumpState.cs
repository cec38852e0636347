/*
 * Phases of a jump's playback; a fresh field starts at None.
 */
namespace Torvane;

public partial class AnimationPlayableBehaviour
{
    public enum PlayingJumpState
    {
        None = 0,
        Starting = 1,
        Playing = 2,
    }
}
