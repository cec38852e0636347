/*
 * Counts down the time until a skill, a guild skill or a usable item can be used again. Use sets
 * the wait and takes a skill's price, Update shortens it by the time passed, and ShouldRemove
 * tells when it is over; GiveBack undoes a use. What dataId means depends on type, so just one of
 * the three cached definitions is filled at a time. FindRemains smooths the stepwise countdown for
 * those who display it.
 */
using Engine.Net;

namespace Torvane;

/// <summary>The time until something can be used again.</summary>
public partial class CharacterSkillUsage : INetRecord
{
    /// <summary>
    /// Seconds by which the counted and the clocked remainder may differ before FindRemains starts
    /// from the count again.
    /// </summary>
    private const float LateSteps = 0.3f;

    private int _dirtyDataId;
    private BaseSkill? _cacheSkill;
    private GuildSkill? _cacheGuildSkill;
    private IUsableItem? _cacheUsableItem;
    /// <summary>
    /// The end on the clock of Time.Now, held by this instance alone: neither Clone nor the
    /// countdown touches it.
    /// </summary>
    private double _endsAt;

    public static readonly CharacterSkillUsage Empty = new();

    public SkillUsageType type;
    public int dataId;
    public float coolDownRemainsDuration;

    /// <summary>Seconds, the same for all who count them. The record goes in steps, so whoever began with it later would be behind.</summary>
    public float FindRemains()
    {
        // With 5 seconds left at time 100 the end is 105. At 101 a count of 4.2 is off by 0.2, so
        // the end stays and 4 is returned. A count of 10 would be off by 6, so the end moves to
        // 111.
        if (Math.Abs(_endsAt - Time.Now - coolDownRemainsDuration) > LateSteps)
            _endsAt = Time.Now + coolDownRemainsDuration;
        return (float)(_endsAt - Time.Now);
    }

    public static CharacterSkillUsage Create(SkillUsageType type, int dataId) => new() { type = type, dataId = dataId };

    public CharacterSkillUsage Clone() => new() { type = type, dataId = dataId, coolDownRemainsDuration = coolDownRemainsDuration };

    public BaseSkill? GetSkill()
    {
        MakeCache();
        return _cacheSkill;
    }

    public GuildSkill? GetGuildSkill()
    {
        MakeCache();
        return _cacheGuildSkill;
    }

    public IUsableItem? GetUsableItem()
    {
        MakeCache();
        return _cacheUsableItem;
    }

    /// <summary>Starts the wait; a skill takes its price from the character.</summary>
    public void Use(ICharacterData character, int level)
    {
        // Cleared first, so that if no definition is found there is no wait left over from an
        // earlier use, and ShouldRemove is true at once.
        coolDownRemainsDuration = 0;
        switch (type)
        {
            case SkillUsageType.Skill when GetSkill() is { } skill:
                coolDownRemainsDuration = skill.GetCoolDownDuration(level);
                // Math.Max keeps a negative price from adding to what the character has; the same
                // holds for the two below.
                character.CurrentHp -= Math.Max(0, skill.GetTotalConsumeHp(level, character));
                character.CurrentMp -= Math.Max(0, skill.GetTotalConsumeMp(level, character));
                character.CurrentStamina -= Math.Max(0, skill.GetTotalConsumeStamina(level, character));
                break;
            case SkillUsageType.GuildSkill when GetGuildSkill() is { } guildSkill:
                coolDownRemainsDuration = guildSkill.GetCoolDownDuration(level);
                break;
            case SkillUsageType.UsableItem when GetUsableItem() is { } item:
                coolDownRemainsDuration = item.UseItemCooldown;
                break;
        }
    }

    /// <summary>What <see cref="Use"/> has taken, for a skill that came to nothing.</summary>
    public void GiveBack(ICharacterData character, int level)
    {
        coolDownRemainsDuration = 0;
        // The wait is gone by now for every type, but a price is returned for skills alone, and
        // just if the caches with the maximums are there.
        if (type != SkillUsageType.Skill || GetSkill() is not { } skill || character.GetCaches() is not { } caches)
            return;
        // The price is worked out anew and not remembered, so level must be the one that Use was
        // given.
        character.CurrentHp = Restore(character.CurrentHp, skill.GetTotalConsumeHp(level, character), caches.MaxHp);
        character.CurrentMp = Restore(character.CurrentMp, skill.GetTotalConsumeMp(level, character), caches.MaxMp);
        character.CurrentStamina = Restore(character.CurrentStamina, skill.GetTotalConsumeStamina(level, character), caches.MaxStamina);

        // With 80 left, a price of 30 and a maximum of 100 this gives 100. With 120 left it stays
        // 120: the outer Max keeps a value above the maximum, or a negative price, from costing
        // the character anything.
        static int Restore(int left, int price, int most) => Math.Max(left, Math.Min(left + price, most));
    }

    public bool ShouldRemove() => coolDownRemainsDuration <= 0;

    public void Update(float deltaTime) => coolDownRemainsDuration -= deltaTime;

    public bool IsRecaching() => _dirtyDataId != dataId;

    public void MakeAsCached() => _dirtyDataId = dataId;

    public void ClearCachedData()
    {
        _cacheSkill = null;
        _cacheGuildSkill = null;
        _cacheUsableItem = null;
    }

    public void MakeCache()
    {
        if (!IsRecaching())
            return;
        MakeAsCached();
        // The new dataId may be unknown, and then the old definition must not remain.
        ClearCachedData();
        switch (type)
        {
            case SkillUsageType.Skill:
                _cacheSkill = GameInstance.Skills.GetValueOrDefault(dataId);
                break;
            case SkillUsageType.GuildSkill:
                _cacheGuildSkill = GameInstance.GuildSkills.GetValueOrDefault(dataId);
                break;
            case SkillUsageType.UsableItem:
                var item = GameInstance.Items.GetValueOrDefault(dataId);
                // An item that doesn't pass IsUsable, or isn't an IUsableItem, counts as none, so
                // Use starts no wait for it.
                _cacheUsableItem = item.IsUsable() ? item as IUsableItem : null;
                break;
        }
    }
}
