namespace Torvane;

public abstract partial class BaseMonsterCharacterEntity : BaseCharacterEntity
{
}
