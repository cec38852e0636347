/*
 * Asks for one mail by id; the reply carries the whole mail, not a list entry.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestReadMailMessage : INetRecord
{
    public string id;
}

public partial class ResponseReadMailMessage : ResponseMessageWithData
{
    public Mail mail = new();
}
