using Engine.Net;

namespace Torvane;

/// <summary>A part of a body that can be hit.</summary>
public partial class DamageableHitBox : Component, IDamageableEntity, ITargetableEntity
{
    private DamageableEntity? damageableEntity;

    public DamageableEntity DamageableEntity => damageableEntity ??= GetInParent<DamageableEntity>(true)!;

    public BaseGameEntity Entity => DamageableEntity;

    public NetworkIdentity Identity => DamageableEntity.Identity;

    public EntityInfo GetInfo() => DamageableEntity.GetInfo();

    public bool IsHide() => DamageableEntity.IsHide();

    public void PrepareRelatesData() => DamageableEntity.PrepareRelatesData();
}
