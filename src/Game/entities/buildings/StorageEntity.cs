/*
 * Opens a building's storage to players, fills it for buildings of the map and drops its content
 * when the building is destroyed. The items themselves are read and written through
 * ServerStorageHandlers under StorageId. Each server update copies whether the storage is in use
 * into the synced isOpen, whose change handler invokes the authored events.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A building that holds items. They lie with the server's storages, under the building's id.</summary>
public partial class StorageEntity : BuildingEntity
{
    public Storage storage;
    [Authored] protected bool lockable;

    /// <summary>Else only its creator.</summary>
    public bool canUseByEveryone;

    /// <summary>What one of the map holds at first.</summary>
    [Authored] protected ItemAmount[] sceneStorageItems = [];
    [Authored] protected ItemDropManager sceneStorageRandomItemManager = new();
    public AuthoredEvent onInitialOpen = new();
    public AuthoredEvent onInitialClose = new();
    public AuthoredEvent onOpen = new();
    public AuthoredEvent onClose = new();

    /// <summary>Somebody looks into it.</summary>
    protected readonly SyncField<bool> isOpen = new() { Delivery = Delivery.ReliableOrdered };
    /// <summary>
    /// The value last written to isOpen by EntityUpdate, compared there so that the field is set
    /// just when the use changes.
    /// </summary>
    private bool _dirtyIsOpen;

    public Storage Storage => storage;

    public StorageId StorageId => new(StorageType.Building, Id);

    public override bool Lockable => lockable;

    public bool CanUseByEveryone => canUseByEveryone;

    public bool IsOpen => isOpen.Value;

    public override bool CanActivate() => !this.IsDead();

    public override void OnActivate()
    {
        // A locked storage asks for a password unless it is the one already opened. Both type and
        // owner id must match for that, since another kind of storage could be open.
        if (!Lockable || !IsLocked)
            Open("");
        else if (GameInstance.OpenedStorageType != StorageType.Building || GameInstance.OpenedStorageOwnerId != Id)
            ClientGenericActions.EnterBuildingPassword(this, Open);
    }

    public override void InitSceneObject()
    {
        base.InitSceneObject();
        // Fixed and random items pass through the same local Add, which skips missing items and
        // amounts of zero or less. The finished list is stored in one go, even if it is empty.
        var items = new List<CharacterItem>();
        foreach (var entry in sceneStorageItems)
            Add(entry.item, entry.amount);
        sceneStorageRandomItemManager.RandomItems(Add);
        GameInstance.ServerStorageHandlers?.SetStorageItems(StorageId, items);

        void Add(BaseItem? item, int amount)
        {
            if (item.Exists() && amount > 0)
                items.IncreaseItems(CharacterItem.Create(item, 1, amount));
        }
    }

    /// <summary>What it holds lies there, too.</summary>
    public override void Destroy()
    {
        // The flag is read before and after the base call, so the items are dropped just in the
        // call that turns isDestroyed from false to true. A repeated call drops nothing more.
        var isFirst = !isDestroyed;
        base.Destroy();
        if (isFirst && isDestroyed)
            LeaveItems();
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        isOpen.Changed -= OnIsOpenChange;
        isOpen.Changed += OnIsOpenChange;
    }

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        isOpen.Changed -= OnIsOpenChange;
    }

    protected override void EntityUpdate()
    {
        base.EntityUpdate();
        if (!IsServer || IsBuildMode || GameInstance.ServerStorageHandlers is not { } storages)
            return;
        var isUsed = storages.IsStorageEntityOpen(this);
        if (isUsed != _dirtyIsOpen)
            isOpen.Value = _dirtyIsOpen = isUsed;
    }

    private void LeaveItems()
    {
        if (GameInstance.ServerStorageHandlers is not { } storages)
            return;
        foreach (var item in storages.GetStorageItems(StorageId))
        {
            if (item.NotEmptySlot())
                ItemDropEntity.Drop(this, RewardGivenType.BuildingDestroyed, item, []);
        }
        // The storage is emptied after the drops, because the loop above reads from it. Left
        // filled, it would still hold what now lies on the ground.
        storages.SetStorageItems(StorageId, []);
        storages.NotifyStorageItemsUpdated(StorageType.Building, Id);
    }

    private void Open(string password) => GameInstance.PlayingCharacterEntity?.Building.CallServerOpenStorage(ObjectId, password);

    private void OnIsOpenChange(bool isInitial, bool value) =>
        (isInitial ? value ? onInitialOpen : onInitialClose : value ? onOpen : onClose).Invoke();
}
