/*
 * Flies a missile by its own arithmetic: every physics step is cut into short stretches, each
 * swept against hitLayers from the last point to the next. A hit goes through Meets to Impact,
 * which may refuse it and let the flight go on; an accepted one hurts the target, explodes and
 * ends the flight. Without a hit, NoImpact ends it once it is farther than _missileDistance from
 * its start. Setup has to run before each flight, for it clears _impacted and notes the start and
 * the velocity.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Flies in an arc and shows where it hits.</summary>
public partial class ProjectileDamageEntity : MissileDamageEntity
{
    public AuthoredEvent onProjectileDisappear = new();
    [Authored] public int hitLayers = Physics.AllLayers;
    [Authored] public GameObject? projectileObject;
    [Authored] public bool hasGravity;

    /// <summary>Instead of that of the world.</summary>
    [Authored] public Vector3 customGravity;
    [Authored] public bool useAngle;
    [Authored] public float angle;
    [Authored] public bool recalculateSpeed;
    /// <summary>
    /// Sweeps per physics step, with anything below 1 counted as 1. With a physics step of 0.03
    /// seconds, 6 gives stretches of 0.005 seconds; more of them follow a curved path more closely
    /// but cost more sweeps.
    /// </summary>
    [Authored] public int predictionStepPerFrame = 6;
    [Authored] public bool instantiateImpact;
    [Authored] public GameObject? impactEffect;
    [Authored] public bool useNormal;
    [Authored] public bool stickToHitObject;
    [Authored] public bool instantiateDisappear;
    [Authored] public GameObject? disappearEffect;

    private Vector3 _initialPosition;
    /// <summary>
    /// Where the projectile's own impact effect sits on it, kept so that OnPushBack can put the
    /// effect back after it was stuck to something.
    /// </summary>
    private Vector3 _defaultImpactEffectPosition;
    private Vector3 _bulletVelocity;
    private Vector3 _normal;
    private Vector3 _hitPos;
    private bool _impacted;

    public override void Setup(
        EntityInfo instigator,
        CharacterItem? weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        DamageHitDelegate? onHit,
        float missileDistance,
        float missileSpeed,
        IDamageableEntity? lockingTarget
    )
    {
        _impacted = false;
        base.Setup(
            instigator, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, onHit, missileDistance, missileSpeed, lockingTarget);
        _initialPosition = Transform.Position;
        projectileObject?.SetActive(true);
        if (!instantiateImpact && impactEffect is { } impact)
        {
            // Here the effect belongs to the projectile and is no template to copy, so it has to
            // be hidden until the next hit.
            impact.SetActive(false);
            _defaultImpactEffectPosition = impact.Transform.LocalPosition;
        }
        if (!instantiateDisappear)
            disappearEffect?.SetActive(false);
        var speed = recalculateSpeed ? FindLaunchSpeed(angle, missileDistance, missileSpeed, lockingTarget) : missileSpeed;
        // Turned before Forward is read, so that the velocity follows the new aim: a pitch of 10
        // with an angle of 30 becomes -20.
        if (useAngle)
            Transform.Rotation = Angles.FromEuler(Angles.ToEuler(Transform.Rotation) - new Vector3(angle, 0, 0));
        _bulletVelocity = Transform.Forward * speed;
    }

    // It has no time of its own: its reach ends it.
    protected override void OnFrame() { }

    protected override void OnPhysicsStep()
    {
        // An ended projectile may still be waiting to be put back; without this it would fly on
        // and hit again.
        if (_isExploded || _impacted || _destroying)
            return;
        var steps = Math.Max(1, predictionStepPerFrame);
        var delta = Time.FixedDelta / steps;
        var point = Transform.Position;
        for (var step = 0; step < steps; step++)
        {
            // Gravity changes the velocity before the point moves. A customGravity of practically
            // zero length means that the world's is used, so hasGravity has to be off for a
            // straight flight.
            if (hasGravity)
                _bulletVelocity += (customGravity.LengthSquared() < 1e-10f ? Physics.Gravity : customGravity) * delta;
            var next = point + _bulletVelocity * delta;
            // The whole stretch is swept, not just its end, so that a fast projectile doesn't skip
            // thin things.
            var count = Sweep(point, next, hitLayers);
            for (var i = 0; i < count; i++)
            {
                if (Meets(Hits(count)[i]))
                    return;
            }
            // Measured straight from the start, not along the arc, and only after the sweep: with
            // a reach of 10, a stretch from 9.9 to 10.1 can still hit something before the flight
            // ends.
            if (Vector3.Distance(_initialPosition, next) > _missileDistance)
            {
                NoImpact();
                return;
            }
            point = next;
        }
        // Written once, after all stretches have passed without an end; the front is turned along
        // the velocity and so follows the arc.
        Transform.SetPose(point, Angles.LookRotation(_bulletVelocity));
    }

    protected override void OnPushBack()
    {
        // A stuck effect hangs on the object that was hit and has to come home before the
        // projectile is used again. It may have been destroyed together with that object, hence
        // Exists.
        if (stickToHitObject && !instantiateImpact && impactEffect is { } impact && impact.Exists())
        {
            impact.Transform.SetParent(Transform);
            impact.Transform.LocalPosition = _defaultImpactEffectPosition;
        }
        base.OnPushBack();
    }

    /// <summary>
    /// False lets the flight go on through what was met: unhittable things and all that shares a
    /// root with the launcher. Normal and point are stored before Impact because ShowImpact reads
    /// them.
    /// </summary>
    private bool Meets(in Hit hit)
    {
        var other = hit.GameObject;
        if (other.TryGet<IUnHittable>(out _))
            return false;
        if (_instigator.TryGetEntity(out BaseGameEntity? launcher) && other.Transform.Root == launcher.Transform.Root)
            return false;
        (_normal, _hitPos) = (hit.Normal, hit.Point);
        return Impact(other);
    }

    /// <summary>
    /// A target that may be hurt takes direct damage only if explodeDistance is not positive, and
    /// once per ObjectId. A damageable entity that doesn't qualify as a target is flown through, by
    /// returning false. Anything else, such as a wall, stops the projectile without damage.
    /// </summary>
    private bool Impact(GameObject hitted)
    {
        if (FindTargetHitBox(hitted, true, out var target))
        {
            if (explodeDistance <= 0 && _alreadyHitObjects.Add(target.DamageableEntity.ObjectId))
                ApplyDamageTo(target);
        }
        else if (hitted.TryGet<IDamageableEntity>(out _))
        {
            return false;
        }
        if (IsClient && impactEffect.Exists())
            ShowImpact(hitted, impactEffect);
        _impacted = true;
        Explode();
        End();
        return true;
    }

    private void ShowImpact(GameObject hitted, GameObject effect)
    {
        projectileObject?.SetActive(false);
        var shown = instantiateImpact ? effect.Copy() : effect;
        if (stickToHitObject)
            shown.Transform.SetParent(hitted.Transform);
        // Set after the parent, so that the effect ends up at the hit point whatever it was
        // attached to.
        shown.Transform.SetPose(_hitPos, useNormal ? Angles.LookRotation(_normal) : Quaternion.Identity);
        shown.SetActive(true);
    }

    private void NoImpact()
    {
        // With nothing to show, it is put back at once, and _destroying keeps the physics step
        // from moving it meanwhile.
        if (!IsClient || !disappearEffect.Exists())
        {
            _destroying = true;
            PushBack();
            return;
        }
        onProjectileDisappear.Invoke();
        projectileObject?.SetActive(false);
        var shown = instantiateDisappear ? disappearEffect.Copy(null, Transform.Position, Transform.Rotation) : disappearEffect;
        shown.SetActive(true);
        End();
    }
}
