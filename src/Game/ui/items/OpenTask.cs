using Torvane;

namespace Brevant;

/// <summary>What the bag lies open for: a bench, a counter, a chest, a trade.</summary>
internal static class OpenTask
{
    /// <summary>Whether the thing could be put there. Without a task everything can.</summary>
    public static bool Suits(CharacterItem item, bool isWorn)
    {
        if (item.GetItem() is not { } thing)
            return true;
        if (!UIBaseOwningCharacterItem.SuitsOpen(item, thing))
            return false;
        if (GameInstance.ItemUIVisibilityManager is not { } panels)
            return true;
        // Only benches take what is worn.
        if (isWorn)
            return TradePopup.Instance is null && !panels.IsStartVendingDialogVisible() && !panels.IsShopDialogVisible() && !OpenedStorage.IsShown;
        if (TradePopup.Instance is not null)
            return thing is { restrictDealing: false, restrictTrade: false };
        if (panels.IsStartVendingDialogVisible())
            return !thing.restrictDealing;
        if (panels.IsShopDialogVisible())
            return !thing.restrictSelling;
        return !OpenedStorage.IsShown || (UICampfireItems.Open is { } fire ? fire.IsGoodFor(item.dataId) : !thing.restrictStorage && (OpenedStorage.IsOwn || !thing.restrictDealing));
    }
}
