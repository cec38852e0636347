/*
 * Asks to found a party with its two sharing flags set from the start.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestCreatePartyMessage : INetRecord
{
    public bool shareExp;
    public bool shareItem;
}

public partial class ResponseCreatePartyMessage : ResponseMessage;
