using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Something that players put up: a wall, a chest, a campfire. A copy that is on no network shows its builder how it would
/// stand.
/// </summary>
public partial class BuildingEntity : DamageableEntity, IBuildingSaveData, IActivatableEntity, IHoldActivatableEntity
{
    private static readonly RemoteCall<BuildingEntity> allOnBuildingConstruct = new(CallTarget.All, building => building.AllOnBuildingConstruct());
    private static readonly RemoteCall<BuildingEntity> allOnBuildingDestroy = new(CallTarget.All, building => building.AllOnBuildingDestroy());

    [Authored] protected bool destroyWhenParentDestroyed;
    [Authored] protected bool notBeingSelectedOnClick = true;
    [Authored] protected int maxHp = 100;

    /// <summary>Seconds; 0 for ever.</summary>
    [Authored] protected float lifeTime;

    /// <summary>How many of this kind a character may have on a map; 0 for any number.</summary>
    public int buildLimit;

    /// <summary>What is left when it is destroyed.</summary>
    [Authored] protected List<ItemAmount> droppingItems = [];

    [Authored] protected float destroyDelay = 2;
    public ContentType passwordContentType = ContentType.Pin;
    public int passwordLength = 6;
    public AuthoredEvent onBuildingDestroy = new();
    public AuthoredEvent onBuildingConstruct = new();

    /// <summary>What stands on it. On the server.</summary>
    protected readonly HashSet<BuildingEntity> children = [];
    protected bool parentFound;
    protected bool isDestroyed;

    public override int MaxHp => maxHp;

    public float LifeTime => lifeTime;

    public virtual bool Lockable => false;

    public override bool NotBeingSelectedOnClick() => notBeingSelectedOnClick;

    public virtual float GetActivatableDistance() => CurrentGameInstance.conversationDistance;

    // Its window says what it is, and afterwards its life would look like a foe's.
    public virtual bool ShouldClearTargetAfterActivated() => IsOfUse;

    public virtual bool ShouldBeAttackTarget() => false;

    public virtual bool ShouldNotActivateAfterFollowed() => false;

    public virtual bool CanActivate() => true;

    public virtual void OnActivate() { }

    /// <summary>Walls, floors and roofs only stand there.</summary>
    public bool IsOfUse => GetType() != typeof(BuildingEntity);

    public virtual bool CanHoldActivate() => !this.IsDead();

    public virtual void OnHoldActivate() => ClientGenericActions.ManageBuilding(this);

    /// <summary>What it stood on is gone.</summary>
    public void LoseParent()
    {
        if (destroyWhenParentDestroyed)
            Destroy();
    }

    public void AddChildren(BuildingEntity building) => children.Add(building);

    public void CallAllOnBuildingConstruct() => allOnBuildingConstruct.Send(this);

    public void CallAllOnBuildingDestroy() => allOnBuildingDestroy.Send(this);

    /// <summary>On the server. What it leaves lies there at once; it goes a little later.</summary>
    public virtual void Destroy()
    {
        if (!IsServer)
            return;
        CurrentHp = 0;
        if (isDestroyed)
            return;
        isDestroyed = true;
        CallAllOnBuildingDestroy();
        foreach (var left in droppingItems)
        {
            if (left.item.Exists() && left.amount != 0)
                ItemDropEntity.Drop(this, RewardGivenType.BuildingDestroyed, CharacterItem.Create(left.item, 1, left.amount), []);
        }
        NetworkDestroy(destroyDelay);
    }

    protected virtual void AllOnBuildingConstruct() => onBuildingConstruct.Invoke();

    protected virtual void AllOnBuildingDestroy() => onBuildingDestroy.Invoke();

    protected override void EntityAwake()
    {
        isStaticHitBoxes = true;
        base.EntityAwake();
        if (CurrentGameInstance.Exists()) // a map may be looked at without a game
            (GameObject.Tag, GameObject.Layer) = (CurrentGameInstance.buildingTag, CurrentGameInstance.buildingLayer);
        MigrateBuildingType();
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        isDestroyed = false;
        children.Clear();
        parentId.Changed -= OnParentIdChange;
        parentId.Changed += OnParentIdChange;
    }

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        parentId.Changed -= OnParentIdChange;
    }

    protected override void EntityUpdate()
    {
        base.EntityUpdate();
        if (!IsServer || IsBuildMode || isDestroyed || lifeTime <= 0)
            return;
        RemainsLifeTime = MathF.Max(0, RemainsLifeTime - Time.Delta);
        if (RemainsLifeTime <= 0)
            Destroy();
    }

    protected override void EntityLateUpdate()
    {
        base.EntityLateUpdate();
        if (IsBuildMode)
            UpdateBuildMode();
        else if (IsServer && !parentFound && ParentId.Length > 0)
            FindParent();
    }

    protected override void OnNetworkDestroy(byte reasons)
    {
        base.OnNetworkDestroy(reasons);
        if (reasons != DestroyReasons.RequestedToDestroy)
            return;
        // All at once, or what the first leaves would be laid on the next.
        var falling = children.Where(child => child.Exists() && child.destroyWhenParentDestroyed).ToArray();
        foreach (var child in falling)
            child.CurrentHp = 0;
        foreach (var child in falling)
            child.Destroy();
        children.Clear();
        CurrentGameManager.DestroyBuildingEntity(Id, IsSceneObject);
    }

    private void FindParent()
    {
        if (!GameInstance.ServerBuildingHandlers.TryGetBuilding<BuildingEntity>(ParentId, out var parent))
            return;
        parentFound = true;
        parent.AddChildren(this);
    }

    private void OnParentIdChange(bool isInitial, string value) => parentFound = false;
}
