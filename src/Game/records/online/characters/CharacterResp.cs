/*
 * Answers with one character or with none, which a leading flag tells apart.
 */
using Engine.Net;

namespace Torvane;

public partial struct CharacterResp : IDatabaseRecord
{
    /// <summary>Missing if there is no such character.</summary>
    public PlayerCharacterData? CharacterData { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteBool(CharacterData is null);
        CharacterData?.Serialize(writer);
    }

    public void Deserialize(NetReader reader)
    {
        // True stands for missing: nothing more is read, and CharacterData stays null in a fresh
        // struct.
        if (!reader.ReadBool())
            CharacterData = reader.ReadRecord<PlayerCharacterData>();
    }
}
