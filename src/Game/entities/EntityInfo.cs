/*
 * Copies an entity's identity, group ids and safe-area state into plain values that outlive it.
 * The longer constructor also copies the summoner's values, and Summoner rebuilds them as an
 * EntityInfo of their own. TryGetEntity goes the other way, from ObjectId back to the spawned
 * object.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Who somebody was when something began, for when it ends and they may be gone.</summary>
public partial struct EntityInfo(
    string type, uint objectId, string id, int dataId, int factionId, int partyId, int guildId, bool isInSafeArea)
{
    /// <summary>
    /// Its strings are empty, not null; default(EntityInfo) runs no initialiser and leaves them
    /// null.
    /// </summary>
    public static readonly EntityInfo Empty = new("", 0, "", 0, 0, 0, 0, false);

    public string Type { get; set; } = type;
    public uint ObjectId { get; set; } = objectId;
    public string Id { get; set; } = id;
    public int DataId { get; set; } = dataId;
    public int FactionId { get; set; } = factionId;
    public int PartyId { get; set; } = partyId;
    public int GuildId { get; set; } = guildId;
    public bool IsInSafeArea { get; set; } = isInSafeArea;
    public bool HasSummoner { get; set; }
    /// <summary>
    /// The summoner is kept as flat fields because a struct can't contain a field of its own type.
    /// </summary>
    public string SummonerType { get; set; } = "";
    public uint SummonerObjectId { get; set; }
    public string SummonerId { get; set; } = "";
    public int SummonerDataId { get; set; }
    public int SummonerFactionId { get; set; }
    public int SummonerPartyId { get; set; }
    public int SummonerGuildId { get; set; }
    public bool SummonerIsInSafeArea { get; set; }

    public EntityInfo(
        string type, uint objectId, string id, int dataId, int factionId, int partyId, int guildId, bool isInSafeArea,
        BaseCharacterEntity? summonerEntity)
        : this(type, objectId, id, dataId, factionId, partyId, guildId, isInSafeArea)
    {
        // Without an existing summoner, HasSummoner stays false and the summoner fields keep their
        // empty values.
        if (!summonerEntity.Exists())
            return;
        var summoner = summonerEntity.GetInfo();
        HasSummoner = true;
        (SummonerType, SummonerObjectId, SummonerId, SummonerDataId) = (summoner.Type, summoner.ObjectId, summoner.Id, summoner.DataId);
        (SummonerFactionId, SummonerPartyId, SummonerGuildId) = (summoner.FactionId, summoner.PartyId, summoner.GuildId);
        SummonerIsInSafeArea = summoner.IsInSafeArea;
    }

    /// <summary>
    /// Goes one level up: a summoner's own summoner isn't carried along. Check HasSummoner first,
    /// since without one this returns empty values.
    /// </summary>
    public readonly EntityInfo Summoner =>
        new(SummonerType, SummonerObjectId, SummonerId, SummonerDataId, SummonerFactionId, SummonerPartyId, SummonerGuildId, SummonerIsInSafeArea);

    /// <summary>The entity, if it is still there and of this kind.</summary>
    public readonly bool TryGetEntity<T>([NotNullWhen(true)] out T? entity) where T : class
    {
        // Assigned first because a missing manager ends the chain below before the lookup can set
        // it.
        entity = null;
        return BaseGameNetworkManager.Singleton is { } manager
            && manager.Assets.TryGetSpawnedObject(ObjectId, out entity)
            && (entity as IGameEntity)?.Entity is T;
    }
}
