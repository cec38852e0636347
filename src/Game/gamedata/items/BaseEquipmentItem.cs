/*
 * Holds what equipment has in common: models, requirements, durability, sockets, bonuses and the
 * status effects of attacking and being attacked. Properties hand out the fields as they are.
 * Validate turns skills in the old form into the new one, and PrepareRelatesData registers what
 * the item refers to with GameInstance. Validate has to come first, since only the new form is
 * registered.
 */
namespace Torvane;

public abstract partial class BaseEquipmentItem : BaseItem, IEquipmentItem
{
    public EquipmentModel[] equipmentModels = [];
    public EquipmentRequirement requirement;
    public EquipmentSet? equipmentSet;
    public float maxDurability;
    public bool destroyIfBroken;
    public byte maxSocket;
    public CharacterStatsIncremental increaseStats;
    public CharacterStatsIncremental increaseStatsRate;
    public AttributeIncremental[] increaseAttributes = [];
    public AttributeIncremental[] increaseAttributesRate = [];
    public ResistanceIncremental[] increaseResistances = [];
    public ArmorIncremental[] increaseArmors = [];
    public ArmorIncremental[] increaseArmorsRate = [];
    public DamageIncremental[] increaseDamages = [];
    public DamageIncremental[] increaseDamagesRate = [];

    /// <summary>How <see cref="increaseSkills"/> were written once.</summary>
    public SkillLevel[] increaseSkillLevels = [];

    /// <summary>
    /// Validate overwrites this whenever increaseSkillLevels has rows, so new entries belong here
    /// only once that array is empty.
    /// </summary>
    public SkillIncremental[] increaseSkills = [];
    public StatusEffectApplying[] selfStatusEffectsWhenAttacking = [];
    public StatusEffectApplying[] enemyStatusEffectsWhenAttacking = [];
    public StatusEffectApplying[] selfStatusEffectsWhenAttacked = [];
    public StatusEffectApplying[] enemyStatusEffectsWhenAttacked = [];
    public ItemRandomBonus randomBonus;
    /// <summary>
    /// Null until RequireAttributeAmounts is first read, then kept; the attribute amounts of the
    /// requirement have to be final by that time.
    /// </summary>
    private Dictionary<Attribute, float>? cacheRequireAttributeAmounts;

    public EquipmentModel[] EquipmentModels { get => equipmentModels; set => equipmentModels = value; }

    public EquipmentRequirement Requirement => requirement;

    /// <summary>
    /// All callers get the same dictionary, so one that changes it changes it for the others.
    /// </summary>
    public Dictionary<Attribute, float> RequireAttributeAmounts =>
        cacheRequireAttributeAmounts ??= GameDataHelpers.CombineAttributes(requirement.attributeAmounts, null, 1);

    public EquipmentSet? EquipmentSet => equipmentSet;

    public float MaxDurability => maxDurability;

    public bool DestroyIfBroken => destroyIfBroken;

    public byte MaxSocket => maxSocket;

    public CharacterStatsIncremental IncreaseStats => increaseStats;

    public CharacterStatsIncremental IncreaseStatsRate => increaseStatsRate;

    public AttributeIncremental[] IncreaseAttributes => increaseAttributes;

    public AttributeIncremental[] IncreaseAttributesRate => increaseAttributesRate;

    public ResistanceIncremental[] IncreaseResistances => increaseResistances;

    public ArmorIncremental[] IncreaseArmors => increaseArmors;

    public ArmorIncremental[] IncreaseArmorsRate => increaseArmorsRate;

    public DamageIncremental[] IncreaseDamages => increaseDamages;

    public DamageIncremental[] IncreaseDamagesRate => increaseDamagesRate;

    public SkillIncremental[] IncreaseSkills => increaseSkills;

    public StatusEffectApplying[] SelfStatusEffectsWhenAttacking => selfStatusEffectsWhenAttacking;

    public StatusEffectApplying[] EnemyStatusEffectsWhenAttacking => enemyStatusEffectsWhenAttacking;

    public StatusEffectApplying[] SelfStatusEffectsWhenAttacked => selfStatusEffectsWhenAttacked;

    public StatusEffectApplying[] EnemyStatusEffectsWhenAttacked => enemyStatusEffectsWhenAttacked;

    public ItemRandomBonus RandomBonus => randomBonus;

    /// <summary>Whether anything was moved or corrected.</summary>
    public override bool Validate()
    {
        // The base class may have corrected something itself; its answer is kept and returned when
        // there are no old skills to move.
        var isChanged = base.Validate();
        if (increaseSkillLevels.Length == 0)
            return isChanged;
        // Replaces the new array instead of adding to it, and drops rows whose skill is missing.
        // Of two old rows, one without a skill, a single entry remains; if none has a skill, the
        // result is empty.
        increaseSkills =
        [
            .. increaseSkillLevels
                .Where(entry => entry.skill.Exists())
                .Select(entry => new SkillIncremental { skill = entry.skill, level = new IncrementalInt(entry.level) })
        ];
        // Marks the move as done. Otherwise each further call would overwrite increaseSkills again
        // and report a change.
        increaseSkillLevels = [];
        return true;
    }

    /// <summary>
    /// Overrides have to call this one, as ArmorItem does, or nothing that the shared fields refer
    /// to gets registered for their items.
    /// </summary>
    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddAttributes(increaseAttributes);
        GameInstance.AddAttributes(increaseAttributesRate);
        GameInstance.AddDamageElements(increaseResistances);
        GameInstance.AddDamageElements(increaseArmors);
        GameInstance.AddDamageElements(increaseArmorsRate);
        GameInstance.AddDamageElements(increaseDamages);
        GameInstance.AddDamageElements(increaseDamagesRate);
        // Skills still in increaseSkillLevels are missed here until Validate has moved them.
        GameInstance.AddSkills(increaseSkills);
        GameInstance.AddStatusEffects(selfStatusEffectsWhenAttacking);
        GameInstance.AddStatusEffects(enemyStatusEffectsWhenAttacking);
        GameInstance.AddStatusEffects(selfStatusEffectsWhenAttacked);
        GameInstance.AddStatusEffects(enemyStatusEffectsWhenAttacked);
        // The method takes a collection, so the single set is wrapped in one; the entry is null
        // for an item without a set.
        GameInstance.AddEquipmentSets([equipmentSet]);
        GameInstance.AddPoolingWeaponLaunchEffects(equipmentModels);
        // The random bonus registers its own references, which the calls above don't cover.
        randomBonus.PrepareRelatesData();
        GameInstance.MigrateEquipmentEntities(equipmentModels);
    }
}
