/*
 * Asks the database to store a new character for a user.
 */
using Engine.Net;

namespace Torvane;

public partial struct CreateCharacterReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public PlayerCharacterData? CharacterData { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(UserId);
        // Nothing on the wire marks a missing character, so CharacterData must be set.
        CharacterData!.Serialize(writer);
    }

    public void Deserialize(NetReader reader)
    {
        UserId = reader.ReadString();
        CharacterData = reader.ReadRecord<PlayerCharacterData>();
    }
}
