/*
 * Switches how an entity looks and hangs effects on it. OnCreated finds the owning entity and
 * files the effect containers by socket. InstantiateEffect looks the sockets up there, takes an
 * instance from the pool for each template that has a place, and lets it follow that place.
 * SetVisibleState hides or shows the listed objects and views, then applies the materials of the
 * new state. Derived models join in through the virtual members.
 */
using Engine.Pictures;
using Engine.Sounds;
using UtilsComponents;

namespace Torvane;

/// <summary>How an entity looks: what is shown of it, and where effects hang.</summary>
public partial class GameEntityModel : Component
{
    /// <summary>
    /// Fps hides what the fps lists name; Invisible hides that and what the other two lists name.
    /// </summary>
    public enum EVisibleState : byte
    {
        Visible = 0,
        Invisible = 1,
        Fps = 2,
    }

    /// <summary>The last id that was given to a model.</summary>
    public static int GeneratingId { get; set; }

    [Authored] private int _id;
    [Authored] private MaterialCollection[] visibleMaterials = [];
    [Authored] private MaterialCollection[] invisibleMaterials = [];
    [Authored] private MaterialCollection[] fpsMaterials = [];
    [Authored] private GameObject[] hiddingObjects = [];
    [Authored] private View[] hiddingRenderers = [];
    [Authored] private GameObject[] fpsHiddingObjects = [];
    [Authored] private View[] fpsHiddingRenderers = [];
    [Authored] private EffectContainer[] effectContainers = [];
    /// <summary>
    /// If true, effects take the layer of the entity's object, and effectLayer isn't used.
    /// </summary>
    [Authored] private bool setEffectLayerFollowEntity = true;
    [Authored] private int effectLayer;

    public SoundSource? genericAudioSource;

    /// <summary>
    /// Built in OnCreated; the setter of EffectContainers doesn't rebuild it.
    /// </summary>
    private Dictionary<string, EffectContainer> _cacheEffectContainers = [];

    /// <summary>Shared by everything made from one template.</summary>
    public int Id
    {
        get
        {
            // Zero or less means that no id is given yet, so the first read draws one and changes
            // the model.
            if (_id <= 0)
                AssignId();
            return _id;
        }
        protected set => _id = value;
    }

    public EVisibleState VisibleState { get; protected set; }

    public Transform CacheTransform => Transform;

    /// <summary>Where the latest blow met it, for effects that belong there.</summary>
    [field: RunTime]
    public Vector3? StruckAt { get; set; }

    [RunTime] protected BaseGameEntity? cacheEntity;

    public BaseGameEntity? CacheEntity { get => cacheEntity; protected set => cacheEntity = value; }

    public GameInstance CurrentGameInstance => GameInstance.Singleton;

    public SoundSource? GenericAudioSource => genericAudioSource;

    public MaterialCollection[] VisibleMaterials { get => visibleMaterials; set => visibleMaterials = value; }

    /// <summary>
    /// Of the three sets of materials only this one can be overridden, so SetVisibleState must read
    /// it through the property and not the field.
    /// </summary>
    public virtual MaterialCollection[] InvisibleMaterials { get => invisibleMaterials; set => invisibleMaterials = value; }

    public MaterialCollection[] FpsMaterials { get => fpsMaterials; set => fpsMaterials = value; }

    public GameObject[] HiddingObjects { get => hiddingObjects; set => hiddingObjects = value; }

    public View[] HiddingRenderers { get => hiddingRenderers; set => hiddingRenderers = value; }

    public GameObject[] FpsHiddingObjects { get => fpsHiddingObjects; set => fpsHiddingObjects = value; }

    public View[] FpsHiddingRenderers { get => fpsHiddingRenderers; set => fpsHiddingRenderers = value; }

    public virtual EffectContainer[] EffectContainers { get => effectContainers; set => effectContainers = value; }

    /// <summary>
    /// InstantiateEffect looks sockets up through this property, so an override can offer other
    /// places.
    /// </summary>
    public virtual Dictionary<string, EffectContainer> CacheEffectContainers => _cacheEffectContainers;

    public bool SetEffectLayerFollowEntity { get => setEffectLayerFollowEntity; set => setEffectLayerFollowEntity = value; }

    public int EffectLayer { get => effectLayer; set => effectLayer = value; }

    /// <summary>
    /// Counts up before it assigns: after 7 the next id is 8, and from a fresh start the first is
    /// 1, which leaves 0 for none.
    /// </summary>
    public void AssignId() => _id = ++GeneratingId;

    /// <summary>
    /// The next read of Id draws a new number; the old one doesn't come back.
    /// </summary>
    public void UnassignId() => _id = 0;

    /// <summary>A frame of its animation, from the entity.</summary>
    public virtual void UpdateAnimation(float deltaTime) { }

    protected override void OnCreated()
    {
        CacheEntity = GameObject.GetInParent<BaseGameEntity>(includeInactive: true);
        // An authored source is kept, and one is fetched or added only if there is none.
        genericAudioSource ??= GetOrAdd<SoundSource>();
        _cacheEffectContainers = [];
        foreach (var container in effectContainers)
        {
            // InstantiateEffect uses the transform without a null check, so containers that have
            // none must stay out. Of two with the same socket the first is kept.
            if (container.transform is not null)
                _cacheEffectContainers.TryAdd(container.effectSocket ?? "", container);
        }
    }

    public void SetVisibleState(EVisibleState visibleState)
    {
        // Asking for the present state does nothing, so materials that were replaced meanwhile
        // aren't applied until the state changes. A new model starts as Visible.
        if (VisibleState == visibleState)
            return;
        VisibleState = visibleState;
        SetHiddingObjectsAndRenderers(hiddingObjects, hiddingRenderers, visibleState == EVisibleState.Invisible);
        // Must come second: in Fps the call above shows its objects again, and one that is in both
        // lists has to end up hidden.
        SetHiddingObjectsAndRenderers(fpsHiddingObjects, fpsHiddingRenderers, visibleState != EVisibleState.Visible);
        var materials = visibleState switch
        {
            EVisibleState.Fps => fpsMaterials,
            EVisibleState.Invisible => InvisibleMaterials,
            _ => visibleMaterials,
        };
        materials.ApplyMaterials();
    }

    /// <summary>
    /// Null arrays count as empty. With isHidding false everything listed is shown, even what
    /// something else had hidden.
    /// </summary>
    public static void SetHiddingObjectsAndRenderers(GameObject[]? objects, View[]? renderers, bool isHidding)
    {
        foreach (var hidden in objects ?? [])
            hidden.SetActive(!isHidding);
        // Turns off the view alone, while its object stays active.
        foreach (var hidden in renderers ?? [])
            hidden.IsForcedOff = isHidding;
    }

    /// <summary>Everything that it wears and holds turns white for a moment.</summary>
    protected void Flash(float seconds)
    {
        if (MainLoop.HasWindow)
            Flash(Transform, seconds);
    }

    private static void Flash(Transform part, float seconds)
    {
        // A part without a ModelView is passed over, but its children are still visited.
        part.GameObject.Get<ModelView>()?.Flash(seconds);
        for (var i = 0; i < part.ChildCount; i++)
            Flash(part.Children[i], seconds);
    }

    /// <summary>
    /// Gives null for an empty array as well as for null. The cast chooses the overload below;
    /// without it this method would call itself without end.
    /// </summary>
    public List<GameEffect>? InstantiateEffect(GameEffect[]? effects) =>
        effects is { Length: > 0 } ? InstantiateEffect((IEnumerable<GameEffect>)effects) : null;

    /// <summary>Each appears at its place on the model and stays with it.</summary>
    public List<GameEffect>? InstantiateEffect(IEnumerable<GameEffect>? effects)
    {
        if (effects is null)
            return null;
        var result = new List<GameEffect>();
        foreach (var template in effects)
        {
            // Templates that are gone, name no socket or name one that the model lacks are
            // skipped. The result can therefore be shorter than the input, or empty, and its
            // indexes needn't match.
            if (!template.Exists() || string.IsNullOrEmpty(template.effectSocket))
                continue;
            if (!CacheEffectContainers.TryGetValue(template.effectSocket, out var container) || !container.transform!.GameObject.Exists())
                continue;
            // The struck place only decides where the effect begins: unless it has
            // dontFollowTarget, its OnFrame moves it to the container.
            var effect = PoolSystem.GetInstance(
                template, template.isWhereStruck && StruckAt is { } place ? place : container.transform.Position, container.transform.Rotation)!;
            effect.FollowingTarget = container.transform;
            FollowLayer(effect.GameObject, setEffectLayerFollowEntity, effectLayer);
            // Comes after the target and the layer are set, so an override sees the effect ready.
            AddingNewEffect(effect);
            result.Add(effect);
        }
        return result;
    }

    protected virtual void AddingNewEffect(GameEffect newEffect) { }

    protected void FollowLayer(GameObject added, bool followsEntity, int layer)
    {
        // A fixed layer is set once, here, for everything below the object too.
        if (!followsEntity)
            added.SetLayerRecursively(layer, true);
        else if (added.Get<SetLayerFollowGameObject>() is null)
            added.Add<SetLayerFollowGameObject>().source = CacheEntity?.GameObject;
    }
}
