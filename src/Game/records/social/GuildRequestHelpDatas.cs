using Engine.Net;

namespace Torvane;

public partial class GuildRequestHelpDatas : INetRecord
{
    public GuildRequestHelpData[] datas = [];

    public void Init(GuildRequestHelpData[] datas) => this.datas = datas;

    public void Serialize(NetWriter writer) => writer.WriteList(datas);

    public void Deserialize(NetReader reader) => datas = reader.ReadArray<GuildRequestHelpData>();
}
