using Engine.Net;

namespace Torvane;

public partial struct UpdateCharacterReq : IDatabaseRecord
{
    public PlayerCharacterData? CharacterData { get; set; }
    public List<CharacterBuff>? SummonBuffs { get; set; }

    /// <summary>What lies in the storage that the character has open; missing if there is none.</summary>
    public List<CharacterItem>? StorageItems { get; set; }

    /// <summary>With the last save: the character and its storages are free for the next server.</summary>
    public bool DeleteStorageReservation { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        CharacterData!.Serialize(writer);
        writer.WriteList(SummonBuffs);
        writer.WriteBool(StorageItems is null);
        if (StorageItems is not null)
            writer.WriteList(StorageItems);
        writer.WriteBool(DeleteStorageReservation);
    }

    public void Deserialize(NetReader reader)
    {
        CharacterData = reader.ReadRecord<PlayerCharacterData>();
        SummonBuffs = reader.ReadList<CharacterBuff>();
        StorageItems = reader.ReadBool() ? null : reader.ReadList<CharacterItem>();
        DeleteStorageReservation = reader.ReadBool();
    }
}
