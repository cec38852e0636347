namespace Torvane;

public partial interface IServerChatHandlers
{
    /// <summary>Brings a checked message to whom it is for.</summary>
    void OnChatMessage(ChatMessage message);

    bool CanSendSystemAnnounce(string sender);

    void SystemDirectMessage(long connectionId, ChatMessage message);
}
