namespace Torvane;

/// <summary>Hears what players do.</summary>
public interface IPlayerLog
{
    /// <param name="connectionId">Of the player, for the address; below 0 there is none.</param>
    Task LogAsync(string url, long connectionId, LogBase request);
}
