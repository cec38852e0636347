using Brevant;

namespace Torvane;

/// <summary>The player wants to make something. Screens listen here.</summary>
public static partial class ClientCraftingActions
{
    public static event Action<WorkbenchEntity>? onActivateWorkbench;
    public static event Action<ICraftingQueueSource>? onActivateCraftingQueue;
    public static event Action<CraftStationEntity, StationType, Action>? onOpenCraftStation;
    public static event Action<CraftStationEntity, Action>? onOpenRepairStation;
    public static event Action<CampfireEntity>? onChooseFuel;
    public static event Action<CraftStationEntity>? onLeaveCraftStation;

    /// <summary>Each order made there comes back as <c>CallServerCraftItemByWorkbench</c>.</summary>
    public static void ActivateWorkbench(WorkbenchEntity workbench) => onActivateWorkbench?.Invoke(workbench);

    /// <summary>Orders go through <c>CallServerAppendCraftingQueueItem</c>.</summary>
    public static void ActivateCraftingQueue(ICraftingQueueSource source) => onActivateCraftingQueue?.Invoke(source);

    /// <summary>Orders go through <c>CallServerCraftItemByCraftStation</c>.</summary>
    /// <param name="onCompleted">For the screen to call when it closes.</param>
    public static void OpenCraftStation(CraftStationEntity station, StationType stationType, Action onCompleted) =>
        onOpenCraftStation?.Invoke(station, stationType, onCompleted);

    /// <summary>Orders go through <c>CallServerRepairItem</c>.</summary>
    public static void OpenRepairStation(CraftStationEntity station, Action onCompleted) => onOpenRepairStation?.Invoke(station, onCompleted);

    /// <summary>What is chosen goes to <c>CallServerToLightFire</c>.</summary>
    public static void ChooseFuel(CampfireEntity campfire) => onChooseFuel?.Invoke(campfire);

    /// <summary>The player has walked away, or the fire went out: its screens close.</summary>
    public static void LeaveCraftStation(CraftStationEntity station) => onLeaveCraftStation?.Invoke(station);
}
