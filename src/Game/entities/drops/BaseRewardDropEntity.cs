/*
 * Puts a reward on the ground and pays it out once. Drop makes the entity, fills in the reward,
 * spawns it on the network and starts its clock. ProceedPickingUpAtServer checks who may take it,
 * lets the derived class pay, and then PickedUp tells everybody, arranges the return and destroys
 * it. Amount and first looters are synchronised, so that clients can choose the look and judge for
 * themselves whether their player may take it.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Experience, gold or other money on the ground. Whoever takes it is rewarded as if it had been given at once.</summary>
public abstract partial class BaseRewardDropEntity : BaseGameEntity, IPickupActivatableEntity
{
    /// <summary>What shows from an amount on.</summary>
    public partial struct AppearanceSetting
    {
        /// <summary>
        /// Smallest amount for which these objects show, until a setting with a higher amount
        /// applies.
        /// </summary>
        public int amount;
        public GameObject[]? activatingObjects;
    }

    private static readonly RemoteCall<BaseRewardDropEntity> allOnPickedUp = new(CallTarget.All, entity => entity.AllOnPickedUp());

    public List<AppearanceSetting> appearanceSettings = [];
    [Authored] protected float destroyDelay;
    /// <summary>
    /// Seconds added to destroyDelay before it comes back: a destroyDelay of 1 and the default of 5
    /// give 6.
    /// </summary>
    [Authored] protected float destroyRespawnDelay = 5;
    public AuthoredEvent onPickedUp = new();

    protected readonly SyncField<int> amount = new();
    /// <summary>
    /// The looters as they were at setup, sent because Looters itself isn't synchronised.
    /// </summary>
    protected readonly SyncField<string[]> firstLooters = new([]);
    protected double _dropTime;
    protected float _appearDuration;
    /// <summary>
    /// Blocks a second payment between the first one and the removal of the entity; OnSetup clears
    /// it for reuse.
    /// </summary>
    private bool _isPaid;

    public float Multiplier { get; protected set; }

    public RewardGivenType GivenType { get; protected set; }

    public int GiverLevel { get; protected set; }

    public int SourceLevel { get; protected set; }

    public HashSet<string> Looters { get; protected set; } = [];

    public int Amount { get => amount.Value; set => amount.Value = value; }

    public override string EntityTitle => TextFormat.Number(Amount, "N0");

    public GameSpawnArea<BaseRewardDropEntity>? SpawnArea { get; protected set; }

    public BaseRewardDropEntity? SpawnPrefab { get; protected set; }

    public int SpawnLevel { get; protected set; }

    public Vector3 SpawnPosition { get; protected set; }

    public static BaseRewardDropEntity? Drop(
        BaseRewardDropEntity? prefab,
        BaseGameEntity? dropper,
        float multiplier,
        RewardGivenType givenType,
        int giverLevel,
        int sourceLevel,
        int amount,
        IEnumerable<string>? looters,
        float appearDuration
    ) =>
        Drop(
            prefab, GroundDrops.Scatter(dropper), MapPlane.RandomTurn(), multiplier, givenType, giverLevel, sourceLevel, amount, looters,
            appearDuration);

    public static BaseRewardDropEntity? Drop(
        BaseRewardDropEntity? prefab,
        Vector3 dropPosition,
        Quaternion dropRotation,
        float multiplier,
        RewardGivenType givenType,
        int giverLevel,
        int sourceLevel,
        int amount,
        IEnumerable<string>? looters,
        float appearDuration
    )
    {
        // Null if there is no prefab or no entity of this type could be made from it; callers have
        // to expect that.
        if (GroundDrops.Make(prefab, dropPosition, dropRotation) is not { } entity)
            return null;
        (entity.GiverLevel, entity.SourceLevel, entity.GivenType, entity.Multiplier) = (giverLevel, sourceLevel, givenType, multiplier);
        entity.Amount = amount;
        // No looters give an empty set, which means that everybody may take it. Amount and Looters
        // are filled in before the spawn, since OnSetup reads both.
        entity.Looters = [.. looters ?? []];
        BaseGameNetworkManager.Singleton!.Assets.NetworkSpawn(entity.Identity);
        entity.Init(appearDuration);
        return entity;
    }

    public virtual void Init(float appearDuration) => (_dropTime, _appearDuration) = (Time.UnscaledNow, appearDuration);

    public virtual void SetSpawnArea(
        GameSpawnArea<BaseRewardDropEntity>? spawnArea,
        BaseRewardDropEntity spawnPrefab,
        int spawnLevel,
        Vector3 spawnPosition
    ) => (SpawnArea, SpawnPrefab, SpawnLevel, SpawnPosition) = (spawnArea, spawnPrefab, spawnLevel, spawnPosition);

    public override bool SetAsTargetInOneClick() => true;

    /// <summary>
    /// Free for all if nobody is named, else for those named, and for everybody once the lock has
    /// run out: with a lock of 30 seconds, a stranger is refused at 30 and allowed just after.
    /// </summary>
    public bool IsAbleToLoot(BaseCharacterEntity character) =>
        Looters.Count == 0 || Looters.Contains(character.Id) || Time.UnscaledNow - _dropTime > CurrentGameInstance.itemLootLockDuration;

    public virtual bool ProceedPickingUpAtServer(BaseCharacterEntity character, out UITextKeys message)
    {
        message = UITextKeys.NONE;
        if (_isPaid)
            return false;
        // The right is checked for the one who picks it up, before a pet's find is passed on to
        // its player.
        if (!IsAbleToLoot(character))
        {
            message = UITextKeys.UI_ERROR_NOT_ABLE_TO_LOOT;
            return false;
        }
        // What a pet finds is its player's.
        var receiver = character is BaseMonsterCharacterEntity { Summoner: BasePlayerCharacterEntity player } ? player : character;
        // A refused payment leaves _isPaid false, so the drop stays and can be tried again.
        if (!ProceedPickingUpAtServer_Implementation(receiver, out message))
            return false;
        _isPaid = true;
        PickedUp();
        return true;
    }

    /// <summary>
    /// Pays the receiver and returns true, or returns false with the reason in message and nothing
    /// paid, for the drop stays on the ground then.
    /// </summary>
    protected abstract bool ProceedPickingUpAtServer_Implementation(BaseCharacterEntity receiver, out UITextKeys message);

    protected void PickedUp()
    {
        if (!IsServer)
            return;
        // Sent before NetworkDestroy, because the call needs the entity on the clients.
        CallAllOnPickedUp();
        ComeBack(SpawnArea, SpawnPrefab, SpawnLevel, destroyDelay + destroyRespawnDelay);
        NetworkDestroy();
    }

    public void CallAllOnPickedUp() => allOnPickedUp.Send(this);

    protected virtual void AllOnPickedUp() => onPickedUp.Invoke();

    public virtual float GetActivatableDistance() => CurrentGameInstance.pickUpItemDistance;

    public virtual bool ShouldClearTargetAfterActivated() => true;

    /// <summary>
    /// Only a hint for the player's own client; the server checks again when it is asked to pick
    /// up. Without a playing character nothing forbids it.
    /// </summary>
    public virtual bool CanPickupActivate() => GameInstance.PlayingCharacterEntity is not { } player || IsAbleToLoot(player);

    public virtual void OnPickupActivate() => GameInstance.PlayingCharacterEntity?.CallServerPickup(ObjectId);

    protected override void EntityAwake()
    {
        base.EntityAwake();
        GameObject.Tag = CurrentGameInstance.itemDropTag;
        GameObject.Layer = CurrentGameInstance.itemDropLayer;
        // OnAmountChange takes the last setting that is small enough, which is the right one only
        // in ascending order.
        appearanceSettings.Sort((a, b) => a.amount.CompareTo(b.amount));
        Show(-1);
    }

    protected override void SetupNetElements()
    {
        base.SetupNetElements();
        amount.Delivery = Delivery.ReliableOrdered;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        _isPaid = false;
        // The server publishes its looters and the others read them. The time of the drop isn't
        // sent, so a client counts the loot lock from its own setup.
        if (IsServer)
            firstLooters.Value = [.. Looters];
        else
            (Looters, _dropTime) = ([.. firstLooters.Value], Time.UnscaledNow);
        // Removed first, so that a reused entity doesn't listen twice; then called by hand, so
        // that the look fits the amount already there.
        amount.Changed -= OnAmountChange;
        amount.Changed += OnAmountChange;
        OnAmountChange(true, Amount);
    }

    protected virtual void OnAmountChange(bool isInitial, int amount)
    {
        // With settings for 1, 100 and 1000, an amount of 250 gives index 1. An amount below the
        // smallest gives -1, which hides all.
        if (IsClient)
            Show(appearanceSettings.FindLastIndex(setting => setting.amount <= amount));
    }

    private void Show(int index)
    {
        // Everything is hidden before the chosen objects are shown, so that an object shared by
        // several settings stays visible.
        foreach (var setting in appearanceSettings)
            SetActive(setting.activatingObjects, false);
        if (index >= 0)
            SetActive(appearanceSettings[index].activatingObjects, true);
    }

    protected static void SetActive(GameObject[]? objects, bool isActive)
    {
        foreach (var shown in objects ?? [])
            shown.SetActive(isActive);
    }
}
