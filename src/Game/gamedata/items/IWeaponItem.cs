namespace Torvane;

public partial interface IWeaponItem : IEquipmentItem
{
}
