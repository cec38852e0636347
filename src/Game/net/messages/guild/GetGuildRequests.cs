using Engine.Net;

namespace Torvane;

public partial class ResponseGetGuildRequestsMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> guildRequests = [];

    protected override void WriteData(NetWriter writer) => writer.WriteList(guildRequests);

    protected override void ReadData(NetReader reader) => guildRequests = reader.ReadList<SocialCharacterData>();
}
