/*
 * Keeps tap objects beside master data of a chosen type, both empty until filled.
 */
namespace Brevant;

public partial class TapGameData<T>
{
    public T[] MasterData = [];
    public TapObjectData[] TapObjectDataList = [];
}

public partial class TapGameUIData : TapGameData<TapObjectMasterUIData>;
