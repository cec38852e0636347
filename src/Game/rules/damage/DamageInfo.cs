namespace Torvane;

public delegate void DamageOriginPreparedDelegate(
    int simulateSeed,
    byte triggerIndex,
    byte spreadIndex,
    Vector3 position,
    Vector3 direction,
    Quaternion rotation
);

public delegate void DamageHitDelegate(
    int simulateSeed,
    byte triggerIndex,
    byte spreadIndex,
    uint objectId,
    byte hitBoxIndex,
    Vector3 hitPoint
);

/// <summary>How an attack delivers its damage.</summary>
public partial struct DamageInfo : IDamageInfo
{
    public DamageType damageType;

    /// <summary>Melee hits one target only; a missile follows the selected one.</summary>
    public bool hitOnlySelectedTarget;

    /// <summary>From where to start the attack; 0 leaves it to the reach.</summary>
    public float startAttackDistance;
    public float hitDistance;
    public float hitFov;
    public float missileDistance;
    public float missileSpeed;
    public MissileDamageEntity? missileDamageEntity;
    public ProjectileEffect? projectileEffect;

    /// <summary>A ray passes through this many objects and stops at the next.</summary>
    public byte pierceThroughEntities;
    public ImpactEffects? impactEffects;
    public float throwForce;
    public float throwableLifeTime;
    public ThrowableDamageEntity? throwableDamageEntity;
    public BaseCustomDamageInfo? customDamageInfo;

    /// <summary>How much a blow is felt, as a share of a sword's. It hurts no more for that.</summary>
    public float heft;

    public readonly float Heft => heft > 0 ? heft : 1;

    public readonly float GetDistance()
    {
        var distance = damageType switch
        {
            DamageType.Melee => hitDistance,
            DamageType.Missile or DamageType.Raycast => missileDistance,
            DamageType.Throwable => startAttackDistance > 0 ? startAttackDistance : throwForce * 0.5f,
            DamageType.Custom => startAttackDistance > 0 ? startAttackDistance : customDamageInfo!.GetDistance(),
            _ => startAttackDistance,
        };
        if (damageType is not (DamageType.Melee or DamageType.Missile or DamageType.Raycast))
            return distance;
        // A little closer than the reach, so that a target that steps back is still hit.
        return startAttackDistance > 0 && startAttackDistance <= distance ? startAttackDistance : distance + distance * -0.1f;
    }

    public readonly float GetFov() =>
        damageType switch
        {
            DamageType.Melee => hitFov,
            DamageType.Missile or DamageType.Raycast or DamageType.Throwable => 10,
            DamageType.Custom => customDamageInfo!.GetFov(),
            _ => 0,
        };

    public readonly Transform? GetDamageTransform(BaseCharacterEntity attacker, bool isLeftHand)
    {
        switch (damageType)
        {
            case DamageType.Melee:
                return attacker.MeleeDamageTransform;
            case DamageType.Missile:
            case DamageType.Raycast:
            case DamageType.Throwable:
                var models = attacker.ModelManager;
                var model = models.IsFps ? models.ActiveFpsModel : attacker.CharacterModel;
                Transform? hand = null;
                if (model.Exists() && (!models.IsFps || model.GameObject.ActiveInHierarchy))
                    hand = isLeftHand ? model.GetLeftHandMissileDamageTransform() : model.GetRightHandMissileDamageTransform();
                return hand ?? attacker.MissileDamageTransform;
            case DamageType.Custom:
                return customDamageInfo!.GetDamageTransform(attacker, isLeftHand);
            default:
                return null;
        }
    }

    /// <summary>Whether a launch that hit so many objects may hit no more.</summary>
    public readonly bool IsHitReachedMax(int alreadyHitCount) =>
        damageType switch
        {
            DamageType.Melee => hitOnlySelectedTarget && alreadyHitCount > 0,
            DamageType.Missile or DamageType.Throwable => false,
            DamageType.Raycast => alreadyHitCount > pierceThroughEntities,
            DamageType.Custom => customDamageInfo!.IsHitReachedMax(alreadyHitCount),
            _ => true,
        };

    public readonly void PrepareRelatesData()
    {
        GameInstance.AddPoolingObjects([missileDamageEntity!, throwableDamageEntity!, projectileEffect!]);
        if (customDamageInfo.Exists())
            customDamageInfo.PrepareRelatesData();
        if (impactEffects.Exists())
            impactEffects.PrepareRelatesData();
    }
}
