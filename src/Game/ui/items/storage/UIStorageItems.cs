/*
 * Lists the contents of one storage, padded with free places, and shows its weight and used slots
 * against their limits. Show with arguments notes which storage it is and lists it, directly if
 * the panel is visible, otherwise through OnEnabled. While the list is generated, OnGenerateEntry
 * adds up the totals that OnFrame then turns into text. OnDisabled drops the subscriptions, asks
 * the server to close a building's or guild's storage where needed, and clears what Show had set,
 * so the next opening must pass the arguments again.
 */
using Brevant;

namespace Torvane;

/// <summary>What lies in a storage, and how much of it is full.</summary>
public partial class UIStorageItems : UICharacterItems
{
    public UILocaleKeySetting formatKeyWeightLimit = new(UIFormatKeys.UI_FORMAT_CURRENT_WEIGHT);
    public UILocaleKeySetting formatKeySlotLimit = new(UIFormatKeys.UI_FORMAT_CURRENT_SLOT);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextWeightLimit;
    public TextWrapper? uiTextSlotLimit;

    private bool doNotCloseStorageOnDisable;
    /// <summary>
    /// What the two limit texts were last made from. It is null until the first frame, so the first
    /// comparison in WriteLimits differs and the texts get written.
    /// </summary>
    private (float TotalWeight, int WeightLimit, int UsedSlots, int SlotLimit, string? Language)? written;

    public StorageType StorageType { get; private set; }

    public string StorageOwnerId { get; private set; } = "";

    /// <summary>The building that it stands in.</summary>
    public BaseGameEntity? TargetEntity { get; private set; }

    /// <summary>Below 1 there is none.</summary>
    public int WeightLimit { get; private set; }

    /// <summary>Below 1 there is none.</summary>
    public int SlotLimit { get; private set; }

    public float TotalWeight { get; private set; }

    public int UsedSlots { get; private set; }

    public void Show(StorageType storageType, string storageOwnerId, BaseGameEntity? targetEntity, int weightLimit, int slotLimit)
    {
        (StorageType, StorageOwnerId, TargetEntity) = (storageType, storageOwnerId, targetEntity);
        (WeightLimit, SlotLimit) = (weightLimit, slotLimit);
        // A storage without an entity, or an entity without a title, gets the general name.
        uiTextTitle?.text = targetEntity?.Title ?? LocalizeManager.Instance.GetText("TEXT_STORAGE");
        if (IsVisible())
            ListItems();
        else
            Show();
    }

    public override void Hide() => Hide(false);

    /// <summary>Another one is about to be shown, so that this one needn't be closed on the server.</summary>
    public void Hide(bool doNotCloseStorageOnDisable)
    {
        // Must be set before base.Hide, because OnDisabled reads it to decide on the close
        // request, and resets it afterwards.
        this.doNotCloseStorageOnDisable = doNotCloseStorageOnDisable;
        base.Hide();
    }

    /// <summary>Free places are shown, too.</summary>
    public virtual void UpdateData(IList<CharacterItem> storageItems) =>
        UpdateData(GameInstance.PlayingCharacter, [.. storageItems, .. Enumerable.Repeat(CharacterItem.Empty, Math.Max(0, SlotLimit - storageItems.Count))]);

    public override void GenerateList()
    {
        (TotalWeight, UsedSlots) = (0, 0);
        base.GenerateList();
    }

    /// <summary>
    /// Counts one generated entry: 20 pieces of weight 0.5 add 10 to the weight but 1 to the slots.
    /// Padding entries return early, as they have no item to weigh.
    /// </summary>
    public void OnGenerateEntry(int indexOfData, CharacterItem characterItem)
    {
        if (characterItem.IsEmptySlot())
            return;
        UsedSlots++;
        TotalWeight += characterItem.GetItem()!.Weight * characterItem.amount;
    }

    protected override void OnEnabled()
    {
        inventoryType = InventoryType.StorageItems;
        // Subscribed before ListItems, or the first listing would leave both totals at zero.
        onGenerateEntry += OnGenerateEntry;
        ClientStorageActions.onNotifyStorageItemsUpdated += OnToldItems;
        ListItems();
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        onGenerateEntry -= OnGenerateEntry;
        ClientStorageActions.onNotifyStorageItemsUpdated -= OnToldItems;
        // Its lid would stay open for everybody.
        if (!doNotCloseStorageOnDisable && StorageType is StorageType.Building or StorageType.Guild && GameInstance.OpenedStorageType == StorageType)
        {
            (GameInstance.OpenedStorageType, GameInstance.OpenedStorageOwnerId) = (StorageType.None, "");
            // By now the opened storage has been cleared locally, without waiting for the server's
            // answer.
            GameInstance.ClientStorageHandlers?.RequestCloseStorage(ClientStorageActions.ResponseCloseStorage);
        }
        (StorageType, StorageOwnerId, TargetEntity, WeightLimit, SlotLimit) = (StorageType.None, "", null, 0, 0);
        doNotCloseStorageOnDisable = false;
        ItemDialogPopup.Instance?.Close();
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        // Costs little on each frame, since WriteLimits returns early while nothing has changed.
        WriteLimits();
        base.OnFrame();
        if (StorageType == StorageType.Building && !IsNear(TargetEntity))
            Hide();
    }

    /// <summary>
    /// False also if the building is missing or can't be activated, or if the player is gone, and
    /// then OnFrame closes the panel. The extra 1 leaves some room: with an activation distance of
    /// 3, it closes beyond 4.
    /// </summary>
    private static bool IsNear(BaseGameEntity? building) =>
        building is IActivatableEntity storage && GameInstance.PlayingCharacterEntity is { } player && player.Exists()
        && player.IsGameEntityInDistance(storage, storage.GetActivatableDistance() + 1);

    private void OnToldItems(List<CharacterItem> storageItems)
    {
        // Other kinds of storage, and a panel already reset to None, ignore the notice.
        if (StorageType is StorageType.Building or StorageType.Guild)
            UpdateData(storageItems);
    }

    private void ListItems() => UpdateData(OpenedStorage.GetItems(StorageType));

    private void WriteLimits()
    {
        // The language belongs to the comparison, so that switching it rewrites the texts even if
        // the numbers stay.
        var now = (TotalWeight, WeightLimit, UsedSlots, SlotLimit, LanguageManager.CurrentLanguageKey);
        if (written == now)
            return;
        written = now;
        uiTextWeightLimit?.text = WeightLimit < 1
            ? LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_UNLIMIT_WEIGHT))
            : TextFormat.Format(formatKeyWeightLimit.ToFormat(), TextFormat.Number(TotalWeight, "N2"), TextFormat.Number(WeightLimit, "N2"));
        uiTextSlotLimit?.text = SlotLimit < 1
            ? LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_UNLIMIT_SLOT))
            : TextFormat.Format(formatKeySlotLimit.ToFormat(), TextFormat.Number(UsedSlots, "N0"), TextFormat.Number(SlotLimit, "N0"));
    }
}
