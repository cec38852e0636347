namespace Torvane;

public abstract partial class BaseItem
{
    /// <summary>What it is found under wherever things are listed: in the bag, at benches, among what a guild is asked for.</summary>
    public ECategoryItem Kind => categoryitem != 0 ? (ECategoryItem)categoryitem : this switch
    {
        FoodItem or LiquidItem => ECategoryItem.FOOD,
        BagItem or PremiumBagItem => ECategoryItem.EQUIPMENT,
        IWeaponItem tool when tool.HarvestDamageAmount.GetAmount(1).max > 0 => ECategoryItem.EQUIPMENT,
        _ => ItemType switch
        {
            ItemType.Weapon or ItemType.Ammo => ECategoryItem.WEAPON,
            ItemType.Armor or ItemType.Shield or ItemType.Pet or ItemType.Mount => ECategoryItem.EQUIPMENT,
            ItemType.Potion or ItemType.Skill => ECategoryItem.MEDICINE,
            _ => ECategoryItem.MATERIAL,
        },
    };
}
