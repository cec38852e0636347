using Brevant;

namespace Torvane;

// Putting everything away takes a moment, and the player is told so.
public abstract partial class BasePlayerCharacterEntity
{
    public void CallServerMoveAllItemToStorage(bool ignoreMoveUsableItem) => MoveAllItemToStorage(ignoreMoveUsableItem).Forget();

    protected virtual void ResponseMoveAllItemToStorage(int movedItemCount)
    {
        UIManager.Instance?.HideLoading();
        if (movedItemCount > 0)
        {
            ClientStorageActions.OnResponseMoveAllItemToStorage?.Invoke();
            return;
        }
        ClientStorageActions.OnResponseMoveAllItemToStorage = null;
        UIManager.Instance?.AlertPopup("", "Your storage is also full or no item can move to storage.", null);
    }

    private async Task MoveAllItemToStorage(bool ignoreMoveUsableItem)
    {
        if (!IsInSafeArea)
            return;
        if (UIManager.Instance is { } ui)
            await ui.ShowLoading();
        requestMoveAllItemToStorage.Send(this, ignoreMoveUsableItem);
    }
}
