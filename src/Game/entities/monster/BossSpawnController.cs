namespace Torvane;

/// <summary>The boss comes back at another place each time.</summary>
public partial class BossSpawnController : Component
{
    [Authored] private Transform[] spawnPoints = [];
    private MonsterCharacterEntity? monsterCharacter;

    protected override void OnStarted()
    {
        monsterCharacter = Get<MonsterCharacterEntity>();
        if (monsterCharacter is not null && BaseGameNetworkManager.Singleton is { IsServer: true })
            RandomNewPosition();
        else
            Remove();
    }

    protected override void OnDisabled()
    {
        if (monsterCharacter is not null)
            RandomNewPosition();
    }

    public void RandomNewPosition()
    {
        if (spawnPoints.Length == 0 || spawnPoints[SharedRandom.Range(0, spawnPoints.Length)] is not { } point || !point.GameObject.Exists())
            return;
        monsterCharacter!.SetSpawnPosition(point.Position);
        Transform.Position = point.Position;
    }
}
