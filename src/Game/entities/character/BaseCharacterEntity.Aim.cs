/*
 * Keeps the character's target as an object id and works out from it where attacks aim. Overloads
 * without a target position end in GetAttackAimPositionByDirection, which prefers the target to
 * the given direction; those with one go to the static GetAttackAimPosition, which picks the form
 * of the result by the map plane. The field-of-view tests make the same choice of plane and meet
 * in IsInFov. Spotted enemies are reported to summons first, then to subscribers.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Its target, and where its weapons aim.</summary>
public abstract partial class BaseCharacterEntity
{
    public event NotifyEnemySpottedDelegate? onNotifyEnemySpotted;
    public event NotifyEnemySpottedByAllyDelegate? onNotifyEnemySpottedByAlly;

    public void SetTargetEntity(BaseGameEntity? entity)
    {
        if (!entity.Exists())
        {
            // Zero stands for no target, and GetTargetEntity returns null for it without a lookup.
            targetEntityId.Value = 0;
            return;
        }
        targetEntityId.Value = entity.ObjectId;
        targetEntityId.SendAtOnce();
    }

    /// <summary>
    /// The id is looked up at each call, so the result can be null while an id is still set. Don't
    /// keep the entity in its place.
    /// </summary>
    public BaseGameEntity? GetTargetEntity() =>
        targetEntityId.Value != 0 && CurrentGameManager.Assets.TryGetSpawnedObject(targetEntityId.Value, out BaseGameEntity? entity)
            ? entity
            : null;

    /// <summary>
    /// False means either no target or a target that is not a T.
    /// </summary>
    public bool TryGetTargetEntity<T>([NotNullWhen(true)] out T? entity) where T : class
    {
        entity = GetTargetEntity() as T;
        return entity is not null;
    }

    public AimPosition GetAttackAimPosition(ref bool isLeftHand) =>
        GetAttackAimPositionByDirection(this.GetWeaponDamageInfo(ref isLeftHand), isLeftHand, EntityTransform.Forward, true);

    public AimPosition GetAttackAimPosition(DamageInfo damageInfo, bool isLeftHand, bool aimToTargetIfExisted = true) =>
        GetAttackAimPositionByDirection(damageInfo, isLeftHand, EntityTransform.Forward, aimToTargetIfExisted);

    public AimPosition GetAttackAimPosition(ref bool isLeftHand, Vector3 targetPosition) =>
        GetAttackAimPosition(this.GetWeaponDamageInfo(ref isLeftHand), isLeftHand, targetPosition);

    public AimPosition GetAttackAimPosition(DamageInfo damageInfo, bool isLeftHand, Vector3 targetPosition) =>
        GetAttackAimPosition(damageInfo.GetDamageTransform(this, isLeftHand)!.Position, targetPosition);

    public AimPosition GetAttackAimPositionByDirection(ref bool isLeftHand, Vector3 direction, bool aimToTargetIfExisted = true) =>
        GetAttackAimPositionByDirection(this.GetWeaponDamageInfo(ref isLeftHand), isLeftHand, direction, aimToTargetIfExisted);

    public AimPosition GetAttackAimPositionByDirection(
        DamageInfo damageInfo,
        bool isLeftHand,
        Vector3 direction,
        bool aimToTargetIfExisted = true
    )
    {
        // A damage transform is a precondition: a null one would throw here.
        var position = damageInfo.GetDamageTransform(this, isLeftHand)!.Position;
        if (!aimToTargetIfExisted || GetTargetEntity() is not { } target || target == this)
            return AimPosition.CreateDirection(position, direction);
        // A target that can't be damaged has no aim point of its own, so its position serves.
        if (target is not DamageableEntity damageable)
            return GetAttackAimPosition(position, target.EntityTransform.Position);
        // A hidden or dead target is not aimed at; the shot goes along the given direction
        // instead.
        return damageable.IsHideOrDead()
            ? AimPosition.CreateDirection(position, direction)
            : GetAttackAimPosition(position, damageable.OpponentAimTransform.Position);
    }

    /// <summary>
    /// On a flat map the result holds the target position itself, elsewhere the start and a
    /// direction of length 1: from (0, 0, 0) to (0, 0, 5) that is (0, 0, 1).
    /// </summary>
    public static AimPosition GetAttackAimPosition(Vector3 position, Vector3 targetPosition) =>
        MapPlane.IsFlat ? AimPosition.CreatePosition(targetPosition) : AimPosition.CreateDirection(position, (targetPosition - position).Normalized());

    public bool IsPositionInFov(float fov, Vector3 position) => IsPositionInFov(fov, position, EntityTransform.Forward);

    /// <summary>
    /// A flat map ignores forward and measures against Direction2D.
    /// </summary>
    public bool IsPositionInFov(float fov, Vector3 position, Vector3 forward) =>
        MapPlane.IsFlat ? IsPositionInFov2D(fov, position) : IsPositionInFov3D(fov, position, forward);

    public bool IsPositionInFov2D(float fov, Vector3 position)
    {
        var way = position - EntityTransform.Position;
        return IsInFov(fov, new Vector2(way.X, way.Y), Direction2D);
    }

    /// <summary>Heights don't matter: what stands above and ahead is in view.</summary>
    public bool IsPositionInFov3D(float fov, Vector3 position, Vector3 forward)
    {
        var way = position - EntityTransform.Position;
        return IsInFov(fov, new Vector2(way.X, way.Z), new Vector2(forward.X, forward.Z));
    }

    private static bool IsInFov(float fov, Vector2 a, Vector2 b)
    {
        // If the position is the character's own, or forward has no length on this plane, there is
        // no angle and the division would fail; a fov above zero then counts as in view.
        var lengths = a.Length() * b.Length();
        if (lengths < 1e-9f)
            return fov > 0;
        // The fov is the whole angle, so half of it lies on either side: (1, 1) against (0, 1) is
        // 45 degrees, inside a fov of 100 but outside one of 80. The clamp stops rounding from
        // pushing the cosine past 1, where Acos gives NaN.
        return MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)) * (180 / MathF.PI) < fov / 2;
    }

    /// <summary>Its summons learn of it.</summary>
    public void NotifyEnemySpotted(BaseCharacterEntity enemy)
    {
        foreach (var summon in summons)
        {
            // A summon may have no entity, or one that is gone; such are passed over.
            if (summon.CacheEntity is { } creature && creature.Exists())
                creature.NotifyEnemySpottedByAlly(this, enemy);
        }
        onNotifyEnemySpotted?.Invoke(enemy);
    }

    public void NotifyEnemySpottedByAlly(BaseCharacterEntity ally, BaseCharacterEntity enemy) =>
        onNotifyEnemySpottedByAlly?.Invoke(ally, enemy);
}
