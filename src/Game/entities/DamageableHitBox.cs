/*
 * Lets a collider on a body part stand in for the whole body. The owning DamageableEntity is
 * looked up among the parents on first use and then cached, and the members below forward to it,
 * so whoever holds a hit box gets the identity, transform and info of the owner.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A part of a body that can be hit.</summary>
public partial class DamageableHitBox : Component, IDamageableEntity, ITargetableEntity
{
    private DamageableEntity? damageableEntity;

    public DamageableEntity DamageableEntity => damageableEntity ??= GetInParent<DamageableEntity>(true)!;

    public BaseGameEntity Entity => DamageableEntity;

    public NetworkIdentity Identity => DamageableEntity.Identity;

    public Transform EntityTransform => DamageableEntity.EntityTransform;

    public GameObject EntityGameObject => DamageableEntity.EntityGameObject;

    public EntityInfo GetInfo() => DamageableEntity.GetInfo();

    public bool IsHide() => DamageableEntity.IsHide();

    public void PrepareRelatesData() => DamageableEntity.PrepareRelatesData();

    public bool SetAsTargetInOneClick() => DamageableEntity.SetAsTargetInOneClick();

    public bool NotBeingSelectedOnClick() => DamageableEntity.NotBeingSelectedOnClick();
}
