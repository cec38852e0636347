namespace Torvane;

public abstract partial class BaseCharacterEntity : DamageableEntity, ICharacterData
{
}
