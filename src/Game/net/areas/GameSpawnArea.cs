namespace Torvane;

/// <summary>Keeps a part of the map populated. What found no place is tried again.</summary>
public abstract partial class GameSpawnArea<T> : GameArea
    where T : BaseGameEntity
{
    public T? entityTemplate;
    public int minLevel = 1;
    public int maxLevel = 1;
    public int amount = 1;
    public List<SpawnTemplateData<T>> spawningTemplates = [];

    /// <summary>Seconds.</summary>
    public float respawnPendingEntitiesDelay = 5;

    /// <summary>Seconds that each of them is gone at least, for those who bar a way: whoever has beaten them comes back by it.</summary>
    public float leavesWayFree;

    // From where somebody sees that nothing is left
    private const float InSight = 25;
    private const double BetweenLooks = 2;

    // Nobody makes beasts come back by taking the same work again and again.
    private const double TimeBetweenReturns = 600;

    private readonly List<SpawnTemplateData<T>> pending = [];
    private float respawnPendingEntitiesTimer;
    private double returned = double.NegativeInfinity;
    private double nextLook;
    private int awayCount;

    // By character. A friend who takes the same work a little later needs them, too.
    private readonly Dictionary<string, double> returnedFor = [];

    public int PendingCount => pending.Count;

    /// <summary>All that may live here.</summary>
    public IEnumerable<T> Kinds => spawningTemplates.Select(data => data.entityTemplate).Prepend(entityTemplate).OfType<T>();

    public int FullAmount => amount + spawningTemplates.Sum(data => data.amount);

    /// <summary>Seconds. Whoever has just beaten them looks around first, also if he is given work for them right there.</summary>
    protected virtual float LeastAbsence => 75;

    protected override void OnCreated() => GameObject.Layer = SafeArea.IgnoreRaycastLayer;

    protected override void OnLateFrame()
    {
        if (awayCount > 0 && Time.UnscaledNow >= nextLook)
        {
            nextLook = Time.UnscaledNow + BetweenLooks;
            if (awayCount >= FullAmount && IsSomebodyWithout())
                returned = Time.UnscaledNow;
        }
        if (pending.Count == 0)
            return;
        respawnPendingEntitiesTimer += Time.Delta;
        if (respawnPendingEntitiesTimer < respawnPendingEntitiesDelay)
            return;
        respawnPendingEntitiesTimer = 0;
        var due = pending.ToArray();
        pending.Clear();
        foreach (var data in due)
            SpawnByAmount(data.entityTemplate, data.level, data.amount);
    }

    public override void RegisterTemplates()
    {
        Register(entityTemplate);
        foreach (var data in spawningTemplates)
            Register(data.entityTemplate);
    }

    public virtual void SpawnAll()
    {
        for (var i = 0; i < amount; i++)
            Spawn(entityTemplate, SharedRandom.Range(minLevel, maxLevel + 1), 0);
        foreach (var data in spawningTemplates)
            SpawnByAmount(data.entityTemplate, data.level, data.amount);
    }

    public virtual void SpawnByAmount(T? entityTemplate, int level, int amount)
    {
        for (var i = 0; i < amount; i++)
            Spawn(entityTemplate, level, 0);
    }

    /// <summary>After so many seconds of real time, never at once.</summary>
    public virtual Routine Spawn(T? entityTemplate, int level, float delay) => StartRoutine(SpawnRoutine(entityTemplate, level, delay));

    /// <summary>Makes one and shows it to the clients; null if there is no place.</summary>
    protected abstract T? SpawnInternal(T entityTemplate, int level);

    /// <summary>Whatever waits for its time comes as soon as it may: somebody needs it.</summary>
    public void BringBack(string characterId)
    {
        var now = Time.UnscaledNow;
        foreach (var (id, time) in returnedFor)
        {
            if (now - time > TimeBetweenReturns)
                returnedFor.Remove(id);
        }
        if (returnedFor.TryAdd(characterId, now))
            returned = now;
    }

    public virtual void AddPending(SpawnTemplateData<T> data) => pending.Add(data);

    /// <summary>For whoever populates a map.</summary>
    public virtual void CountSpawningObjects()
    {
        var count = 0;
        foreach (var area in Scenes.FindAll<GameSpawnArea<T>>())
            count += area.FullAmount;
        Log.Info($"Spawning {typeof(T).Name} Amount: {count}");
    }

    /// <summary>A new instance that isn't spawned yet.</summary>
    protected static T? Take(T template, Vector3 position, Quaternion rotation) =>
        BaseGameNetworkManager.Singleton!.Assets.GetObjectInstance(template.Identity.HashAssetId, position, rotation)?.Get<T>();

    protected void Migrate(ref T? former)
    {
        if (entityTemplate.Exists() || !former.Exists())
            return;
        entityTemplate = former;
        former = null;
    }

    // Others were first, and he has been sent for it, too.
    private bool IsSomebodyWithout()
    {
        foreach (var data in GameInstance.ServerUserHandlers?.GetPlayerCharacters() ?? [])
        {
            if (data is BasePlayerCharacterEntity player
                && MapPlane.Along(player.EntityTransform.Position - Transform.Position).Length() < randomRadius + InSight
                && Kinds.Any(kind => kind is not BaseMonsterCharacterEntity { IsBoss: true } && player.IsSentFor(kind)))
                return true;
        }
        return false;
    }

    private IEnumerator<Wait> SpawnRoutine(T? entityTemplate, int level, float delay)
    {
        var gone = Time.UnscaledNow;
        awayCount++;
        yield return Wait.Until(() => Time.UnscaledNow >= gone + (returned > gone ? MathF.Min(delay, LeastAbsence) : delay));
        awayCount--;
        if (entityTemplate.Exists() && SpawnInternal(entityTemplate, level) is null)
            AddPending(new SpawnTemplateData<T> { entityTemplate = entityTemplate, level = level, amount = 1 });
    }

    private static void Register(T? template)
    {
        if (template.Exists())
            BaseGameNetworkManager.Singleton!.Assets.RegisterPrefab(template.Identity);
    }
}
