/*
 * Names the steps of the raid and of its boss's cycle.
 */
namespace Torvane;

public enum RaidDungeonState
{
    Start = 0,
    AnnounceNextEvent = 1,
    Idle = 2,
    WarStart = 3,
    WarIdle = 4,
    WinnerAnnounce = 5,
    WarEnd = 6,
}
