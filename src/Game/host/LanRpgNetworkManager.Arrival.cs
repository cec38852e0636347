/*
 * Brings a player's character from its device into the host's world. The device writes it with
 * SerializeClientReadyData; the host reads it in DeserializeClientReadyData, checks it, and either
 * admits it at once or lets it wait by connection until OnServerUpdate finds the map ready. Both
 * ways lead through Admit to SpawnPlayerCharacter. Waiting characters count as present in the
 * checks, so neither a connection nor an id gets in twice, and the signature noted at the first
 * arrival decides who may come back with that id.
 */
using Brevant;
using Engine.Net;

namespace Torvane;

// A device that is ready sends its character; the host puts it into the world, at the latest when the map is complete.
public partial class LanRpgNetworkManager
{
    private readonly Dictionary<long,
        (PlayerCharacterData Character, List<CharacterBuff> SummonBuffs, List<CharacterItem> StorageItems)> _pendingSpawnPlayerCharacters = [];

    // By character, for as long as this runs: everybody is told the ids, and whoever brings one gets what belongs to it here.
    private readonly Dictionary<string, string> _signatures = [];

    /// <summary>
    /// The order is a contract with DeserializeClientReadyData: signature, character, summon buffs,
    /// storage items. Without a selected character nothing is written.
    /// </summary>
    public override void SerializeClientReadyData(NetWriter writer)
    {
        if (selectedCharacter is null)
            return;
        GameInstance.SelectedCharacterId = selectedCharacter.Id;
        GameInstance.PlayingCharacter = selectedCharacter;
        selectedCharacterSummonBuffs = SaveSystem.LoadSummonBuffs(selectedCharacter);
        selectedCharacterStorageItems = SaveSystem.LoadPlayerStorage(selectedCharacter);
        writer.WriteString(DeviceId.Sign(selectedCharacter.Id));
        selectedCharacter.SerializeCharacterData(writer);
        writer.WriteList(selectedCharacterSummonBuffs);
        writer.WriteList(selectedCharacterStorageItems);
    }

    public override async Task<bool> DeserializeClientReadyData(long connectionId, NetReader reader)
    {
        await Wait.Frame;
        if (!TryGetPlayer(connectionId, out _))
            return false; // it has left again
        // A repeated message is a success but changes nothing: the first character stays.
        if (HasCharacter(connectionId))
            return true;
        // Set before the first read, so that it holds for the lists inside the character too.
        reader.MostEntries = JoiningLimits.MostEntries;
        var signature = reader.ReadString();
        var character = reader.DeserializeCharacterData();
        var summonBuffs = reader.ReadList<CharacterBuff>();
        var storageItems = reader.ReadList<CharacterItem>();
        if (!reader.IsBroken && FindPlayerOf(character.Id) is { } former)
        {
            // Only a matching signature may end the former connection. If that one is still alive
            // afterwards, the id isn't free and MayJoin refuses below.
            if (IsOwner(character.Id, signature))
                await EndIfLost(former);
            // Waiting may have taken many frames: the connection can be gone by now, or another
            // message of its own may have brought a character.
            if (!TryGetPlayer(connectionId, out _) || HasCharacter(connectionId))
                return false;
        }
        // A broken reader is asked about first, because what it read can't be judged.
        if (reader.IsBroken || !MayJoin(character) || !IsOwner(character.Id, signature))
        {
            var address = Server.GetAddress(connectionId);
            if (Log.IsNew($"{Name} refused {address}"))
                Log.Warning($"{Name}: a character from {address} can't join");
            return false;
        }
        // Noted only after all checks, so a refused character doesn't bind its id to a signature.
        _signatures[character.Id] = signature;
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
        if (character.Id == selectedCharacter?.Id)
            LanRpgServerGuildMessageHandlers.HandOverForgotten(character);
        // Values kept for this connection replace what the device sent, and are used up by it.
        // Only a connection without any is introduced.
        if (_serverValues.Remove(connectionId, out var values))
            values.CopyServerValuesTo(character);
        else
            Introduce(connectionId, character.CharacterName);
        SpawnPlayerCharacter(connectionId, character, summonBuffs);
    }

    public override void OnServerUpdate(uint tick)
    {
        base.OnServerUpdate(tick);
        if (_pendingSpawnPlayerCharacters.Count == 0 || !IsReadyToInstantiatePlayers)
            return;
        // Goes through a copy, because entries are taken out on the way.
        foreach (var (connectionId, (character, summonBuffs, storageItems)) in _pendingSpawnPlayerCharacters.ToArray())
        {
            // Taken out before anything can fail, so that a character that can't come in isn't
            // tried again with each tick.
            _pendingSpawnPlayerCharacters.Remove(connectionId);
            if (Players.FirstOrDefault(player => player.ConnectionId == connectionId) is not { } player)
                continue;
            SetReady(player);
            try
            {
                Admit(connectionId, character, summonBuffs, storageItems);
            }
            catch (Exception error)
            {
                // The others behind him would wait for ever.
                Log.Error(error, $"{Name}: {character.CharacterName} can't come in");
                KickClient(connectionId, UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
            }
        }
    }

    public virtual void SpawnPlayerCharacter(long connectionId, PlayerCharacterData character, List<CharacterBuff> summonBuffs)
    {
        // On its own map a character stays where it was saved. Coming from another, it goes to the
        // teleport position if there is one, else to the map's start.
        if (character.CurrentMapName != CurrentMapInfo!.Id)
        {
            character.CurrentPosition = _teleportPosition ?? CurrentMapInfo.StartPosition;
            character.CurrentRotation = _teleportRotation ?? character.CurrentRotation;
        }
        // Counted before this character is in the world. With HostOnly, commands thus go to
        // whoever enters while no player character is there.
        var commands = enableGmCommands == EnableGmCommandType.Everyone || ServerUserHandlers!.PlayerCharactersCount == 0;
        PutIntoWorld(connectionId, character, summonBuffs, entity =>
        {
            // Storages go by the user, save files by the character.
            entity.UserId = entity.Id;
            if (commands)
                entity.UserLevel = 1;
            LocalDatabaseClient.RestoreVipExp(entity);
            RestoreGroups(entity);
        });
    }

    // A device whose game has died, or that has changed networks, is back before its old connection has run out.
    private async Task EndIfLost(long former)
    {
        const float LongestSilence = 2000;

        // LongestSilence is in milliseconds, the clock in seconds: 2000 / 1000 + 0.5 gives 2.5 s.
        // A line that falls silent just now passes the limit after 2 s, and half a second is left
        // for it to vanish. One that still talks is left alone.
        var end = Time.RealNow + LongestSilence / 1000 + 0.5;
        while (Time.RealNow < end && Server.TryGetLink(former, out var link))
        {
            if (link.Silence > LongestSilence)
                Server.Disconnect(former);
            await Wait.Frame;
        }
    }

    private bool HasCharacter(long connectionId) =>
        _pendingSpawnPlayerCharacters.ContainsKey(connectionId) || ServerUserHandlers!.TryGetPlayerCharacter(connectionId, out _);

    /// <summary>
    /// False as long as anyone plays or waits with this id, which is why a lost connection has to
    /// be ended before this is asked.
    /// </summary>
    private bool MayJoin(PlayerCharacterData character) =>
        JoiningLimits.AreKept(character)
        && IsFreeId(character.Id)
        && GameInstance.PlayerCharacters.ContainsKey(character.DataId)
        && GameInstance.PlayerCharacterEntities.ContainsKey(character.EntityId);

    /// <summary>
    /// An id not seen before falls back to the signature it came with and so matches. Once "A" is
    /// noted for it, "B" is refused.
    /// </summary>
    private bool IsOwner(string id, string signature) =>
        signature.Length <= JoiningLimits.MostLetters && _signatures.GetValueOrDefault(id, signature) == signature;

    // Whoever sends an id that is being played would take over that player's storage, party and guild.
    private bool IsFreeId(string id) =>
        id.Length is > 0 and <= 64
        && id.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-')
        && FindPlayerOf(id) is null;

    /// <summary>
    /// Looks in the world first, then among those who wait for the map; null if nobody has the id.
    /// </summary>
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

    // The groups know their members; what the record says may come from another host.
    private void RestoreGroups(BasePlayerCharacterEntity entity)
    {
        var guild = ServerGuildHandlers!.GetGuilds().FirstOrDefault(guild => guild.IsMember(entity.Id));
        // 0 stands for no group, and overwrites an id the character brought along from elsewhere.
        entity.GuildId = guild?.id ?? 0;
        entity.GuildRole = guild?.GetMemberRole(entity.Id) ?? 0;
        entity.PartyId = ServerPartyHandlers!.GetParties().FirstOrDefault(party => party.IsMember(entity.Id))?.id ?? 0;
    }
}
