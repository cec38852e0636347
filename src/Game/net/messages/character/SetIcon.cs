/*
 * Asks to use the icon that dataId names; the reply carries a dataId as well.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSetIconMessage : INetRecord
{
    public int dataId;
}

public partial class ResponseSetIconMessage : ResponseMessage
{
    public int dataId;
}
