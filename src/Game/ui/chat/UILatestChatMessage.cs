/*
 * A chat line that replaces its message with each new one. It starts with the last of
 * UIChatHistory, if there is any, and then follows the event.
 */
namespace Torvane;

/// <summary>Always the newest message.</summary>
public partial class UILatestChatMessage : UIChatMessage
{
    protected override void OnCreated()
    {
        base.OnCreated();
        if (UIChatHistory.ChatMessages.Count > 0)
            Data = UIChatHistory.ChatMessages[^1];
        ClientGenericActions.onClientReceiveChatMessage += Show;
    }

    protected override void OnDestroyed() => ClientGenericActions.onClientReceiveChatMessage -= Show;

    private void Show(ChatMessage message) => Data = message;
}
