/*
 * Numbers the phases of a match; its controller counts WarEnd as over.
 */
namespace Torvane;

public enum BattleRoyaleState
{
    Start = 0,
    AnnounceNextEvent = 1,
    Idle = 2,
    WarStart = 3,
    WarEarly = 4,
    WarIdle = 5,
    WinnerAnnounce = 6,
    WarEnd = 7,
}
