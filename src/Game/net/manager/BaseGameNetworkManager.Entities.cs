namespace Torvane;

// Every entity that has started. They are kept densely, because all of them are visited several times a frame.
public abstract partial class BaseGameNetworkManager
{
    private readonly Dictionary<BaseGameEntity, int> places = [];
    private BaseGameEntity[] gameEntities = new BaseGameEntity[4096];
    private int gameEntityCount;

    public int GameEntityCount => gameEntityCount;

    public void RegisterGameEntity(BaseGameEntity gameEntity)
    {
        if (!places.TryAdd(gameEntity, gameEntityCount))
            return;
        if (gameEntityCount == gameEntities.Length)
            Array.Resize(ref gameEntities, gameEntityCount * 2);
        gameEntities[gameEntityCount++] = gameEntity;
    }

    public void UnregisterGameEntity(BaseGameEntity gameEntity)
    {
        if (!places.Remove(gameEntity, out var place))
            return;
        var last = gameEntities[--gameEntityCount];
        gameEntities[gameEntityCount] = null!;
        if (last == gameEntity)
            return;
        gameEntities[place] = last;
        places[last] = place;
    }

    // One entity's fault must not cost the others their frame.
    private void UpdateEntities(Action<BaseGameEntity, long> update, long timestamp = 0)
    {
        for (var i = 0; i < gameEntityCount; i++)
        {
            var entity = gameEntities[i];
            if (!entity.Exists() || !entity.IsEnabled)
                continue;
            try
            {
                update(entity, timestamp);
            }
            catch (Exception error)
            {
                if (Log.IsNew($"{entity.Name} {error.GetType()} {error.TargetSite}"))
                    Log.Error(error, $"{entity.Name}: a frame of {entity.GetType().Name} failed");
            }
        }
    }

    private void ClearGameEntities()
    {
        places.Clear();
        Array.Clear(gameEntities, 0, gameEntityCount);
        gameEntityCount = 0;
    }
}
