using Engine.Pictures;

namespace Torvane;

/// <summary>
/// A character whose bones move by clips. What it plays is plain data, so that its times are known on a server that
/// shows nothing.
/// </summary>
public partial class PlayableCharacterModel : BaseCharacterModel, ICustomAnimationModel, IModelWithAnimator, IModelWithSkinnedMeshRenderer
{
    /// <summary>The view whose bones move; the first one found if none is named.</summary>
    public ModelView? animator;

    /// <summary>The body that clothes follow, if it isn't the same.</summary>
    public ModelView? skinnedMeshRenderer;

    /// <summary>What actions move while the legs are busy.</summary>
    public BoneMask? actionAvatarMask;

    /// <summary>Seconds of a change between states that name none.</summary>
    public float transitionDuration = 0.1f;
    public DefaultAnimations defaultAnimations;

    /// <summary>What is in its hands without being among its things.</summary>
    public WeaponType? heldWeaponType;
    public bool holdsShield;
    public WeaponAnimations[] weaponAnimations = [];
    public WieldWeaponAnimations[] leftHandWeaponAnimations = [];
    public WieldWeaponAnimations leftHandShieldAnimations;
    public SkillAnimations[] skillAnimations = [];
    public ActionState[] customAnimations = [];

    /// <summary>How the shield stops a blow, and what is seen and heard of it there.</summary>
    public ActionState blockState;
    public GameEffect[] blockEffects = [];

    public StateSound[] stateSounds = [];

    public AnimationGraph? Graph { get; private set; }

    public AnimationPlayableBehaviour Behaviour { get; private set; } = null!;

    /// <summary>When it was created or last took over from another model, in unscaled seconds.</summary>
    public double SwitchedTime { get; private set; }

    /// <summary>Since then.</summary>
    public bool HasLived { get; private set; }

    public ModelView? Animator => animator;

    public ModelView? SkinnedMeshRenderer => skinnedMeshRenderer ?? animator;

    // The base already equips the model and makes it active.
    protected override void OnCreated()
    {
        SwitchedTime = Time.UnscaledNow;
        animator ??= GameObject.GetInChildren<ModelView>(includeInactive: true);
        Behaviour = new AnimationPlayableBehaviour();
        Behaviour.Setup(this);
        if (animator is not null)
        {
            Graph = new AnimationGraph(animator);
            Graph.AddScript(Behaviour);
            Graph.Posed += BendFromBlow;
        }
        base.OnCreated();
    }

    protected override void OnStarted()
    {
        if (IsActiveModel)
        {
            Graph?.Play();
            Graph?.Evaluate(Time.Delta);
        }
        if (CacheEntity is not null)
            CacheEntity.onIsUpdateEntityComponentsChanged += OnIsUpdateEntityComponentsChanged;
    }

    protected override void OnDisabled() => StopActionCoroutine();

    protected override void OnDestroyed()
    {
        if (CacheEntity is not null)
            CacheEntity.onIsUpdateEntityComponentsChanged -= OnIsUpdateEntityComponentsChanged;
        DestroyGraph();
    }

    public void DestroyGraph() => Graph?.Destroy();

    /// <summary>Afterwards it makes up for that, or its next blow would be seen after it has landed.</summary>
    public override void Hold(float seconds) => _heldFor = MathF.Max(_heldFor, seconds);

    public override void UpdateAnimation(float deltaTime)
    {
        var passed = deltaTime;
        var held = MathF.Min(_heldFor, deltaTime);
        _heldFor -= held;
        deltaTime -= held;
        var madeUp = MathF.Min(_behind, deltaTime * MakesUp);
        _behind += held - madeUp;
        deltaTime += madeUp;
        TakeBlow(passed, deltaTime);
        if (animator is { IsSeen: true })
            Graph?.Evaluate(deltaTime);
        else
            Graph?.Advance(deltaTime);
    }

    public override void PlayMoveAnimation() => Behaviour.IsFreeze = IsFreezeAnimation;

    public override void PlayJumpAnimation() => Behaviour.PlayJump();

    protected override void OnSwitchingToAnotherModel() => Graph?.Stop();

    protected override void OnSwitchingToThisModel() => (SwitchedTime, HasLived) = (Time.UnscaledNow, false);

    protected override void OnSwitchedToThisModel() => Graph?.Play();

    private void OnIsUpdateEntityComponentsChanged(bool isUpdate)
    {
        if (!isUpdate)
            Graph?.Stop();
        else if (IsActiveModel)
            Graph?.Play();
    }
}
