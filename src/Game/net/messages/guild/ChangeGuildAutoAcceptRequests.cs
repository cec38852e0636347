/*
 * Sets whether the guild takes in requests automatically, sending the wanted state and not a
 * toggle.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildAutoAcceptRequestsMessage : INetRecord
{
    public bool autoAcceptRequests;
}

public partial class ResponseChangeGuildAutoAcceptRequestsMessage : ResponseMessage;
