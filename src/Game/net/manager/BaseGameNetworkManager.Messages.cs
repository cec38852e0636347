using Engine.Net;

namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    protected override void RegisterMessages()
    {
        base.RegisterMessages();
        Client.RegisterMessage(GameNetworkingConsts.Warp, HandleWarpAtClient);
        Client.RegisterMessage<ChatMessage>(GameNetworkingConsts.Chat, HandleChatAtClient);
        Client.RegisterMessage(GameNetworkingConsts.UpdateTimeOfDay, HandleUpdateDayNightTimeAtClient);
        Client.RegisterMessage(GameNetworkingConsts.UpdateMapInfo, HandleUpdateMapInfoAtClient);
        Client.RegisterMessage(GameNetworkingConsts.EntityState, HandleServerEntityStateAtClient);
        if (ClientOnlineCharacterHandlers is { } onlineCharacters)
            Client.RegisterMessage(GameNetworkingConsts.NotifyOnlineCharacter, onlineCharacters.HandleNotifyOnlineCharacter);
        if (ClientGameMessageHandlers is { } gameMessages)
            RegisterGameMessages(gameMessages);
        Server.RegisterMessage<ChatMessage>(GameNetworkingConsts.Chat, (context, message) => HandleChatAtServer(context.ConnectionId, message));
        Server.RegisterMessage(GameNetworkingConsts.EntityState, HandleClientEntityStateAtServer);
        Server.RegisterMessage<HitRegisterMessage>(GameNetworkingConsts.HitRegistration, HandleHitRegistrationAtServer);
        if (ServerCharacterHandlers is { } characters)
            Server.RegisterMessage(GameNetworkingConsts.NotifyOnlineCharacter, characters.HandleRequestOnlineCharacter);
        RegisterRequests();
        this.InvokeInstanceDevExtMethods("RegisterClientMessages");
        this.InvokeInstanceDevExtMethods("RegisterServerMessages");
        this.InvokeInstanceDevExtMethods("RegisterMessages");
        foreach (var component in ManagerComponents)
            component.RegisterMessages(this);
    }

    protected virtual void HandleWarpAtClient(MessageContext context) => ClientGenericActions.ClientWarp();

    protected void HandleServerEntityStateAtClient(MessageContext context)
    {
        if (ReadEntity(context.Reader, out var timestamp) is { } entity)
            entity.ReadServerStateAtClient(timestamp, context.Reader);
    }

    /// <summary>A client moves only what it owns.</summary>
    protected void HandleClientEntityStateAtServer(MessageContext context)
    {
        if (ReadEntity(context.Reader, out var timestamp) is { } entity && entity.ConnectionId == context.ConnectionId)
            entity.ReadClientStateAtServer(timestamp, context.Reader);
    }

    protected void HandleHitRegistrationAtServer(MessageContext context, HitRegisterMessage message)
    {
        if (ServerUserHandlers?.TryGetPlayerCharacter<BasePlayerCharacterEntity>(context.ConnectionId, out var attacker) == true)
            HitRegistrationManager.Register(attacker, message);
    }

    private BaseGameEntity? ReadEntity(NetReader reader, out long timestamp)
    {
        var objectId = reader.ReadPackedUInt();
        timestamp = reader.ReadPackedLong();
        return !reader.IsBroken && Assets.TryGetSpawnedObject(objectId, out BaseGameEntity? entity) ? entity : null;
    }

    private void RegisterGameMessages(IClientGameMessageHandlers handlers)
    {
        Client.RegisterMessage(GameNetworkingConsts.GameMessage, handlers.HandleGameMessage);
        Client.RegisterMessage(GameNetworkingConsts.FormattedGameMessage, handlers.HandleFormattedGameMessage);
        Client.RegisterMessage(GameNetworkingConsts.UpdatePartyMember, handlers.HandleUpdatePartyMember);
        Client.RegisterMessage(GameNetworkingConsts.UpdateParty, handlers.HandleUpdateParty);
        Client.RegisterMessage(GameNetworkingConsts.UpdateGuildMember, handlers.HandleUpdateGuildMember);
        Client.RegisterMessage(GameNetworkingConsts.UpdateGuild, handlers.HandleUpdateGuild);
        Client.RegisterMessage(GameNetworkingConsts.NotifyRewardExp, handlers.HandleNotifyRewardExp);
        Client.RegisterMessage(GameNetworkingConsts.NotifyRewardGold, handlers.HandleNotifyRewardGold);
        Client.RegisterMessage(GameNetworkingConsts.NotifyRewardItem, handlers.HandleNotifyRewardItem);
        Client.RegisterMessage(GameNetworkingConsts.NotifyRewardCurrency, handlers.HandleNotifyRewardCurrency);
        Client.RegisterMessage(GameNetworkingConsts.NotifyStorageOpened, handlers.HandleNotifyStorageOpened);
        Client.RegisterMessage(GameNetworkingConsts.NotifyStorageClosed, handlers.HandleNotifyStorageClosed);
        Client.RegisterMessage(GameNetworkingConsts.NotifyStorageItemsUpdated, handlers.HandleNotifyStorageItems);
        Client.RegisterMessage(GameNetworkingConsts.NotifyPartyInvitation, handlers.HandleNotifyPartyInvitation);
        Client.RegisterMessage(GameNetworkingConsts.NotifyGuildInvitation, handlers.HandleNotifyGuildInvitation);
        Client.RegisterMessage(GameNetworkingConsts.GuildMemberRequestHelp, handlers.HandleGuildMemberRequestHelp);
        Client.RegisterMessage(GameNetworkingConsts.UpdateUnfulfillHelpRequest, handlers.HandleHelpRequestItemFulfilled);
    }
}
