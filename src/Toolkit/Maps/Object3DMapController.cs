/*
 * Builds a map from the assets its payload names and keeps the pieces made, each at the index of
 * its key.
 */
namespace Toolkit;

public abstract class Object3DMapController<T1, T2, tDecorationData> : BaseMapController<T1, T2, tDecorationData>
    where T1 : BaseMapMasterData<T2, tDecorationData>
    where T2 : Object3DMapPayload
    where tDecorationData : BaseDecorationData
{
    [Authored] protected Transform mapContainner = null!;

    protected GameObject?[] mapObjects = [];

    /// <summary>Ends when the last piece is in its place.</summary>
    public virtual Task Init(T1 masterData)
    {
        this.masterData = masterData;
        var payload = masterData.payload;
        // The callback holds this local array, so pieces still loading for an earlier map do not
        // land in a later map's array. A slot stays null while its asset is loading or if it is
        // missing.
        var pieces = mapObjects = new GameObject?[payload.keys.Length];
        return MapPieces.Make(payload.keys, payload.positions, mapContainner, (i, piece) => pieces[i] = piece);
    }
}
