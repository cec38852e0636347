namespace Torvane;

/// <summary>Tells every player what somebody made.</summary>
internal static class CraftNews
{
    public static void Announce(string format, IPlayerCharacterData character, BaseItem made)
    {
        var text = TextFormat.Format(format, character.CharacterName, made.DefaultTitle);
        GameInstance.ServerChatHandlers?.OnChatMessage(
            new()
            {
                channel = ChatChannel.System,
                senderName = BaseGameNetworkManager.CHAT_SYSTEM_ANNOUNCER_SENDER,
                message = text,
                sendByServer = true,
            }
        );
        Log.Info(text);
    }
}
