namespace Torvane;

public partial interface IPickupActivatableEntity : IBaseActivatableEntity
{
    bool CanPickupActivate();

    void OnPickupActivate();
}
