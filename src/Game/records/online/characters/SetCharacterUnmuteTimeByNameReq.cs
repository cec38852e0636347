/*
 * Asks the database to set the time at which a character, given by name, may speak again.
 */
using Engine.Net;

namespace Torvane;

public partial struct SetCharacterUnmuteTimeByNameReq : IDatabaseRecord
{
    public string? CharacterName { get; set; }

    /// <summary>In Unix seconds.</summary>
    public long UnmuteTime { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(CharacterName);
        // Written packed, so Deserialize must read it packed too and after the name.
        writer.WritePackedLong(UnmuteTime);
    }

    public void Deserialize(NetReader reader)
    {
        CharacterName = reader.ReadString();
        UnmuteTime = reader.ReadPackedLong();
    }
}
