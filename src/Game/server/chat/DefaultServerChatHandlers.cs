/*
 * Routes a chat message on the server: OnChatMessage stamps it with the server's time, picks the
 * recipients by channel and sends it on through Manager.Server. Local and global messages are
 * first offered to UseGMCommand, and what it has dealt with isn't passed on as chat. Names and ids
 * become characters and connections through the shared user handlers, so a party or guild member
 * without a connection there gets nothing. Manager is set in OnCreated and has to be there before
 * the first message is handled.
 */
namespace Torvane;

/// <summary>Brings what somebody says to those who hear it. The network manager has seen to it that he is who he says.</summary>
public partial class DefaultServerChatHandlers : Component, IServerChatHandlers
{
    public BaseGameNetworkManager Manager { get; private set; } = null!;

    private static IServerUserHandlers Users => GameInstance.ServerUserHandlers!;

    public void OnChatMessage(ChatMessage message)
    {
        // Replaces whatever time the message came with. It has to happen before the switch,
        // because replies to commands copy it too.
        message.timestamp = Manager.ServerTimestamp;
        switch (message.channel)
        {
            case ChatChannel.Local:
                SendAround(message);
                break;
            case ChatChannel.Global:
                // The order counts. UseGMCommand carries out a command the sender may use and
                // returns true; IsGMCommand then catches one he may not use, so that it is dropped
                // instead of being shown to everybody.
                if (!string.IsNullOrEmpty(message.senderName)
                    && !UseGMCommand(message, out _)
                    && !GameInstance.Singleton.GMCommands.IsGMCommand(message.message, out var _))
                    SendToAll(message);
                break;
            case ChatChannel.Whisper:
                Whisper(message);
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

    /// <summary>
    /// The reserved announcer name passes without a look-up. Anybody else must be found by that
    /// name and have a user level of 1 or more.
    /// </summary>
    public bool CanSendSystemAnnounce(string sender) =>
        sender == BaseGameNetworkManager.CHAT_SYSTEM_ANNOUNCER_SENDER
        || Users.TryGetPlayerCharacterByName<BasePlayerCharacterEntity>(sender, out var entity) && entity.UserLevel > 0;

    public void SystemDirectMessage(long connectionId, ChatMessage message) => Manager.Server.Send(connectionId, GameNetworkingConsts.Chat, message);

    protected override void OnCreated() => Manager = Get<BaseGameNetworkManager>()!;

    // Another player may have his name.
    private static IPlayerCharacterData? FindSender(ChatMessage message)
    {
        if (string.IsNullOrEmpty(message.senderName))
            return null;
        // Once an id is given it alone decides, and an unknown id gives null rather than falling
        // back to the name.
        return string.IsNullOrEmpty(message.senderId)
            ? Users.TryGetPlayerCharacterByName(message.senderName, out var named) ? named : null
            : Users.TryGetPlayerCharacterById(message.senderId, out var found) ? found : null;
    }

    /// <summary>True if it was a command and is done with.</summary>
    private bool UseGMCommand(ChatMessage message, out BasePlayerCharacterEntity? entity)
    {
        entity = FindSender(message) as BasePlayerCharacterEntity;
        var commands = GameInstance.Singleton.GMCommands;
        // A player's message must pass three tests: a known entity, a real command and a
        // sufficient user level. A message sent by the server skips them. On refusal the entity is
        // still handed out, and SendAround goes on with it.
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
        // Without an entity there is no place to measure from, so the message goes to everybody.
        if (sender is null)
        {
            SendToAll(message);
            return;
        }
        foreach (var listener in sender.FindListeners())
            SystemDirectMessage(listener.ConnectionId, message);
        // The speaker gets his own line back too, even when nobody is near.
        SystemDirectMessage(sender.ConnectionId, message);
    }

    private void SendToAll(ChatMessage message) => Manager.Server.SendToAll(GameNetworkingConsts.Chat, message);

    private void Whisper(ChatMessage message)
    {
        var sender = FindSender(message);
        // The sender's copy doesn't depend on whether a receiver is found below.
        if (sender is not null && Users.TryGetConnectionId(sender.Id, out var connectionId))
            SystemDirectMessage(connectionId, message);
        if (FindReceiver(message, sender) is { } receiver && Users.TryGetConnectionId(receiver.Id, out connectionId))
            SystemDirectMessage(connectionId, message);
    }

    // Guests may name themselves like another player. Whoever was picked is meant, or else who had the name first.
    private static IPlayerCharacterData? FindReceiver(ChatMessage message, IPlayerCharacterData? sender)
    {
        if (string.IsNullOrEmpty(message.receiverName))
            return null;
        // A picked id that is unknown, or is the sender's own, ends the search here, so the
        // whisper can't land with a namesake.
        if (!string.IsNullOrEmpty(message.receiverId))
            return Users.TryGetPlayerCharacterById(message.receiverId, out var picked) && picked.Id != sender?.Id ? picked : null;
        // The name table holds one character per name. If two are called Ann and the first
        // whispers to Ann, the table finds herself, and the scan then finds the other one.
        return Users.TryGetPlayerCharacterByName(message.receiverName, out var named) && named.Id != sender?.Id
            ? named
            : Users.GetPlayerCharacters().FirstOrDefault(other => other.CharacterName == message.receiverName && other.Id != sender?.Id);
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
