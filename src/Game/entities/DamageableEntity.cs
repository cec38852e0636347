namespace Torvane;

public abstract partial class DamageableEntity : BaseGameEntity, IDamageableEntity
{
}
