/*
 * Holds a timed effect as type, dataId and level, and derives the rest from these three. Each
 * getter first runs MakeCache, which looks the source up again once one of the three has changed
 * and flags the calculated buff as stale. GetBuff then rebuilds that buff only when it is asked
 * for. Apply sets the remaining time, Update counts it down, and ShouldRemove tells when it has
 * run out.
 */
using System.Globalization;
using Engine.Net;
using Newtonsoft.Json;

namespace Torvane;

/// <summary>An effect that lies on a character for a while.</summary>
public partial class CharacterBuff : INetRecord
{
    private BuffType _dirtyType;
    /// <summary>
    /// The _dirty fields keep the values of the last lookup. They start at zero like the public
    /// ones, so a blank record such as Empty looks nothing up.
    /// </summary>
    private int _dirtyDataId;
    private int _dirtyLevel;
    private string? _cacheKey;
    private BaseSkill? _cacheSkill;
    private BaseItem? _cacheItem;
    private GuildSkill? _cacheGuildSkill;
    private StatusEffect? _cacheStatusEffect;
    private readonly CalculatedBuff _cacheBuff = new();
    /// <summary>
    /// Set by MakeCache and cleared by GetBuff, so callers who only want the skill or key don't pay
    /// for a build.
    /// </summary>
    private bool _recachingBuff;

    public static readonly CharacterBuff Empty = new();

    public string id = "";
    public BuffType type;
    public int dataId;
    public int level;
    public float buffRemainsDuration;

    /// <summary>Seconds since it last recovered or hurt.</summary>
    public float updateTimer;

    [JsonIgnore]
    public EntityInfo BuffApplier { get; set; }

    /// <summary>What the applier held when it was applied.</summary>
    [JsonIgnore]
    public CharacterItem? BuffApplierWeapon { get; set; }

    public static CharacterBuff Create(BuffType type, int dataId, int level = 1) =>
        new() { id = GenericUtils.GetUniqueId(), type = type, dataId = dataId, level = level };

    /// <summary>
    /// The copy starts with updateTimer at 0 and without an applier. Keeping the id makes it stand
    /// for the same buff; a new id makes it a separate one.
    /// </summary>
    public CharacterBuff Clone(bool generateNewId = false) => new()
    {
        id = generateNewId ? GenericUtils.GetUniqueId() : id,
        type = type,
        dataId = dataId,
        level = level,
        buffRemainsDuration = buffRemainsDuration,
    };

    public BaseSkill? GetSkill()
    {
        MakeCache();
        return _cacheSkill;
    }

    public BaseItem? GetItem()
    {
        MakeCache();
        return _cacheItem;
    }

    public GuildSkill? GetGuildSkill()
    {
        MakeCache();
        return _cacheGuildSkill;
    }

    public StatusEffect? GetStatusEffect()
    {
        MakeCache();
        return _cacheStatusEffect;
    }

    public string? GetKey()
    {
        MakeCache();
        return _cacheKey;
    }

    /// <summary>What it does at its level. Always the same object.</summary>
    public CalculatedBuff GetBuff()
    {
        MakeCache();
        if (_recachingBuff)
        {
            _recachingBuff = false;
            // Refills the existing object, so a reference taken earlier shows the new values after
            // a level change.
            _cacheBuff.Build(FindBuff(), level);
        }
        return _cacheBuff;
    }

    /// <summary>Starts it anew.</summary>
    public void Apply(EntityInfo buffApplier, CharacterItem? buffApplierWeapon)
    {
        SetApplier(buffApplier, buffApplierWeapon);
        // Replaces the remaining time instead of adding to it: with 3 seconds left of 10, applying
        // again gives 10, not 13.
        buffRemainsDuration = GetBuff().GetDuration();
    }

    public void SetApplier(EntityInfo buffApplier, CharacterItem? buffApplierWeapon)
    {
        BuffApplier = buffApplier;
        BuffApplierWeapon = buffApplierWeapon;
    }

    public bool ShouldRemove() => buffRemainsDuration <= 0;

    public void Update(float deltaTime)
    {
        updateTimer += deltaTime;
        buffRemainsDuration -= deltaTime;
    }

    /// <summary>
    /// Level counts too: it doesn't change the source, but the built buff depends on it.
    /// </summary>
    public bool IsRecaching() => _dirtyDataId != dataId || _dirtyType != type || _dirtyLevel != level;

    public void MakeAsCached()
    {
        _dirtyType = type;
        _dirtyDataId = dataId;
        _dirtyLevel = level;
    }

    public void ClearCachedData()
    {
        _cacheKey = null;
        _cacheSkill = null;
        _cacheItem = null;
        _cacheGuildSkill = null;
        _cacheStatusEffect = null;
    }

    public void MakeCache()
    {
        if (!IsRecaching())
            return;
        MakeAsCached();
        // Only one source field is filled below, so the others must be emptied or a changed type
        // would leave the old source behind.
        ClearCachedData();
        _recachingBuff = true;
        // Gives for example "PotionBuff_12". The level is left out, so two levels of one effect
        // share a key.
        _cacheKey = string.Create(CultureInfo.InvariantCulture, $"{type}_{dataId}");
        switch (type)
        {
            case BuffType.SkillBuff or BuffType.SkillDebuff:
                _cacheSkill = GameInstance.Skills.GetValueOrDefault(dataId);
                break;
            case BuffType.PotionBuff:
                _cacheItem = GameInstance.Items.GetValueOrDefault(dataId);
                break;
            case BuffType.GuildSkillBuff:
                _cacheGuildSkill = GameInstance.GuildSkills.GetValueOrDefault(dataId);
                break;
            case BuffType.StatusEffect:
                _cacheStatusEffect = GameInstance.StatusEffects.GetValueOrDefault(dataId);
                break;
        }
    }

    /// <summary>
    /// The order and packing must match Deserialize exactly. The timer and the applier aren't sent.
    /// </summary>
    public void Serialize(NetWriter writer)
    {
        writer.WriteString(id);
        writer.WriteByte((byte)type);
        writer.WritePackedInt(dataId);
        writer.WritePackedInt(level);
        writer.WriteFloat(buffRemainsDuration);
    }

    /// <summary>
    /// Nothing is looked up here; the next getter notices the changed fields and does it.
    /// </summary>
    public void Deserialize(NetReader reader)
    {
        id = reader.ReadString();
        type = (BuffType)reader.ReadByte();
        dataId = reader.ReadPackedInt();
        level = reader.ReadPackedInt();
        buffRemainsDuration = reader.ReadFloat();
    }

    /// <summary>
    /// Reads the source fields that MakeCache filled, so it must run after it. An unknown id or a
    /// source without a buff ends in Buff.Empty, so Build gets no null from here.
    /// </summary>
    private Buff FindBuff() => type switch
    {
        BuffType.SkillBuff => _cacheSkill?.Buff,
        BuffType.SkillDebuff => _cacheSkill?.Debuff,
        BuffType.PotionBuff => _cacheItem.IsPotion() ? (_cacheItem as IPotionItem)?.Buff : null,
        BuffType.GuildSkillBuff => _cacheGuildSkill?.buff,
        BuffType.StatusEffect => _cacheStatusEffect?.buff,
        _ => null,
    } ?? Buff.Empty;
}
