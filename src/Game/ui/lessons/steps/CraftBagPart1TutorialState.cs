/*
 * CraftBagTutorialPart1 moves through these states and picks its words by them.
 */
namespace Torvane;

public enum CraftBagPart1TutorialState
{
    CheckCondition = 0,
    NavigatorToCampFire = 1,
    GuideToCraftBag = 2,
    AddQuestToCollectGrass = 3,
    ProgressCollectGrass = 4,
    GetRewardForCraftBag = 5,
    End = 6,
}
