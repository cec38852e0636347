/*
 * Selects which fields of NpcDialog count and what ValidateDialog demands of them.
 */
namespace Torvane;

public enum NpcDialogType : byte
{
    Normal = 0,
    Quest = 1,
    Shop = 2,
    CraftItem = 3,
    SaveRespawnPoint = 4,
    Warp = 5,
    RefineItem = 6,
    PlayerStorage = 7,
    GuildStorage = 8,
    DismantleItem = 9,
    RepairItem = 10,
}
