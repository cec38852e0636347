/*
 * Carries when a user's ban ends, as one packed long that both methods must treat alike.
 */
using Engine.Net;

namespace Torvane;

public partial struct GetUserUnbanTimeResp : IDatabaseRecord
{
    /// <summary>In Unix seconds.</summary>
    public long UnbanTime { get; set; }

    public readonly void Serialize(NetWriter writer) => writer.WritePackedLong(UnbanTime);

    public void Deserialize(NetReader reader) => UnbanTime = reader.ReadPackedLong();
}
