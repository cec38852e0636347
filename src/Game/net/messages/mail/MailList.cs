/*
 * Asks for the list of mails, all or just the new ones; the reply carries the same flag beside the
 * entries.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestMailListMessage : INetRecord
{
    public bool onlyNewMails;
}

public partial class ResponseMailListMessage : INetRecord
{
    public bool onlyNewMails;
    public List<MailListEntry> mails = [];
}
