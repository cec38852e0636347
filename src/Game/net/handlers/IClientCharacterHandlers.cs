using System.Diagnostics.CodeAnalysis;
using Engine.Net;

namespace Torvane;

public partial interface IClientCharacterHandlers
{
    bool RequestIncreaseAttributeAmount(RequestIncreaseAttributeAmountMessage data, ResponseCallback<ResponseIncreaseAttributeAmountMessage>? callback);

    bool RequestIncreaseSkillLevel(RequestIncreaseSkillLevelMessage data, ResponseCallback<ResponseIncreaseSkillLevelMessage>? callback);

    bool RequestRespawn(RequestRespawnMessage data, ResponseCallback<ResponseRespawnMessage>? callback);

    bool RequestAvailableIcons(ResponseCallback<ResponseAvailableIconsMessage>? callback);

    bool RequestAvailableFrames(ResponseCallback<ResponseAvailableFramesMessage>? callback);

    bool RequestAvailableTitles(ResponseCallback<ResponseAvailableTitlesMessage>? callback);

    bool RequestSetIcon(RequestSetIconMessage data, ResponseCallback<ResponseSetIconMessage>? callback);

    bool RequestSetFrame(RequestSetFrameMessage data, ResponseCallback<ResponseSetFrameMessage>? callback);

    bool RequestSetTitle(RequestSetTitleMessage data, ResponseCallback<ResponseSetTitleMessage>? callback);

    // The player characters that this client sees, for those who only know an id or a name.
    void SubscribePlayerCharacter(IPlayerCharacterData? playerCharacter);

    void UnsubscribePlayerCharacter(IPlayerCharacterData? playerCharacter);

    bool TryGetSubscribedPlayerCharacterById(string characterId, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter);

    bool TryGetSubscribedPlayerCharacterByName(string characterName, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter);

    void ClearSubscribedPlayerCharacters();
}
