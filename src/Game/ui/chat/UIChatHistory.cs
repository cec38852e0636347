namespace Torvane;

/// <summary>The last messages of the run, so that a new panel begins with them.</summary>
public static partial class UIChatHistory
{
    public const int MAX_CHAT_HISTORY = 50;

    static UIChatHistory()
    {
        ClientGenericActions.onClientReceiveChatMessage += message =>
        {
            ChatMessages.Add(message);
            if (ChatMessages.Count > MAX_CHAT_HISTORY)
                ChatMessages.RemoveAt(0);
        };
        GameInstance.onUserChanged += ChatMessages.Clear;
    }

    public static List<ChatMessage> ChatMessages { get; } = [];
}
