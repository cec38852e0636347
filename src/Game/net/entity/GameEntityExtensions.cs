namespace Torvane;

/// <summary>Who an entity is, for references that may have become nothing.</summary>
public static partial class GameEntityExtensions
{
    public static long GetConnectionId(this IGameEntity? gameEntity) => Find(gameEntity)?.ConnectionId ?? -1;

    public static uint GetObjectId(this IGameEntity? gameEntity) => Find(gameEntity)?.ObjectId ?? 0;

    public static Transform? GetTransform(this IGameEntity? gameEntity) => Find(gameEntity)?.EntityTransform;

    public static GameObject? GetGameObject(this IGameEntity? gameEntity) => Find(gameEntity)?.EntityGameObject;

    private static BaseGameEntity? Find(IGameEntity? gameEntity) =>
        gameEntity.Exists() && gameEntity.Entity is { } entity && entity.Exists() ? entity : null;
}
