/*
 * Names the storage lesson's states in the order SideTutorial walks them.
 */
namespace Torvane;

public enum StorageTutorialState
{
    CheckCondition = 0,
    FocusStorage = 1,
    End = 2,
}
