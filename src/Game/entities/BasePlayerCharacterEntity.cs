namespace Torvane;

public abstract partial class BasePlayerCharacterEntity : BaseCharacterEntity, IPlayerCharacterData
{
}
