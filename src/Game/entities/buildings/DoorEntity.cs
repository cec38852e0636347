/*
 * Lets a player open and close a door through requests to the server. OnActivate picks the request
 * from the synced open state and the lock, and doesn't change the door itself. When isOpen
 * changes, the handler hooked up in OnSetup invokes the matching authored event.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Anybody may close it; who may open it depends on its lock.</summary>
public partial class DoorEntity : BuildingEntity
{
    [Authored] protected bool lockable;
    public AuthoredEvent onInitialOpen = new();
    public AuthoredEvent onInitialClose = new();
    public AuthoredEvent onOpen = new();
    public AuthoredEvent onClose = new();
    protected readonly SyncField<bool> isOpen = new() { Delivery = Delivery.ReliableOrdered };

    public override bool Lockable => lockable;

    /// <summary>Set by the server.</summary>
    public bool IsOpen { get => isOpen.Value; set => isOpen.Value = value; }

    public override bool CanActivate() => !this.IsDead();

    public override void OnActivate()
    {
        // Being open is tested before the lock, so a locked door that stands open can be closed
        // without a password.
        if (IsOpen)
            GameInstance.PlayingCharacterEntity?.Building.CallServerCloseDoor(ObjectId);
        else if (Lockable && IsLocked)
            ClientGenericActions.EnterBuildingPassword(this, Open);
        else
            Open("");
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

    /// <summary>
    /// Also the callback of the password prompt. Without a playing character no request is sent.
    /// </summary>
    private void Open(string password) => GameInstance.PlayingCharacterEntity?.Building.CallServerOpenDoor(ObjectId, password);

    private void OnIsOpenChange(bool isInitial, bool value) =>
        (isInitial ? value ? onInitialOpen : onInitialClose : value ? onOpen : onClose).Invoke();
}
