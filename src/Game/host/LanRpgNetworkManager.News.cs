using Engine.Net;
using Engine.Widgets;

namespace Torvane;

// Who comes and goes stands in the chat.
public partial class LanRpgNetworkManager
{
    private const int TimeToArrive = 4000;

    private Task _arrival = Task.CompletedTask;

    /// <summary>What friends type who don't find this game by themselves; null if it isn't for others.</summary>
    public string? WhereFriendsJoin => IsServer && startType == GameStartType.Host && LanDiscovery.FindOwnAddress() is { } address
        ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_FRIENDS_JOIN_AT"), address, networkPort)
        : null;

    protected override void RegisterMessages()
    {
        base.RegisterMessages();
        Client.RegisterMessage<HostNewsMessage>(GameNetworkingConsts.HostNews, (_, message) => HandleNews(message).Forget());
        Server.RegisterRequest<RequestFindCharactersMessage, ResponseSocialCharacterListMessage>(
            GameNetworkingConsts.FindCharacters, Ask<RequestFindCharactersMessage, ResponseSocialCharacterListMessage>(Sender.IsPlayer, FindPeople));
    }

    protected override void HandleChatAtClient(MessageContext context, ChatMessage message)
    {
        if (!IsForOne || message.channel != ChatChannel.System || !ServerSentences.IsForOthers(message.message))
            base.HandleChatAtClient(context, message);
    }

    private async Task HandleNews(HostNewsMessage message)
    {
        // Whoever comes reads nothing before he sees the land.
        if (message.news is HostNews.IsHere or HostNews.HasCome)
            await _arrival;
        var key = message.news switch
        {
            HostNews.HasCome => "TEXT_HAS_COME",
            HostNews.HasLeft => "TEXT_HAS_LEFT",
            HostNews.IsLost => "TEXT_IS_LOST",
            HostNews.TakesAlong => "TEXT_TAKES_ALONG",
            HostNews.IsHere => "TEXT_IS_HERE",
            _ => "TEXT_HOST_LEADS",
        };
        var map = GameInstance.MapInfos.GetValueOrDefault(message.map ?? "");
        var text = TextFormat.Format(LocalizeManager.Instance.GetText(key), Markup.Neutralize(message.name), map?.Title ?? "");
        if (message.news == HostNews.Leads)
            ClientGenericActions.Tell(text); // he has just pressed for it
        else
            ClientGenericActions.Record(text);
        if (message.news == HostNews.TakesAlong && map is not null)
            ClientGenericActions.TakenAlong(map, text);
    }

    private async Task Arrive()
    {
        await Wait.Until(() => !IsNetworkActive || GameInstance.PlayingCharacterEntity.Exists());
        await Wait.UnscaledMilliseconds(TimeToArrive);
    }

    // Once in each game. Whoever is there by then has found it.
    private async Task TellWhereFriendsJoin()
    {
        await Arrive();
        if (!FindGuests().Any() && WhereFriendsJoin is { } text)
            ClientGenericActions.Record(text);
    }

    private void Introduce(long connectionId, string name)
    {
        TellOthers(connectionId, HostNews.HasCome, name);
        // They may be far away from where he was last.
        var others = string.Join(", ", ServerUserHandlers!.GetPlayerCharacters().Select(other => other.CharacterName));
        if (others.Length > 0)
            Server.Send(connectionId, GameNetworkingConsts.HostNews, new HostNewsMessage { news = HostNews.IsHere, name = others });
    }

    private void TellOthers(long connectionId, HostNews news, string name, string map = "")
    {
        foreach (var player in Players)
        {
            // Who has yet to come himself hears then who is here.
            if (player.ConnectionId != connectionId && (news != HostNews.HasCome || ServerUserHandlers!.TryGetPlayerCharacter(player.ConnectionId, out _)))
                Server.Send(player.ConnectionId, GameNetworkingConsts.HostNews, new HostNewsMessage { news = news, name = name, map = map });
        }
    }
}
