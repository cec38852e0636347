/*
 * Records a change to an item's sockets. The inherited Sockets holds the state when Write runs, so
 * the caller must take socketsBefore ahead of the change for the two to differ.
 */
namespace Torvane;

public partial class LogSocketing : LogOfItem
{
    public int CharGold;
    public int SocketIndex;
    public int EnhancerId;
    public string? SocketsBeforeSocketing;

    internal static void Write(
        IPlayerCharacterData character,
        LogKind kind,
        CharacterItem item,
        int socketIndex,
        int enhancerId,
        string socketsBefore
    ) => Write<LogSocketing>(LogApiPath.Socketing, kind, character, item, entry =>
        {
            entry.SocketIndex = socketIndex;
            entry.EnhancerId = enhancerId;
            entry.SocketsBeforeSocketing = socketsBefore;
        });
}
