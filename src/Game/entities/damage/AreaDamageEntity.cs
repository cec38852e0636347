/*
 * Keeps the hit boxes inside its trigger and, on the server, hurts their owners at a fixed
 * interval. Trigger events maintain the list, OnFrame watches the interval, and ApplyDamageToAll
 * picks one box for each body and hands it to ApplyDamageTo. That method replaces the base class's
 * checks with the area's own rules for user and allies. Setup has to run first, since it supplies
 * the attacker, the damage, the lifetime and the interval.
 */
using Engine.Net;
using Engine.Space;

namespace Torvane;

/// <summary>Hurts who stands in it, again and again.</summary>
public partial class AreaDamageEntity : BaseDamageEntity, ITriggerListener
{
    [Authored] public bool canApplyDamageToUser;
    [Authored] public bool canApplyDamageToAllies;
    public AuthoredEvent onDestroy = new();

    /// <summary>
    /// May hold several boxes of one body, so that the body stays listed until its last box has
    /// left.
    /// </summary>
    private readonly List<DamageableHitBox> _receivingDamageHitBoxes = [];
    private readonly List<DamageableHitBox> _applying = [];
    private NetworkIdentity? identity;
    private float _applyDuration;
    protected double _lastAppliedTime;

    public NetworkIdentity Identity => identity ??= GetOrAdd<NetworkIdentity>();

    public override void InitPrefab()
    {
        base.InitPrefab();
        PrepareForNetwork(nameof(AreaDamageEntity));
    }

    // Nobody aims at the air in which it works, and no arrow ends there.
    protected override void OnCreated()
    {
        GameObject.Layer = SafeArea.IgnoreRaycastLayer;
        Identity.GetInstance += OnGetInstance;
        GetOrAdd<AreaUser>(); // on every device, before its values travel
    }

    protected override void OnDestroyed() => Identity.GetInstance -= OnGetInstance;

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
        float areaDuration,
        float applyDuration
    )
    {
        Setup(instigator, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, onHit);
        // The attacker itself is kept in a plain field, so its id is passed on to the synchronised
        // component for the other devices.
        GetOrAdd<AreaUser>().Set(instigator.ObjectId);
        PushBack(areaDuration);
        _applyDuration = applyDuration;
        // The first damage comes one full interval after setup, not at once.
        _lastAppliedTime = Time.UnscaledNow;
    }

    public bool IsOf(BaseGameEntity user) => _instigator.ObjectId == user.ObjectId;

    protected override void OnFrame()
    {
        if (!IsServer || Time.UnscaledNow - _lastAppliedTime < _applyDuration)
            return;
        _lastAppliedTime = Time.UnscaledNow;
        ApplyDamageToAll();
    }

    protected void ApplyDamageToAll()
    {
        // A box destroyed inside the area may never report leaving, so such boxes are dropped
        // before their owners are asked for.
        _receivingDamageHitBoxes.RemoveAll(static hitBox => !hitBox.Exists());
        // Once for each body. Who dies of it leaves the list meanwhile.
        _applying.AddRange(_receivingDamageHitBoxes.DistinctBy(static hitBox => hitBox.DamageableEntity));
        foreach (var hitBox in _applying)
            ApplyDamageTo(hitBox);
        _applying.Clear();
    }

    public void OnTriggerEnter(Collider other) => TriggerEnter(other.GameObject);

    public void OnTriggerStay(Collider other) { }

    public void OnTriggerLeave(Collider other) => TriggerExit(other.GameObject);

    public virtual void TriggerEnter(GameObject other)
    {
        if (other.TryGet<DamageableHitBox>(out var hitBox))
            _receivingDamageHitBoxes.Add(hitBox);
    }

    public virtual void TriggerExit(GameObject other)
    {
        if (other.TryGet<DamageableHitBox>(out var hitBox))
            _receivingDamageHitBoxes.Remove(hitBox); // a head may be out of it while the rest still burns
    }

    public override void ApplyDamageTo(DamageableHitBox? target)
    {
        // MayHurt also tells whether the target is an enemy. An ally may be hurt if the flag
        // allows it, yet isEnemy stays false, so by default he takes the damage without the status
        // effect.
        if (target.IsDead() || target.IsImmune || !MayHurt(target, canApplyDamageToUser, canApplyDamageToAllies, out var isEnemy))
            return;
        // Comes before the damage, while the target is still known to be alive.
        if (IsAffected(isEnemy) && _skill.Exists() && target.Entity is BaseCharacterEntity character)
            _skill.applyStatusEffect.ApplyStatusEffect(_skillLevel, _instigator, null, character);
        ApplyDamageWithoutConditionCheck(target);
    }

    /// <summary>The status effects are meant for him.</summary>
    protected virtual bool IsAffected(bool isEnemy) => isEnemy;

    public override void PushBack()
    {
        // The list is emptied and the event raised before the object is destroyed on the network.
        OnPushBack();
        Identity.NetworkDestroy();
    }

    protected override void OnPushBack()
    {
        _receivingDamageHitBoxes.Clear();
        onDestroy.Invoke();
    }
}
