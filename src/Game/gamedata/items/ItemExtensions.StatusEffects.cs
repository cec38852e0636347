namespace Torvane;

public static partial class ItemExtensions
{
    public static void ApplySelfStatusEffectsWhenAttacking(this IEquipmentItem? equipmentItem, int level, EntityInfo applier, CharacterItem? weapon, BaseCharacterEntity? target) =>
        throw new NotImplementedException();

    public static void ApplyEnemyStatusEffectsWhenAttacking(this IEquipmentItem? equipmentItem, int level, EntityInfo applier, CharacterItem? weapon, BaseCharacterEntity? target) =>
        throw new NotImplementedException();

    public static void ApplySelfStatusEffectsWhenAttacked(this IEquipmentItem? equipmentItem, int level, EntityInfo applier, BaseCharacterEntity? target) =>
        throw new NotImplementedException();

    public static void ApplyEnemyStatusEffectsWhenAttacked(this IEquipmentItem? equipmentItem, int level, EntityInfo applier, BaseCharacterEntity? target) =>
        throw new NotImplementedException();

    public static void ApplySelfStatusEffectsWhenAttacking(this ISocketEnhancerItem? socketEnhancerItem, EntityInfo applier, CharacterItem? weapon, BaseCharacterEntity? target) =>
        throw new NotImplementedException();

    public static void ApplyEnemyStatusEffectsWhenAttacking(this ISocketEnhancerItem? socketEnhancerItem, EntityInfo applier, CharacterItem? weapon, BaseCharacterEntity? target) =>
        throw new NotImplementedException();

    public static void ApplySelfStatusEffectsWhenAttacked(this ISocketEnhancerItem? socketEnhancerItem, EntityInfo applier, BaseCharacterEntity? target) =>
        throw new NotImplementedException();

    public static void ApplyEnemyStatusEffectsWhenAttacked(this ISocketEnhancerItem? socketEnhancerItem, EntityInfo applier, BaseCharacterEntity? target) =>
        throw new NotImplementedException();
}
