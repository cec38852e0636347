/*
 * Has a model show that it picks something up.
 */
namespace Torvane;

public partial interface IPickupableModel
{
    void PlayPickupAnimation();
}
