namespace Torvane;

/// <summary>The boss comes back at another place each time.</summary>
public partial class BossSpawnController : Component
{
    public Transform[] spawnPoints = [];
    private MonsterCharacterEntity? monsterCharacter;

    protected override void OnStarted()
    {
        // On clients there is nobody to be moved, not even when this is removed.
        if (BaseGameNetworkManager.Singleton is { IsServer: true })
            monsterCharacter = Get<MonsterCharacterEntity>();
        if (monsterCharacter is null)
            Remove();
        else
            RandomNewPosition();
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
