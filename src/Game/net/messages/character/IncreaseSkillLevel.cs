using Engine.Net;

namespace Torvane;

public partial struct RequestIncreaseSkillLevelMessage : INetRecord
{
    public int dataId;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedInt(dataId);

    public void Deserialize(NetReader reader) => dataId = reader.ReadPackedInt();
}

public partial class ResponseIncreaseSkillLevelMessage : ResponseMessage;
