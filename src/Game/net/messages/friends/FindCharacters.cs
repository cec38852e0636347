/*
 * Searches for characters by name; the reply is a list of social entries, empty rather than null
 * until filled.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestFindCharactersMessage : INetRecord
{
    public string characterName;
}

public partial class ResponseSocialCharacterListMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> characters = [];
}
