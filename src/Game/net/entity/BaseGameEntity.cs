using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// The base of everything in the world that the server tells clients about. The engine only makes, starts and destroys it;
/// its frames come from <see cref="BaseGameNetworkManager"/>.
/// </summary>
public abstract partial class BaseGameEntity : NetworkBehaviour, IGameEntity, ITargetableEntity, IEntityMovement
{
    [Authored] protected internal string entityTitle = "";
    [Authored] protected internal LanguageData[] entityTitles = [];

    /// <summary>Given by the server when it spawns the entity: the name of a player or a person.</summary>
    protected readonly SyncField<string> syncTitle = new();

    [Authored] protected GameObject[] ownerObjects = [];
    [Authored] protected GameObject[] nonOwnerObjects = [];
    [Authored] protected GameEntityModel? model;
    [Authored] protected Transform? cameraTargetTransform;
    [Authored] protected Transform? fpsCameraTargetTransform;
    [Authored] protected bool canSideSprint;
    [Authored] protected bool canBackwardSprint;

    /// <summary>The same for all made from one template.</summary>
    public virtual int EntityId { get => HashAssetId; set { } }

    /// <summary>For texts: tags in a name that a player has chosen are letters there, those of our own names aren't.</summary>
    public virtual string Title
    {
        get => string.IsNullOrEmpty(syncTitle.Value) ? EntityTitle : Markup.Neutralize(syncTitle.Value);
        set => syncTitle.Value = value;
    }

    public virtual string EntityTitle => Language.GetText(entityTitles, entityTitle);

    public SyncField<string> SyncTitle => syncTitle;

    public GameObject[] OwnerObjects => ownerObjects;

    public GameObject[] NonOwnerObjects => nonOwnerObjects;

    public virtual GameEntityModel? Model => model;

    public virtual float MoveAnimationSpeedMultiplier => 1;

    public virtual bool MuteFootstepSound => false;

    public bool CanSideSprint => canSideSprint;

    public bool CanBackwardSprint => canBackwardSprint;

    public IGameEntityComponent[] EntityComponents { get; set; } = [];

    public IEntityMovementComponent? Movement { get; set; }

    public BaseGameEntity Entity => this;

    public Transform EntityTransform => Transform;

    public GameObject EntityGameObject => GameObject;

    /// <summary>Of the vehicle, if its seat says so.</summary>
    public Transform CameraTargetTransform
    {
        get
        {
            var entity = this;
            while (entity.PassengingVehicleEntity is { } vehicle && entity.PassengingVehicleSeat.cameraTarget == VehicleSeatCameraTarget.Vehicle)
                entity = vehicle.Entity;
            return entity.cameraTargetTransform ?? entity.Transform;
        }
        set => cameraTargetTransform = value;
    }

    public Transform FpsCameraTargetTransform
    {
        get => fpsCameraTargetTransform ?? Transform;
        set => fpsCameraTargetTransform = value;
    }

    public GameInstance CurrentGameInstance => GameInstance.Singleton;

    public BaseGameplayRule CurrentGameplayRule => GameInstance.Singleton.GameplayRule;

    public BaseGameNetworkManager CurrentGameManager => BaseGameNetworkManager.Singleton!;

    public BaseMapInfo? CurrentMapInfo => BaseGameNetworkManager.CurrentMapInfo;

    public virtual EntityInfo GetInfo() => EntityInfo.Empty;

    public virtual bool IsHide() => false;

    public virtual bool SetAsTargetInOneClick() => false;

    public virtual bool NotBeingSelectedOnClick() => false;

    public virtual Bounds MakeLocalBounds() => GameplayUtils.MakeLocalBoundsByCollider(Transform);

    public virtual void PrepareRelatesData()
    {
        var collections = new List<IPoolDescriptorCollection>();
        GameObject.GetAllInChildren(collections, true);
        GameInstance.AddPoolingObjects(collections);
    }
}
