using Engine.Net;

namespace Torvane.MMO;

// Parties and guilds change in the database. Each server has copies of those whose members it has, and hears when to read them anew.
public partial class MapNetworkManager
{
    private const double GuildExpInterval = 5;

    private readonly Dictionary<int, int> guildExp = [];
    private double lastGuildExpTime;

    public GroupTurns PartyTurns { get; } = new();

    public GroupTurns GuildTurns { get; } = new();

    /// <summary>Gives everybody concerned the new state; none if the party has been dissolved.</summary>
    public void TellParty(int partyId, PartyData? party)
    {
        TakeParty(partyId, party);
        ClusterClient.Send(MMOMessageTypes.UpdateParty, new GroupChangedMessage { id = partyId });
    }

    /// <param name="newMember">His map may have had no others.</param>
    public void TellGuild(int guildId, GuildData? guild, string newMember = "")
    {
        TakeGuild(guildId, guild);
        ClusterClient.Send(MMOMessageTypes.UpdateGuild, new GroupChangedMessage { id = guildId, newMember = newMember });
    }

    /// <summary>After what has changed it outside of its turn.</summary>
    public Task RefreshGuild(int guildId) => GuildTurns.Take(() => guildId, async () =>
    {
        if (await DatabaseClient!.ReadGuildAsync(new() { GuildId = guildId }) is { IsSuccess: true } found)
            TellGuild(guildId, found.Response.GuildData);
    });

    /// <summary>It has changed elsewhere.</summary>
    public async Task ReadParty(int partyId)
    {
        if (await DatabaseClient!.ReadPartyAsync(new() { PartyId = partyId }) is { IsSuccess: true } found)
            TakeParty(partyId, found.Response.PartyData);
    }

    public async Task ReadGuild(int guildId)
    {
        if (await DatabaseClient!.ReadGuildAsync(new() { GuildId = guildId }) is { IsSuccess: true } found)
            TakeGuild(guildId, found.Response.GuildData);
    }

    /// <summary>For a guild, until it's handed in.</summary>
    public void CollectGuildExp(int guildId, int exp) => guildExp[guildId] = guildExp.GetValueOrDefault(guildId).Increase(exp);

    private void RegisterGroupMessages(ClusterClient client)
    {
        client.RegisterMessage<GroupChangedMessage>(MMOMessageTypes.UpdateParty, (_, message) => HandleUpdateParty(message.id).Forget());
        client.RegisterMessage<GroupChangedMessage>(MMOMessageTypes.UpdateGuild, (_, message) => HandleUpdateGuild(message).Forget());
        client.RegisterMessage<UpdateSocialMemberMessage>(MMOMessageTypes.UpdatePartyMember, HandleUpdatePartyMember);
        client.RegisterMessage<UpdateSocialMemberMessage>(MMOMessageTypes.UpdateGuildMember, HandleUpdateGuildMember);
    }

    // The message tells how a member is. Who is one, the database knows: an old message brings nobody back.
    private void HandleUpdatePartyMember(MessageContext context, UpdateSocialMemberMessage message)
    {
        if (message.type != UpdateSocialMemberMessage.UpdateType.Update)
            HandleUpdateParty(message.socialId).Forget();
        else if (ServerPartyHandlers!.TryGetParty(message.socialId, out var party))
            party.UpdateMember(message.character);
    }

    private void HandleUpdateGuildMember(MessageContext context, UpdateSocialMemberMessage message)
    {
        if (message.type != UpdateSocialMemberMessage.UpdateType.Update)
            HandleUpdateGuild(new() { id = message.socialId, newMember = message.character.id }).Forget();
        else if (ServerGuildHandlers!.TryGetGuild(message.socialId, out var guild))
            guild.UpdateMember(message.character);
    }

    // Without the central server nobody hears of changes.
    private void ReadGroupsAnew()
    {
        foreach (var party in ServerPartyHandlers!.GetParties())
            HandleUpdateParty(party.id).Forget();
        foreach (var guild in ServerGuildHandlers!.GetGuilds())
            HandleUpdateGuild(new() { id = guild.id }).Forget();
    }

    private Task HandleUpdateParty(int partyId) => ServerPartyHandlers!.ContainsParty(partyId) ? PartyTurns.Read(partyId, ReadParty) : Task.CompletedTask;

    private Task HandleUpdateGuild(GroupChangedMessage message)
    {
        var isKnown = ServerGuildHandlers!.ContainsGuild(message.id) || ServerUserHandlers!.TryGetConnectionId(message.newMember ?? "", out _);
        return isKnown ? GuildTurns.Read(message.id, ReadGuild) : Task.CompletedTask;
    }

    private void TakeParty(int partyId, PartyData? party)
    {
        ServerPartyHandlers!.SetParty(partyId, party);
        if (party is null)
            ServerPartyHandlers.RemoveParty(partyId);
        foreach (var character in ServerUserHandlers!.GetPlayerCharacters())
        {
            if (!ServerUserHandlers.TryGetConnectionId(character.Id, out var connectionId))
                continue;
            if (party?.IsMember(character.Id) == true)
            {
                character.PartyId = partyId;
                party.UpdateMember(SocialCharacterData.Create(character));
                ServerGameMessageHandlers!.SendSetFullPartyData(connectionId, party);
            }
            else if (character.PartyId == partyId)
            {
                character.ClearParty();
                ServerGameMessageHandlers!.SendClearPartyData(connectionId, partyId);
            }
        }
    }

    private void TakeGuild(int guildId, GuildData? guild)
    {
        ServerGuildHandlers!.SetGuild(guildId, guild);
        if (guild is null)
            ServerGuildHandlers.RemoveGuild(guildId);
        foreach (var character in ServerUserHandlers!.GetPlayerCharacters())
        {
            if (!ServerUserHandlers.TryGetConnectionId(character.Id, out var connectionId))
                continue;
            if (guild?.IsMember(character.Id) == true)
            {
                var isNew = character.GuildId != guildId;
                (character.GuildId, character.GuildRole) = (guildId, guild.GetMemberRole(character.Id));
                guild.UpdateMember(SocialCharacterData.Create(character));
                ServerGameMessageHandlers!.SendSetFullGuildData(connectionId, guild);
                if (isNew)
                    (character as BasePlayerCharacterEntity)?.TellGuildHelp().Forget();
            }
            else if (character.GuildId == guildId)
            {
                character.ClearGuild();
                ServerGameMessageHandlers!.SendClearGuildData(connectionId, guildId);
            }
        }
    }

    private void HandInGuildExp()
    {
        if (guildExp.Count == 0 || !Database.IsClientConnected || Time.UnscaledNow - lastGuildExpTime < GuildExpInterval)
            return;
        lastGuildExpTime = Time.UnscaledNow;
        foreach (var id in guildExp.Keys.ToArray())
            HandInGuildExp(id);
    }

    // Before its last member here leaves: the database takes it only from a map that has one.
    private void HandInGuildExp(int guildId)
    {
        if (guildExp.Remove(guildId, out var exp))
            HandIn(guildId, exp).Forget();
    }

    private async Task HandIn(int guildId, int exp)
    {
        var changed = await DatabaseClient!.IncreaseGuildExpAsync(new() { GuildId = guildId, Exp = exp });
        if (changed.IsSuccess)
            await RefreshGuild(guildId);
        else if (!changed.IsRefused)
            CollectGuildExp(guildId, exp); // nobody was there to take it
    }
}
