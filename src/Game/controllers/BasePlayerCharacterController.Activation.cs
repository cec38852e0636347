/*
 * Decides which use buttons to show for the selected entity: it must exist, be near enough to the
 * playing character and agree itself.
 */
namespace Torvane;

/// <summary>What the character could use where it stands.</summary>
public abstract partial class BasePlayerCharacterController
{
    /// <summary>
    /// A selection of another kind becomes null in the cast, which IsInReach answers with false.
    /// </summary>
    public virtual bool ShouldShowActivateButtons() => CanActivate(SelectedGameEntity as IActivatableEntity);

    public virtual bool ShouldShowHoldActivateButtons() => CanHoldActivate(SelectedGameEntity as IHoldActivatableEntity);

    public virtual bool ShouldShowPickUpButtons() => CanPickupActivate(SelectedGameEntity as IPickupActivatableEntity);

    public static bool CanActivate(IActivatableEntity? entity) => IsInReach(entity) && entity!.CanActivate();

    public static bool CanHoldActivate(IHoldActivatableEntity? entity) => IsInReach(entity) && entity!.CanHoldActivate();

    public static bool CanPickupActivate(IPickupActivatableEntity? entity) => IsInReach(entity) && entity!.CanPickupActivate();

    /// <summary>
    /// Has to be asked first, since it is also the null test for the calls above. A distance
    /// exactly equal to the limit still counts.
    /// </summary>
    private static bool IsInReach(IBaseActivatableEntity? entity) =>
        entity.Exists()
        && GameInstance.PlayingCharacterEntity is { } character
        && character.Exists()
        && Vector3.Distance(character.EntityTransform.Position, entity.EntityTransform.Position) <= entity.GetActivatableDistance();
}
