namespace Torvane;

/// <summary>An effect and the place that it stays with.</summary>
public partial struct GameEffectPoolContainer
{
    public Transform? container;
    public GameEffect? prefab;

    public readonly void GetInstance()
    {
        if (container is null || !prefab.Exists())
            return;
        PoolSystem.GetInstance(prefab, container.Position, container.Rotation)!.FollowingTarget = container;
    }
}
