/*
 * Sends the required level to the player's own connection as a formatted game message; characters
 * that are not player entities get nothing, nor does anyone while no message handlers are set.
 */
using System.Globalization;

namespace Torvane;

/// <summary>Beside "not enough level": how much would be.</summary>
public static class NeededLevel
{
    public static void TellNeededLevel(this IPlayerCharacterData character, int level)
    {
        if (character is BasePlayerCharacterEntity player)
            GameInstance.ServerGameMessageHandlers?.SendFormattedGameMessage(
                player.ConnectionId, UIFormatKeys.UI_FORMAT_REQUIRE_LEVEL, [level.ToString(CultureInfo.InvariantCulture)]);
    }
}
