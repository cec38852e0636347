/*
 * CraftBagTutorialPart2 moves through these states, but uses RemainCraft only for words.
 */
namespace Torvane;

public enum CraftBagPart2TutorialState
{
    CheckCondition = 0,
    NavigatorBackToCampFire = 1,
    ProgressCraftBag = 2,
    RemainCraft = 3,
    EquipBag = 4,
    End = 5,
}
