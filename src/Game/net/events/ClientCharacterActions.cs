/*
 * Passes the answers about attributes, skills and respawning on to whoever listens. Each of the
 * Response methods hands context, code and message to the event of its own name, and changes
 * nothing on the character itself.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientCharacterActions
{
    public static event ResponseCallback<ResponseIncreaseAttributeAmountMessage>? onResponseIncreaseAttributeAmount;
    public static event ResponseCallback<ResponseIncreaseSkillLevelMessage>? onResponseIncreaseSkillLevel;
    public static event ResponseCallback<ResponseRespawnMessage>? onResponseRespawn;

    public static void ResponseIncreaseAttributeAmount(ResponseContext context, ResponseCode code, ResponseIncreaseAttributeAmountMessage response) =>
        onResponseIncreaseAttributeAmount.Raise(context, code, response);

    public static void ResponseIncreaseSkillLevel(ResponseContext context, ResponseCode code, ResponseIncreaseSkillLevelMessage response) =>
        onResponseIncreaseSkillLevel.Raise(context, code, response);

    /// <summary>
    /// Raised whatever the code says, so an answer alone doesn't mean that the character is back.
    /// </summary>
    public static void ResponseRespawn(ResponseContext context, ResponseCode code, ResponseRespawnMessage response) =>
        onResponseRespawn.Raise(context, code, response);
}
