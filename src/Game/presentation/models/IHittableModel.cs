/*
 * Has a model show that it was hit.
 */
namespace Torvane;

public partial interface IHittableModel
{
    void PlayHitAnimation();
}
