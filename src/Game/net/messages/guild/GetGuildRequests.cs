/*
 * Carries the characters who asked to join the guild, as a list that starts empty.
 */
namespace Torvane;

public partial class ResponseGetGuildRequestsMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> guildRequests = [];
}
