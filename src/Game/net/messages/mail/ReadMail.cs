using Engine.Net;

namespace Torvane;

public partial struct RequestReadMailMessage : INetRecord
{
    public string id;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(id);

    public void Deserialize(NetReader reader) => id = reader.ReadString();
}

public partial class ResponseReadMailMessage : ResponseMessageWithData
{
    public Mail mail = new();

    protected override void WriteData(NetWriter writer) => writer.WriteRecord(mail);

    protected override void ReadData(NetReader reader) => mail = reader.ReadRecord<Mail>();
}
