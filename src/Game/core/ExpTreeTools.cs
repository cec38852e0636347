namespace Torvane;

/// <summary>Stands beside the game instance for tools that fill its table of experience.</summary>
public partial class ExpTreeTools : Component
{
    public short maxLevel;
    public bool setupExpTree;

    private GameInstance? cacheGameInstance;

    public GameInstance? CacheGameInstance => cacheGameInstance ??= Get<GameInstance>();
}
