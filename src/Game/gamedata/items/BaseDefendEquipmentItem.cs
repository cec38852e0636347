/*
 * Gives equipment an armour amount, which SetPhysicalDefAmount replaces as a whole.
 */
namespace Torvane;

public abstract partial class BaseDefendEquipmentItem : BaseEquipmentItem, IDefendEquipmentItem
{
    public ArmorIncremental armorAmount;

    public ArmorIncremental ArmorAmount => armorAmount;

    public void SetPhysicalDefAmount(ArmorIncremental amount) => armorAmount = amount;
}
