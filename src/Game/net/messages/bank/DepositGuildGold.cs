/*
 * Asks to deposit gold for the guild; the answer declares only the inherited message.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDepositGuildGoldMessage : INetRecord
{
    public int gold;
}

public partial class ResponseDepositGuildGoldMessage : ResponseMessage;
