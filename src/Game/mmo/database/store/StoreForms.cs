/*
 * Turns game records into compressed bytes for the store's blob columns and back. Each public
 * method picks the record type and its SaveForms, the same ones for both directions. The private
 * generic pair does the work: SaveFile writes the record and Deflate packs it, then the reverse.
 */
using System.IO.Compression;
using Engine.Storage;

namespace Torvane;

/// <summary>What isn't searched lies in the form of save files, which can grow, and is packed.</summary>
internal static class StoreForms
{
    public static byte[] Pack(PlayerCharacterData character) => Pack(character, CharacterSaveForms.All);

    public static byte[] Pack(IEnumerable<CharacterBuff> buffs) => Pack(new SummonBuffsSaveData { summonBuffs = [.. buffs] }, SummonBuffsSaveData.Forms);

    public static byte[] Pack(BuildingSaveData building) => Pack(building, WorldSaveData.Forms);

    /// <summary>
    /// The forms describe records, not bare lists, so the items travel inside a storage record with
    /// nothing else set.
    /// </summary>
    public static byte[] Pack(IEnumerable<CharacterItem> items) =>
        Pack(new StorageSaveData { storageItems = [.. items.Select(item => new StorageCharacterItem { characterItem = item })] }, StorageSaveData.Forms);

    public static PlayerCharacterData UnpackCharacter(byte[] bytes)
    {
        var character = Unpack<PlayerCharacterData>(bytes, CharacterSaveForms.All);
        PlayerCharacterDataExtensions.FollowMovedMaps(character);
        return character;
    }

    /// <summary>
    /// The summonBuffs column may be null, which reads as an empty list.
    /// </summary>
    public static List<CharacterBuff> UnpackBuffs(byte[]? bytes) =>
        bytes is null ? [] : Unpack<SummonBuffsSaveData>(bytes, SummonBuffsSaveData.Forms).summonBuffs;

    public static BuildingSaveData UnpackBuilding(byte[] bytes) => Unpack<BuildingSaveData>(bytes, WorldSaveData.Forms);

    public static List<CharacterItem> UnpackItems(byte[]? bytes) =>
        bytes is null ? [] : [.. Unpack<StorageSaveData>(bytes, StorageSaveData.Forms).storageItems.Select(entry => entry.characterItem!)];

    private static byte[] Pack<T>(T record, SaveForms forms)
    {
        var packed = new MemoryStream();
        // The packer has to be disposed before ToArray, as Deflate writes its last block only
        // then; the closed MemoryStream still gives its bytes.
        using (var packer = new DeflateStream(packed, CompressionLevel.Fastest))
            packer.Write(SaveFile.ToBytes(record, forms));
        return packed.ToArray();
    }

    private static T Unpack<T>(byte[] bytes, SaveForms forms)
    {
        var whole = new MemoryStream();
        using (var packer = new DeflateStream(new MemoryStream(bytes), CompressionMode.Decompress))
            packer.CopyTo(whole);
        return SaveFile.Read<T>(whole.ToArray(), forms);
    }
}
