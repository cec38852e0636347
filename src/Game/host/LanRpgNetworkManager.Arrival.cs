using Engine.Net;
using Engine.Space;

namespace Torvane;

// A device that is ready sends its character; the host puts it into the world, at the latest when the map is complete.
public partial class LanRpgNetworkManager
{
    private readonly Dictionary<long, (PlayerCharacterData Character, List<CharacterBuff> SummonBuffs, List<CharacterItem> StorageItems)> _pendingSpawnPlayerCharacters = [];

    public override void SerializeClientReadyData(NetWriter writer)
    {
        if (selectedCharacter is null)
            return;
        GameInstance.SelectedCharacterId = selectedCharacter.Id;
        GameInstance.PlayingCharacter = selectedCharacter;
        selectedCharacterSummonBuffs = SaveSystem.LoadSummonBuffs(selectedCharacter);
        selectedCharacterStorageItems = SaveSystem.LoadPlayerStorage(selectedCharacter);
        selectedCharacter.SerializeCharacterData(writer);
        writer.WriteList(selectedCharacterSummonBuffs);
        writer.WriteList(selectedCharacterStorageItems);
    }

    public override async Task<bool> DeserializeClientReadyData(long connectionId, NetReader reader)
    {
        await Wait.Frame;
        if (!TryGetPlayer(connectionId, out _))
            return false; // it has left again
        if (HasCharacter(connectionId))
            return true;
        reader.MostEntries = JoiningLimits.MostEntries;
        var character = reader.DeserializeCharacterData();
        var summonBuffs = reader.ReadList<CharacterBuff>();
        var storageItems = reader.ReadList<CharacterItem>();
        if (!reader.IsBroken && FindPlayerOf(character.Id) is { } former)
        {
            await EndIfLost(former, Server.GetAddress(connectionId));
            if (!TryGetPlayer(connectionId, out _) || HasCharacter(connectionId))
                return false;
        }
        if (reader.IsBroken || !MayJoin(character))
        {
            var address = Server.GetAddress(connectionId);
            if (Log.IsNew($"{Name} refused {address}"))
                Log.Warning($"{Name}: a character from {address} can't join");
            return false;
        }
        if (IsReadyToInstantiatePlayers)
            Admit(connectionId, character, summonBuffs, storageItems);
        else
            _pendingSpawnPlayerCharacters.Add(connectionId, (character, summonBuffs, storageItems));
        return true;
    }

    // Not earlier: the storages of the map are loaded over all that were there before.
    private void Admit(long connectionId, PlayerCharacterData character, List<CharacterBuff> summonBuffs, List<CharacterItem> storageItems)
    {
        ServerStorageHandlers!.SetStorageItems(new StorageId(StorageType.Player, character.Id), storageItems);
        if (_serverValues.Remove(connectionId, out var values))
            values.CopyServerValuesTo(character);
        SpawnPlayerCharacter(connectionId, character, summonBuffs);
    }

    public override void OnServerUpdate(uint tick)
    {
        base.OnServerUpdate(tick);
        if (_pendingSpawnPlayerCharacters.Count == 0 || !IsReadyToInstantiatePlayers)
            return;
        foreach (var (connectionId, (character, summonBuffs, storageItems)) in _pendingSpawnPlayerCharacters)
        {
            if (Players.FirstOrDefault(player => player.ConnectionId == connectionId) is not { } player)
                continue;
            SetReady(player);
            Admit(connectionId, character, summonBuffs, storageItems);
        }
        _pendingSpawnPlayerCharacters.Clear();
    }

    public virtual void SpawnPlayerCharacter(long connectionId, PlayerCharacterData character, List<CharacterBuff> summonBuffs)
    {
        if (character.GetEntityPrefab() is not BasePlayerCharacterEntity template)
        {
            Log.Error($"Cannot find player character with entity Id: {character.EntityId}");
            return;
        }
        if (character.CurrentMapName != CurrentMapInfo!.Id)
        {
            character.CurrentPosition = _teleportPosition ?? CurrentMapInfo.StartPosition;
            character.CurrentRotation = _teleportRotation ?? character.CurrentRotation;
        }
        character.CurrentPosition = FindFreePlace(character.CurrentPosition);
        var rotation = Angles.FromEuler(character.CurrentRotation);
        if (Assets.GetObjectInstance(template.Identity.HashAssetId, character.CurrentPosition, rotation)?.Get<BasePlayerCharacterEntity>() is not { } entity)
            return;
        character.CloneTo(entity);
        // Storages go by the user, save files by the character.
        entity.UserId = entity.Id;
        LocalDatabaseClient.RestoreVipExp(entity);
        RestoreGroups(entity);
        Assets.NetworkSpawn(entity.Identity, 0, connectionId);
        if (enableGmCommands == EnableGmCommandType.Everyone || ServerUserHandlers!.PlayerCharactersCount == 0)
            entity.UserLevel = 1;
        entity.ForceMakeCaches();
        entity.FillEmptySlots();
        if (entity.IsDead())
        {
            entity.CallAllOnDead();
        }
        else
        {
            entity.CallAllOnRespawn();
            if (GameInstance.VehicleEntities.TryGetValue(character.MountDataId, out var vehicle))
                entity.Mount(vehicle);
            RestoreSummons(entity, summonBuffs);
        }
        RegisterPlayerCharacter(connectionId, entity);
        TellGroups(connectionId, entity);
        entity.LoadHome().Forget();
    }

    /// <summary>Where somebody stands already, the next one stands beside them.</summary>
    private Vector3 FindFreePlace(Vector3 wanted)
    {
        const float Apart = 1.2f;
        const int Tries = 24;
        // Each time a golden angle further, so that the places make a growing spiral.
        const float Turn = 2.4f;

        var people = ServerUserHandlers!.GetPlayerCharacters().OfType<BasePlayerCharacterEntity>().Select(player => player.EntityTransform.Position).ToArray();
        var place = wanted;
        for (var i = 1; i <= Tries && people.Any(other => Vector3.Distance(other, place) < Apart); i++)
        {
            var (sine, cosine) = MathF.SinCos(i * Turn);
            var beside = wanted + new Vector3(sine, 0, cosine) * (Apart * MathF.Sqrt(i));
            if (Navigation.NearestPoint(beside, Apart / 2, out var ground))
                place = ground;
        }
        return place;
    }

    // A device whose game has died is back before its old connection has run out.
    private async Task EndIfLost(long former, string address)
    {
        const float LongestSilence = 2000;

        var end = Time.RealNow + LongestSilence / 1000 + 0.5;
        while (Time.RealNow < end && Server.TryGetLink(former, out var link) && link.Address == address)
        {
            if (link.Silence > LongestSilence)
                Server.Disconnect(former);
            await Wait.Frame;
        }
    }

    private bool HasCharacter(long connectionId) =>
        _pendingSpawnPlayerCharacters.ContainsKey(connectionId) || ServerUserHandlers!.TryGetPlayerCharacter(connectionId, out _);

    private bool MayJoin(PlayerCharacterData character) =>
        JoiningLimits.AreKept(character)
        && IsFreeId(character.Id)
        && GameInstance.PlayerCharacters.ContainsKey(character.DataId)
        && GameInstance.PlayerCharacterEntities.ContainsKey(character.EntityId);

    // Whoever sends an id that is being played would take over that player's storage, party and guild.
    private bool IsFreeId(string id) =>
        id.Length is > 0 and <= 64
        && id.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-')
        && FindPlayerOf(id) is null;

    private long? FindPlayerOf(string id)
    {
        if (ServerUserHandlers!.TryGetConnectionId(id, out var connectionId))
            return connectionId;
        foreach (var (waiting, (character, _, _)) in _pendingSpawnPlayerCharacters)
        {
            if (character.Id == id)
                return waiting;
        }
        return null;
    }

    private static void RestoreSummons(BasePlayerCharacterEntity entity, List<CharacterBuff> summonBuffs)
    {
        for (var i = 0; i < entity.Summons.Count; i++)
        {
            var summon = entity.Summons[i];
            summon.Summon(entity, summon.level, summon.summonRemainsDuration, summon.exp, summon.currentHp, summon.currentMp);
            for (var j = 0; j < summonBuffs.Count; j++)
            {
                if (!summonBuffs[j].id.StartsWith($"{i}_", StringComparison.Ordinal))
                    continue;
                summon.CacheEntity?.Buffs.Add(summonBuffs[j]);
                summonBuffs.RemoveAt(j--);
            }
            entity.Summons[i] = summon;
        }
    }

    // The groups know their members; what the record says may come from another host.
    private void RestoreGroups(BasePlayerCharacterEntity entity)
    {
        var guild = ServerGuildHandlers!.GetGuilds().FirstOrDefault(guild => guild.IsMember(entity.Id));
        entity.GuildId = guild?.id ?? 0;
        entity.GuildRole = guild?.GetMemberRole(entity.Id) ?? 0;
        entity.PartyId = ServerPartyHandlers!.GetParties().FirstOrDefault(party => party.IsMember(entity.Id))?.id ?? 0;
    }

    private void TellGroups(long connectionId, BasePlayerCharacterEntity entity)
    {
        if (ServerGuildHandlers!.TryGetGuild(entity.GuildId, out var guild))
            ServerGameMessageHandlers!.SendSetFullGuildData(connectionId, guild);
        if (ServerPartyHandlers!.TryGetParty(entity.PartyId, out var party))
            ServerGameMessageHandlers!.SendSetFullPartyData(connectionId, party);
    }
}
