/*
 * Sets the end of a user's ban through the name of a character, so the sender needs no user id.
 */
using Engine.Net;

namespace Torvane;

public partial struct SetUserUnbanTimeByCharacterNameReq : IDatabaseRecord
{
    public string? CharacterName { get; set; }

    /// <summary>In Unix seconds.</summary>
    public long UnbanTime { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(CharacterName);
        writer.WritePackedLong(UnbanTime);
    }

    public void Deserialize(NetReader reader)
    {
        // The name comes first, as Serialize writes it; swapping the reads would misread both.
        CharacterName = reader.ReadString();
        UnbanTime = reader.ReadPackedLong();
    }
}
