/*
 * Tells log entries apart by what happened.
 */
namespace Torvane;

/// <summary>
/// Numbers are spelled out, so moving a member doesn't change the byte it stands for.
/// </summary>
public enum LogKind : byte
{
    Use = 0,
    RandomRoll = 1,
    AddToStorage = 2,
    TakeFromStorage = 3,
    Crafting = 4,
    Socketing = 5,
    Chat = 6,
    Loot = 7,
    IncreaseItem = 8,
    DecreaseItem = 9,
    SellingItem = 10,
    AddFromGacha = 11,
    RemoveEnhancer = 12,
    DestroyEnhancer = 13,
    Reforge = 14,
}
