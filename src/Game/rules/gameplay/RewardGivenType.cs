/*
 * Tells by which route a reward came about, with None as the default value.
 */
namespace Torvane;

public enum RewardGivenType
{
    None = 0,
    KillMonster = 1,
    PartyShare = 2,
    Quest = 3,
    Harvestable = 4,
    Crafting = 5,
    Dealing = 6,
    NpcShop = 7,
    PlayerDrop = 8,
    PlayerDead = 9,
    BuildingDrop = 10,
    BuildingDestroyed = 11,
    Vending = 12,
}
