/*
 * Builds a map from its payload's assets without keeping references to the pieces.
 */
namespace Toolkit;

public abstract class SpriteMapController<T1, T2, tDecorationData> : BaseMapController<T1, T2, tDecorationData>
    where T1 : BaseMapMasterData<T2, tDecorationData>
    where T2 : BaseSpriteMapPayload
    where tDecorationData : BaseDecorationData
{
    [Authored] private Transform mapContainner = null!;

    /// <summary>The pieces come later.</summary>
    public virtual void Init(T1 masterData)
    {
        this.masterData = masterData;
        // The task is not awaited, so Init can return before the pieces exist and gives its caller
        // nothing to wait for.
        MapPieces.Make(masterData.payload.keys, masterData.payload.positions, mapContainner).Forget();
    }
}
