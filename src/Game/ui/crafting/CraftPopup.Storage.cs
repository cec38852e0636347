/*
 * Asks the server to put the player's items into storage, and refreshes the popup after the
 * answer. The handler listens only from the request until the answer; if none comes, OnDestroyed
 * takes it off. The toggle is remembered in Preferences under the key of PlayerStoragePopup, so
 * both use the same setting.
 */
using Engine.Storage;
using Engine.Widgets;
using Torvane;

namespace Brevant;

// Near a storage, everything can be put away without leaving the workbench.
public partial class CraftPopup
{
    /// <summary>What can be used stays in the bag.</summary>
    public Toggle? ignoreMoveUsableItemToggle;

    public void OnMoveAllItemToStorage()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        // Taken off first, so that pressing twice before the answer doesn't add the handler twice
        // and refresh twice.
        ClientStorageActions.OnResponseMoveAllItemToStorage -= OnResponseMoveAllItemToStorage;
        ClientStorageActions.OnResponseMoveAllItemToStorage += OnResponseMoveAllItemToStorage;
        player.CallServerMoveAllItemToStorage(ignoreMoveUsableItemToggle is { IsOn: true });
    }

    public void OnResponseMoveAllItemToStorage()
    {
        ClientStorageActions.OnResponseMoveAllItemToStorage -= OnResponseMoveAllItemToStorage;
        DelayRefresh().Forget();
    }

    /// <summary>
    /// Waits and shows the loading object just as after a craft.
    /// </summary>
    public Task DelayRefresh() => CraftingProcess();

    public void OnIgnoreMoveUsableItemChanged(bool isOn) => Preferences.SetInt(PlayerStoragePopup.IgnoreMoveUsableItemKey, isOn ? 1 : 0);

    private void PrepareStorage()
    {
        moveAllItemToStorageButton?.onClick.Add(OnMoveAllItemToStorage);
        ignoreMoveUsableItemToggle?.SetSilently(Preferences.GetInt(PlayerStoragePopup.IgnoreMoveUsableItemKey) == 1);
        ignoreMoveUsableItemToggle?.onValueChanged.Add(OnIgnoreMoveUsableItemChanged);
    }
}
