namespace Torvane;

// What is taken, felled or killed comes back: an area puts a new one somewhere else, what belongs to the map returns itself.
public abstract partial class BaseGameEntity
{
    protected void ComeBack<T>(GameSpawnArea<T>? spawnArea, T? spawnPrefab, int spawnLevel, float delay)
        where T : BaseGameEntity
    {
        if (spawnArea.Exists())
            spawnArea.Spawn(spawnPrefab, spawnLevel, MathF.Max(delay, spawnArea.leavesWayFree));
        else if (IsSceneObject)
            RespawnRoutine(delay).Forget();
    }

    protected async Task RespawnRoutine(float delay)
    {
        var manager = CurrentGameManager;
        await Wait.Milliseconds(Numbers.CeilToInt(delay * 1000), manager.SceneToken);
        if (this.Exists() && manager.IsServer)
            Return();
    }

    /// <summary>Into the world, as new, where it is.</summary>
    protected virtual void Return() =>
        CurrentGameManager.Assets.NetworkSpawnScene(ObjectId, EntityTransform.Position, MapPlane.RandomTurn());
}
