namespace Torvane;

public abstract partial class BaseCharacterModel : GameEntityModel
{
}
