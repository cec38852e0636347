using Engine.Net;

namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    /// <summary>The connection of what the server says itself.</summary>
    protected const long NoConnection = -1;

    // Of the open work that a device may have. Everybody gets each line, so whoever says ten at once is heard again a second later.
    private const int WorkOfChatLine = 5;

    public void ServerSendSystemAnnounce(string message)
    {
        if (!ServerSentences.IsKnown(message))
            Log.Warning($"only who knows English can read '{message}': it isn't among the server's sentences");
        SendByServer(ChatChannel.System, CHAT_SYSTEM_ANNOUNCER_SENDER, message);
    }

    public void ServerSendLocalMessage(string sender, string message) => SendByServer(ChatChannel.Local, sender, message);

    public void BroadcastRequestHelpToGuildMembers(int guildId, string characterId) =>
        ServerGuildMessageHandlers?.RequestHelpToGuildMembers(new RequestHelpToGuildMemberMessage { GuildId = guildId, CharacterId = characterId });

    public void BroadcastUpdateUnfulfillRequest(GuildRequestHelpDatas requests)
    {
        if (requests.datas is { Length: > 0 })
            ServerGuildMessageHandlers?.BroadcastUpdateUnfulfillRequest(requests);
    }

    protected virtual void HandleChatAtClient(MessageContext context, ChatMessage message) =>
        ClientGenericActions.ClientReceiveChatMessage(message);

    /// <summary>A client speaks for its own character only, and the server says who that is.</summary>
    protected virtual void HandleChatAtServer(long connectionId, ChatMessage message)
    {
        var isFromClient = connectionId != NoConnection;
        IPlayerCharacterData? sender = null;
        if (isFromClient)
        {
            if (ServerUserHandlers?.TryGetPlayerCharacter(connectionId, out sender) != true
                || sender!.CharacterName != message.senderName || message.sendByServer)
                return;
            message.message = message.message.ToLine(Writing.ChatLine.MostLetters());
            if (Server.TryGetLink(connectionId, out var link))
                TakeBreath(link).Forget();
        }
        else if (!string.IsNullOrEmpty(message.senderName))
        {
            ServerUserHandlers?.TryGetPlayerCharacterByName(message.senderName, out sender);
        }
        if (sender is not null)
        {
            message = GameNetworkingReponseUtils.FillChannelId(message, sender);
            FillSender(ref message, sender);
        }
        if (!message.sendByServer && sender is not null && sender.IsMuting())
        {
            if (ServerUserHandlers!.TryGetConnectionId(sender.Id, out var senderConnectionId))
                Server.Send(senderConnectionId, GameNetworkingConsts.Chat, new ChatMessage { channel = ChatChannel.System, message = ServerSentences.Muted });
            return;
        }
        if (message.channel == ChatChannel.System && !CanAnnounce(isFromClient, message.senderName, sender))
            return;
        DeliverChat(message);
    }

    /// <summary>What may be said, by whom it claims.</summary>
    protected virtual void DeliverChat(ChatMessage message) => ServerChatHandlers?.OnChatMessage(message);

    private static async Task TakeBreath(Link speaker)
    {
        speaker.OpenWork += WorkOfChatLine;
        await Wait.UnscaledMilliseconds(1000);
        speaker.OpenWork -= WorkOfChatLine;
    }

    private void FillSender(ref ChatMessage message, IPlayerCharacterData sender)
    {
        message.senderId = sender.Id;
        message.senderUserId = sender.UserId;
        (message.guildId, message.guildName) = ServerGuildHandlers?.TryGetGuild(sender.GuildId, out var guild) == true ? (guild.id, guild.guildName) : (0, "");
    }

    // A player may bear the announcer's name, or that of somebody who may announce.
    private bool CanAnnounce(bool isFromClient, string senderName, IPlayerCharacterData? sender) =>
        (!isFromClient
            || senderName != CHAT_SYSTEM_ANNOUNCER_SENDER && ServerUserHandlers!.TryGetPlayerCharacterByName(senderName, out var named) && named == sender)
        && ServerChatHandlers?.CanSendSystemAnnounce(senderName) == true;

    private void SendByServer(ChatChannel channel, string sender, string message)
    {
        if (IsServer)
            HandleChatAtServer(NoConnection, new ChatMessage { channel = channel, senderName = sender, message = message, sendByServer = true });
    }
}
