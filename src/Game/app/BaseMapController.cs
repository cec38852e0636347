using Brevant;

namespace Torvane;

/// <summary>What a map keeps for whoever runs it.</summary>
public partial class BaseMapController : Component
{
    /// <summary>Monsters at fixed places; the server keeps them populated.</summary>
    [Authored] public MonsterSpawnPoint[] monsterSpawnPoints = [];

    /// <summary>Things at fixed places.</summary>
    [Authored] public ItemDropArea[] itemDropAreas = [];
}
