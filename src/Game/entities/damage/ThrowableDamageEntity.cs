/*
 * Throws a physical body by one impulse and explodes it when its lifetime has passed. Its
 * colliders begin as triggers, so that it doesn't bump into the thrower; leaving him, or entering
 * something solid that isn't his, makes them solid. End explodes it, then puts it back after
 * destroyDelay, and on the server the explosion hurts each damageable entity in reach at most
 * once. OnPushBack restores the trigger state that the next throw relies on.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Space;

namespace Torvane;

/// <summary>Thrown; bounces about when it has left the hand, and explodes when its time is over.</summary>
public partial class ThrowableDamageEntity : BaseDamageEntity, ITriggerListener
{
    /// <summary>
    /// Shared by all throwables and overwritten by each explosion, which can find 256 colliders at
    /// most.
    /// </summary>
    private static readonly Collider[] _exploded = new Collider[256];

    [Authored] public bool canApplyDamageToUser;
    [Authored] public bool canApplyDamageToAllies;
    [Authored] public float destroyDelay;
    [Authored] public float explodeDistance;
    public AuthoredEvent onExploded = new();
    public AuthoredEvent onDestroy = new();

    /// <summary>
    /// ObjectIds already hurt by the current explosion.
    /// </summary>
    private readonly HashSet<uint> _alreadyHitObjects = [];
    private Collider[] _colliders = [];
    private float _throwForce;
    private float _lifetime;
    private double _throwedTime;
    private bool _isExploded;
    private bool _destroying;
    private bool _exittedThrower;

    public Body? CacheRigidbody { get; private set; }

    protected override void OnCreated()
    {
        CacheRigidbody = Get<Body>();
        // Inactive children are included, so that SetReadyToHitWalls also switches colliders that
        // are shown later.
        _colliders = GameObject.GetAllInChildren<Collider>(true);
        SetReadyToHitWalls(false);
    }

    public virtual void Setup(
        EntityInfo instigator,
        CharacterItem? weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        DamageHitDelegate? onHit,
        float throwForce,
        float lifetime
    )
    {
        Setup(instigator, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, onHit);
        _throwForce = throwForce;
        _lifetime = lifetime;
        // Both flags are still set from an earlier throw if the entity is reused. They have to be
        // cleared before End can run below, or Explode would return at once.
        _destroying = false;
        _isExploded = false;
        _throwedTime = Time.UnscaledNow;
        // Without a lifetime it explodes where it is, and no impulse is given.
        if (lifetime <= 0)
        {
            End();
            return;
        }
        if (!CacheRigidbody.Exists())
            return;
        // What is left of an earlier motion would otherwise add to the new impulse.
        CacheRigidbody.Velocity = Vector3.Zero;
        CacheRigidbody.Spin = Vector3.Zero;
        CacheRigidbody.AddImpulse(Transform.Forward * _throwForce);
    }

    protected override void OnFrame()
    {
        // End sets _destroying, so that it isn't called again in every frame while destroyDelay
        // runs.
        if (!_destroying && Time.UnscaledNow - _throwedTime >= _lifetime)
            End();
    }

    public void OnTriggerEnter(Collider other) => ProceedEnteringThrower(other.GameObject, other.IsTrigger);

    public void OnTriggerStay(Collider other) { }

    public void OnTriggerLeave(Collider other) => ProceedExitingThrower(other.GameObject);

    /// <summary>Until it has left the hand it touches nothing; what stands right before the thrower ends that, too.</summary>
    protected virtual void ProceedEnteringThrower(GameObject other, bool otherIsTrigger)
    {
        // Someone who stands close to a wall may throw into it before the thing has left him; it
        // has to become solid then, or it would pass through. Triggers and the thrower's own
        // colliders don't count.
        if (!_exittedThrower && !otherIsTrigger && !IsOfThrower(other))
            LeaveThrower();
    }

    protected virtual void ProceedExitingThrower(GameObject other)
    {
        if (!_exittedThrower && IsOfThrower(other))
            LeaveThrower();
    }

    /// <summary>
    /// Works once per Setup, however often it is called. The event is raised on clients too, the
    /// damage is done by the server alone.
    /// </summary>
    public virtual void Explode()
    {
        if (_isExploded)
            return;
        _isExploded = true;
        onExploded.Invoke();
        if (IsServer)
            ExplodeApplyDamage();
    }

    public virtual void ExplodeApplyDamage()
    {
        _alreadyHitObjects.Clear();
        var count = Physics.OverlapSphere(Transform.Position, explodeDistance, _exploded, CurrentGameInstance.GetDamageableLayerMask());
        for (var i = 0; i < count; i++)
            FindAndApplyDamage(_exploded[i].GameObject, _alreadyHitObjects);
    }

    /// <summary>
    /// Target is null whenever the result is false: for unhittable things, for those without a hit
    /// box, for the dead or immune, and for whoever the instigator may not hurt.
    /// </summary>
    public virtual bool FindTargetHitBox(GameObject other, [NotNullWhen(true)] out DamageableHitBox? target)
    {
        target = null;
        if (other.TryGet<IUnHittable>(out _) || !other.TryGet<DamageableHitBox>(out var hitBox) || hitBox.IsDead() || hitBox.IsImmune)
            return false;
        if (!MayHurt(hitBox, canApplyDamageToUser, canApplyDamageToAllies, out _))
            return false;
        target = hitBox;
        return true;
    }

    public virtual bool FindAndApplyDamage(GameObject other, HashSet<uint> alreadyHitObjects)
    {
        // The id is noted only after the hit box has qualified. A character with three hit boxes
        // in reach is hurt by the first and skipped for the other two, since Add returns false.
        if (!FindTargetHitBox(other, out var target) || !alreadyHitObjects.Add(target.DamageableEntity.ObjectId))
            return false;
        ApplyDamageWithoutConditionCheck(target);
        return true;
    }

    protected override void OnPushBack()
    {
        // Colliders and _exittedThrower have to change together: a solid collider at the next
        // start would push against the thrower.
        SetReadyToHitWalls(false);
        _exittedThrower = false;
        onDestroy.Invoke();
        base.OnPushBack();
    }

    private void End()
    {
        Explode();
        _destroying = true;
        PushBack(destroyDelay);
    }

    /// <summary>
    /// Roots are compared, so that any limb or gear below the thrower counts as him. If he can't be
    /// found, this is false, and only entering something solid ends the trigger state.
    /// </summary>
    private bool IsOfThrower(GameObject other) =>
        _instigator.TryGetEntity(out BaseGameEntity? thrower) && other.Transform.Root == thrower.Transform.Root;

    private void LeaveThrower()
    {
        _exittedThrower = true;
        SetReadyToHitWalls(true);
    }

    private void SetReadyToHitWalls(bool isReady)
    {
        foreach (var collider in _colliders)
            collider.IsTrigger = !isReady;
    }
}
