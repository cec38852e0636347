using Engine.Net;

namespace Torvane;

// A device that is ready sends its character; the host puts it into the world, at the latest when the map is complete.
public partial class LanRpgNetworkManager
{
    private readonly Dictionary<long, (PlayerCharacterData Character, List<CharacterBuff> SummonBuffs)> _pendingSpawnPlayerCharacters = [];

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
        var character = reader.DeserializeCharacterData();
        var summonBuffs = reader.ReadList<CharacterBuff>();
        var storageItems = reader.ReadList<CharacterItem>();
        if (reader.IsBroken || !IsFreeId(character.Id, connectionId))
        {
            Log.Warning($"{Name}: the character of connection {connectionId} can't join");
            return false;
        }
        ServerStorageHandlers!.SetStorageItems(new StorageId(StorageType.Player, character.Id), storageItems);
        if (IsReadyToInstantiatePlayers)
            SpawnPlayerCharacter(connectionId, character, summonBuffs);
        else
            _pendingSpawnPlayerCharacters.TryAdd(connectionId, (character, summonBuffs));
        return true;
    }

    public override void OnServerUpdate(uint tick)
    {
        base.OnServerUpdate(tick);
        if (_pendingSpawnPlayerCharacters.Count == 0 || !IsReadyToInstantiatePlayers)
            return;
        foreach (var (connectionId, (character, summonBuffs)) in _pendingSpawnPlayerCharacters)
        {
            if (Players.FirstOrDefault(player => player.ConnectionId == connectionId) is not { } player)
                continue;
            SetReady(player);
            SpawnPlayerCharacter(connectionId, character, summonBuffs);
        }
        _pendingSpawnPlayerCharacters.Clear();
    }

    public virtual void SpawnPlayerCharacter(long connectionId, PlayerCharacterData character, List<CharacterBuff> summonBuffs)
    {
        if (!GameInstance.PlayerCharacterEntities.TryGetValue(character.EntityId, out var template))
        {
            Log.Error($"Cannot find player character with entity Id: {character.EntityId}");
            return;
        }
        if (character.CurrentMapName != CurrentMapInfo!.Id)
            character.CurrentPosition = _teleportPosition ?? CurrentMapInfo.StartPosition;
        var rotation = Angles.FromEuler(character.CurrentRotation);
        if (Assets.GetObjectInstance(template.Identity.HashAssetId, character.CurrentPosition, rotation)?.Get<BasePlayerCharacterEntity>() is not { } entity)
            return;
        character.CloneTo(entity);
        // Storages go by the user, save files by the character.
        entity.UserId = entity.Id;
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
    }

    // Whoever sends an id that is being played would take over that player's storage, party and guild.
    private bool IsFreeId(string id, long connectionId)
    {
        if (id.Length is 0 or > 64 || !id.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-'))
            return false;
        if (ServerUserHandlers!.TryGetConnectionId(id, out var owner) && owner != connectionId)
            return false;
        return !_pendingSpawnPlayerCharacters.Any(pending => pending.Key != connectionId && pending.Value.Character.Id == id);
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
