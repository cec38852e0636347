/*
 * Turns the engine's calls and the manager's frames into hooks for subclasses and events for
 * listeners. At the start and in each frame the components come first, then the entity's own hook,
 * then the event. OnCreated collects the components on which the later steps run, OnStarted
 * registers the entity with the manager and OnDestroyed takes it out again. In between, DoUpdate
 * and DoLateUpdate run the components only while IsUpdateEntityComponents holds, but the entity's
 * own hooks regardless of it.
 */
using Engine.Net;

namespace Torvane;

// From its making to its end, and its frames between.
public abstract partial class BaseGameEntity
{
    /// <summary>
    /// The last value handed to Identity, so that it is written only on a change.
    /// </summary>
    private bool dirtyIsHide;
    /// <summary>
    /// Null until the first late frame, so that listeners hear the first answer too, whether it is
    /// true or false.
    /// </summary>
    private bool? wasUpdateEntityComponents;

    public event Action? onStart;
    public event Action? onEnable;
    public event Action? onDisable;
    public event Action? onUpdate;
    public event Action? onLateUpdate;
    public event Action? onSetup;
    public event Action? onSetupNetElements;
    public event Action? onSetOwnerClient;
    public event IsUpdateEntityComponentsDelegate? onIsUpdateEntityComponentsChanged;
    public event NetworkDestroyDelegate? onNetworkDestroy;

    /// <summary>False for what the server runs alone while nobody sees it.</summary>
    public virtual bool IsUpdateEntityComponents => !IsServer || !IsOwnedByServer || Identity.HasSubscribers;

    public virtual void InitialRequiredComponents()
    {
        // What was authored stays, only gaps are filled. Movement is looked up anew at each call.
        model ??= Get<GameEntityModel>();
        cameraTargetTransform ??= Transform;
        fpsCameraTargetTransform ??= Transform;
        Movement = Get<IEntityMovementComponent>();
    }

    protected virtual void EntityAwake() { }

    protected virtual void EntityStart() { }

    protected virtual void EntityOnDestroy()
    {
        // Frees the seat it may still hold in a vehicle; other peers leave this to the server.
        if (IsServer)
            ExitVehicle();
    }

    protected virtual void EntityOnEnable() { }

    protected virtual void EntityOnDisable() { }

    protected virtual void EntityOnSetOwnerClient()
    {
        foreach (var shown in ownerObjects)
        {
            if (shown.Exists())
                shown.SetActive(IsOwnerClient);
        }
        foreach (var shown in nonOwnerObjects)
        {
            if (shown.Exists())
                shown.SetActive(!IsOwnerClient);
        }
    }

    protected virtual void EntityUpdate()
    {
        if (Movement is not null)
        {
            // Its own component is off while it sits in a vehicle. StopMove comes first, while the
            // component is still enabled.
            var isMoving = PassengingVehicleEntity is null;
            if (Movement.Enabled != isMoving)
            {
                if (!isMoving)
                    Movement.StopMove();
                Movement.Enabled = isMoving;
            }
        }
        // A server that is no client skips animation unless the game instance asks for it.
        if (Model is not { } shown || !(IsClient || CurrentGameInstance.updateAnimationAtServer))
            return;
        if (shown is IMoveableModel moveable)
        {
            moveable.SetMoveAnimationSpeedMultiplier(MoveAnimationSpeedMultiplier);
            // These states come from ActiveMovement, so a passenger is animated by those of the
            // vehicle.
            moveable.SetMovementState(MovementState, ExtraMovementState, Direction2D, false);
        }
        shown.UpdateAnimation(Time.UnscaledDelta);
    }

    protected virtual void EntityLateUpdate()
    {
        // Follows the seat late in the frame, after DoUpdate; without a seat transform it stays
        // where it is.
        if (PassengingVehicleEntity is not null && PassengingVehicleSeat.passengingTransform is { } seat && seat.GameObject.Exists())
            Transform.SetPose(seat.Position, seat.Rotation);
        TeleportIfPending();
    }

    protected virtual void SetupNetElements()
    {
        onSetupNetElements?.Invoke();
        // Set after the listeners have run, so these settings hold over theirs.
        syncTitle.Delivery = Delivery.ReliableOrdered;
        syncTitle.Mode = SyncMode.ServerToClients;
    }

    /// <summary>Each frame, from the network manager.</summary>
    public void DoUpdate()
    {
        if (!GameObject.ActiveInHierarchy)
            return;
        if (IsUpdateEntityComponents)
        {
            foreach (var component in EntityComponents)
            {
                if (component.Enabled)
                    component.EntityUpdate();
            }
        }
        EntityUpdate();
        onUpdate?.Invoke();
        var isHide = IsHide();
        if (isHide == dirtyIsHide)
            return;
        dirtyIsHide = isHide;
        Identity.IsHide = isHide;
    }

    /// <summary>Late in each frame, from the network manager.</summary>
    public void DoLateUpdate()
    {
        var isUpdate = IsUpdateEntityComponents;
        if (isUpdate)
        {
            foreach (var component in EntityComponents)
            {
                if (component.Enabled)
                    component.EntityLateUpdate();
            }
        }
        // Compares the answer read before the loop, so components and listeners go by the same
        // one.
        if (wasUpdateEntityComponents != isUpdate)
        {
            wasUpdateEntityComponents = isUpdate;
            onIsUpdateEntityComponentsChanged?.Invoke(isUpdate);
        }
        EntityLateUpdate();
        onLateUpdate?.Invoke();
    }

    protected sealed override void OnCreated()
    {
        // Comes first, so that Movement and the camera targets are already filled when a
        // component's EntityAwake runs.
        InitialRequiredComponents();
        EntityComponents = GameObject.GetAll<IGameEntityComponent>();
        foreach (var component in EntityComponents)
        {
            component.EntityAwake();
            component.Enabled = true;
        }
        EntityAwake();
        this.InvokeInstanceDevExtMethods("Awake");
    }

    protected sealed override void OnStarted()
    {
        foreach (var component in EntityComponents)
        {
            if (component.Enabled)
                component.EntityStart();
        }
        EntityStart();
        onStart?.Invoke();
        // Registered last, when the components and the listeners of onStart have run.
        BaseGameNetworkManager.Singleton?.RegisterGameEntity(this);
    }

    protected sealed override void OnEnabled()
    {
        EntityOnEnable();
        onEnable?.Invoke();
    }

    protected sealed override void OnDisabled()
    {
        EntityOnDisable();
        onDisable?.Invoke();
    }

    protected sealed override void OnDestroyed()
    {
        // Disabled components are told as well, unlike at the start.
        foreach (var component in EntityComponents)
            component.EntityOnDestroy();
        EntityOnDestroy();
        this.InvokeInstanceDevExtMethods("OnDestroy");
        BaseGameNetworkManager.Singleton?.UnregisterGameEntity(this);
    }

    protected override void OnSetup()
    {
        onSetup?.Invoke();
        SetupNetElements();
    }

    protected override void OnSetOwnerClient(bool isOwnerClient)
    {
        EntityOnSetOwnerClient();
        onSetOwnerClient?.Invoke();
    }

    protected override void OnNetworkDestroy(byte reasons) => onNetworkDestroy?.Invoke(reasons);
}
