/*
 * Asks to open the gacha that dataId names, in the chosen mode; the reply carries a gacha id and
 * the items won.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestOpenGachaMessage : INetRecord
{
    public int dataId;
    public GachaOpenMode openMode;
}

public partial class ResponseOpenGachaMessage : ResponseMessageWithData
{
    public int dataId;
    public List<RewardedItem> rewardItems = [];
}
