/*
 * Logs an item's state alone, so the fill step adds nothing.
 */
namespace Torvane;

public partial class LogItem : LogOfItem
{
    internal static void Write(IPlayerCharacterData character, LogKind kind, CharacterItem item) =>
        Write<LogItem>(LogApiPath.Item, kind, character, item, _ => { });
}
