namespace Torvane;

public abstract partial class GameSpawnArea<T> : GameArea
    where T : BaseGameEntity
{
}
