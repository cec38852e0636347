/*
 * Keeps lists of what is inside a trigger sphere around the player's character. A collider that
 * comes in is excluded if it is of no wanted kind, listed if it fits, and otherwise waits; those
 * waiting are also among the near ones. In each frame the sphere moves to the character, the
 * waiting are tried again, and each list loses what is gone and is sorted by distance.
 * onUpdateList tells of changes in what is listed, but not of a mere change of order.
 */
using Engine.Space;

namespace Torvane;

/// <summary>
/// What is near the player's character, by kind, nearest first. It has an object of its own, which goes along with the
/// character and touches things. Its owner says how far it reaches and what it looks for.
/// </summary>
public partial class NearbyEntityDetector : Component, ITriggerListener
{
    private const int IgnoreRaycastLayer = 2;
    private const int FirstExcludeLimit = 256;

    /// <summary>
    /// Copied to the collider in each frame, so it can be changed at any time.
    /// </summary>
    public float detectingRadius;
    public bool findPlayer;
    public bool findOnlyAlivePlayers;
    public bool findPlayerToAttack;
    public bool findMonster;
    public bool findOnlyAliveMonsters;
    public bool findMonsterToAttack;
    public bool findNpc;
    public bool findItemDrop;
    public bool findBuilding;
    public bool findOnlyAliveBuildings;
    public bool findOnlyActivatableBuildings;
    public bool findVehicle;
    public bool findWarpPortal;
    public bool findItemsContainer;
    public bool findActivatableEntity;
    public bool findHoldActivatableEntity;
    public bool findPickupActivatableEntity;

    [RunTime] public List<BaseCharacterEntity> characters = [];
    [RunTime] public List<BasePlayerCharacterEntity> players = [];
    [RunTime] public List<BaseMonsterCharacterEntity> monsters = [];
    [RunTime] public List<NpcEntity> npcs = [];
    [RunTime] public List<ItemDropEntity> itemDrops = [];
    [RunTime] public List<BuildingEntity> buildings = [];
    [RunTime] public List<VehicleEntity> vehicles = [];
    [RunTime] public List<WarpPortalEntity> warpPortals = [];
    [RunTime] public List<ItemsContainerEntity> itemsContainers = [];
    [RunTime] public List<IActivatableEntity> activatableEntities = [];
    [RunTime] public List<IHoldActivatableEntity> holdActivatableEntities = [];
    [RunTime] public List<IPickupActivatableEntity> pickupActivatableEntities = [];

    private readonly HashSet<Collider> _excludeColliders = [];
    /// <summary>
    /// Kept so that a body can be listed again by its other colliders when one of them leaves.
    /// </summary>
    private readonly List<Collider> _nearColliders = [];
    // Near, but not wanted as it is now: dead, or in a safe place.
    private readonly List<Collider> _waitingColliders = [];
    private SphereCollider? _cacheCollider;
    private int _excludeLimit = FirstExcludeLimit;

    public event Action? onUpdateList;

    public Transform CacheTransform => Transform;

    /// <summary>
    /// The find switches start as false, and as long as they are, whatever is touched gets
    /// excluded. So the owner sets them right after this.
    /// </summary>
    public static NearbyEntityDetector Make(string name, float radius)
    {
        var detector = new GameObject(name).Add<NearbyEntityDetector>();
        detector.detectingRadius = radius;
        return detector;
    }

    /// <summary>
    /// Exclusion rests on the find switches as they were at the touch. After switching on another
    /// kind, call this; a collider is then looked at again when it next comes in.
    /// </summary>
    public void ClearExcludeColliders() => _excludeColliders.Clear();

    protected override void OnCreated() => GameObject.Layer = IgnoreRaycastLayer;

    protected override void OnStarted()
    {
        // Moved before the collider is added, so that the sphere doesn't first touch what lies
        // around the place where the object was made.
        if (GameInstance.PlayingCharacterEntity is { } character && character.Exists())
            Transform.Position = character.EntityTransform.Position;
        _cacheCollider = Add<SphereCollider>();
        _cacheCollider.IsTrigger = true;
        _cacheCollider.Radius = detectingRadius;
    }

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } character || !character.Exists())
            return;
        // The collider comes from OnStarted, which has to run before the first frame.
        _cacheCollider!.Radius = detectingRadius;
        Transform.Position = character.EntityTransform.Position;
        // After the move and before the sorting: newcomers then get their place in the same frame,
        // measured from where the character is now.
        AdmitWaiting();
        Refresh(characters);
        Refresh(players);
        Refresh(monsters);
        Refresh(npcs);
        Refresh(itemDrops);
        Refresh(buildings);
        Refresh(vehicles);
        Refresh(warpPortals);
        Refresh(itemsContainers);
        Refresh(activatableEntities);
        Refresh(holdActivatableEntities);
        Refresh(pickupActivatableEntities);
    }

    public void OnTriggerEnter(Collider other)
    {
        if (_excludeColliders.Contains(other))
            return;
        try
        {
            // The loose test, by kind only. What is dead or at peace passes it and may fit later,
            // so it must not be excluded.
            if (!FindEntity(other.GameObject, false).IsAny)
            {
                Exclude(other);
                return;
            }
            _nearColliders.Add(other);
            if (AddEntity(other.GameObject))
                onUpdateList?.Invoke();
            else
                _waitingColliders.Add(other);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{Name}: {other.Name} came near");
        }
    }

    public void OnTriggerLeave(Collider other)
    {
        _waitingColliders.Remove(other);
        // Taken out before the loop below, which would otherwise list the entity again through the
        // very collider that left. One that wasn't near has put nothing in the lists.
        if (!_nearColliders.Remove(other))
            return;
        try
        {
            if (!RemoveEntity(other.GameObject))
                return;
            // A hand went out of reach; the rest of the body may still be near.
            foreach (var collider in _nearColliders)
                AddEntity(collider.GameObject);
            // Raised even if the loop has just put the same entity back.
            onUpdateList?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{Name}: {other.Name} went away");
        }
    }

    // Those that are gone are forgotten now and then: a long game sees thousands of them.
    private void Exclude(Collider collider)
    {
        // Cleaning goes through the whole set, so the limit grows with what remains: if 200 of 256
        // are left, the next cleaning comes at 400; if 50 are left, at 256 again.
        if (_excludeColliders.Count >= _excludeLimit)
        {
            _excludeColliders.RemoveWhere(static excluded => !excluded.Exists());
            _excludeLimit = Math.Max(FirstExcludeLimit, _excludeColliders.Count * 2);
        }
        _excludeColliders.Add(collider);
    }

    private void AdmitWaiting()
    {
        // Backwards, here and in the loops below that remove, so that RemoveAt doesn't shift an
        // entry that is still to be visited.
        for (var i = _nearColliders.Count - 1; i >= 0; i--)
        {
            if (!_nearColliders[i].Exists())
                _nearColliders.RemoveAt(i);
        }
        for (var i = _waitingColliders.Count - 1; i >= 0; i--)
        {
            var collider = _waitingColliders[i];
            // Stays only if it exists and still doesn't fit. One that is gone leaves the list just
            // like one that was admitted, and the event is raised for both.
            if (collider.Exists() && !AddEntity(collider.GameObject))
                continue;
            _waitingColliders.RemoveAt(i);
            onUpdateList?.Invoke();
        }
    }

    private void Refresh<T>(List<T> list) where T : class, ITargetableEntity
    {
        if (list.Count == 0)
            return;
        var count = list.Count;
        for (var i = list.Count - 1; i >= 0; i--)
        {
            // What is merely switched off is dropped too, not only what is gone.
            if (!list[i].Exists() || !list[i].EntityGameObject.Exists() || !list[i].EntityGameObject.ActiveInHierarchy)
                list.RemoveAt(i);
        }
        if (list.Count < count)
            onUpdateList?.Invoke();

        // They are nearly in order from the frame before; equally near ones keep theirs.
        var centre = Transform.Position;
        // An insertion sort, cheap on a list that is nearly in order. For squared distances 9, 4,
        // 16 it lifts out the 4, moves the 9 one place up and puts the 4 first; the 16 stays.
        // Squares give the same order as the distances without taking roots.
        for (var i = 1; i < list.Count; i++)
        {
            var entity = list[i];
            var distance = Vector3.DistanceSquared(entity.EntityTransform.Position, centre);
            var at = i;
            while (at > 0 && Vector3.DistanceSquared(list[at - 1].EntityTransform.Position, centre) > distance)
            {
                list[at] = list[at - 1];
                at--;
            }
            list[at] = entity;
        }
    }
}
