namespace Torvane;

public partial class DamageableHitBox : Component, IDamageableEntity, ITargetableEntity
{
}
