/*
 * Launches an attack in the way its damage type asks for. LaunchDamageEntity bundles its arguments
 * into a DamageLaunch, and Prepare works out the staggered origin from the seed. Missiles and
 * throwables then become pooled entities that carry the damage with them, while raycasts and melee
 * swings find their targets at once and hit through the launch. Custom damage does all of this
 * itself. In the end the attacker is told of the launch.
 */
using Engine.Space;

namespace Torvane;

/// <summary>
/// Every peer launches the same attack from the same seed. Only where the attacker belongs to the server, or to the
/// host's own player, is the damage applied here; other players report their hits.
/// </summary>
public partial struct DamageInfo
{
    // Degrees. Whom one has chosen may take a step aside while the blade comes down.
    private const float LeastFovForChosen = 180;

    public readonly void LaunchDamageEntity(
        BaseCharacterEntity attacker,
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Vector3 fireStagger,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        AimPosition aimPosition,
        DamageOriginPreparedDelegate? onOriginPrepared,
        DamageHitDelegate? onHit
    )
    {
        // An attacker that is gone launches nothing, and no callback is called.
        if (!attacker.Exists())
            return;
        var launch = new DamageLaunch(
            attacker,
            isLeftHand,
            weapon,
            simulateSeed,
            triggerIndex,
            spreadIndex,
            damageAmounts,
            skill,
            skillLevel,
            onHit
        );
        switch (damageType)
        {
            case DamageType.Missile:
                // Without an entity to spawn, Prepare is skipped too, so onOriginPrepared is not
                // called, though the attacker is still told of the launch below.
                if (missileDamageEntity.Exists())
                    LaunchMissileDamage(launch, Prepare(launch, fireStagger, aimPosition, onOriginPrepared));
                break;
            case DamageType.Raycast:
                LaunchRaycastDamage(launch, Prepare(launch, fireStagger, aimPosition, onOriginPrepared));
                break;
            case DamageType.Throwable:
                if (throwableDamageEntity.Exists())
                    LaunchThrowableDamage(launch, Prepare(launch, fireStagger, aimPosition, onOriginPrepared));
                break;
            case DamageType.Custom:
                // Gets the raw stagger and aim, since Prepare is not run for it.
                customDamageInfo!.LaunchDamageEntity(
                    attacker,
                    isLeftHand,
                    weapon,
                    simulateSeed,
                    triggerIndex,
                    spreadIndex,
                    fireStagger,
                    damageAmounts,
                    skill,
                    skillLevel,
                    aimPosition,
                    onOriginPrepared,
                    onHit
                );
                break;
            // Any type not named above is treated as melee.
            default:
                LaunchMeleeDamage(launch, fireStagger, aimPosition, onOriginPrepared);
                break;
        }
        // Reached for every damage type, even if nothing was spawned or hit.
        attacker.OnLaunchDamageEntity(
            isLeftHand,
            weapon,
            simulateSeed,
            triggerIndex,
            spreadIndex,
            damageAmounts,
            skill,
            skillLevel,
            aimPosition
        );
    }

    /// <summary>
    /// Swings with a launch that the caller has built, without the notice to the attacker that
    /// LaunchDamageEntity gives.
    /// </summary>
    internal readonly void LaunchMeleeDamage(
        in DamageLaunch launch,
        Vector3 fireStagger,
        AimPosition aimPosition,
        DamageOriginPreparedDelegate? onOriginPrepared
    ) => LaunchMeleeDamage(launch, Prepare(launch, fireStagger, aimPosition, onOriginPrepared));

    private readonly (Vector3 Position, Vector3 Direction, Quaternion Rotation) Prepare(
        in DamageLaunch launch,
        Vector3 fireStagger,
        AimPosition aimPosition,
        DamageOriginPreparedDelegate? onOriginPrepared
    )
    {
        // Gives each trigger and spread a seed that all peers can work out alike. With seed 100,
        // trigger 1 and spread 2 it is 100 + 16 * 2 * 3 = 196. Adding 1 keeps the product from
        // being 0 at index 0, and unchecked lets a large seed wrap round instead of throwing.
        var random = new SeededRandom(unchecked(launch.Seed + 16 * (launch.Trigger + 1) * (launch.Spread + 1)));
        // X is drawn before Y, and swapping them would change every shot. A stagger of 2 gives an
        // offset between -2 and 2.
        var x = GenericUtils.RandomFloat(random.Next(), -fireStagger.X, fireStagger.X);
        var y = GenericUtils.RandomFloat(random.Next(), -fireStagger.Y, fireStagger.Y);
        this.GetDamagePositionAndRotation(
            launch.Attacker,
            launch.IsLeftHand,
            aimPosition,
            new Vector3(x, y, 0),
            out var position,
            out var direction,
            out var rotation
        );
        onOriginPrepared?.Invoke(launch.Seed, launch.Trigger, launch.Spread, position, direction, rotation);
        return (position, direction, rotation);
    }

    private readonly void LaunchMissileDamage(in DamageLaunch launch, (Vector3 Position, Vector3 Direction, Quaternion Rotation) start)
    {
        // Stays null unless only the selected target may be hit, so Setup then gets no target.
        DamageableEntity? target = null;
        if (hitOnlySelectedTarget)
            launch.Attacker.TryGetTargetEntity(out target);
        // Set anew with each missile that a player launches, from whether he is moving at that
        // moment.
        if (launch.Attacker is BasePlayerCharacterEntity archer)
            archer.HasShotInHaste = archer.MovementState.HasDirectionMovement();
        PoolSystem
            .GetInstance(missileDamageEntity!, start.Position, start.Rotation)!
            .Setup(
                launch.Attacker.GetInfo(),
                launch.Weapon,
                launch.Seed,
                launch.Trigger,
                launch.Spread,
                launch.Amounts,
                launch.Skill,
                launch.SkillLevel,
                launch.OnHit,
                missileDistance,
                missileSpeed,
                target
            );
    }

    private readonly void LaunchThrowableDamage(in DamageLaunch launch, (Vector3 Position, Vector3 Direction, Quaternion Rotation) start) =>
        PoolSystem
            .GetInstance(throwableDamageEntity!, start.Position, start.Rotation)!
            .Setup(
                launch.Attacker.GetInfo(),
                launch.Weapon,
                launch.Seed,
                launch.Trigger,
                launch.Spread,
                launch.Amounts,
                launch.Skill,
                launch.SkillLevel,
                launch.OnHit,
                throwForce,
                throwableLifeTime
            );

    private readonly void LaunchRaycastDamage(in DamageLaunch launch, (Vector3 Position, Vector3 Direction, Quaternion Rotation) start)
    {
        var attacker = launch.Attacker;
        var physics = attacker.AttackPhysicFunctions;
        // Where the launch is not handled, this also skips the projectile and impact effects
        // below.
        if (!launch.IsHandledHere || physics is null)
            return;
        var impacts = new List<ImpactEffectPlayingData>();
        // How many hits the shot may still go through. With 2 the first and second let it go on
        // and the third stops it; with 0 the first one does.
        var passes = pierceThroughEntities;
        var distance = missileDistance;
        var info = attacker.GetInfo();
        // Handed to CanHit for every box of this shot, so that objects already met can be
        // recognised.
        var hitObjects = new HashSet<uint>();
        var count = physics.Raycast(
            start.Position,
            start.Direction,
            missileDistance,
            GameInstance.Singleton.GetDamageEntityHitLayerMask(),
            Triggers.Include
        );
        // Results are taken in index order, so what stops the shot depends on the order in which
        // Raycast gives them.
        for (var i = 0; i < count; i++)
        {
            var found = physics.GetRaycastObject(i);
            var box = found.Get<DamageableHitBox>();
            // Objects on a damageable layer without a hit box are passed over and use up no pass.
            // Other objects without a box, such as scenery, go on and can stop the shot.
            if (found.Get<IUnHittable>() is not null || box is null && GameInstance.Singleton.IsDamageableLayer(found.Layer))
                continue;
            if (box is not null)
            {
                if (!launch.CanHit(box, info, hitObjects))
                    continue;
                launch.Hit(box, info, physics.GetRaycastPoint(i));
                // The impact effect goes by the tag of the whole entity, not by that of its hit
                // box.
                found = box.Entity.GameObject;
            }
            // Only gathered here; the projectile effect receives them together with the distance.
            if (attacker.IsClient && impactEffects.Exists() && found.Exists())
                impacts.Add(new ImpactEffectPlayingData(found.Tag, physics.GetRaycastPoint(i), physics.GetRaycastNormal(i)));
            if (passes-- > 0)
                continue;
            // The projectile flies just to where the shot was stopped; if nothing stops it,
            // distance keeps the full missileDistance.
            distance = physics.GetRaycastDistance(i);
            break;
        }
        // For show only, as the damage has been dealt in the loop above.
        if (attacker.IsClient && projectileEffect.Exists())
        {
            PoolSystem
                .GetInstance(projectileEffect, start.Position, start.Rotation)!
                .Setup(distance, missileSpeed, impactEffects, start.Position, impacts);
        }
    }

    private readonly void LaunchMeleeDamage(in DamageLaunch launch, (Vector3 Position, Vector3 Direction, Quaternion Rotation) start)
    {
        var attacker = launch.Attacker;
        var physics = attacker.AttackPhysicFunctions;
        if (!launch.IsHandledHere || physics is null)
            return;
        DamageableEntity? selected = null;
        if (hitOnlySelectedTarget)
            attacker.TryGetTargetEntity(out selected);
        DamageableHitBox? chosen = null;
        // Whom the local player has targeted. For any other attacker it is null, which means no
        // widened angle and no miss text.
        var meant = attacker == GameInstance.PlayingCharacterEntity ? attacker.GetTargetEntity() as BaseCharacterEntity : null;
        var hasMet = false;
        var info = attacker.GetInfo();
        var hitObjects = new HashSet<uint>();
        var count = physics.OverlapObjects(
            start.Position,
            hitDistance,
            GameInstance.Singleton.GetDamageEntityHitLayerMask(),
            true,
            Triggers.Include
        );
        for (var i = 0; i < count; i++)
        {
            var found = physics.GetOverlapObject(i);
            // Unlike a raycast, a swing takes no notice of objects without a hit box.
            if (found.Get<IUnHittable>() is not null || found.Get<DamageableHitBox>() is not { } box)
                continue;
            // With a hitFov of 90, the chosen character is tested at 180 and everyone else at 90;
            // a hitFov of 200 stays 200 for all.
            var fov = box.Entity == meant ? MathF.Max(hitFov, LeastFovForChosen) : hitFov;
            // The angle is tested first, so boxes outside it are not put to CanHit and its set of
            // met objects.
            if (!attacker.IsPositionInFov(fov, box.GetTransform()!.Position) || !launch.CanHit(box, info, hitObjects))
                continue;
            // && binds before ||: rolling only saves characters from monsters, while shelter
            // counts against any attacker.
            if (attacker is BaseMonsterCharacterEntity && box.Entity is BaseCharacterEntity { IsRolling: true } || Shelter.IsBetween(attacker, box.Entity))
                continue;
            hasMet = true;
            if (!hitOnlySelectedTarget)
            {
                HitMelee(launch, box, info, start.Position);
                continue;
            }
            // Remembers the latest box that fits and stops at the selected one. If A, B and C fit
            // and B is selected, B is hit; if the selected one is not among them, C is.
            chosen = box;
            if (selected.Exists() && box.GetObjectId() == selected.ObjectId)
                break;
        }
        if (chosen is not null)
            HitMelee(launch, chosen, info, start.Position);
        // Tells the local player of a miss only if nobody was met and his target is alive and
        // could have been hurt by him. Skills with TakesAtOnce show none.
        if (!hasMet && launch.Skill is not { TakesAtOnce: true } && meant.Exists() && !meant.IsDead() && meant.CanReceiveDamageFrom(info))
            ClientGenericActions.CombatText(meant, CombatAmountType.Miss, 0);
    }

    private readonly void HitMelee(in DamageLaunch launch, DamageableHitBox box, EntityInfo info, Vector3 damagePosition)
    {
        // An overlap gives no point of contact, so the position of the box stands in for it.
        launch.Hit(box, info, box.CacheTransform.Position);
        // For a player whose own client is not the server too. A host is left out, as it applies
        // the damage itself.
        if (launch.Attacker is { IsOwnerClient: true, IsServer: false })
            box.DamageableEntity.ShowAhead(launch.Attacker, launch.Skill, launch.Amounts);
        if (launch.Attacker.IsClient && impactEffects.Exists() && box.Entity.GameObject.Exists())
            PlayMeleeImpactEffect(launch.Attacker, box.Entity.GameObject.Tag, box, damagePosition);
    }

    /// <summary>
    /// Plays the effect that belongs to the tag at the centre of the box, or nothing if the tag has
    /// none.
    /// </summary>
    public readonly void PlayMeleeImpactEffect(BaseCharacterEntity attacker, string tag, DamageableHitBox hitBox, Vector3 damagePosition)
    {
        if (!impactEffects.Exists() || !impactEffects.TryGetEffect(tag, out var effect))
            return;
        var centre = hitBox.Bounds.Centre;
        // Levels the origin to the height of the centre, so the direction is horizontal: from (0,
        // 0, 0) to a centre at (3, 2, 0) it is (1, 0, 0).
        var direction = (centre - damagePosition with { Y = centre.Y }).Normalized();
        PoolSystem.GetInstance(effect, centre, Angles.LookRotation(Vector3.UnitY, direction));
    }
}
