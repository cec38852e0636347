/*
 * Builds and sends log entries about a single item. A subclass calls the shared Write with its
 * path and a fill action; Write copies the character and item, lets the action add the subclass's
 * own fields, then sends the entry.
 */
namespace Torvane;

/// <summary>Ends with the state of one of the character's items.</summary>
public abstract partial class LogOfItem : LogBase
{
    public string? CharId;
    public string? CharName;
    public LogKind LogKind;
    public int DataId;
    public int Level;
    public int Amount;
    public byte EquipSlotIndex;
    public int Exp;
    public float LockRemainsDuration;
    public long ExpireTime;
    public int RandomSeed;
    public string? Sockets;
    public byte Version;

    /// <summary>Sends the entry without waiting, if this server keeps a log. Nothing is made out otherwise.</summary>
    protected static void Write<T>(string path, LogKind kind, IPlayerCharacterData character, CharacterItem item, Action<T> fill)
        where T : LogOfItem, new()
    {
        // Characters that aren't player entities are skipped as well, and fill doesn't run for
        // them.
        if (character is not BasePlayerCharacterEntity || PlayerLog.Current is not { } client)
            return;
        var entry = new T
        {
            CharId = character.Id,
            CharName = character.CharacterName,
            LogKind = kind,
            DataId = item.dataId,
            Level = item.level,
            Amount = item.amount,
            EquipSlotIndex = item.equipSlotIndex,
            Exp = item.exp,
            LockRemainsDuration = item.lockRemainsDuration,
            ExpireTime = item.expireTime,
            RandomSeed = item.randomSeed,
            Sockets = item.WriteSockets(';'),
            Version = item.version,
            Map = character.CurrentMapName,
            Location = character.GetLocationString(),
        };
        // Fill runs after the shared fields are set, so it may overwrite them, and before sending,
        // so its values are in the entry.
        fill(entry);
        // The task is let go, so callers can't learn whether the entry arrived.
        client.LogAsync(path, character.GetConnectionId(), entry).Forget();
    }
}
