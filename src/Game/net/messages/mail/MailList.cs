using Engine.Net;

namespace Torvane;

public partial struct RequestMailListMessage : INetRecord
{
    public bool onlyNewMails;

    public readonly void Serialize(NetWriter writer) => writer.WriteBool(onlyNewMails);

    public void Deserialize(NetReader reader) => onlyNewMails = reader.ReadBool();
}

public partial class ResponseMailListMessage : INetRecord
{
    public bool onlyNewMails;
    public List<MailListEntry> mails = [];

    public void Serialize(NetWriter writer)
    {
        writer.WriteBool(onlyNewMails);
        writer.WriteList(mails);
    }

    public void Deserialize(NetReader reader)
    {
        onlyNewMails = reader.ReadBool();
        mails = reader.ReadList<MailListEntry>();
    }
}
