/*
 * Describes what a piece of equipment requires, how it lasts and looks, and which bonuses it
 * gives. The extension methods in ItemExtensions turn the incremental bonuses into amounts for a
 * level.
 */
namespace Torvane;

public partial interface IEquipmentItem : IItem
{
    EquipmentRequirement Requirement { get; }
    Dictionary<Attribute, float> RequireAttributeAmounts { get; }
    EquipmentSet? EquipmentSet { get; }
    float MaxDurability { get; }
    bool DestroyIfBroken { get; }
    byte MaxSocket { get; }
    EquipmentModel[] EquipmentModels { get; }
    /// <summary>
    /// Better read through GetIncreaseStats, which copes with a missing item and can add the rolled
    /// part.
    /// </summary>
    CharacterStatsIncremental IncreaseStats { get; }
    CharacterStatsIncremental IncreaseStatsRate { get; }
    AttributeIncremental[] IncreaseAttributes { get; }
    AttributeIncremental[] IncreaseAttributesRate { get; }
    ResistanceIncremental[] IncreaseResistances { get; }
    ArmorIncremental[] IncreaseArmors { get; }
    ArmorIncremental[] IncreaseArmorsRate { get; }
    DamageIncremental[] IncreaseDamages { get; }
    DamageIncremental[] IncreaseDamagesRate { get; }
    SkillIncremental[] IncreaseSkills { get; }
    StatusEffectApplying[] SelfStatusEffectsWhenAttacking { get; }
    StatusEffectApplying[] EnemyStatusEffectsWhenAttacking { get; }
    StatusEffectApplying[] SelfStatusEffectsWhenAttacked { get; }
    StatusEffectApplying[] EnemyStatusEffectsWhenAttacked { get; }
    ItemRandomBonus RandomBonus { get; }
}
