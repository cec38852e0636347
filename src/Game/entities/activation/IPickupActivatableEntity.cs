/*
 * Can be picked up: asked for by OnPickupActivate, carried out by ProceedPickingUpAtServer.
 */
namespace Torvane;

public partial interface IPickupActivatableEntity : IBaseActivatableEntity
{
    bool CanPickupActivate();

    void OnPickupActivate();

    bool ProceedPickingUpAtServer(BaseCharacterEntity character, out UITextKeys message);
}
