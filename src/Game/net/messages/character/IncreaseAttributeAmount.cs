/*
 * Asks to raise the attribute that dataId names; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestIncreaseAttributeAmountMessage : INetRecord
{
    public int dataId;
}

public partial class ResponseIncreaseAttributeAmountMessage : ResponseMessage;
