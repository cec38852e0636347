/*
 * Names the phases the application passes through, numbered consecutively from zero.
 */
namespace Torvane;

public enum AppState
{
    Start = 0,
    InitializeSystem = 1,
    InitialGame = 2,
    Home = 3,
    Map00 = 4,
    Map01 = 5,
    End = 6,
}
