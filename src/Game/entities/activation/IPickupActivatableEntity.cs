namespace Torvane;

public partial interface IPickupActivatableEntity : IBaseActivatableEntity
{
    bool CanPickupActivate();

    void OnPickupActivate();

    /// <summary>The message says why not.</summary>
    bool ProceedPickingUpAtServer(BaseCharacterEntity characterEntity, out UITextKeys message);
}
