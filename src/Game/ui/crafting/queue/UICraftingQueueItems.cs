/*
 * Shows the orders of one queue and feeds the formula lists that order there. RegisterEvent falls
 * back to the player's own queue if no Source was given, and binds OnQueueItemsOperation, which
 * rewrites one row or the whole list when the queue changes. Opening binds; closing unbinds and
 * clears the source; Show moves the binding if the panel is already open. OnFrame closes the panel
 * once the source is gone or the player is too far from it.
 */
using Engine.Net;

namespace Torvane;

/// <summary>The orders of a workbench, or of the player's own hands, and what can be ordered there.</summary>
public partial class UICraftingQueueItems : CharacterRecordList<CraftingQueueItem, UICraftingQueueItem, UICraftingQueueItemSelectionManager>
{
    public UIItemCraftFormulas? uiFormulas;
    public List<UIItemCraftFormulas> uiMultiFormulas = [];
    public bool selectFirstEntryByDefault;

    /// <summary>
    /// UnregisterEvent reads this field directly, as the property gives null for a component that
    /// no longer exists.
    /// </summary>
    private ICraftingQueueSource? source;

    /// <summary>None while the panel is closed.</summary>
    public ICraftingQueueSource? Source { get => source is Component component && !component.Exists() ? null : source; set => source = value; }

    protected override ICharacterData? Owner => GameInstance.PlayingCharacterEntity;

    public void Show(ICraftingQueueSource? source)
    {
        // Has to happen before Source is replaced, or the old queue would go on calling this
        // panel.
        if (IsVisible())
            UnregisterEvent();
        Source = source;
        // A panel that is already open isn't enabled again, so the new queue is bound and the
        // lists are filled here.
        if (IsVisible())
        {
            RegisterEvent();
            if (uiFormulas.Exists())
                Own(uiFormulas);
            uiMultiFormulas.ForEach(Own);
            UpdateData();
        }
        Show();
    }

    /// <summary>What is made by hand.</summary>
    public void ShowPlayerCraftingQueue() => Show(null);

    public virtual void UpdateData()
    {
        // Without a source the rows stay as they are.
        if (Source is not { } queue)
            return;
        ShowRows([.. queue.QueueItems]);
        if (selectFirstEntryByDefault && CacheSelectionManager.SelectedUI is null)
            CacheSelectionManager.Get(0)?.OnClickSelect();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        uiDialog?.CraftingQueueManager = this;
        // Goes before the lists are filled, because it settles Source, by which they pick their
        // formulas.
        RegisterEvent();
        if (uiFormulas.Exists())
        {
            // Set before Show, since a list that is enabled may ask for the source at once, as
            // OfferedFormulas does when it has no categories.
            uiFormulas.CraftingQueueManager = this;
            uiFormulas.Show();
        }
        uiMultiFormulas.ForEach(Own);
        UpdateData();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Unbinding needs the source, so that is cleared afterwards. The next opening without one
        // then falls back to the player's own queue.
        UnregisterEvent();
        Source = null;
    }

    // A workbench only works for those who stay.
    protected override void OnFrame()
    {
        // A missing source closes the panel by itself; the distance only counts while there is a
        // player to measure from.
        if (Source is not { } queue || GameInstance.PlayingCharacterEntity is { } player && !queue.IsInCraftDistance(player.EntityTransform.Position))
            Hide();
    }

    protected override object? IdOf(CraftingQueueItem record) => record.dataId;

    protected override void Fill(UICraftingQueueItem row, CraftingQueueItem record, int index)
    {
        row.CraftingQueueManager = this;
        base.Fill(row, record, index);
    }

    private void Own(UIItemCraftFormulas formulas)
    {
        formulas.CraftingQueueManager = this;
        formulas.UpdateData();
    }

    private void RegisterEvent()
    {
        Source ??= GameInstance.PlayingCharacterEntity?.Crafting;
        if (Source is not { } bound)
            return;
        // Removing first keeps a single binding if this runs twice for the same queue; removing a
        // handler that isn't bound does nothing.
        bound.QueueItems.Changed -= OnQueueItemsOperation;
        bound.QueueItems.Changed += OnQueueItemsOperation;
    }

    private void UnregisterEvent()
    {
        // Also of a workbench that is gone.
        if (source is not null)
            source.QueueItems.Changed -= OnQueueItemsOperation;
    }

    // Once a second an order only tells its time.
    private void OnQueueItemsOperation(SyncListOperation operation, int index)
    {
        // A single row is rewritten only if a Set kept the same recipe at its index. Anything
        // else, such as an insert or a removal, can shift the orders against the rows, so the list
        // is made anew.
        if (operation == SyncListOperation.Set && Source is { } queue
            && CacheSelectionManager.Get(index) is { } row && row.Data.dataId == queue.QueueItems[index].dataId)
            Fill(row, queue.QueueItems[index], index);
        else
            UpdateData();
    }
}
