namespace Toolkit;

/// <summary>Shows a map.</summary>
public abstract class BaseMapController<T1, T2, tDecorationData> : Component
    where T1 : BaseMapMasterData<T2, tDecorationData>
    where T2 : BaseMapPayload
    where tDecorationData : BaseDecorationData
{
    public Transform[] DecorationContainers = [];

    [RunTime] protected T1 masterData = null!;

    /// <summary>The world's place under the pointer.</summary>
    public abstract bool TryGetMousePositionOnMap(out Vector3 position);

    /// <summary>Moves what is seen of the map.</summary>
    public abstract Task Move(Vector3 targetPosition, float moveTime);

    protected abstract void OnAwake();

    protected override void OnCreated() => OnAwake();
}
