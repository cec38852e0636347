/*
 * Fills the groups at the start and replaces the dead, with one queue of places shared by the
 * groups. Begin shuffles the places into the queue and starts a delayed SpawnMonster for each
 * monster wanted. A spawn takes a place out of the queue and notes it in monsterList; Update
 * returns that place once the monster is dead and starts the next spawn. Begin must run before
 * Update, since it alone reads spawnPoints.
 */
namespace Torvane;

/// <summary>Keeps groups of monsters alive on a list of places.</summary>
public partial class MonsterSpawnPoint
{
    public Transform[] spawnPoints = [];
    public MonsterSpawnData[] monsterSpawns = [];

    private readonly Queue<Vector3> dropPositionQueue = [];
    private readonly List<MonsterMapData> monsterList = [];

    public void Begin()
    {
        var points = spawnPoints.ToList();
        points.Shuffle();
        foreach (var point in points)
        {
            dropPositionQueue.Enqueue(point.Position);
            point.GameObject.Destroy();
        }
        for (var group = 0; group < monsterSpawns.Length; group++)
        {
            var data = monsterSpawns[group];
            // The first monsters come spread over the delay; Math.Max keeps the upper bound at 1
            // or more, even for a DelaySpawn of 0.
            for (var i = 0; i < data.MaxSpawnCount; i++)
                SpawnMonster(group, data, SharedRandom.Range(0, Math.Max(1, data.DelaySpawn))).Forget();
        }
    }

    /// <summary>Replaces whoever has gone.</summary>
    public void Update()
    {
        // Backwards, because RemoveAt shifts the later entries down.
        for (var i = monsterList.Count - 1; i >= 0; i--)
        {
            var monster = monsterList[i];
            if (!monster.Entity.IsDead())
                continue;
            // The place it was given goes back, not the spot where it died.
            dropPositionQueue.Enqueue(monster.Position);
            monsterList.RemoveAt(i);
            var data = monsterSpawns[monster.GroupId];
            // A tenth more or less, rounded up: 30 gives about 27 to 33 seconds, and 0 spawns
            // without waiting.
            var delay = Numbers.CeilToInt(data.DelaySpawn * (1 + SharedRandom.Range(-0.1f, 0.1f)));
            SpawnMonster(monster.GroupId, data, delay).Forget();
        }
    }

    protected async Task SpawnMonster(int groupIndex, MonsterSpawnData data, int delaySeconds)
    {
        if (BaseGameNetworkManager.Singleton is not { } manager)
            return;
        // Whoever is awaited on one map must not appear on the next.
        if (delaySeconds > 0)
            await Wait.Milliseconds(delaySeconds * 1000, manager.SceneToken);
        // Asked after the wait, during which the manager may have gone or stopped being a server.
        if (!manager.Exists() || !manager.IsServer)
            return;
        if (monsterList.Count >= data.MaxSpawnCount)
        {
            Log.Error("try to spawn monster more than max count");
            return;
        }
        if (GameInstance.MonsterCharacterEntities.Values.FirstOrDefault(entity => entity.GameObject.Name == data.MonsterPrefabName) is not { } template)
        {
            Log.Error($"Monster {data.MonsterPrefabName} not found.");
            return;
        }
        if (!dropPositionQueue.TryDequeue(out var position))
            return;
        if (manager.Assets.GetObjectInstance(template.Identity.HashAssetId, position, Quaternion.Identity) is not { } identity)
        {
            Log.Error("SpawnMonster failed.");
            // Otherwise the place would be lost to later spawns.
            dropPositionQueue.Enqueue(position);
            return;
        }
        manager.Assets.NetworkSpawn(identity);
        var monster = identity.Get<BaseMonsterCharacterEntity>()!;
        monster.Level = data.level;
        monster.InitStats();
        monster.SetSpawnPosition(position);
        monsterList.Add(new MonsterMapData(groupIndex, position, monster));
    }
}
