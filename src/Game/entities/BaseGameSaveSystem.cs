namespace Torvane;

public abstract partial class BaseGameSaveSystem : Definition
{
}
