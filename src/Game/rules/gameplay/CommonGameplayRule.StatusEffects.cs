/*
 * Applies the status effects that an item and its sockets carry, when its owner strikes or is
 * struck. The code that handles a received hit calls the item overloads, once for each piece of
 * equipment. These apply the item's own effects first and then pass every socket to the overload
 * that takes an id.
 */
namespace Torvane;

public partial class CommonGameplayRule
{
    /// <summary>
    /// The level of the item is passed to its own effects, while those of its sockets take no
    /// level.
    /// </summary>
    public void ApplyStatusEffectsWhenAttacking(
        CharacterItem characterItem,
        IEquipmentItem? equipmentItem,
        EntityInfo attackerInfo,
        BaseCharacterEntity attacker,
        BaseCharacterEntity damageReceiver
    )
    {
        // Stays null for armour and shields, so their effects, and those of their sockets, are
        // applied without a weapon.
        var weapon = equipmentItem is IWeaponItem && equipmentItem.IsWeapon() ? characterItem : null;
        equipmentItem.ApplySelfStatusEffectsWhenAttacking(characterItem.level, attackerInfo, weapon, attacker);
        equipmentItem.ApplyEnemyStatusEffectsWhenAttacking(characterItem.level, attackerInfo, weapon, damageReceiver);
        foreach (var socket in characterItem.Sockets)
            ApplyStatusEffectsWhenAttacking(weapon, socket, attackerInfo, attacker, damageReceiver);
    }

    public void ApplyStatusEffectsWhenAttacking(
        CharacterItem? weapon,
        int socketItemDataId,
        EntityInfo attackerInfo,
        BaseCharacterEntity attacker,
        BaseCharacterEntity damageReceiver
    )
    {
        // An id that is unknown or belongs to another kind of item is skipped quietly.
        if (FindEnhancer(socketItemDataId) is not { } enhancer)
            return;
        enhancer.ApplySelfStatusEffectsWhenAttacking(attackerInfo, weapon, attacker);
        enhancer.ApplyEnemyStatusEffectsWhenAttacking(attackerInfo, weapon, damageReceiver);
    }

    /// <summary>
    /// The info is the receiver's here, since it owns the item: self effects go to the receiver and
    /// enemy effects back to the attacker.
    /// </summary>
    public void ApplyStatusEffectsWhenAttacked(
        CharacterItem characterItem,
        IEquipmentItem? equipmentItem,
        EntityInfo damageReceiverInfo,
        BaseCharacterEntity attacker,
        BaseCharacterEntity damageReceiver
    )
    {
        equipmentItem.ApplySelfStatusEffectsWhenAttacked(characterItem.level, damageReceiverInfo, damageReceiver);
        equipmentItem.ApplyEnemyStatusEffectsWhenAttacked(characterItem.level, damageReceiverInfo, attacker);
        foreach (var socket in characterItem.Sockets)
            ApplyStatusEffectsWhenAttacked(socket, damageReceiverInfo, attacker, damageReceiver);
    }

    public void ApplyStatusEffectsWhenAttacked(
        int socketItemDataId,
        EntityInfo damageReceiverInfo,
        BaseCharacterEntity attacker,
        BaseCharacterEntity damageReceiver
    )
    {
        if (FindEnhancer(socketItemDataId) is not { } enhancer)
            return;
        enhancer.ApplySelfStatusEffectsWhenAttacked(damageReceiverInfo, damageReceiver);
        enhancer.ApplyEnemyStatusEffectsWhenAttacked(damageReceiverInfo, attacker);
    }

    /// <summary>
    /// Both the item's own kind and the interface must agree; if either fails the result is null.
    /// </summary>
    private static ISocketEnhancerItem? FindEnhancer(int dataId) =>
        GameInstance.Items.TryGetValue(dataId, out var item) && item.IsSocketEnhancer() ? item as ISocketEnhancerItem : null;
}
