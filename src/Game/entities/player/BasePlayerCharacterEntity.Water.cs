namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>The well or shore at which the player stands.</summary>
    public WaterSource? WaterSource { get; set; }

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
        if (!IsServer || WaterSource is not { } source || !source.TryDecrease())
            return false;
        for (int i = 0; i < NonEquipItems.Count; i++)
        {
            if (NonEquipItems[i].GetItem() is LiquidContainerItem container)
                return container.TryRefill(this, i, source.LiquidType);
        }
        return false;
    }

    public void OnEnterWaterSourceArea()
    {
        if (HasEmptyWaterContainer())
            BaseUISceneGameplay.Singleton?.ShowCraftWaterButton(true);
    }

    public void OnExitWaterSourceArea() => BaseUISceneGameplay.Singleton?.ShowCraftWaterButton(false);
}
