/*
 * Opens the panels that belong to a talk and keeps a list of them, so they can be closed together.
 * Open shows a panel and Remember lists it; the crafting and storage parts call Remember for
 * theirs as well. The list empties in two ways: HideNpcDialog closes everything and tells the
 * server, while a dialog event from the character spares storage and crafting panels.
 */
using Brevant;

namespace Torvane;

// What people of the world open: they offer to work, and the player brings the thing.
public partial class UISceneGameplay
{
    /// <summary>For games without the popup.</summary>
    public UINpcDialog? uiNpcDialog;

    public UIQuestRewardItemSelection? uiQuestRewardItemSelection;

    private readonly List<UIBase> _openedNpcDialogs = [];

    public override bool IsShopDialogVisible() =>
        NpcDialogPopup.Instance is { IsShopOpen: true } || uiNpcDialog is { Data.IsShop: true } && uiNpcDialog.IsVisible();

    /// <summary>
    /// A panel that was closed by itself stays in the list, so being listed isn't enough and
    /// visibility is asked too.
    /// </summary>
    public override bool IsServed => _openedNpcDialogs.Exists(static panel => panel.IsVisible());

    public void ShowNpcDialog(BaseNpcDialog? npcDialog)
    {
        if (uiNpcDialog is null)
            return;
        // A null dialog means the talk is over.
        if (npcDialog is null)
        {
            uiNpcDialog.Hide();
            return;
        }
        uiNpcDialog.Data = npcDialog;
        Open(uiNpcDialog);
    }

    public void ShowQuestRewardItemSelection(Quest? quest)
    {
        if (uiQuestRewardItemSelection is null)
            return;
        if (quest is null)
        {
            uiQuestRewardItemSelection.Hide();
            return;
        }
        // When TakeWish returns true, the selection isn't opened for this quest.
        if (UIQuestRewardItemSelection.TakeWish(quest))
            return;
        Open(uiQuestRewardItemSelection);
        uiQuestRewardItemSelection.UpdateData(quest);
    }

    public void HideQuestRewardItemSelection() => uiQuestRewardItemSelection?.Hide();

    public void OnShowNpcRefineItem() => Open(uiRefineItem);

    public void OnShowNpcReforgeItem() => Open(uiReforgeItem);

    public void OnShowNpcDismantleItem() => Open(uiDismantleItem);

    public void OnShowNpcRepairItem() => Open(uiRepairItem);

    /// <summary>The player goes his way.</summary>
    public void HideNpcDialog()
    {
        // With nothing listed, the server isn't told either.
        if (_openedNpcDialogs.Count == 0)
            return;
        HideOpenedNpcDialogs(static _ => true);
        // The panels close even without a character; only the call to the server is left out then.
        GameInstance.PlayingCharacterEntity?.NpcAction.CallServerHideNpcDialog();
    }

    // A storekeeper's farewell may come after his chest has opened.
    private void OnShowNpcDialog(BaseNpcDialog? npcDialog) =>
        HideOpenedNpcDialogs(static panel => panel is not (UIStorageItems or UIItemCrafts or UICraftingQueueItems));

    private void Open(UIBaseOwningCharacterItem? panel)
    {
        if (panel is null)
            return;
        // A thing left from an earlier use must not still lie in the panel when it opens. The cast
        // below picks the other overload; without it this method would call itself without end.
        panel.UnsetData();
        Open((UIBase)panel);
        GenericLayoutPanel.Instance?.OpenBag(panel);
    }

    private void Open(UIBase panel)
    {
        panel.Show();
        Remember(panel);
    }

    private void Remember(UIBase panel)
    {
        // Opening a panel twice must not list it twice, or it would be hidden twice.
        if (!_openedNpcDialogs.Contains(panel))
            _openedNpcDialogs.Add(panel);
    }

    private void HideOpenedNpcDialogs(Func<UIBase, bool> isMeant)
    {
        // Backwards, because RemoveAt moves the later entries down. Going forwards over A, B, C,
        // removing A at 0 puts B there, and the step to 1 would skip it.
        for (var i = _openedNpcDialogs.Count - 1; i >= 0; i--)
        {
            var panel = _openedNpcDialogs[i];
            if (!isMeant(panel))
                continue;
            _openedNpcDialogs.RemoveAt(i);
            panel.Hide();
        }
    }
}
