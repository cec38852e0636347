/*
 * Asks to delete the mail with this id; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDeleteMailMessage : INetRecord
{
    public string id;
}

public partial class ResponseDeleteMailMessage : ResponseMessage;
