/*
 * Lets a player fill liquid containers at a water source and tells the client whether that is
 * possible just now. Set WaterSource before calling OnEnterWaterSourceArea, because its first
 * report already reads it. From then until OnExitWaterSourceArea each change of the bag repeats
 * the report.
 */
using Engine.Net;

namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>The well or shore at which the player stands.</summary>
    public WaterSource? WaterSource { get => field.Exists() ? field : null; set; }

    public bool HasEmptyWaterContainer()
    {
        foreach (CharacterItem item in NonEquipItems)
        {
            if (item.GetItem() is LiquidContainerItem)
                return true;
        }
        return false;
    }

    /// <summary>Fills the first liquid container of the bag; on the server.</summary>
    public bool CraftLiquidFromWaterSource()
    {
        // TryDecrease stands last because it draws from the source; the other tests must pass
        // first.
        if (!IsServer || WaterSource is not { } source || !source.TryDecrease())
            return false;
        for (int i = 0; i < NonEquipItems.Count; i++)
        {
            if (NonEquipItems[i].GetItem() is not LiquidContainerItem container)
                continue;
            if (!container.TryRefill(this, i, source.LiquidType))
                return false;
            if (container.TryGetItem(source.LiquidType, out var filled))
                GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(ConnectionId, RewardGivenType.Crafting, filled.DataId, container.ContainUnit);
            return true;
        }
        return false;
    }

    public void OnEnterWaterSourceArea()
    {
        // Removing first keeps a single subscription if the area is entered twice; removing an
        // absent handler does nothing.
        onNonEquipItemsOperation -= TellOfBottles;
        onNonEquipItemsOperation += TellOfBottles;
        // The arguments aren't read; the call only reports the present state.
        TellOfBottles(default, 0);
    }

    public void OnExitWaterSourceArea()
    {
        // Unhooked before the report, so no later change of the bag can bring the sign back.
        onNonEquipItemsOperation -= TellOfBottles;
        ClientGenericActions.WaterSourceInReach(false);
    }

    // One may be emptied or filled while the player stands here.
    private void TellOfBottles(SyncListOperation operation, int index) =>
        ClientGenericActions.WaterSourceInReach(WaterSource is not null && HasEmptyWaterContainer());
}
