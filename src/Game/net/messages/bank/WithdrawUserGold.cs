using Engine.Net;

namespace Torvane;

public partial struct RequestWithdrawUserGoldMessage : INetRecord
{
    public int gold;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedInt(gold);

    public void Deserialize(NetReader reader) => gold = reader.ReadPackedInt();
}

public partial class ResponseWithdrawUserGoldMessage : ResponseMessage;
