namespace Torvane;

// Once a second: who is here, and how the members of parties and guilds are.
public abstract partial class BaseGameNetworkManager
{
    private readonly Dictionary<long, PartyData> partiesToTell = [];
    private readonly Dictionary<long, GuildData> guildsToTell = [];

    protected virtual void UpdateOnlineCharacter(BasePlayerCharacterEntity playerCharacterEntity) =>
        ServerCharacterHandlers?.MarkOnlineCharacter(playerCharacterEntity.Id);

    protected virtual void UpdateOnlineCharacters()
    {
        if (ServerUserHandlers is null)
            return;
        partiesToTell.Clear();
        guildsToTell.Clear();
        foreach (var data in ServerUserHandlers.GetPlayerCharacters())
        {
            if (data is not BasePlayerCharacterEntity character || !character.Exists())
                continue;
            UpdateOnlineCharacter(character);
            // Friends find each other on the map.
            if (TryGetPlayer(character.ConnectionId, out var player))
                player.Company = character.PartyId;
            if (character.PartyId > 0 && ServerPartyHandlers?.TryGetParty(character.PartyId, out var party) == true)
            {
                party.UpdateMember(character);
                partiesToTell[character.ConnectionId] = party;
            }
            if (character.GuildId > 0 && ServerGuildHandlers?.TryGetGuild(character.GuildId, out var guild) == true)
            {
                guild.UpdateMember(character);
                guildsToTell[character.ConnectionId] = guild;
            }
        }
        foreach (var (connectionId, party) in partiesToTell)
            ServerGameMessageHandlers?.SendUpdatePartyMembersToOne(connectionId, party);
        foreach (var (connectionId, guild) in guildsToTell)
            ServerGameMessageHandlers?.SendUpdateGuildMembersToOne(connectionId, guild);
    }
}
