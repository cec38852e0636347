namespace Torvane;

// Whose effects they are and who suffers them is the caller's choice: a target may be the wearer or the other side.
public static partial class ItemExtensions
{
    public static void ApplySelfStatusEffectsWhenAttacking(
        this IEquipmentItem? equipmentItem,
        int level,
        EntityInfo applier,
        CharacterItem? weapon,
        BaseCharacterEntity? target
    )
    {
        if (equipmentItem.IsEquipment())
            equipmentItem.SelfStatusEffectsWhenAttacking.ApplyStatusEffect(level, applier, weapon, target);
    }

    public static void ApplyEnemyStatusEffectsWhenAttacking(
        this IEquipmentItem? equipmentItem,
        int level,
        EntityInfo applier,
        CharacterItem? weapon,
        BaseCharacterEntity? target
    )
    {
        if (equipmentItem.IsEquipment())
            equipmentItem.EnemyStatusEffectsWhenAttacking.ApplyStatusEffect(level, applier, weapon, target);
    }

    public static void ApplySelfStatusEffectsWhenAttacked(
        this IEquipmentItem? equipmentItem,
        int level,
        EntityInfo applier,
        BaseCharacterEntity? target
    )
    {
        if (equipmentItem.IsEquipment())
            equipmentItem.SelfStatusEffectsWhenAttacked.ApplyStatusEffect(level, applier, null, target);
    }

    public static void ApplyEnemyStatusEffectsWhenAttacked(
        this IEquipmentItem? equipmentItem,
        int level,
        EntityInfo applier,
        BaseCharacterEntity? target
    )
    {
        if (equipmentItem.IsEquipment())
            equipmentItem.EnemyStatusEffectsWhenAttacked.ApplyStatusEffect(level, applier, null, target);
    }

    public static void ApplySelfStatusEffectsWhenAttacking(
        this ISocketEnhancerItem? socketEnhancerItem,
        EntityInfo applier,
        CharacterItem? weapon,
        BaseCharacterEntity? target
    )
    {
        if (socketEnhancerItem.IsSocketEnhancer())
            socketEnhancerItem.SelfStatusEffectsWhenAttacking.ApplyStatusEffect(1, applier, weapon, target);
    }

    public static void ApplyEnemyStatusEffectsWhenAttacking(
        this ISocketEnhancerItem? socketEnhancerItem,
        EntityInfo applier,
        CharacterItem? weapon,
        BaseCharacterEntity? target
    )
    {
        if (socketEnhancerItem.IsSocketEnhancer())
            socketEnhancerItem.EnemyStatusEffectsWhenAttacking.ApplyStatusEffect(1, applier, weapon, target);
    }

    public static void ApplySelfStatusEffectsWhenAttacked(
        this ISocketEnhancerItem? socketEnhancerItem,
        EntityInfo applier,
        BaseCharacterEntity? target
    )
    {
        if (socketEnhancerItem.IsSocketEnhancer())
            socketEnhancerItem.SelfStatusEffectsWhenAttacked.ApplyStatusEffect(1, applier, null, target);
    }

    public static void ApplyEnemyStatusEffectsWhenAttacked(
        this ISocketEnhancerItem? socketEnhancerItem,
        EntityInfo applier,
        BaseCharacterEntity? target
    )
    {
        if (socketEnhancerItem.IsSocketEnhancer())
            socketEnhancerItem.EnemyStatusEffectsWhenAttacked.ApplyStatusEffect(1, applier, null, target);
    }
}
