using Engine.Widgets;

namespace Torvane;

// Who comes and goes stands in the chat.
public partial class LanRpgNetworkManager
{
    protected override void RegisterMessages()
    {
        base.RegisterMessages();
        Client.RegisterMessage<HostNewsMessage>(GameNetworkingConsts.HostNews, (_, message) => HandleNews(message));
    }

    private static void HandleNews(HostNewsMessage message)
    {
        var text = message.news switch
        {
            HostNews.HasCome => "TEXT_HAS_COME",
            HostNews.HasLeft => "TEXT_HAS_LEFT",
            _ => "TEXT_HOST_LEADS",
        };
        ClientGenericActions.ClientReceiveChatMessage(new()
        {
            channel = ChatChannel.System,
            message = TextFormat.Format(LocalizeManager.Instance.GetText(text), Markup.Neutralize(message.name)),
            timestamp = Time.Provider.GetUtcNow().ToUnixTimeMilliseconds(),
        });
    }

    private void TellOthers(long connectionId, HostNews news, string name)
    {
        foreach (var player in Players)
        {
            if (player.ConnectionId != connectionId)
                Server.Send(player.ConnectionId, GameNetworkingConsts.HostNews, new HostNewsMessage { news = news, name = name });
        }
    }
}
