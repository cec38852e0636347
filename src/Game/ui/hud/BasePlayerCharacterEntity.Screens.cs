using Brevant;

namespace Torvane;

// Putting everything away takes a moment, and the player is told so.
public abstract partial class BasePlayerCharacterEntity
{
    public void CallServerMoveAllItemToStorage(bool ignoreMoveUsableItem) => MoveAllItemToStorage(ignoreMoveUsableItem).Forget();

    protected virtual void ResponseMoveAllItemToStorage(int movedItemCount)
    {
        HearAnswer();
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
        // Whoever waits to go on mustn't do so after another time.
        if (!IsInSafeArea || !await AskServer(() => requestMoveAllItemToStorage.Send(this, ignoreMoveUsableItem)))
            ClientStorageActions.OnResponseMoveAllItemToStorage = null;
    }
}
