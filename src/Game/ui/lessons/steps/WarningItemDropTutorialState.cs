/*
 * Steps of the item drop warning; WarningTutorial speaks in its `states[1]`.
 */
namespace Torvane;

public enum WarningItemDropTutorialState
{
    CheckCondition = 0,
    WarningMessageItemDrop = 1,
    End = 2,
}
