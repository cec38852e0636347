/*
 * Asks to deposit the user's gold; the answer declares only the inherited message.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDepositUserGoldMessage : INetRecord
{
    public int gold;
}

public partial class ResponseDepositUserGoldMessage : ResponseMessage;
