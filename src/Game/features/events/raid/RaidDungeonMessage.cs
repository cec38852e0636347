namespace Torvane;

/// <summary>For a status of the raid; players learn everything from announcements so far.</summary>
public enum RaidDungeonMessage
{
    UpdateLadder = 0,
}
