/*
 * Asks to withdraw the user's gold; the answer declares only the inherited message.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestWithdrawUserGoldMessage : INetRecord
{
    public int gold;
}

public partial class ResponseWithdrawUserGoldMessage : ResponseMessage;
