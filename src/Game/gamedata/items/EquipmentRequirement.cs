/*
 * Answers whether a class, a faction or a character's special ability meets the restrictions held
 * here, where an unset restriction lets everyone pass. Level and attribute amounts are stored but
 * not judged by these methods.
 */
namespace Torvane;

/// <summary>Who may wear or wield something.</summary>
public partial struct EquipmentRequirement
{
    public PlayerCharacter? availableClass;
    public List<PlayerCharacter>? availableClasses;
    public List<Faction>? availableFactions;
    public int level;
    public AttributeAmount[]? attributeAmounts;
    [Authored] private SpecialAbility abilityRequire;
    [Authored] private int abilityRequireLevel;

    public readonly SpecialAbility AbilityRequire => abilityRequire;

    public readonly int AbilityRequireLevel => abilityRequireLevel;

    public readonly bool HasAvailableClasses() => availableClass.Exists() || availableClasses is { Count: > 0 };

    /// <summary>
    /// The single class and the list are alternatives. With only availableClass set, to DataId 7, a
    /// 7 passes, while an 8 goes on to the absent list and fails.
    /// </summary>
    public readonly bool ClassIsAvailable(int dataId) =>
        !HasAvailableClasses()
        || availableClass.Exists() && availableClass.DataId == dataId
        || Names(availableClasses, dataId);

    public readonly bool HasAvailableFactions() => availableFactions is { Count: > 0 };

    public readonly bool FactionIsAvailable(int dataId) => !HasAvailableFactions() || Names(availableFactions, dataId);

    /// <summary>
    /// An ability missing from the dictionary fails, even where the required level is 0.
    /// </summary>
    public readonly bool HasMeetSkillRequirement(BaseCharacterEntity player) =>
        abilityRequire == SpecialAbility.None
        || player.SpecialAbilityDict.TryGetValue(abilityRequire, out var ability) && ability.Value >= abilityRequireLevel;

    private static bool Names<T>(List<T>? list, int dataId) where T : BaseGameData
    {
        foreach (var data in list ?? [])
        {
            // Empty entries are passed over, so they match no id, not even 0.
            if (data.Exists() && data.DataId == dataId)
                return true;
        }
        return false;
    }
}
