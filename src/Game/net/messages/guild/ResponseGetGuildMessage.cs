/*
 * Carries a guild that may be absent: a leading bool tells the reader whether guild data follows,
 * so a null guild arrives as null.
 */
using Engine.Net;

namespace Torvane;

public partial class ResponseGetGuildMessage : INetRecord
{
    public GuildData? guild;

    public void Serialize(NetWriter writer)
    {
        writer.WriteBool(guild is not null);
        guild?.Serialize(writer);
    }

    public void Deserialize(NetReader reader) => guild = reader.ReadBool() ? reader.ReadRecord<GuildData>() : null;
}
