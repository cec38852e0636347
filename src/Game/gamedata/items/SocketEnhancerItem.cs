/*
 * Carries the bonus and the status effects that a socketed item adds, and decides which equipment
 * it may be set into. SetBonus supplies the bonus, CacheSocketEnhanceEffect turns it into a
 * calculated buff on first read, and Fits compares a piece of equipment with allowedItemTypes.
 */
namespace Torvane;

/// <summary>Something that is set into a socket of a piece of equipment.</summary>
public partial class SocketEnhancerItem : BaseItem, ISocketEnhancerItem
{
    public List<EquipType> allowedItemTypes = [];
    public EquipmentBonus socketEnhanceEffect;
    public StatusEffectApplying[] selfStatusEffectsWhenAttacking = [];
    public StatusEffectApplying[] enemyStatusEffectsWhenAttacking = [];
    public StatusEffectApplying[] selfStatusEffectsWhenAttacked = [];
    public StatusEffectApplying[] enemyStatusEffectsWhenAttacked = [];
    private CalculatedItemBuff? _cacheSocketEnhanceEffect;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SOCKET_ENHANCER);

    public override ItemType ItemType => ItemType.SocketEnhancer;

    public List<EquipType> AllowedItemTypes => allowedItemTypes;

    public EquipmentBonus SocketEnhanceEffect => socketEnhanceEffect;

    /// <summary>
    /// Calculated once and then kept, so the bonus has to be in place before the first read.
    /// </summary>
    public CalculatedItemBuff CacheSocketEnhanceEffect => _cacheSocketEnhanceEffect ??= new CalculatedItemBuff(socketEnhanceEffect);

    public StatusEffectApplying[] SelfStatusEffectsWhenAttacking => selfStatusEffectsWhenAttacking;

    public StatusEffectApplying[] EnemyStatusEffectsWhenAttacking => enemyStatusEffectsWhenAttacking;

    public StatusEffectApplying[] SelfStatusEffectsWhenAttacked => selfStatusEffectsWhenAttacked;

    public StatusEffectApplying[] EnemyStatusEffectsWhenAttacked => enemyStatusEffectsWhenAttacked;

    /// <summary>Armour of a type that has no equipment type of its name takes any.</summary>
    public bool Fits(BaseItem? thing)
    {
        // Weapons and shields are decided by their class, so an empty list refuses both.
        if (thing is WeaponItem)
            return allowedItemTypes.Contains(EquipType.Weapon);
        if (thing is ShieldItem)
            return allowedItemTypes.Contains(EquipType.Shield);
        // Stays null for anything but armour with a type.
        var kind = (thing as ArmorItem)?.ArmorType?.Name;
        // Names must match exactly, case included. A null or unlisted kind fits whatever the list
        // says, and the check stands before Parse so that Parse only sees names it knows.
        return !Enum.GetNames<EquipType>().Contains(kind) || allowedItemTypes.Contains(Enum.Parse<EquipType>(kind!));
    }

    public void SetBonus(EquipmentBonus bonus) => socketEnhanceEffect = bonus;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddStatusEffects(selfStatusEffectsWhenAttacking);
        GameInstance.AddStatusEffects(enemyStatusEffectsWhenAttacking);
        GameInstance.AddStatusEffects(selfStatusEffectsWhenAttacked);
        GameInstance.AddStatusEffects(enemyStatusEffectsWhenAttacked);
    }
}
