/*
 * Puts a bubble over the speaking player's character when a chat message arrives. OnReceiveChat
 * filters the text, picks a template by channel and asks FindSender for the speaker among the
 * subscribed player characters. Without a template, a name, a text or a speaker, nothing appears.
 */
namespace Torvane;

/// <summary>What is said stands over whoever says it.</summary>
public partial class UIChatBubbleManager : Component
{
    public UIChatMessage? uiLocalChatMessagePrefab;
    public UIChatMessage? uiGlobalChatMessagePrefab;
    public UIChatMessage? uiWhisperChatMessagePrefab;
    public UIChatMessage? uiPartyChatMessagePrefab;
    public UIChatMessage? uiGuildChatMessagePrefab;
    public float visibleDuration = 3;

    protected override void OnCreated() => ClientGenericActions.onClientReceiveChatMessage += OnReceiveChat;

    /// <summary>
    /// Pairs with OnCreated. Left subscribed, the event would go on calling a destroyed component.
    /// </summary>
    protected override void OnDestroyed() => ClientGenericActions.onClientReceiveChatMessage -= OnReceiveChat;

    private void OnReceiveChat(ChatMessage message)
    {
        message = ChatFilter.Apply(message);
        // A channel not named here, such as System, has no template and so makes no bubble.
        var template = message.channel switch
        {
            ChatChannel.Local => uiLocalChatMessagePrefab,
            ChatChannel.Global => uiGlobalChatMessagePrefab,
            ChatChannel.Whisper => uiWhisperChatMessagePrefab,
            ChatChannel.Party => uiPartyChatMessagePrefab,
            ChatChannel.Guild => uiGuildChatMessagePrefab,
            _ => null,
        };
        if (!template.Exists() || string.IsNullOrEmpty(message.senderName) || string.IsNullOrEmpty(message.message))
            return;
        // The lookup gives character data, but only an entity that still exists can carry a
        // bubble.
        if (FindSender(message) is BasePlayerCharacterEntity entity && entity.Exists())
            entity.InstantiateChatBubble(template, message, visibleDuration);
    }

    // The server tells the id, because two players may have one name.
    private static IPlayerCharacterData? FindSender(ChatMessage message)
    {
        IPlayerCharacterData? sender = null;
        // The name is tried only if the id is empty or isn't found. If that fails too, or there
        // are no handlers, the result is null.
        if (GameInstance.ClientCharacterHandlers is { } players
            && (string.IsNullOrEmpty(message.senderId) || !players.TryGetSubscribedPlayerCharacterById(message.senderId, out sender)))
            players.TryGetSubscribedPlayerCharacterByName(message.senderName, out sender);
        return sender;
    }
}
