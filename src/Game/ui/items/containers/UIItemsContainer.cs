/*
 * Lists what one container holds and asks the server for what the player takes. UpdateData with an
 * entity sets the target and fills the rows, and Follow listens to its Items so that each change
 * fills them again. OnEnabled and OnDisabled start and end that listening, and OnFrame hides the
 * list once the target is gone or out of reach. Taking something changes no row by itself; the
 * rows change when the container's Items do.
 */
using Brevant;
using Engine.Net;

namespace Torvane;

/// <summary>What somebody has left behind. It closes when the player goes away, or when nothing is left.</summary>
public partial class UIItemsContainer : UICharacterItems
{
    /// <summary>A click takes at once.</summary>
    public bool pickUpOnSelect;

    public bool doNotAskForAmount = true;

    public TextWrapper? uiTextTitle;

    /// <summary>
    /// Sent as the amount when a stack of several is taken without asking.
    /// </summary>
    private const int WholeStack = -1;

    /// <summary>
    /// The container the handler hangs on. TargetEntity can change or turn null before the handler
    /// is removed, so it can't serve for that.
    /// </summary>
    private ItemsContainerEntity? followed;
    /// <summary>
    /// False while the rows are being filled, so that a selection made by the filling isn't taken
    /// for a click.
    /// </summary>
    private bool readyToPickUp;

    /// <summary>
    /// Gives null as soon as the entity no longer exists, so a test for null is enough for its
    /// users.
    /// </summary>
    public ItemsContainerEntity? TargetEntity { get => field.Exists() ? field : null; protected set; }

    public void Show(ItemsContainerEntity targetEntity)
    {
        UpdateData(targetEntity);
        Show();
    }

    public void UpdateData(ItemsContainerEntity? targetEntity)
    {
        TargetEntity = IsInReach(targetEntity) ? targetEntity : null;
        if (TargetEntity is null)
            return;
        // A hidden list only remembers its target here. OnEnabled begins to follow it once the
        // list is shown.
        if (GameObject.ActiveInHierarchy)
            Follow(TargetEntity);
        uiTextTitle?.text = TargetEntity.Title ?? "";
        UpdateData();
    }

    public virtual void UpdateData()
    {
        inventoryType = InventoryType.ItemsContainer;
        readyToPickUp = false;
        UpdateData(GameInstance.PlayingCharacter, TargetEntity?.Items);
        readyToPickUp = true;
    }

    public virtual void OnItemsOperation(SyncListOperation operation, int index) => UpdateData();

    /// <summary>For a button.</summary>
    public void OnClickPickUpSelectedItem()
    {
        // The index comes from a row but is checked against the container itself, which may have
        // become shorter.
        if (CacheSelectionManager.SelectedUI is not { IndexOfData: >= 0 and var index } || TargetEntity is not { } container || index >= container.Items.Count)
            return;
        var amount = container.Items[index].amount;
        // One piece is sent as 1 and a stack as -1. Only with doNotAskForAmount off is there a
        // question, and it proposes the whole stack.
        if (amount == 1 || doNotAskForAmount)
            OnClickPickUpItemsContainerConfirmed(index, amount == 1 ? 1 : WholeStack);
        else
            AmountQuestion.Ask(
                UITextKeys.UI_MOVE_ITEM_FROM_ITEMS_CONTAINER, UITextKeys.UI_MOVE_ITEM_FROM_ITEMS_CONTAINER_DESCRIPTION,
                container.Items[index].GetItem(), amount, amount, wanted => OnClickPickUpItemsContainerConfirmed(index, wanted));
    }

    public void OnClickPickUpItemsContainerConfirmed(int selectedIndex, int amount)
    {
        if (TargetEntity is { } container)
            GameInstance.PlayingCharacterEntity?.CallServerPickupItemFromContainer(container.ObjectId, selectedIndex, amount);
    }

    /// <summary>For a button.</summary>
    public void OnClickPickUpAllItems()
    {
        if (TargetEntity is { } container)
            GameInstance.PlayingCharacterEntity?.CallServerPickupAllItemsFromContainer(container.ObjectId);
    }

    public override void OnSelect(UICharacterItem ui)
    {
        base.OnSelect(ui);
        if (!pickUpOnSelect || !readyToPickUp)
            return;
        OnClickPickUpSelectedItem();
        CacheSelectionManager.DeselectSelectedUI(); // so that the next click asks again for what was refused
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Follow(TargetEntity);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Follow(null);
        ItemDialogPopup.Instance?.Close();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsInReach(TargetEntity))
            Hide();
    }

    /// <summary>
    /// The reach is one unit longer than the distance for opening: a container that opens at 3 is
    /// tested against 4. A missing container or player counts as out of reach.
    /// </summary>
    private static bool IsInReach(ItemsContainerEntity? container) =>
        container.Exists() && GameInstance.PlayingCharacterEntity is { } player && player.Exists()
        && player.IsGameEntityInDistance(container, container.GetActivatableDistance() + 1);

    private void Follow(ItemsContainerEntity? container)
    {
        // Letting go comes first, so following the same container twice still leaves one handler.
        followed?.Items.Changed -= OnItemsOperation;
        followed = container;
        followed?.Items.Changed += OnItemsOperation;
    }
}
