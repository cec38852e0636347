/*
 * Answers a player's search by matching part of a name against the characters now in this game, so
 * whoever is away isn't found.
 */
using Engine.Net;

namespace Torvane;

// A host remembers nobody's friends, but friends on his map may be far apart.
public partial class LanRpgNetworkManager
{
    private Task FindPeople(RequestContext context, RequestFindCharactersMessage request, RequestAnswer<ResponseSocialCharacterListMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } sender)
            return Task.CompletedTask;
        var name = request.characterName ?? "";
        // The asker is left out by id. Case doesn't matter, so "ann" finds "Joanna".
        var people = ServerUserHandlers!.GetPlayerCharacters()
            .Where(player => player.Id != sender.Id && player.CharacterName.Contains(name, StringComparison.OrdinalIgnoreCase))
            .Select(SocialCharacterData.Create);
        answer(ResponseCode.Success, new() { characters = [.. people] });
        return Task.CompletedTask;
    }
}
