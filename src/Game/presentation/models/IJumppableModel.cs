/*
 * Has a model play its jump and tell how long that takes.
 */
namespace Torvane;

public partial interface IJumppableModel
{
    float GetJumpAnimationDuration();

    void PlayJumpAnimation();
}
