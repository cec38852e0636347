using Engine.Storage;

namespace Torvane;

/// <summary>All storages that a character's device keeps: its own and those of the worlds that it hosts.</summary>
public partial class StorageSaveData
{
    internal static readonly SaveForms Forms = new SaveForms()
        .Add<StorageCharacterItem>("StorageCharacterItem", WriteEntry, ReadEntry)
        .Add<StorageSaveData>(
            "StorageSaveData",
            (data, to) =>
            {
                to.AddList("storageItems", data.storageItems);
                if (data.guildGold > 0)
                    to.Add("guildGold", data.guildGold);
            },
            (data, from) =>
            {
                data.storageItems = from.GetList<StorageCharacterItem>("storageItems");
                data.guildGold = from.GetOr("guildGold", 0);
                return data;
            });

    public List<StorageCharacterItem> storageItems = [];

    /// <summary>What lies in the banks of all guilds of the world.</summary>
    public int guildGold;

    public void SavePersistentData(string id) => SaveFile.Write(GetPath(id), this, Forms).Forget();

    /// <summary>A file that can't be read throws a <see cref="SaveException"/> and is kept.</summary>
    public void LoadPersistentData(string id)
    {
        (storageItems, guildGold) = ([], 0);
        if (SaveFile.TryRead<StorageSaveData>(GetPath(id), Forms, out var saved))
            (storageItems, guildGold) = (saved.storageItems, saved.guildGold);
    }

    private static string GetPath(string id) => AppFolders.DataFile($"{id}_storage.sav");

    private static void WriteEntry(StorageCharacterItem entry, SaveWriter to)
    {
        to.Add("storageType", (byte)entry.storageType).Add("storageId", entry.storageOwnerId);
        CharacterSaveForms.WriteStoredItem(entry.characterItem ?? CharacterItem.CreateEmptySlot(), to);
    }

    private static StorageCharacterItem ReadEntry(StorageCharacterItem entry, SaveReader from)
    {
        entry.storageType = (StorageType)from.Get<byte>("storageType");
        entry.storageOwnerId = from.Get<string>("storageId") ?? "";
        entry.characterItem = CharacterSaveForms.ReadStoredItem(new CharacterItem(), from);
        return entry;
    }
}
