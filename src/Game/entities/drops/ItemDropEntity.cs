/*
 * Puts items on the ground and hands them to whoever picks them up. Drop makes an entity, fills it
 * through InitPutOnPlaceholder and only then spawns it, while one laid out by the map rolls its
 * items when StartLifeTime runs in OnSetup. The server decides about a taker in
 * ProceedPickingUpAtServer and ends in PickedUp, or in LeaveForOthers for a keepsake. Clients get
 * ItemDropData and the first looters, and OnItemDropDataChange builds the model from them. Both
 * sides ask IsAbleToLoot, which rests on _isPickedUp, _dropTime and Looters.
 */
using Engine.Net;

namespace Torvane;

/// <summary>
/// Items on the ground: dropped by somebody, or laid out by the map, which then lays out new ones when they are taken.
/// </summary>
public partial class ItemDropEntity : BaseGameEntity, IPickupActivatableEntity
{
    // Longer than this is for ever.
    private const float LongestAppearance = 3600;

    private const double SecondsOfFall = 0.9;

    private static readonly RemoteCall<ItemDropEntity> allOnPickedUp = new(CallTarget.All, entity => entity.AllOnPickedUp());

    [Authored] protected Transform? modelContainer;
    [Authored] protected float destroyDelay;
    /// <summary>
    /// Comes on top of destroyDelay: with 2 there and 5 here, PickedUp asks ComeBack for a new one
    /// after 7.
    /// </summary>
    [Authored] protected float destroyRespawnDelay = 5;
    [Authored] protected Harvestable? plant;
    public AuthoredEvent onPickedUp = new();
    public ItemDropManager itemDropManager = new() { maxDropItems = 5 };

    protected readonly SyncFieldItemDropData itemDropData = new();
    /// <summary>
    /// The server fills it in OnSetup, and clients copy it into Looters there, so that they can
    /// tell beforehand whether they would be refused.
    /// </summary>
    protected readonly SyncField<string[]> firstLooters = new([]);
    private GameObject? _dropModel;
    private bool _isPickedUp;
    /// <summary>
    /// Each side has its own: the server sets it in InitDropItems, a client when it sets the entity
    /// up.
    /// </summary>
    private double _dropTime;
    /// <summary>
    /// Counts only for items given by a caller. What the map lays out has no time limit.
    /// </summary>
    private float _appearDuration;

    /// <summary>For quests it counts as harvested then: nobody can see whether a bush is picked by hand or by skill.</summary>
    public Harvestable? Plant => plant;

    /// <summary>
    /// True if a caller gave the items. Otherwise each call of InitDropItems rolls them afresh.
    /// </summary>
    public bool PutOnPlaceholder { get; protected set; }

    public RewardGivenType GivenType { get; protected set; }

    public List<CharacterItem> DropItems { get; protected set; } = [];

    /// <summary>Characters who needn't wait until anybody may take it.</summary>
    public HashSet<string> Looters { get; protected set; } = [];

    public GameSpawnArea<ItemDropEntity>? SpawnArea { get; protected set; }

    public ItemDropEntity? SpawnPrefab { get; protected set; }

    public int SpawnLevel { get; protected set; }

    public Vector3 SpawnPosition { get; protected set; }

    public ItemDropData ItemDropData { get => itemDropData.Value; set => itemDropData.Value = value; }

    /// <summary>What lies there has the same name in the bag, unless nobody shall know yet what it is.</summary>
    public override string EntityTitle =>
        ItemDropData.putOnPlaceholder && GameInstance.Items.TryGetValue(ItemDropData.dataId, out var item) ? item.Title
        : base.EntityTitle is { Length: > 0 } title ? title
        : keepsake?.Title ?? "";

    public Transform ModelContainer
    {
        get
        {
            // The container is switched off to hide the drop. If it were the entity's own
            // transform, that would switch off the whole entity, so it gets an object of its own
            // then.
            if (modelContainer is null || modelContainer == Transform)
                modelContainer = new GameObject("_ModelContainer", GameObject).Transform;
            return modelContainer;
        }
    }

    // Nobody has owned it yet.
    private bool IsFromTheLand => GivenType is RewardGivenType.None or RewardGivenType.KillMonster or RewardGivenType.Harvestable;

    public static ItemDropEntity? Drop(BaseGameEntity? dropper, RewardGivenType givenType, CharacterItem dropData, IEnumerable<string> looters)
    {
        var instance = GameInstance.Singleton;
        var appearDuration = givenType == RewardGivenType.PlayerDead ? instance.GameplayRule.GetItemDropDeadDuration() : instance.itemAppearDuration;
        return Drop(instance.itemDropEntityPrefab, dropper, givenType, dropData, looters, appearDuration);
    }

    public static ItemDropEntity? Drop(
        ItemDropEntity? prefab,
        BaseGameEntity? dropper,
        RewardGivenType givenType,
        CharacterItem dropData,
        IEnumerable<string> looters,
        float appearDuration
    ) => Drop(prefab, GroundDrops.Scatter(dropper), MapPlane.RandomTurn(), givenType, dropData, looters, appearDuration);

    public static ItemDropEntity? Drop(
        ItemDropEntity? prefab,
        Vector3 dropPosition,
        Quaternion dropRotation,
        RewardGivenType givenType,
        CharacterItem dropItem,
        IEnumerable<string>? looters,
        float appearDuration
    )
    {
        if (GroundDrops.Make(prefab, dropPosition, dropRotation) is not { } entity)
            return null;
        // Origin, items and looters must be there before NetworkSpawn, because OnSetup reads them
        // to start the life time and to fill firstLooters.
        entity.GivenType = givenType;
        entity.InitPutOnPlaceholder(dropItem, looters ?? [], appearDuration);
        BaseGameNetworkManager.Singleton!.Assets.NetworkSpawn(entity.Identity);
        return entity;
    }

    /// <summary>
    /// With no looters there is no lock to wait for, and Appear shows it without waiting for a
    /// fall.
    /// </summary>
    public static ItemDropEntity? Drop(
        ItemDropEntity? prefab,
        Vector3 dropPosition,
        RewardGivenType givenType,
        CharacterItem dropItem,
        float appearDuration
    ) => Drop(prefab, dropPosition, Quaternion.Identity, givenType, dropItem, null, appearDuration);

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        // Goes before the manager prepares its data, so that what is moved over is prepared with
        // the rest.
        MigrateItemDropData();
        itemDropManager.PrepareRelatesData();
    }

    public override bool SetAsTargetInOneClick() => true;

    public virtual void InitPutOnPlaceholder(CharacterItem dropItem, IEnumerable<string> looters, float appearDuration)
    {
        _appearDuration = appearDuration;
        DropItems = [dropItem];
        Looters = [.. looters];
        PutOnPlaceholder = true;
        // Must come last: while PutOnPlaceholder is false it would clear the looters and roll
        // other items in place of the given one.
        InitDropItems();
    }

    /// <summary>
    /// LeaveForOthers calls it as well, so that a keepsake lies ready again for the next finder.
    /// </summary>
    public virtual void InitDropItems()
    {
        _isPickedUp = false;
        _dropTime = Time.UnscaledNow;
        if (!PutOnPlaceholder)
        {
            DropItems = [];
            Looters = [];
            itemDropManager.RandomItems((item, amount) => DropItems.Add(CharacterItem.Create(item, 1, amount)));
        }
        // If nothing was rolled, clients are told nothing new. At set-up StartLifeTime then
        // removes the empty drop.
        if (DropItems.Count == 0)
            return;
        var first = DropItems[0];
        ItemDropData = new ItemDropData
        {
            putOnPlaceholder = PutOnPlaceholder,
            dataId = first.dataId,
            level = first.level,
            amount = first.amount,
        };
    }

    /// <summary>
    /// Kept for PickedUp, which passes area, prefab and level to ComeBack. Without an area
    /// TellKeepers does nothing.
    /// </summary>
    public virtual void SetSpawnArea(GameSpawnArea<ItemDropEntity>? spawnArea, ItemDropEntity spawnPrefab, int spawnLevel, Vector3 spawnPosition) =>
        (SpawnArea, SpawnPrefab, SpawnLevel, SpawnPosition) = (spawnArea, spawnPrefab, spawnLevel, spawnPosition);

    /// <summary>
    /// The lock holds up to and including its last moment: with a duration of 30, a stranger is
    /// refused at 30 and let in just after. A listed looter needn't wait, but even he can't have a
    /// keepsake that isn't for him.
    /// </summary>
    public bool IsAbleToLoot(BaseCharacterEntity character) =>
        !_isPickedUp
        && IsFor(character)
        && (Looters.Count == 0 || Looters.Contains(character.Id) || Time.UnscaledNow - _dropTime > CurrentGameInstance.itemLootLockDuration);

    /// <summary>It was dropped for him before others.</summary>
    internal bool IsLeftFor(BaseCharacterEntity? character, BaseItem item) =>
        ItemDropData is { putOnPlaceholder: true } data
        && data.dataId == item.DataId
        && character is not null
        && Looters.Contains(character.Id)
        && IsAbleToLoot(character);

    /// <summary>
    /// Every refusal comes before anything changes hands, so the drop stays as it was and can be
    /// asked for again.
    /// </summary>
    public virtual bool ProceedPickingUpAtServer(BaseCharacterEntity character, out UITextKeys message)
    {
        if (!IsAbleToLoot(character))
        {
            // Whoever asks twice has it already.
            message = _isPickedUp || !IsFor(character) ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_ABLE_TO_LOOT;
            return false;
        }
        if (FindGuard(character) is not null)
        {
            // Whoever watches it has seen him reach for it, so keepers are called though he gets
            // nothing. He gets no message from here, as OnPickupActivate tells him on his own
            // side.
            if (isOnlyWatched)
                TellKeepers(character);
            message = isOnlyWatched ? UITextKeys.NONE : UITextKeys.UI_ERROR_NOT_ABLE_TO_LOOT;
            return false;
        }
        // Asked for the whole list before anything is given: if it doesn't fit, all of it stays on
        // the ground.
        if (character.IncreasingItemsWillOverwhelming(DropItems))
        {
            message = UITextKeys.UI_ERROR_WILL_OVERWHELMING;
            return false;
        }
        character.IncreaseItems(
            DropItems,
            added => GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(character.ConnectionId, GivenType, added.dataId, added.amount));
        character.FillEmptySlots();
        (character as BasePlayerCharacterEntity)?.OnHarvestDone(plant);
        // Only what nobody owned counts as found. What a dead player left doesn't, or handing
        // things around would count again and again.
        if (character is BasePlayerCharacterEntity player && IsFromTheLand)
            DropItems.ForEach(found => player.OnItemFound(found.dataId, found.amount));
        // No guard has stopped him, but somebody idle who looks this way may still come for him.
        TellKeepers(character);
        // A keepsake isn't destroyed: the finder is marked and it is laid out again for others.
        // The cast holds, because IsFor lets nobody but players have a keepsake.
        if (keepsake is null)
            PickedUp();
        else
            LeaveForOthers((BasePlayerCharacterEntity)character);
        message = UITextKeys.NONE;
        return true;
    }

    /// <summary>As if somebody had it now: another one comes when it's time.</summary>
    internal void TakeAway() => PickedUp();

    protected void PickedUp()
    {
        // TakeAway and a pick-up may both lead here. Without the flag the second would order
        // another drop to come back.
        if (!IsServer || _isPickedUp)
            return;
        _isPickedUp = true;
        CallAllOnPickedUp();
        // The old one still lies there for destroyDelay, so that is added to the wait for the new
        // one.
        ComeBack(SpawnArea, SpawnPrefab, SpawnLevel, destroyDelay + destroyRespawnDelay);
        NetworkDestroy(destroyDelay);
    }

    public void CallAllOnPickedUp() => allOnPickedUp.Send(this);

    protected virtual void AllOnPickedUp() => onPickedUp.Invoke();

    public virtual float GetActivatableDistance() => CurrentGameInstance.pickUpItemDistance;

    public virtual bool ShouldClearTargetAfterActivated() => true;

    // Nobody can mean what he doesn't see yet.
    public virtual bool CanPickupActivate() =>
        GameInstance.PlayingCharacterEntity is not { } player || ModelContainer.GameObject.ActiveSelf && IsAbleToLoot(player);

    /// <summary>
    /// Runs for the player on this client. A true guard ends it here with a warning. One who only
    /// watches gives the warning too, but the request still goes out, so that the server can set
    /// keepers on the thief. The server asks FindGuard again for itself.
    /// </summary>
    public virtual void OnPickupActivate()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        var guard = FindGuard(player);
        if (guard is not null)
            TellOf(guard);
        if (guard is null || isOnlyWatched)
            player.CallServerPickup(ObjectId);
    }

    protected override void EntityAwake()
    {
        base.EntityAwake();
        GameObject.Tag = CurrentGameInstance.itemDropTag;
        GameObject.Layer = CurrentGameInstance.itemDropLayer;
        // Stays hidden until Appear has waited long enough and knows whether this player may see
        // it.
        ModelContainer.GameObject.SetActive(false);
        keepsake = itemDropManager.FindKeepsake();
        // Only a keepsake can vanish for one player while it stays for others, so only it needs to
        // be looked at again and again.
        if (keepsake is not null)
            GameObject.Add<OneForEach>();
    }

    protected override void EntityOnDisable()
    {
        base.EntityOnDisable();
        // Leaves it hidden, so that nothing shows when it is enabled again before Appear has run.
        ModelContainer.GameObject.SetActive(false);
    }

    protected override void SetupNetElements()
    {
        base.SetupNetElements();
        itemDropData.Delivery = Delivery.ReliableOrdered;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        // Taken off first, so that a second set-up doesn't make the handler run twice for each
        // change.
        itemDropData.Changed -= OnItemDropDataChange;
        itemDropData.Changed += OnItemDropDataChange;
        if (IsServer)
        {
            // Must come before firstLooters is filled, since rolling the map's items empties
            // Looters.
            StartLifeTime();
            firstLooters.Value = [.. Looters];
        }
        else
        {
            (Looters, _dropTime) = ([.. firstLooters.Value], Time.UnscaledNow);
        }
        // The value may be there already and not change any more, so the handler is called once by
        // hand.
        OnItemDropDataChange(true, ItemDropData);
    }

    private void StartLifeTime()
    {
        if (!PutOnPlaceholder)
            InitDropItems();
        // An empty drop goes after 1. A given one goes after its duration, if that is 3600 or
        // less. With 3601, or if the map laid it out, it stays until somebody takes it.
        if (DropItems.Count == 0)
            NetworkDestroy(1);
        else if (PutOnPlaceholder && _appearDuration <= LongestAppearance)
            NetworkDestroy(_appearDuration);
    }

    // What has looters was somebody's, and he is only falling yet.
    private async Task Appear()
    {
        var isLeftByDead = Looters.Count > 0;
        // With looters it stays hidden for 0.9 seconds from _dropTime, and longer for as long as
        // GreatFoe keeps the loot back. Without looters the loop is skipped.
        while (isLeftByDead && (Time.UnscaledNow - _dropTime < SecondsOfFall || GreatFoe.KeepsBackLoot(EntityTransform.Position)))
        {
            await Wait.Frame;
            // It may have been destroyed or despawned during the wait, and then there is nothing
            // left to show.
            if (!this.Exists() || !Identity.IsSpawned)
                return;
        }
        ShowToWhomItIsFor();
    }

    protected virtual void OnItemDropDataChange(bool isInitial, ItemDropData data)
    {
        if (!IsClient)
            return;
        Appear().Forget();
        // The old model goes first, even if the new data brings none, so that two never lie in one
        // place.
        if (_dropModel.Exists())
            _dropModel.Destroy();
        _dropModel = null;
        // What the map laid out keeps whatever its container holds. The same goes for an unknown
        // item or one without a model.
        if (!data.putOnPlaceholder || !GameInstance.Items.TryGetValue(data.dataId, out var item) || !item.DropModel.Exists())
            return;
        _dropModel = item.DropModel.Copy(ModelContainer.GameObject, active: true);
        _dropModel.Transform.LocalPosition = Vector3.Zero;
        _dropModel.SetLayerRecursively(CurrentGameInstance.itemDropLayer, true);
        // The model is only for show, so its colliders go and add nothing to bump into or click.
        foreach (var collider in _dropModel.GetAllInChildren<Engine.Space.Collider>())
            collider.Remove();
    }
}
