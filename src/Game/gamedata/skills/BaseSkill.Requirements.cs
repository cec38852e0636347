/*
 * Tells what the next level of the skill demands, and whether a character may take it. The amounts
 * come from EntryFor, which picks a row of requirementEachLevels and first builds the rows from
 * requirement if there are none. CanLevelUp and CanQuickLevelUp both start with CanReachNextLevel;
 * the quick way then leaves out skill points, gold, currencies and items. These checks take
 * nothing from the character.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

// What raising the skill takes. The level that is given is the one that the character has; the last entry counts for all beyond.
public abstract partial class BaseSkill
{
    public bool IsDisallowToLevelUp(int level) => EntryFor(level).disallow;

    public int GetRequireCharacterLevel(int level) => EntryFor(level).characterLevel;

    public float GetRequireCharacterSkillPoint(int level) => EntryFor(level).skillPoint;

    /// <summary>Whether the next level takes nothing from the character.</summary>
    public bool IsFree(int level) => EntryFor(level) is { skillPoint: 0, gold: 0, currencyAmounts: null or [], itemAmounts: null or [] };

    public int GetRequireCharacterGold(int level) => EntryFor(level).gold;

    public Dictionary<Attribute, float> GetRequireAttributeAmounts(int level) =>
        GameDataHelpers.CombineAttributes(EntryFor(level).attributeAmounts, null, 1);

    public Dictionary<BaseSkill, int> GetRequireSkillLevels(int level) => GameDataHelpers.CombineSkills(EntryFor(level).skillLevels, null, 1);

    public Dictionary<Currency, int> GetRequireCurrencyAmounts(int level) => GameDataHelpers.CombineCurrencies(EntryFor(level).currencyAmounts);

    public Dictionary<BaseItem, int> GetRequireItemAmounts(int level) => GameDataHelpers.CombineItems(EntryFor(level).itemAmounts);

    /// <summary>
    /// Missing caches and a skill that isn't in them both give false, because null &gt; 0 is false.
    /// </summary>
    public bool IsAvailable(ICharacterData? character) => character.GetCaches()?.Skills.GetValueOrDefault(this) > 0;

    /// <summary>
    /// At level 0 even a locked skill gives false, so the lock only counts once there is a level.
    /// </summary>
    public bool IsLockUpgrade(int level) => lockUpgrade && level > 0;

    /// <summary>
    /// Turning off checkSkillPoint or checkGold leaves out that one test; attributes, skills,
    /// currencies and items are still tested.
    /// </summary>
    public virtual bool CanLevelUp(
        IPlayerCharacterData? character, int level, out UITextKeys gameMessage, bool checkSkillPoint = true, bool checkGold = true)
    {
        if (!CanReachNextLevel(character, level, out gameMessage))
            return false;
        if (checkSkillPoint && character.SkillPoint < GetRequireCharacterSkillPoint(level))
            return Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_POINT, out gameMessage);
        if (checkGold && character.Gold < GetRequireCharacterGold(level))
            return Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD, out gameMessage);
        if (!character.HasEnoughAttributeAmounts(GetRequireAttributeAmounts(level), false, out gameMessage, out _)
            || !HasEnoughSkillLevel(character, level, out gameMessage)
            || !character.HasEnoughCurrencyAmounts(GetRequireCurrencyAmounts(level), out gameMessage, out _))
            return false;
        // Only who is in the world has storages, and may reach them where it's safe.
        if (character is not BasePlayerCharacterEntity entity)
            return false;
        return entity.IsInSafeArea
            ? character.HasEnoughItemAmountsFromAllStorages(GetRequireItemAmounts(level), out gameMessage)
            : character.HasEnoughNonEquipItemAmounts(GetRequireItemAmounts(level), out gameMessage, out _);
    }

    /// <summary>For upgrades that premium currency pays.</summary>
    public bool CanQuickLevelUp(IPlayerCharacterData? character, int level, out UITextKeys gameMessage) =>
        CanReachNextLevel(character, level, out gameMessage)
        && character.HasEnoughAttributeAmounts(GetRequireAttributeAmounts(level), false, out gameMessage, out _)
        && HasEnoughSkillLevel(character, level, out gameMessage);

    public bool HasEnoughSkillLevel(IPlayerCharacterData character, int level, out UITextKeys gameMessage)
    {
        // The flag stands in the same row as the levels, so one level can ask for any one of its
        // skills and the next for all of them.
        var required = GetRequireSkillLevels(level);
        return EntryFor(level).requireSkillConditionOr
            ? character.HasEnoughOneSkillLevels(required, false, out gameMessage, out _)
            : character.HasEnoughSkillLevels(required, false, out gameMessage, out _);
    }

    /// <summary>Whether the skill's place in the tree is to be seen.</summary>
    public bool HasEnoughSkillToShow(IPlayerCharacterData character, int level, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        if (level > 0)
            return true;
        // The first row alone decides, since a skill that has a level has returned already.
        var required = GetRequireSkillLevels(0);
        return EntryFor(0).requireSkillConditionOr
            ? character.HasEnoughOneSkillLevels(required, false, out gameMessage, out _)
            : character.HasEnoughSkill(required, false, out gameMessage, out _);
    }

    private bool CanReachNextLevel([NotNullWhen(true)] IPlayerCharacterData? character, int level, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        // A skill that the character's database doesn't list is refused as bad character data. The
        // classLevel found here counts towards the limit below.
        if (!character.Exists() || character.GetDatabase() is not { } database || !database.CacheSkillLevels.TryGetValue(this, out var classLevel))
            return Refuse(UITextKeys.UI_ERROR_INVALID_CHARACTER_DATA, out gameMessage);
        if (IsDisallowToLevelUp(level))
            return Refuse(UITextKeys.UI_ERROR_DISALLOW_SKILL_LEVEL_UP, out gameMessage);
        if (character.Level < GetRequireCharacterLevel(level))
            return Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL, out gameMessage);
        // A maxLevel below 1 sets no limit. With maxLevel 5 and classLevel 1, level 3 may still
        // rise (4 < 5), but level 4 may not (5 < 5 fails).
        return maxLevel < 1 || level + classLevel < maxLevel || Refuse(UITextKeys.UI_ERROR_SKILL_REACHED_MAX_LEVEL, out gameMessage);
    }

    private SkillRequirementEntry EntryFor(int level)
    {
        // Built rows stay in the list, so a later change to requirement no longer counts.
        if (requirementEachLevels.Count == 0)
            MakeRequirementEachLevels();
        // With three rows, level 0 reads the first, and levels 2 and 7 both read the last.
        return requirementEachLevels[Math.Clamp(level, 0, requirementEachLevels.Count - 1)];
    }

    private void MakeRequirementEachLevels()
    {
        // Row 0 holds the amounts for level 1, as a character at level 0 is asked for those. Even
        // with maxLevel 0 one row is made; with none, the Clamp in EntryFor would get -1 as its
        // maximum and throw.
        for (var level = 1; level <= Math.Max(1, maxLevel); level++)
        {
            // Character level, skill points and gold are worked out for each level; the other
            // fields are the same in all rows.
            requirementEachLevels.Add(new SkillRequirementEntry
            {
                disallow = requirement.disallow,
                characterLevel = requirement.characterLevel.GetAmount(level),
                skillPoint = requirement.skillPoint.GetAmount(level),
                gold = requirement.gold.GetAmount(level),
                attributeAmounts = requirement.attributeAmounts,
                skillLevels = requirement.skillLevels,
                currencyAmounts = requirement.currencyAmounts,
                itemAmounts = requirement.itemAmounts,
            });
        }
    }

    /// <summary>
    /// The result is always false, so a check can end in "|| Refuse(...)" and its message is
    /// written only on failure.
    /// </summary>
    private static bool Refuse(UITextKeys reason, out UITextKeys gameMessage)
    {
        gameMessage = reason;
        return false;
    }
}
