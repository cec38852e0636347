/*
 * Can be used by holding, if CanHoldActivate allows it.
 */
namespace Torvane;

public partial interface IHoldActivatableEntity : IBaseActivatableEntity
{
    bool CanHoldActivate();

    void OnHoldActivate();
}
