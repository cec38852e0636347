namespace Torvane;

/// <summary>Brings what somebody says to those who hear it. The network manager has seen to it that he is who he says.</summary>
public partial class DefaultServerChatHandlers : Component, IServerChatHandlers
{
    public BaseGameNetworkManager Manager { get; private set; } = null!;

    private static IServerUserHandlers Users => GameInstance.ServerUserHandlers!;

    public void OnChatMessage(ChatMessage message)
    {
        message.timestamp = Manager.ServerTimestamp;
        switch (message.channel)
        {
            case ChatChannel.Local:
                SendAround(message);
                break;
            case ChatChannel.Global:
                if (!string.IsNullOrEmpty(message.senderName)
                    && !UseGMCommand(message, out _)
                    && !GameInstance.Singleton.GMCommands.IsGMCommand(message.message, out var _))
                    SendToAll(message);
                break;
            case ChatChannel.Whisper:
                SendToName(message.senderName, message);
                if (!string.IsNullOrEmpty(message.receiverName) && message.receiverName != message.senderName)
                    SendToName(message.receiverName, message);
                break;
            case ChatChannel.Party:
                if (GameInstance.ServerPartyHandlers!.TryGetParty(message.channelId, out var party))
                    SendToMembers(party, message);
                break;
            case ChatChannel.Guild:
                if (GameInstance.ServerGuildHandlers!.TryGetGuild(message.channelId, out var guild))
                    SendToMembers(guild, message);
                break;
            case ChatChannel.System:
                SendToAll(message);
                break;
        }
    }

    public bool CanSendSystemAnnounce(string sender) =>
        !string.IsNullOrEmpty(sender) && Users.TryGetPlayerCharacterByName(sender, out var character) && character is BasePlayerCharacterEntity entity
            ? entity.UserLevel > 0
            : sender == BaseGameNetworkManager.CHAT_SYSTEM_ANNOUNCER_SENDER;

    public void SystemDirectMessage(long connectionId, ChatMessage message) => Manager.Server.Send(connectionId, GameNetworkingConsts.Chat, message);

    protected override void OnCreated() => Manager = Get<BaseGameNetworkManager>()!;

    /// <summary>True if it was a command and is done with.</summary>
    private bool UseGMCommand(ChatMessage message, out BasePlayerCharacterEntity? entity)
    {
        entity = !string.IsNullOrEmpty(message.senderName) && Users.TryGetPlayerCharacterByName(message.senderName, out var found)
            ? found as BasePlayerCharacterEntity
            : null;
        var commands = GameInstance.Singleton.GMCommands;
        if (!message.sendByServer
            && (entity is null || !commands.IsGMCommand(message.message, out var command) || !commands.CanUseGMCommand(entity.UserLevel, command)))
            return false;
        var reply = commands.HandleGMCommand(message.senderName, entity, message.message);
        if (!string.IsNullOrEmpty(reply) && entity is not null)
            SystemDirectMessage(entity.ConnectionId, new() { channel = ChatChannel.System, message = reply, timestamp = message.timestamp });
        return true;
    }

    private void SendAround(ChatMessage message)
    {
        if (UseGMCommand(message, out var sender))
            return;
        if (sender is null)
        {
            SendToAll(message);
            return;
        }
        var game = GameInstance.Singleton;
        var heard = sender.FindEntities<BasePlayerCharacterEntity>(
            game.localChatDistance, false, true, true, true, 1 << game.playerLayer | 1 << game.playingLayer);
        foreach (var listener in heard)
            SystemDirectMessage(listener.ConnectionId, message);
        SystemDirectMessage(sender.ConnectionId, message);
    }

    private void SendToAll(ChatMessage message) => Manager.Server.SendToAll(GameNetworkingConsts.Chat, message);

    private void SendToName(string name, ChatMessage message)
    {
        if (!string.IsNullOrEmpty(name) && Users.TryGetConnectionIdByName(name, out var connectionId))
            SystemDirectMessage(connectionId, message);
    }

    private void SendToMembers(SocialGroupData group, ChatMessage message)
    {
        foreach (var id in group.GetMemberIds())
        {
            if (Users.TryGetConnectionId(id, out var connectionId))
                SystemDirectMessage(connectionId, message);
        }
    }
}
