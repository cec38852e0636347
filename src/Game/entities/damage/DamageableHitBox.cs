/*
 * Stands for an entity at one collider: it finds the DamageableEntity among its parents, answers
 * with that entity's state and hands hits on to it. OnCreated measures the collider, and Setup has
 * to come after it, because it reads the entity found there. Setup also notes the local pose that
 * Move shifts and that Restore returns to after a rewind. ReceiveDamage decides whether a hit
 * counts; ReceiveDamageWithoutConditionCheck scales the amounts and applies them.
 */
using Engine.Net;
using Engine.Space;

namespace Torvane;

/// <summary>One part of an entity that attacks touch. It answers for its entity.</summary>
public partial class DamageableHitBox : Component, IDamageableEntity, ITargetableEntity, IActivatableEntity, IHoldActivatableEntity
{
    [Authored]
    protected HitBoxPosition position;

    /// <summary>Multiplies the damage that comes through this box.</summary>
    [Authored]
    protected float damageRate = 1;

    /// <summary>
    /// The resting pose, taken in Setup. Whoever moves the box for good has to change it too, as
    /// Move does, or the next Restore undoes the change.
    /// </summary>
    private Vector3 _defaultLocalPosition;
    private Quaternion _defaultLocalRotation;
    /// <summary>
    /// Centre and size in the collider's own space, measured once in OnCreated; Bounds turns them
    /// into world space.
    /// </summary>
    private Vector3 _boundsOffset;
    private Vector3 _boundsSize;

    public DamageableEntity DamageableEntity { get; private set; } = null!;

    public Transform CacheTransform => Transform;

    public Collider? CacheCollider { get; private set; }

    /// <summary>The same, if the game is flat.</summary>
    public Collider? CacheCollider2D => MapPlane.IsFlat ? CacheCollider : null;

    public byte Index { get; private set; }

    public HitBoxPosition Position => position;

    public BaseGameEntity Entity => DamageableEntity;

    public NetworkIdentity Identity => DamageableEntity.Identity;

    public Transform EntityTransform => DamageableEntity.EntityTransform;

    public GameObject EntityGameObject => DamageableEntity.EntityGameObject;

    public bool IsImmune => DamageableEntity.IsImmune;

    public int CurrentHp
    {
        // A box whose entity is gone reads 0, so IsDead holds for it and nothing goes on to ask
        // the missing entity.
        get => DamageableEntity.Exists() ? DamageableEntity.CurrentHp : 0;
        set => DamageableEntity.CurrentHp = value;
    }

    public bool IsInSafeArea
    {
        get => DamageableEntity.IsInSafeArea;
        set => DamageableEntity.IsInSafeArea = value;
    }

    public Transform OpponentAimTransform => DamageableEntity.OpponentAimTransform;

    /// <summary>
    /// Worked out from the transform at each read, so it follows a rewound or moved box. The
    /// history stores its result with each pose.
    /// </summary>
    public Bounds Bounds => new(
        Transform.Position + Vector3.Transform(_boundsOffset, Transform.Rotation),
        _boundsSize * Transform.Scale
    );

    protected override void OnCreated()
    {
        DamageableEntity = GetInParent<DamageableEntity>(includeInactive: true)!;
        CacheCollider = Get<Collider>();
        switch (CacheCollider)
        {
            case BoxCollider box:
                (_boundsOffset, _boundsSize) = (box.Centre, box.Size);
                break;
            case SphereCollider sphere:
                (_boundsOffset, _boundsSize) = (sphere.Centre, new Vector3(sphere.Radius * 2));
                break;
            case CapsuleCollider capsule:
                _boundsOffset = capsule.Centre;
                _boundsSize = new Vector3(capsule.Radius * 2);
                // The height replaces the diameter along the capsule's axis: radius 0.3, height 2
                // and axis 1 give 0.6, 2, 0.6.
                _boundsSize[capsule.Axis] = capsule.Height;
                break;
            // Offset and size stay zero here, so Bounds shrinks to the point where the transform
            // is. A box without a collider gets there without the error.
            case not null:
                Log.Error($"{Name}: only box, sphere and capsule colliders can be used for a damageable hit box");
                break;
        }
    }

    public virtual void Setup(byte index)
    {
        // Tag and layer come from the entity, so that layer masks which find the entity find its
        // boxes too.
        GameObject.Tag = DamageableEntity.GameObject.Tag;
        GameObject.Layer = DamageableEntity.GameObject.Layer;
        _defaultLocalPosition = Transform.LocalPosition;
        _defaultLocalRotation = Transform.LocalRotation;
        Index = index;
    }

    /// <summary>For good, unlike what lag compensation does.</summary>
    public void Move(Vector3 way) => Transform.LocalPosition = _defaultLocalPosition += way;

    public EntityInfo GetInfo() => DamageableEntity.GetInfo();

    public bool IsHide() => DamageableEntity.IsHide();

    public virtual void PrepareRelatesData() { }

    public virtual bool CanReceiveDamageFrom(EntityInfo instigator) => DamageableEntity.CanReceiveDamageFrom(instigator);

    /// <summary>Where every hit arrives.</summary>
    public virtual void ReceiveDamage(
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed
    )
    {
        // A call on a client does nothing, and neither does one for a dead entity.
        // CanReceiveDamageFrom comes last, so overrides of it are asked on the server only, about
        // living entities.
        if (DamageableEntity.IsServer && !this.IsDead() && CanReceiveDamageFrom(instigator))
            ReceiveDamageWithoutConditionCheck(fromPosition, instigator, damageAmounts, weapon, skill, skillLevel, randomSeed);
    }

    public virtual void ReceiveDamageWithoutConditionCheck(
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed
    )
    {
        // Scales into a new dictionary, because the caller may use its own for the next target,
        // whose damage would then be multiplied twice. With a damageRate of 2 an amount from 10 to
        // 15 arrives as 20 to 30.
        var scaled = new Dictionary<DamageElement, MinMaxFloat>(damageAmounts.Count);
        foreach (var (element, amount) in damageAmounts)
            scaled.Add(element, amount * damageRate);
        DamageableEntity.ApplyDamage(position, fromPosition, instigator, scaled, weapon, skill, skillLevel, randomSeed);
    }
}
