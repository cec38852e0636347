/*
 * Describes ammunition by its type and the damage it adds. PrepareRelatesData registers the type
 * with GameInstance once the base class has done its part, so the type has to be set before.
 */
namespace Torvane;

public partial class AmmoItem : BaseItem, IAmmoItem
{
    public AmmoType? ammoType;
    public DamageIncremental[] increaseDamages = [];

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_AMMO);

    public override ItemType ItemType => ItemType.Ammo;

    public AmmoType? AmmoType => ammoType;

    public DamageIncremental[] IncreaseDamages => increaseDamages;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddAmmoTypes([ammoType]);
    }
}
