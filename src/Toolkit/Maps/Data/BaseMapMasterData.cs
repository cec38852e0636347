/*
 * Describes one map as serializable data: common fields and decorations here, and in the payload
 * what its kind needs.
 */
namespace Toolkit;

[Serializable]
public class BaseMapMasterData<tPayload, tDecorationData> where tPayload : BaseMapPayload where tDecorationData : BaseDecorationData
{
    public string id = "";
    public string name = "";
    public string description = "";
    public uint typeId;
    public tPayload payload = null!;
    public tDecorationData[] decorationDatas = [];
}
