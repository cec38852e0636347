/*
 * Answers requests about the player's own character: its attributes, skills, respawn, and the
 * icon, frame and title it shows. Replies go through answer, as the plain Task holds none.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerCharacterMessageHandlers
{
    Task HandleRequestIncreaseAttributeAmount(RequestContext context, RequestIncreaseAttributeAmountMessage request, RequestAnswer<ResponseIncreaseAttributeAmountMessage> answer);

    Task HandleRequestIncreaseSkillLevel(RequestContext context, RequestIncreaseSkillLevelMessage request, RequestAnswer<ResponseIncreaseSkillLevelMessage> answer);

    /// <summary>
    /// Only takes the request; the Respawn that works on a character and an option is in
    /// IServerCharacterHandlers.
    /// </summary>
    Task HandleRequestRespawn(RequestContext context, RequestRespawnMessage request, RequestAnswer<ResponseRespawnMessage> answer);

    /// <summary>
    /// The request is empty, so who is asking can be told only from the context. The same holds for
    /// frames and titles.
    /// </summary>
    Task HandleRequestAvailableIcons(RequestContext context, EmptyMessage request, RequestAnswer<ResponseAvailableIconsMessage> answer);

    Task HandleRequestAvailableFrames(RequestContext context, EmptyMessage request, RequestAnswer<ResponseAvailableFramesMessage> answer);

    Task HandleRequestAvailableTitles(RequestContext context, EmptyMessage request, RequestAnswer<ResponseAvailableTitlesMessage> answer);

    Task HandleRequestSetIcon(RequestContext context, RequestSetIconMessage request, RequestAnswer<ResponseSetIconMessage> answer);

    Task HandleRequestSetFrame(RequestContext context, RequestSetFrameMessage request, RequestAnswer<ResponseSetFrameMessage> answer);

    Task HandleRequestSetTitle(RequestContext context, RequestSetTitleMessage request, RequestAnswer<ResponseSetTitleMessage> answer);
}
