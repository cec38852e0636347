namespace Torvane;

public partial class WeaponItem : BaseEquipmentItem, IWeaponItem
{
}
