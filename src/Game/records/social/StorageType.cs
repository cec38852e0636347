/*
 * Tells storages apart; the number becomes part of storage ids.
 */
namespace Torvane;

public enum StorageType : byte
{
    None = 0,
    Player = 1,
    Guild = 2,
    Building = 3,
}
