/*
 * Sends the player's character requests to the server: attributes, skills, respawning, and the
 * icons, frames and titles a character can show. Each method hands SendRequest a message type, a
 * payload and the caller's callback, and returns its bool unchanged. Nothing is checked or kept
 * here, so the outcome has to be taken from the response given to the callback.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientCharacterHandlers : ClientRequests, IClientCharacterHandlers
{
    /// <summary>
    /// The callback may be null for a caller who doesn't need the answer; the response type is
    /// still inferred from the parameter's declaration.
    /// </summary>
    public bool RequestIncreaseAttributeAmount(RequestIncreaseAttributeAmountMessage data, ResponseCallback<ResponseIncreaseAttributeAmountMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.IncreaseAttributeAmount, data, callback);

    public bool RequestIncreaseSkillLevel(RequestIncreaseSkillLevelMessage data, ResponseCallback<ResponseIncreaseSkillLevelMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.IncreaseSkillLevel, data, callback);

    public bool RequestRespawn(RequestRespawnMessage data, ResponseCallback<ResponseRespawnMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.Respawn, data, callback);

    /// <summary>
    /// The question is complete with its message type, so a default EmptyMessage fills the
    /// payload's place.
    /// </summary>
    public bool RequestAvailableIcons(ResponseCallback<ResponseAvailableIconsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.AvailableIcons, default(EmptyMessage), callback);

    public bool RequestAvailableFrames(ResponseCallback<ResponseAvailableFramesMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.AvailableFrames, default(EmptyMessage), callback);

    public bool RequestAvailableTitles(ResponseCallback<ResponseAvailableTitlesMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.AvailableTitles, default(EmptyMessage), callback);

    /// <summary>
    /// Like the frame and title setters, this changes nothing locally; a panel that wants the
    /// result must use the callback.
    /// </summary>
    public bool RequestSetIcon(RequestSetIconMessage data, ResponseCallback<ResponseSetIconMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SetIcon, data, callback);

    public bool RequestSetFrame(RequestSetFrameMessage data, ResponseCallback<ResponseSetFrameMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SetFrame, data, callback);

    public bool RequestSetTitle(RequestSetTitleMessage data, ResponseCallback<ResponseSetTitleMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SetTitle, data, callback);
}
