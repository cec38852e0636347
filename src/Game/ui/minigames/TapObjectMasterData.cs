/*
 * Describes a tap object by its number of states, taps per state and asset key.
 */
namespace Brevant;

public partial class TapObjectMasterData
{
    public int StateCount;

    /// <summary>Taps that each state takes.</summary>
    public int[] TapCountInStates = [];

    public string AssetKey = "";
}

public partial class TapObjectMasterUIData : TapObjectMasterData;
