namespace Torvane;

public abstract partial class BaseCharacter : BaseGameData
{
}
