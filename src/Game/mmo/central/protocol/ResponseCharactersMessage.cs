using Engine.Net;

namespace Torvane.MMO;

/// <summary>A user's characters, with what is needed to show them.</summary>
public partial class ResponseCharactersMessage : ResponseMessage
{
    /// <summary>255 at most.</summary>
    public List<PlayerCharacterData> characters = [];

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WriteByte((byte)characters.Count);
        foreach (var character in characters)
        {
            character.SerializeCharacterData(
                writer, withTransforms: false, withSkillUsages: false, withBuffs: false, withNonEquipItems: false, withSummons: false,
                withHotkeys: false, withQuests: false, withServerCustomData: false, withPrivateCustomData: false);
        }
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        characters = [];
        for (var left = reader.ReadByte(); left > 0 && !reader.IsBroken; left--)
        {
            characters.Add(new PlayerCharacterData().DeserializeCharacterData(
                reader, withTransforms: false, withSkillUsages: false, withBuffs: false, withNonEquipItems: false, withSummons: false,
                withHotkeys: false, withQuests: false, withServerCustomData: false, withPrivateCustomData: false));
        }
    }
}
