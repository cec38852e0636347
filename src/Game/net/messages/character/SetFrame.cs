/*
 * Asks to wear the frame that dataId names; the reply carries a dataId as well.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSetFrameMessage : INetRecord
{
    public int dataId;
}

public partial class ResponseSetFrameMessage : ResponseMessage
{
    public int dataId;
}
