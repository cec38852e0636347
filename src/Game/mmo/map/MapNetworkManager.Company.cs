using Engine.Net;

namespace Torvane.MMO;

// Players hear of each other across the maps: what is said, and how members of their party and guild are.
public partial class MapNetworkManager
{
    // In seconds, for each player.
    private const int OnlineInterval = 5;

    private int onlineTurn;

    protected override void DeliverChat(ChatMessage message)
    {
        base.DeliverChat(message);
        if (message.channel != ChatChannel.Local && !GameInstance.Singleton.GMCommands.IsGMCommand(message.message, out _))
            ClusterClient.Send(MMOMessageTypes.Chat, message);
    }

    protected override void UpdateOnlineCharacters()
    {
        onlineTurn++;
        base.UpdateOnlineCharacters();
    }

    protected override void UpdateOnlineCharacter(BasePlayerCharacterEntity playerCharacterEntity)
    {
        base.UpdateOnlineCharacter(playerCharacterEntity);
        if ((onlineTurn + playerCharacterEntity.ObjectId) % OnlineInterval == 0)
            UpdateMapUser(UpdateUserCharacterMessage.UpdateType.Online, SocialCharacterData.Create(playerCharacterEntity) with { userId = playerCharacterEntity.UserId });
    }

    private void HandleUpdateMapUser(MessageContext context, UpdateUserCharacterMessage message)
    {
        var character = message.character;
        ServerCharacterHandlers!.MarkOnlineCharacter(character.id);
        if (ServerPartyHandlers!.TryGetParty(character.partyId, out var party))
            party.UpdateMember(character);
        if (ServerGuildHandlers!.TryGetGuild(character.guildId, out var guild))
            guild.UpdateMember(character);
    }
}
