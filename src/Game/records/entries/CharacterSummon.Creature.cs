/*
 * Links the record of a summon to its living creature. Summon creates the creature, spawns it on
 * the network and notes its objectId; from then on CacheEntity finds it, again by that id if the
 * reference is lost. While the creature exists its own level, experience, HP and MP count, and
 * Update copies them into the record, so that they remain when it is gone. UnSummon ends it and
 * turns a pet back into an item.
 */
using Engine.Net;
using Newtonsoft.Json;

namespace Torvane;

// The creature in the world. The server spawns and removes it.
public partial class CharacterSummon
{
    private BaseMonsterCharacterEntity? _cacheEntity;

    [JsonIgnore]
    public BaseMonsterCharacterEntity? CacheEntity
    {
        get
        {
            // The creature may have been destroyed since the last call, or this record may have
            // come over the network with nothing but an objectId. A failed search is repeated at
            // the next call, so a creature that appears later is still found.
            if (!_cacheEntity.Exists())
            {
                _cacheEntity = null;
                if (objectId != 0)
                    BaseGameNetworkManager.Singleton?.Assets.TryGetSpawnedObject(objectId, out _cacheEntity);
            }
            return _cacheEntity;
        }
    }

    /// <summary>
    /// The creature's own value while there is one, otherwise the last one the record got; the
    /// three below work alike.
    /// </summary>
    [JsonIgnore]
    public int Level => CacheEntity?.Level ?? level;

    [JsonIgnore]
    public int Exp => CacheEntity?.Exp ?? exp;

    [JsonIgnore]
    public int CurrentHp => CacheEntity?.CurrentHp ?? currentHp;

    [JsonIgnore]
    public int CurrentMp => CacheEntity?.CurrentMp ?? currentMp;

    public void Summon(BaseCharacterEntity summoner, int summonLevel, float duration)
    {
        // Without a prefab, or with one that has no network identity, nothing is spawned and the
        // record stays as it was.
        if (GetPrefab() is not { } prefab || !prefab.TryGet<NetworkIdentity>(out var identity))
            return;
        if (BaseGameNetworkManager.Singleton is not { } manager)
        {
            Log.Error("Summon: BaseGameNetworkManager.Singleton should not be null");
            return;
        }
        if (!GameInstance.Singleton.Exists())
        {
            Log.Error("Summon: GameInstance.Singleton should not be null");
            return;
        }
        if (GameInstance.Singleton.GameplayRule is not { } rule)
        {
            Log.Error("Summon: GameInstance.Singleton.GameplayRule should not be null");
            return;
        }

        var creature = manager.Assets.GetObjectInstance(identity.HashAssetId, rule.GetSummonPosition(summoner), rule.GetSummonRotation(summoner));
        _cacheEntity = creature?.Get<BaseMonsterCharacterEntity>();
        if (_cacheEntity is null)
        {
            Log.Error("Summon: _cacheEntity should not be null");
            // The instance exists but isn't spawned yet, so it is destroyed here; otherwise it
            // would stay behind with no record pointing to it.
            creature?.GameObject.Destroy();
            return;
        }
        manager.Assets.NetworkSpawn(creature!);
        _cacheEntity.Summon(summoner, type, summonLevel);
        // Read after the spawn, as this is the id by which CacheEntity looks among the spawned
        // objects.
        objectId = _cacheEntity.ObjectId;
        level = summonLevel;
        // Stored for every type, but counted down for SummonType.Skill alone.
        summonRemainsDuration = duration;
    }

    public void Summon(BaseCharacterEntity summoner, int summonLevel, float duration, int summonExp)
    {
        Summon(summoner, summonLevel, duration);
        // The spawn above reports failure by no result, so the creature itself is the test;
        // without it the stored experience stays unchanged.
        if (CacheEntity is not { } entity)
            return;
        // Set on both sides, so the record is right even before the next Update.
        entity.Exp = exp = summonExp;
    }

    public void Summon(BaseCharacterEntity summoner, int summonLevel, float duration, int summonExp, int summonCurrentHp, int summonCurrentMp)
    {
        Summon(summoner, summonLevel, duration, summonExp);
        if (CacheEntity is not { } entity)
            return;
        // Comes after the spawn and the experience, so the saved HP and MP replace whatever the
        // creature started with.
        entity.CurrentHp = currentHp = summonCurrentHp;
        entity.CurrentMp = currentMp = summonCurrentMp;
    }

    /// <summary>Ends it. A pet becomes an item again, with all that it learnt.</summary>
    public void UnSummon(BaseCharacterEntity summoner)
    {
        if (type == SummonType.Custom)
        {
            GameInstance.CustomSummonManager?.UnSummon(this);
        }
        else if (type == SummonType.PetItem)
        {
            var instance = GameInstance.Singleton;
            // Built before the creature is ended below, while Level, Exp and CurrentHp can still
            // be read from it.
            var item = CharacterItem.Create(dataId, Level, 1);
            item.exp = Exp;
            // A pet that comes back with less than 1 HP gets the lock for dead pets, any other the
            // usual one.
            item.lockRemainsDuration = CurrentHp < 1 ? instance.petDeadLockDuration : instance.petUnSummonLockDuration;
            summoner.AddOrSetNonEquipItems(item);
        }
        CacheEntity?.UnSummon();
    }

    /// <summary>
    /// True for a dead creature of any type, or for a skill's summon whose time is up. A creature
    /// that can't be found doesn't count as dead, so a pet's record stays.
    /// </summary>
    public bool ShouldRemove() => CacheEntity is { CurrentHp: < 1 } || type == SummonType.Skill && summonRemainsDuration <= 0;

    /// <summary>
    /// Runs the clock for skill summons and saves the creature's state. Without a creature the four
    /// properties return the fields themselves, so the copy changes nothing.
    /// </summary>
    public void Update(float deltaTime)
    {
        if (type == SummonType.Skill)
            summonRemainsDuration -= deltaTime;
        (level, exp, currentHp, currentMp) = (Level, Exp, CurrentHp, CurrentMp);
    }
}
