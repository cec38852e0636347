/*
 * Asks to withdraw gold from the guild; the answer declares only the inherited message.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestWithdrawGuildGoldMessage : INetRecord
{
    public int gold;
}

public partial class ResponseWithdrawGuildGoldMessage : ResponseMessage;
