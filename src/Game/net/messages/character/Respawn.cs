/*
 * Asks to respawn with the chosen option number; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestRespawnMessage : INetRecord
{
    public int option;
}

public partial class ResponseRespawnMessage : ResponseMessage;
