/*
 * Answers questions about references that may be null or stand for something destroyed, so that
 * callers needn't check first. The getters go through Find, which gives a living entity or null,
 * and turn null into a fallback. The IsNull overloads are the reverse of Exists, and tell the
 * compiler that the reference isn't null when they return false.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Who an entity is, for references that may have become nothing.</summary>
public static partial class GameEntityExtensions
{
    /// <summary>
    /// A destroyed entity gives -1 too, not the id it had last.
    /// </summary>
    public static long GetConnectionId(this IGameEntity? gameEntity) => Find(gameEntity)?.ConnectionId ?? -1;

    /// <summary>
    /// The id is unsigned, so the fallback is 0 here and not -1.
    /// </summary>
    public static uint GetObjectId(this IGameEntity? gameEntity) => Find(gameEntity)?.ObjectId ?? 0;

    public static Transform? GetTransform(this IGameEntity? gameEntity) => Find(gameEntity)?.EntityTransform;

    /// <summary>Also if it was there and has been destroyed.</summary>
    public static bool IsNull([NotNullWhen(false)] this IGameEntity? gameEntity) => !gameEntity.Exists();

    /// <summary>
    /// A variable whose class implements several of these interfaces can be ambiguous between the
    /// overloads; cast it to the one that is meant.
    /// </summary>
    public static bool IsNull([NotNullWhen(false)] this ITargetableEntity? targetableEntity) => !targetableEntity.Exists();

    public static bool IsNull([NotNullWhen(false)] this IGameEntityComponent? component) => !component.Exists();

    public static bool IsNull([NotNullWhen(false)] this IEntityMovement? movement) => !movement.Exists();

    public static bool IsNull([NotNullWhen(false)] this IUnHittable? unHittable) => !unHittable.Exists();

    public static bool IsNull([NotNullWhen(false)] this IVehicleEntity? vehicle) => !vehicle.Exists();

    public static bool IsNull([NotNullWhen(false)] this IDamageableEntity? damageable) => !damageable.Exists();

    public static bool IsNull([NotNullWhen(false)] this IEntityMovementComponent? movement) => !movement.Exists();

    public static bool IsNull([NotNullWhen(false)] this IBaseActivatableEntity? activatable) => !activatable.Exists();

    public static bool IsNull([NotNullWhen(false)] this IActivatableEntity? activatable) => !activatable.Exists();

    public static bool IsNull([NotNullWhen(false)] this IHoldActivatableEntity? activatable) => !activatable.Exists();

    public static bool IsNull([NotNullWhen(false)] this IPickupActivatableEntity? activatable) => !activatable.Exists();

    /// <summary>
    /// Checks twice: the reference must exist before Entity is read from it, and the entity it
    /// gives may itself be null or destroyed.
    /// </summary>
    private static BaseGameEntity? Find(IGameEntity? gameEntity) =>
        gameEntity.Exists() && gameEntity.Entity is { } entity && entity.Exists() ? entity : null;
}
