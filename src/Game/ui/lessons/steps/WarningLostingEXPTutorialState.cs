/*
 * Steps of the experience loss warning, spoken through WarningTutorial's `states[1]`.
 */
namespace Torvane;

public enum WarningLostingEXPTutorialState
{
    CheckCondition = 0,
    WarningLostingEXP = 1,
    End = 2,
}
