/*
 * Holds one buff and the conditions for its automatic use, and registers the buff's related data
 * along with the item's own.
 */
namespace Torvane;

/// <summary>An item that leaves a buff behind.</summary>
public abstract partial class BuffGivingItem : UsableItem, IPotionItem
{
    public Buff buff = Buff.Empty;
    public List<ConditionType> autoUseSettingKey = [];

    public Buff Buff => buff;

    public List<ConditionType> AutoUseKey => autoUseSettingKey;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        buff.PrepareRelatesData();
    }
}
