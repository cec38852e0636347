/*
 * Flies a thrown bomb in small steps of its own and delays its explosion according to what it hit.
 * Setup works out the launch velocity, OnPhysicsStep advances it and sweeps for obstacles through
 * IsStopped, and Impact or NoImpact ends the flight by setting _destroying. These endings go
 * through PushBack with different delays, and OnPushBack explodes the bomb. A hit that stops it
 * also sets impacted, which arms the trigger callbacks so that a monster can set it off.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Thrown in an arc. On the ground it explodes after a while; on an enemy it waits until a beast comes near.</summary>
public partial class BombDamageEntity : MissileDamageEntity, ITriggerListener
{
    private const float TouchedDelay = 1;

    // Seconds after which one that no beast has touched goes off by itself.
    private const float LongestWait = 10;

    /// <summary>It vanishes without having met anything.</summary>
    public AuthoredEvent onProjectileDisappear = new();
    public int hitLayers;

    /// <summary>What is seen of it as it flies.</summary>
    public GameObject? projectileObject;
    public bool hasGravity;

    /// <summary>In place of the world's, unless it is 0.</summary>
    public Vector3 customGravity;

    /// <summary>Throws it upwards by the angle.</summary>
    public bool useAngle;
    public float angle;

    /// <summary>Throws it just as fast as it takes to get there.</summary>
    public bool recalculateSpeed;
    public int predictionStepPerFrame = 6;
    public Vector3 bulletVelocity;
    public bool instantiateImpact;
    public bool useNormal;
    public GameObject? impactEffect;
    public bool stickTo;
    public bool instantiateDisappear;
    public GameObject? disappearEffect;

    private Vector3 initialPosition;
    private Vector3 iniImpactEffectPos;
    private bool impacted;
    /// <summary>
    /// Set by GoOff once a monster has set the bomb off. It is separate from _isExploded, which the
    /// physics step checks.
    /// </summary>
    private bool exploded;

    /// <summary>Of what it met last.</summary>
    public Vector3 HitNormal { get; private set; }

    public Vector3 HitPos { get; private set; }

    /// <summary>
    /// The squared length is compared, so a vector shorter than 0.00001 counts as 0 and the world's
    /// gravity applies.
    /// </summary>
    private Vector3 Gravity => customGravity.LengthSquared() >= 1e-10f ? customGravity : Physics.Gravity;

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
        initialPosition = Transform.Position;
        // Both flags start afresh with each throw, as a bomb that still counted as impacted would
        // neither fly nor ignore monsters.
        impacted = exploded = false;
        projectileObject?.SetActive(true);
        if (impactEffect.Exists() && !instantiateImpact)
        {
            impactEffect.SetActive(false);
            iniImpactEffectPos = impactEffect.Transform.LocalPosition;
        }
        if (!instantiateDisappear)
            disappearEffect?.SetActive(false);
        // The launch speed is calculated just for a distance above 0; otherwise the given speed
        // stays.
        var speed = recalculateSpeed && missileDistance > 0 ? FindLaunchSpeed(angle, missileDistance, missileSpeed, lockingTarget) : missileSpeed;
        // Subtracting from the X angle tips the nose up, and it has to happen before Forward is
        // read below. A level throw with angle 45 and speed 10 starts at about 7.07 forwards and
        // 7.07 upwards.
        if (useAngle)
            Transform.Euler -= new Vector3(angle, 0, 0);
        bulletVelocity = Transform.Forward * speed;
        base.Setup(
            instigator, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, onHit, missileDistance, speed,
            lockingTarget);
    }

    // Neither its lifetime nor what it touches ends the flight.
    protected override void OnFrame() { }

    /// <summary>
    /// Splits the physics step so that the sweeps follow the curve closely: a step of 0.02 seconds
    /// in 6 parts gives about 0.0033 seconds each. A setting of 0 or less counts as 1, which avoids
    /// a division by 0. The transform is moved once, after the last part, so a flight that ends
    /// midway leaves it where the step began.
    /// </summary>
    protected override void OnPhysicsStep()
    {
        if (_isExploded || impacted || _destroying)
            return;
        var place = Transform.Position;
        var seconds = Time.FixedDelta / Math.Max(1, predictionStepPerFrame);
        for (var step = 0; step < Math.Max(1, predictionStepPerFrame); step++)
        {
            if (hasGravity)
                bulletVelocity += Gravity * seconds;
            var next = place + bulletVelocity * seconds;
            if (IsStopped(place, next))
                return;
            // Measures the straight line from the launch point, not the length of the arc.
            if (Vector3.Distance(initialPosition, next) > _missileDistance)
            {
                NoImpact();
                return;
            }
            place = next;
        }
        Transform.Rotation = Angles.LookRotation(bulletVelocity);
        Transform.Position = place;
    }

    /// <summary>
    /// Has three outcomes. A hit box that FindTargetHitBox accepts holds the bomb for up to
    /// LongestWait; a damageable object that it doesn't accept lets the bomb fly on, since
    /// _destroying stays false; anything else stops it for destroyDelay.
    /// </summary>
    public void Impact(GameObject other)
    {
        if (IsClient && impactEffect.Exists())
        {
            impactEffect.SetActive(true);
            impactEffect.GetInChildren<Particles>()?.Play();
        }
        if (FindTargetHitBox(other, true, out _))
        {
            impacted = true;
            PushBack(LongestWait);
        }
        else if (other.TryGet<IDamageableEntity>(out _))
        {
            return;
        }
        else
        {
            impacted = true;
            PushBack(destroyDelay);
        }
        _destroying = true;
    }

    public void NoImpact()
    {
        if (_destroying)
            return;
        _destroying = true;
        // With no effect to show, there is nothing to wait for, so it is pushed back without the
        // delay.
        if (!IsClient || !disappearEffect.Exists())
        {
            PushBack();
            return;
        }
        onProjectileDisappear.Invoke();
        projectileObject?.SetActive(false);
        if (instantiateDisappear)
            disappearEffect.Copy(position: Transform.Position, rotation: Transform.Rotation);
        else
            disappearEffect.SetActive(true);
        PushBack(destroyDelay);
    }

    public void OnTriggerEnter(Collider other) => GoOff(other, 0);

    /// <summary>
    /// Serves a monster that was already inside when the bomb landed. Its entering came while
    /// impacted was false and was ignored, so its staying starts a delay of 1 second, whereas one
    /// that enters later sets the bomb off with no delay.
    /// </summary>
    public void OnTriggerStay(Collider other) => GoOff(other, TouchedDelay);

    public void OnTriggerLeave(Collider other) { }

    /// <summary>
    /// Explodes before the base takes the bomb back, and then returns a stuck effect to its parent
    /// and to the local position saved in Setup, ready for the next use.
    /// </summary>
    protected override void OnPushBack()
    {
        Explode();
        if (impactEffect.Exists() && stickTo && !instantiateImpact)
        {
            impactEffect.Transform.SetParent(Transform, keepWorld: false);
            impactEffect.Transform.LocalPosition = iniImpactEffectPos;
        }
        base.OnPushBack();
    }

    /// <summary>
    /// The first monster decides the delay; after it, exploded turns all further calls away.
    /// </summary>
    private void GoOff(Collider other, float delay)
    {
        if (!impacted || exploded || !other.TryGet<BaseMonsterCharacterEntity>(out _))
            return;
        exploded = true;
        PushBack(delay);
    }

    /// <summary>
    /// Returns true once a hit has ended the flight. The bomb itself and whatever shares the
    /// thrower's root are passed over, so it doesn't burst on leaving his hand, and a hit that
    /// Impact lets pass leads on to the next one.
    /// </summary>
    private bool IsStopped(Vector3 from, Vector3 to)
    {
        foreach (var hit in Hits(Sweep(from, to, hitLayers)))
        {
            if (useNormal)
                HitNormal = hit.Normal;
            HitPos = hit.Point;
            if (hit.GameObject == GameObject
                || _instigator.TryGetEntity(out BaseGameEntity? thrower) && hit.GameObject.Transform.Root == thrower.Transform.Root)
                continue;
            Impact(hit.GameObject);
            if (_destroying)
                return true;
        }
        return false;
    }
}
