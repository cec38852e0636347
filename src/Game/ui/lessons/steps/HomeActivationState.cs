/*
 * HomeActivationTutorial passes through these states in the order of their values.
 */
namespace Torvane;

public enum HomeActivationState
{
    CheckCondition = 0,
    StartMessageHomeActivation = 1,
    ShowNavigatorSafeZone = 2,
    WaitingReachSafezone = 3,
    FocusHomeButton = 4,
    IntroduceHome = 5,
    End = 6,
}
