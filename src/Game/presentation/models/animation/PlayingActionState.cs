/*
 * Phases of an action's playback; a fresh field starts at None, the 0 value.
 */
namespace Torvane;

public partial class AnimationPlayableBehaviour
{
    public enum PlayingActionState
    {
        None = 0,
        Playing = 1,
        Stopping = 2,
        Looping = 3,
    }
}
