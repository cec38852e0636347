/*
 * Flags, sent as a byte, that tell which item blocks follow.
 */
namespace Torvane;

[Flags]
public enum CharacterItemSyncState : byte
{
    None = 0,
    IsEquipment = 2,
    IsWeapon = 4,
    IsPet = 8,
    IsEmpty = 16,
}
