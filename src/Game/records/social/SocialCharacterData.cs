/*
 * Holds a snapshot of a character for people who may not have the character itself at hand. The
 * Create methods take it from a live entity or from stored data. It has two wire forms: a short
 * one with identity, membership and looks, and a full one that puts the ten values of health,
 * mana, stamina, food and water behind the short one. Being a struct, it is copied on assignment,
 * so a changed copy must be stored back to take effect.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What others know of a character: members, friends, requests.</summary>
public partial struct SocialCharacterData : INetRecord
{
    public string id = "";
    /// <summary>
    /// Neither Create method takes this from the character, so whoever needs it sets it afterwards.
    /// </summary>
    public string userId = "";
    public string characterName = "";
    public int dataId;
    public int level;
    public int factionId;
    public int partyId;
    public int guildId;
    public byte guildRole;
    public int currentHp;
    public int maxHp;
    public int currentMp;
    public int maxMp;
    public int maxStamina;
    public int currentStamina;
    public int maxFood;
    public int currentFood;
    public int maxWater;
    public int currentWater;
    public int iconDataId;
    public int frameDataId;
    public int titleDataId;

    /// <summary>
    /// Runs the field initialisers, which give the strings an empty text. A default value, such as
    /// an element of a new array, skips them and has null strings.
    /// </summary>
    public SocialCharacterData() { }

    /// <summary>
    /// The cast picks the overload for stored data; without it the method would call itself without
    /// end. The largest values, which only the entity knows, are then added to the copy.
    /// </summary>
    public static SocialCharacterData Create(BasePlayerCharacterEntity character) => Create((IPlayerCharacterData)character) with
    {
        maxHp = character.MaxHp,
        maxMp = character.MaxMp,
        maxStamina = character.MaxStamina,
        maxFood = character.MaxFood,
        maxWater = character.MaxWater,
    };

    /// <summary>A stored character doesn't know its largest values.</summary>
    public static SocialCharacterData Create(IPlayerCharacterData character) => new()
    {
        id = character.Id,
        characterName = character.CharacterName,
        dataId = character.DataId,
        level = character.Level,
        factionId = character.FactionId,
        partyId = character.PartyId,
        guildId = character.GuildId,
        guildRole = character.GuildRole,
        currentHp = character.CurrentHp,
        currentMp = character.CurrentMp,
        currentStamina = character.CurrentStamina,
        currentFood = character.CurrentFood,
        currentWater = character.CurrentWater,
        iconDataId = character.IconDataId,
        frameDataId = character.FrameDataId,
        titleDataId = character.TitleDataId,
    };

    /// <summary>
    /// Nothing in the stream tells the short form from the full one, so the reader must call the
    /// matching method.
    /// </summary>
    public readonly void SerializeWithoutHpMp(NetWriter writer)
    {
        writer.WriteString(id);
        writer.WriteString(userId);
        writer.WriteString(characterName);
        writer.WritePackedInt(dataId);
        writer.WritePackedInt(level);
        writer.WritePackedInt(factionId);
        writer.WritePackedInt(partyId);
        writer.WritePackedInt(guildId);
        writer.WriteByte(guildRole);
        writer.WritePackedInt(iconDataId);
        writer.WritePackedInt(frameDataId);
        writer.WritePackedInt(titleDataId);
    }

    /// <summary>
    /// Leaves the ten health, mana, stamina, food and water values as they were, so it can refresh
    /// a known record without losing them.
    /// </summary>
    public void DeserializeWithoutHpMp(NetReader reader)
    {
        id = reader.ReadString();
        userId = reader.ReadString();
        characterName = reader.ReadString();
        dataId = reader.ReadPackedInt();
        level = reader.ReadPackedInt();
        factionId = reader.ReadPackedInt();
        partyId = reader.ReadPackedInt();
        guildId = reader.ReadPackedInt();
        guildRole = reader.ReadByte();
        iconDataId = reader.ReadPackedInt();
        frameDataId = reader.ReadPackedInt();
        titleDataId = reader.ReadPackedInt();
    }

    /// <summary>
    /// Begins with the short form, so a field added there travels in both.
    /// </summary>
    public readonly void Serialize(NetWriter writer)
    {
        SerializeWithoutHpMp(writer);
        writer.WritePackedInt(currentHp);
        writer.WritePackedInt(maxHp);
        writer.WritePackedInt(currentMp);
        writer.WritePackedInt(maxMp);
        // From here on the largest value goes before the current one, while health and mana send
        // the current one first. Deserialize follows the same change of order.
        writer.WritePackedInt(maxStamina);
        writer.WritePackedInt(currentStamina);
        writer.WritePackedInt(maxFood);
        writer.WritePackedInt(currentFood);
        writer.WritePackedInt(maxWater);
        writer.WritePackedInt(currentWater);
    }

    public void Deserialize(NetReader reader)
    {
        DeserializeWithoutHpMp(reader);
        currentHp = reader.ReadPackedInt();
        maxHp = reader.ReadPackedInt();
        currentMp = reader.ReadPackedInt();
        maxMp = reader.ReadPackedInt();
        maxStamina = reader.ReadPackedInt();
        currentStamina = reader.ReadPackedInt();
        maxFood = reader.ReadPackedInt();
        currentFood = reader.ReadPackedInt();
        maxWater = reader.ReadPackedInt();
        currentWater = reader.ReadPackedInt();
    }
}
