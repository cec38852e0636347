/*
 * Lists the phases of a castle war under fixed, explicit numbers.
 */
namespace Torvane;

public enum CastleWarsState
{
    Start = 0,
    Idle = 1,
    WarStart = 2,
    WarIdle = 3,
    WinnerAnnounce = 4,
    WarEnd = 5,
}
