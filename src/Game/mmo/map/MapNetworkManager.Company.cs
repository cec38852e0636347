using Engine.Net;

namespace Torvane.MMO;

// Players hear of each other across the maps: what is said, and how members of their party and guild are.
public partial class MapNetworkManager
{
    /// <summary>Each second one of so many groups of players is told of on the other maps.</summary>
    public int maximumGroup = 5;

    private int currentGroup;

    protected override void DeliverChat(ChatMessage message)
    {
        base.DeliverChat(message);
        if (!IsAllocate && message.channel != ChatChannel.Local && !GameInstance.Singleton.GMCommands.IsGMCommand(message.message, out _))
            ClusterClient.Send(MMOMessageTypes.Chat, message);
    }

    protected override void UpdateOnlineCharacters()
    {
        currentGroup = (currentGroup + 1) % Math.Max(1, maximumGroup);
        base.UpdateOnlineCharacters();
    }

    protected override void UpdateOnlineCharacter(BasePlayerCharacterEntity playerCharacterEntity)
    {
        base.UpdateOnlineCharacter(playerCharacterEntity);
        if (playerCharacterEntity.ObjectId % Math.Max(1, maximumGroup) == currentGroup)
            UpdateMapUser(UpdateUserCharacterMessage.UpdateType.Online,
                SocialCharacterData.Create(playerCharacterEntity) with { userId = playerCharacterEntity.UserId });
    }

    private void HandleChat(MessageContext context, ChatMessage message) => ServerChatHandlers!.OnChatMessage(message);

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
