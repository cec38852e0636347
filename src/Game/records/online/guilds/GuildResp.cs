/*
 * Carries a guild that may be missing, so a presence flag goes ahead of the guild's own data.
 */
using Engine.Net;

namespace Torvane;

public partial struct GuildResp : IDatabaseRecord
{
    /// <summary>Missing if there is no such guild.</summary>
    public GuildData? GuildData { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteBool(GuildData is not null);
        GuildData?.Serialize(writer);
    }

    public void Deserialize(NetReader reader)
    {
        // After false no guild bytes follow, so nothing more may be read and GuildData keeps its
        // earlier value.
        if (reader.ReadBool())
            GuildData = reader.ReadRecord<GuildData>();
    }
}
