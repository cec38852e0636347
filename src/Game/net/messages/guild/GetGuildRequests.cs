using Engine.Net;

namespace Torvane;

public partial class ResponseGetGuildRequestsMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> guildRequests = [];
}
