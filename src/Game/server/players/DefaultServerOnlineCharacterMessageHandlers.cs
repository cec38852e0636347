/*
 * Looks up a character that is in the game by its id and answers with a reduced copy of it, or
 * with an error if it isn't found.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultServerOnlineCharacterMessageHandlers : Component, IServerOnlineCharacterMessageHandlers
{
    /// <summary>What anybody may see of a character: its looks, not its purse.</summary>
    public Task HandleRequestGetOnlineCharacterData(
        RequestContext context, RequestGetOnlineCharacterDataMessage request, RequestAnswer<ResponseGetOnlineCharacterDataMessage> answer)
    {
        // Comparing with true covers both a missing user handler and an id nobody has.
        if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacterById(request.characterId, out var character) != true)
        {
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND });
            return Task.CompletedTask;
        }
        // Copies into a new object, so that blanking fields below doesn't touch the character in
        // play. Whatever should stay private has to be switched off here or wiped afterwards.
        var seen = character.CloneTo(
            new PlayerCharacterData(),
            withAttributes: false,
            withSkills: false,
            withSkillUsages: false,
            withBuffs: false,
            withNonEquipItems: false,
            withStorageItems: false,
            withSummons: false,
            withHotkeys: false,
            withQuests: false,
            withCurrencies: false,
            withServerCustomData: false,
            withPrivateCustomData: false
        )!;
        // No switch above covers the user id and the money, so they are cleared by hand before the
        // copy is sent.
        seen.UserId = "";
        (seen.Gold, seen.UserGold, seen.UserCash) = (0, 0, 0);
        answer(ResponseCode.Success, new() { character = seen });
        return Task.CompletedTask;
    }
}
