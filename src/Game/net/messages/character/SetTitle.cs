/*
 * Asks to bear the title that dataId names; the reply carries a dataId as well.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSetTitleMessage : INetRecord
{
    public int dataId;
}

public partial class ResponseSetTitleMessage : ResponseMessage
{
    public int dataId;
}
