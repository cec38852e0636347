using System.Net.Sockets;
using Engine.Net;

namespace Torvane.MMO;

// Who comes is who he says, has the character, and the character belongs here. Then this server takes it.
public partial class MapNetworkManager
{
    /// <summary>In seconds. A server that held the character and was cut off loses it by then.</summary>
    internal double longestTaking = 14;

    // Each waits for a database that has gone, so this is for one that can't answer.
    private const int MostQuestions = 5;

    // Of ids and tokens.
    private const int MostLetters = 128;

    // By connection, until it ends; nobody once the character is on its way. It can't bring a second one.
    private readonly Dictionary<long, PendingSpawnPlayerCharacter?> arriving = [];

    // Users whose character is on its way into the world. A second one of the same user would be a copy.
    private readonly HashSet<string> entering = [];

    public override async Task<bool> DeserializeEnterGameData(long connectionId, NetReader reader)
    {
        if (IsEnding || ReadPlayer(connectionId, reader) is not { } player)
            return false;
        await Wait.Until(() => Database.IsClientConnected || !TryGetPlayer(connectionId, out _));
        var found = await Database.ValidateAccessTokenAsync(new() { UserId = player.userId, AccessToken = player.accessToken });
        if (!found.IsSuccess || !found.Response.IsPass || !TryGetPlayer(connectionId, out _))
            return false;
        return arriving.TryAdd(connectionId, player);
    }

    public override async Task<bool> DeserializeClientReadyData(long connectionId, NetReader reader)
    {
        if (ReadPlayer(connectionId, reader) is not { } player || !arriving.TryGetValue(connectionId, out var known) || !player.Equals(known))
            return false;
        arriving[connectionId] = null;
        await Wait.Until(() => IsReadyToInstantiatePlayers && !entering.Contains(player.userId) || !TryGetPlayer(connectionId, out _));
        if (!TryGetPlayer(connectionId, out _) || !entering.Add(player.userId))
            return false;
        try
        {
            return await BringIn(connectionId, player);
        }
        finally
        {
            entering.Remove(player.userId);
        }
    }

    public override void OnPeerDisconnected(long connectionId, DisconnectReason reason, SocketError socketError)
    {
        arriving.Remove(connectionId);
        base.OnPeerDisconnected(connectionId, reason, socketError);
        if (ServerUserHandlers!.TryGetPlayerCharacter(connectionId, out var character) && character is BasePlayerCharacterEntity entity)
            LetGoSoon(entity).Forget();
        UnregisterUserId(connectionId);
    }

    private async Task<bool> BringIn(long connectionId, PendingSpawnPlayerCharacter player)
    {
        if (await Take(player) is not { } character)
            return false;
        var summonBuffs = await Read(() => Database.GetSummonBuffsAsync(new() { CharacterId = character.Id }), MostQuestions);
        var level = await Read(() => Database.GetUserLevelAsync(new() { UserId = player.userId, AccessToken = player.accessToken }), MostQuestions);
        var vipExp = await Read(() => Database.GetVipExpAsync(new() { UserId = player.userId }), MostQuestions);
        // What is believed of him here is saved, so nothing may be guessed.
        var isKnown = await LoadGroups(character) && summonBuffs.IsSuccess && level.IsSuccess && vipExp.IsSuccess;
        if (!isKnown || IsEnding || !TryGetPlayer(connectionId, out _) || !IsAtHome(character))
        {
            await Return(character, summonBuffs);
            return false;
        }
        character.ValidateCharacterData();
        PlaceInInstance(character);
        var entity = PutIntoWorld(connectionId, character, summonBuffs.Response.SummonBuffs ?? [], entity =>
        {
            entity.UserLevel = level.Response.UserLevel;
            entity.VipExp = vipExp.Response.VipExp;
            // Who pulls the plug in a fight still stands there for a while.
            entity.Identity.doNotDestroyWhenDisconnect = true;
            WatchFights(entity);
        });
        if (entity is null)
        {
            await Return(character, summonBuffs);
            return false;
        }
        RegisterUserId(connectionId, player.userId);
        UpdateMapUser(UpdateUserCharacterMessage.UpdateType.Add, Describe(entity));
        return true;
    }

    private static PendingSpawnPlayerCharacter? ReadPlayer(long connectionId, NetReader reader)
    {
        var player = new PendingSpawnPlayerCharacter
        {
            connectionId = connectionId,
            userId = reader.ReadString(),
            accessToken = reader.ReadString(),
            selectCharacterId = reader.ReadString(),
        };
        return !reader.IsBroken
            && player is { userId.Length: > 0 and <= MostLetters, accessToken.Length: > 0 and <= MostLetters, selectCharacterId.Length: > 0 and <= MostLetters }
            ? player
            : null;
    }

    // The character may still be on this map, from a connection that was lost, or another one of the same user.
    private async Task<PlayerCharacterData?> Take(PendingSpawnPlayerCharacter player)
    {
        if (ServerUserHandlers!.TryGetPlayerCharacterByUserId(player.userId, out var former) && former is BasePlayerCharacterEntity entity)
            await (entity.Id == player.selectCharacterId ? LetGo(entity) : LetGoAfterFight(entity));
        else if (departures.TryGetValue(player.selectCharacterId, out var departure))
            await departure;
        for (var end = Time.RealNow + longestTaking; Time.RealNow < end && TryGetPlayer(player.connectionId, out _);)
        {
            var taken = await Database.ReadCharacterAsync(new() { UserId = player.userId, CharacterId = player.selectCharacterId, ForceClearCache = true });
            if (taken.IsSuccess)
                return taken.Response.CharacterData;
            await Wait.UnscaledMilliseconds(1000);
        }
        return null;
    }

    // An instance is entered from anywhere.
    private bool IsAtHome(PlayerCharacterData character)
    {
        if (IsInstanceMap() || character.CurrentMapName == CurrentMapInfo!.Id)
            return true;
        // The central server sends whoever has lost his map to another.
        if (GameInstance.MapInfos.TryGetValue(character.CurrentMapName, out var map) && map.IsSceneSet())
            return false;
        character.CurrentPosition = CurrentMapInfo.StartPosition;
        return true;
    }

    private async Task<bool> LoadGroups(PlayerCharacterData character)
    {
        if (character.GuildId > 0 && !ServerGuildHandlers!.ContainsGuild(character.GuildId))
        {
            var guild = await Read(() => Database.ReadGuildAsync(new() { GuildId = character.GuildId }), MostQuestions);
            if (guild.IsError)
                return false;
            ServerGuildHandlers.SetGuild(character.GuildId, guild.Response.GuildData);
        }
        if (character.PartyId > 0 && !ServerPartyHandlers!.ContainsParty(character.PartyId))
        {
            var party = await Read(() => Database.ReadPartyAsync(new() { PartyId = character.PartyId }), MostQuestions);
            if (party.IsError)
                return false;
            ServerPartyHandlers.SetParty(character.PartyId, party.Response.PartyData);
        }
        return true;
    }
}
