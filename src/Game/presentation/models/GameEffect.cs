/*
 * Runs a pooled effect from its start until it goes back. OnGetInstance calls Play, which sets the
 * end time, and OnFrame moves the effect with its target and calls PushBack when that time has
 * come. A looping effect has no end until DestroyEffect gives it one, which OnFrame also does when
 * the followed target is gone. FollowingTarget is set after the instance has been taken from the
 * pool.
 */
using Engine.Pictures;
using Engine.Sounds;

namespace Torvane;

/// <summary>Something to be seen and heard for a moment, or for as long as a buff lasts.</summary>
public partial class GameEffect : PoolDescriptor
{
    public AudioComponentSettingType settingType = AudioComponentSettingType.Sfx;
    public string otherSettingId = "";

    /// <summary>The place on a model where it appears.</summary>
    public string effectSocket = "";

    /// <summary>It begins where the blow met the body, instead of there.</summary>
    public bool isWhereStruck;

    public bool isLoop;

    /// <summary>Seconds that it plays, or that a looping one lingers when it is ended.</summary>
    public float lifeTime;
    public bool dontFollowTarget;
    public bool dontFollowTargetRotation;
    public Sound[] randomSoundEffects = [];

    /// <summary>
    /// Tells a target that has vanished from one that was never set: only the first makes OnFrame
    /// end the effect.
    /// </summary>
    private bool _intendToFollowTarget;
    private Transform? _followingTarget;
    private FxCollection? _fxCollection;
    private View[]? _views;
    /// <summary>
    /// Compared with Time.Now; a negative value means that no end is set.
    /// </summary>
    private double _destroyTime;

    public Transform? FollowingTarget
    {
        get => _followingTarget;
        set
        {
            // Null changes nothing here: the target is let go of in PushBack.
            if (value is null)
                return;
            _followingTarget = value;
            _intendToFollowTarget = true;
            HangOn(value);
        }
    }

    public Transform CacheTransform => Transform;

    public FxCollection FxCollection => _fxCollection ??= new FxCollection(GameObject);

    public string SettingId => AudioManager.Singleton.GetSettingId(settingType, otherSettingId);

    public override void InitPrefab()
    {
        FxCollection.InitPrefab();
        base.InitPrefab();
    }

    public override void OnGetInstance()
    {
        Play();
        base.OnGetInstance();
    }

    public override void PushBack()
    {
        (_followingTarget, _intendToFollowTarget) = (null, false);
        // The instance may be used again, so its views must let go of the last target too.
        HangOn(null);
        OnPushBack();
        if (ObjectPrefab is not null)
            PoolSystem.PushBack(this);
        else
            GameObject.SetActive(false);
    }

    public virtual void Play()
    {
        GameObject.SetActive(true);
        // With a lifeTime of 2, one that starts at 10 ends at 12.
        _destroyTime = isLoop ? -1 : Time.Now + lifeTime;
        if (MainLoop.HasWindow && !SoundOutput.IsPaused && randomSoundEffects.Length > 0)
            SoundOutput.PlayAt(
                randomSoundEffects[SharedRandom.Range(0, randomSoundEffects.Length)], Transform.Position, AudioManager.Singleton.GetVolumeLevel(SettingId));
        FxCollection.Play();
    }

    /// <summary>Lets it run out.</summary>
    public void DestroyEffect()
    {
        FxCollection.SetLoop(false);
        _destroyTime = Time.Now + lifeTime;
    }

    private void HangOn(Transform? somebody)
    {
        foreach (var view in _views ??= GameObject.GetAllInChildren<View>(true))
            view.HangsOn = somebody;
    }

    protected override void OnFrame()
    {
        // Checked before the following, so that effects which follow nothing run out as well.
        if (_destroyTime >= 0 && Time.Now >= _destroyTime)
        {
            PushBack();
            return;
        }
        if (dontFollowTarget || !_intendToFollowTarget)
            return;
        if (_followingTarget is { } target && target.GameObject.Exists())
        {
            Transform.SetPose(target.Position, dontFollowTargetRotation ? Transform.Rotation : target.Rotation);
            return;
        }
        // Without this, DestroyEffect would run again in the next frame and push the end further
        // off each time.
        _intendToFollowTarget = false;
        DestroyEffect();
    }
}
