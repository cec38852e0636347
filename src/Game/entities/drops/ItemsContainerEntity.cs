/*
 * Keeps a list of items in one place for characters to empty bit by bit. DropItems makes the
 * entity, fills in items, looters and name, and spawns it last, because OnSetup starts its time
 * from what was set. Activating it opens the dialog. Whoever takes something out on the server has
 * to call PickedUp, which ends the container once no filled slot is left; otherwise it ends when
 * _appearDuration is over.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>What somebody leaves behind in one place. It stays until it's empty or its time is over.</summary>
public partial class ItemsContainerEntity : BaseGameEntity, IActivatableEntity
{
    private static readonly RemoteCall<ItemsContainerEntity> allOnItemsContainerDestroy =
        new(CallTarget.All, container => container.AllOnItemsContainerDestroy());

    [Authored] protected float destroyDelay;
    public UILocaleKeySetting formatKeyCorpseTitle = new(UIFormatKeys.UI_FORMAT_CORPSE_TITLE);
    public AuthoredEvent onItemsContainerDestroy = new();

    protected readonly SyncField<string> _dropperTitle = new("");

    /// <summary>Of a monster, which every player's own language names.</summary>
    protected readonly SyncField<int> _dropperEntityId = new();
    /// <summary>
    /// Travels from the server to the clients only, so items must be put in and taken out on the
    /// server.
    /// </summary>
    protected readonly SyncListCharacterItem _items = new() { Mode = SyncMode.ServerToClients };
    /// <summary>
    /// Set by PickedUp. From then on nobody may loot, though the entity still stands there for
    /// destroyDelay.
    /// </summary>
    private bool _isDestroyed;
    private double _dropTime;
    private float _appearDuration;

    public SyncField<string> DropperTitle => _dropperTitle;

    public SyncField<int> DropperEntityId => _dropperEntityId;

    public SyncListCharacterItem Items => _items;

    public RewardGivenType GivenType { get; protected set; }

    /// <summary>Characters who needn't wait until anybody may take something.</summary>
    public HashSet<string> Looters { get; protected set; } = [];

    public override string EntityTitle
    {
        get
        {
            // A name that was sent wins, and is neutralized so that markup in it shows as plain
            // text. Next comes the monster's name, looked up here by its id. If neither is known,
            // the entity's own title is left.
            if (!string.IsNullOrEmpty(_dropperTitle.Value))
                return TextFormat.Format(formatKeyCorpseTitle.ToFormat(), Markup.Neutralize(_dropperTitle.Value));
            return GameInstance.CharacterEntities.TryGetValue(_dropperEntityId.Value, out var monster)
                ? TextFormat.Format(formatKeyCorpseTitle.ToFormat(), monster.EntityTitle)
                : base.EntityTitle;
        }
    }

    /// <summary>
    /// Unless told otherwise it lies exactly where the dropper is and is turned the same way.
    /// </summary>
    public static ItemsContainerEntity? DropItems(
        ItemsContainerEntity? prefab,
        BaseGameEntity dropper,
        RewardGivenType givenType,
        IEnumerable<CharacterItem> dropItems,
        IEnumerable<string> looters,
        float appearDuration,
        bool randomPosition = false,
        bool randomRotation = false
    ) =>
        DropItems(
            prefab,
            dropper,
            randomPosition ? GroundDrops.Scatter(dropper) : dropper.EntityTransform.Position,
            randomRotation ? MapPlane.RandomTurn() : dropper.EntityTransform.Rotation,
            givenType,
            dropItems,
            looters,
            appearDuration);

    public static ItemsContainerEntity? DropItems(
        ItemsContainerEntity? prefab,
        BaseGameEntity? dropper,
        Vector3 dropPosition,
        Quaternion dropRotation,
        RewardGivenType givenType,
        IEnumerable<CharacterItem> dropItems,
        IEnumerable<string> looters,
        float appearDuration
    )
    {
        if (GroundDrops.Make(prefab, dropPosition, dropRotation) is not { } entity)
            return null;
        // List, looters, flag and times are all set anew, so that nothing the made entity already
        // held can count.
        entity._items.Clear();
        foreach (var item in dropItems)
            entity._items.Add(item);
        entity.GivenType = givenType;
        entity.Looters = [.. looters];
        entity._isDestroyed = false;
        entity._appearDuration = appearDuration;
        entity._dropTime = Time.UnscaledNow;
        if (dropper.Exists())
        {
            var title = dropper.SyncTitle.Value;
            // At most one of the two says who it was. A dropper titled "Robber" sends that and the
            // id 0. One without a title sends an empty name and its id, from which each client
            // finds the name for itself.
            entity._dropperTitle.Value = title ?? "";
            entity._dropperEntityId.Value = string.IsNullOrEmpty(title) ? dropper.EntityId : 0;
        }
        BaseGameNetworkManager.Singleton!.Assets.NetworkSpawn(entity.Identity);
        return entity;
    }

    /// <summary>
    /// Looters and _dropTime are plain fields set in DropItems and aren't sent to clients, so the
    /// answer counts on the server. A stranger has to wait until more than the lock duration has
    /// passed.
    /// </summary>
    public virtual bool IsAbleToLoot(BaseCharacterEntity character) =>
        !_isDestroyed
        && (Looters.Count == 0 || Looters.Contains(character.Id) || Time.UnscaledNow - _dropTime > CurrentGameInstance.itemLootLockDuration);

    /// <summary>On the server, after something was taken out.</summary>
    public virtual void PickedUp()
    {
        // Emptied slots may stay in the list, so it looks for a filled one instead of counting.
        // Once destroyed, further calls do nothing, so the event is sent only once.
        if (!IsServer || _isDestroyed || _items.Any(item => item.NotEmptySlot()))
            return;
        _isDestroyed = true;
        // Sent before the destruction, while clients still have the entity that is to receive it.
        CallAllOnItemDropDestroy();
        NetworkDestroy(destroyDelay);
    }

    public void CallAllOnItemDropDestroy() => allOnItemsContainerDestroy.Send(this);

    protected virtual void AllOnItemsContainerDestroy() => onItemsContainerDestroy.Invoke();

    public virtual bool ShouldBeAttackTarget() => false;

    public virtual bool ShouldNotActivateAfterFollowed() => false;

    public virtual bool CanActivate() => true;

    public virtual void OnActivate() => GameInstance.ItemsContainerUIVisibilityManager?.ShowItemsContainerDialog(this);

    public virtual float GetActivatableDistance() => CurrentGameInstance.pickUpItemDistance;

    public virtual bool ShouldClearTargetAfterActivated() => false;

    protected override void OnSetup()
    {
        base.OnSetup();
        // Starts the time whatever its length. Unlike ItemDropEntity, there is no limit here above
        // which it would be skipped.
        NetworkDestroy(_appearDuration);
    }
}
