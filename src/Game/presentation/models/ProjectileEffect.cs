/*
 * Flies a pooled tracer forward and plays the impacts that it passes. Taking an instance clears
 * what its last use left, so Setup must come afterwards; it sorts the hits by distance and settles
 * when the instance goes back. OnFrame moves it and plays the hits that it has passed, and
 * OnPushBack plays those that remain.
 */
namespace Torvane;

/// <summary>What is seen of a shot that hits at once: it flies along and shows each hit as it gets there.</summary>
public partial class ProjectileEffect : PoolDescriptor
{
    public float speed;
    public float lifeTime = 1;

    private FxCollection? _fxCollection;
    private bool _playFxOnEnable;
    private ImpactEffects? _impactEffects;
    private Vector3 _launchOrigin;
    private readonly List<ImpactEffectPlayingData> _impacts = [];

    public FxCollection FxCollection => _fxCollection ??= new FxCollection(GameObject);

    public override void InitPrefab()
    {
        FxCollection.InitPrefab();
        base.InitPrefab();
    }

    public override void OnGetInstance()
    {
        PlayFx();
        _impactEffects = null;
        _impacts.Clear();
        base.OnGetInstance();
    }

    protected override void OnPushBack()
    {
        StopFx();
        UpdateImpactEffects(true);
        base.OnPushBack();
    }

    public virtual void Setup(float distance, float speed, ImpactEffects? impactEffects, Vector3 launchOrigin, List<ImpactEffectPlayingData> impacts)
    {
        this.speed = speed;
        // A distance of 100 at speed 50 gives 2. A speed of zero or less gives 0, so the instance
        // goes back at once and plays all its hits then.
        lifeTime = speed > 0 ? distance / speed : 0;
        _impactEffects = impactEffects;
        _launchOrigin = launchOrigin;
        _impacts.Clear();
        // Copied, so the caller may use its list again.
        _impacts.AddRange(impacts);
        // UpdateImpactEffects stops at the first hit not yet reached, so a nearer one behind it
        // would be shown too late.
        _impacts.Sort((a, b) => Vector3.DistanceSquared(a.Point, launchOrigin).CompareTo(Vector3.DistanceSquared(b.Point, launchOrigin)));
        if (lifeTime <= 0)
            PushBack();
        else
            PushBack(lifeTime);
    }

    protected override void OnFrame()
    {
        Transform.Position += Transform.Forward * (speed * Time.Delta);
        UpdateImpactEffects(false);
    }

    protected virtual void UpdateImpactEffects(bool pushingBack)
    {
        var passed = Vector3.DistanceSquared(Transform.Position, _launchOrigin);
        var count = 0;
        // With hits at 3 and 8 and the tracer at 5 from the launch, 25 > 9 plays the first, and 25
        // > 64 fails and ends the loop.
        while (count < _impacts.Count && (pushingBack || passed > Vector3.DistanceSquared(_impacts[count].Point, _launchOrigin)))
            PlayImpact(_impacts[count++]);
        if (count > 0)
            _impacts.RemoveRange(0, count);
    }

    protected override void OnEnabled()
    {
        if (_playFxOnEnable)
            PlayFx();
    }

    protected virtual void PlayFx()
    {
        // On an object that isn't active yet only the flag is set, and OnEnabled then calls this
        // again.
        _playFxOnEnable = !GameObject.ActiveInHierarchy;
        if (!_playFxOnEnable)
            FxCollection.Play();
    }

    protected virtual void StopFx() => FxCollection.Stop();

    private void PlayImpact(ImpactEffectPlayingData impact)
    {
        // A hit whose tag has no effect shows nothing, but still leaves the list.
        if (_impactEffects.Exists() && _impactEffects.TryGetEffect(impact.Tag, out var effect))
            PoolSystem.GetInstance(effect, impact.Point, Angles.LookRotation(Vector3.UnitY, impact.Normal));
    }
}
